/*
 * Decides when the counter of silver keys invites the player to open a vehicle box. A currency
 * change, a new state of the menu underlay, a locker and a tap each end in SetValue, which asks
 * ShouldNotify and drives the bubble and the wiggle together. The time of the last tap is kept in
 * the local save, and the delay runs from it.
 */
#include "ui/hud/statusbar/KeysCurrencyDisplay.h"

#include "config/ConfigStatic.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "core/root/LastShown.h"
#include "engine/tweens/Tweener.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/mainmenu/MenuUnderlay.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/hints/NotificationBubble.h"

namespace tramvik {

void CKeysCurrencyDisplay::Init(CMainMenu& menu, CPlayerDataManagerFacade& facade) {
    CCurrencyDisplay::Init(menu, facade);
    // Refresh hands the stored currentValue back to SetValue, so it judges the invitation again
    // without bringing a new amount.
    facade.Currency->OnChange += Bind(this, &CKeysCurrencyDisplay::Refresh);
    menu.MenuUnderlay->OnStateChanged += Bind(this, &CKeysCurrencyDisplay::Refresh);
}

void CKeysCurrencyDisplay::SetValue(int value) {
    CCurrencyDisplay::SetValue(value);
    // ShouldNotify compares currentValue, not the argument, so the base class has its turn first.
    const bool invites = ShouldNotify();
    notification->SetOpen(invites);
    CTweenerExtensions::TweenOrStopCarefully(*graphicsHolderTweener, invites);
}

void CKeysCurrencyDisplay::AddNotificationLocker(const CInputLock& locker) {
    notificationLockers.Add(locker);
    Refresh();
}

void CKeysCurrencyDisplay::RemoveNotificationLocker(const CInputLock& locker) {
    notificationLockers.Remove(locker);
    Refresh();
}

void CKeysCurrencyDisplay::OnButtonClick() {
    CCurrencyDisplay::OnButtonClick();
    // Written before Refresh, so that ShouldNotify measures the delay from this tap.
    CBaseGame::Instance().MiscLocalSave[ELocalSave::LastBoxNotificationTime].Value = CBaseGameShortcut::EpochTime();
    Refresh();
}

bool CKeysCurrencyDisplay::ShouldNotify() const {
    // Over a menu, the bubble would cover the window's header.
    if (notificationLockers.IsLocked() || mainMenu->MenuUnderlay->IsActive()) {
        return false;
    }
    const CPlayerDataProgressManager& progress = *playerDataManagerFacade->Progress;
    int owned = 0;
    for (const auto& [id, vehicle] : playerDataManagerFacade->Vehicles->AllVehicles) {
        owned += vehicle->VehicleRegion() == progress.HighestUnlockedRegion() ? 1 : 0;
    }
    const int delay = CConfigStaticStoreSortiment::GetVehicleBoxNotificationDelay(owned, progress.LastSeenLevel());
    const std::int64_t lastTime = CBaseGame::Instance().MiscLocalSave[ELocalSave::LastBoxNotificationTime].Value;
    const int price = CConfigStatic::StoreSortiment()
                          .GetProduct(EProductId::VehicleBoxKeys)
                          ->As<CProductInternalStore>()
                          ->price.Value;
    // A delay of -1 turns the invitation off. With a delay of 600 and a price of 10, 12 keys and
    // 700 seconds open the bubble, while 9 keys or 500 seconds do not.
    return delay != -1 && currentValue >= price && SecondsSinceShown(lastTime) >= delay;
}

} // namespace tramvik
