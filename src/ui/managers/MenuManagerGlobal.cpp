/*
 * Runs the menus that belong to no single map: it opens them on request, hides them while the game
 * is in a mode outside the main ones, and closes those whose end time has passed. The list of
 * parked menus ties this together. A mode change fills or empties it, Update closes nothing while
 * it has entries, and ProcessEscape uses it to tell hidden menus from visible ones. Init must
 * follow Build, which supplies the layout controller that Init starts.
 */
#include "ui/managers/MenuManagerGlobal.h"

#include "core/assets/ids/MenuDescriptionId.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/menus/MenuAction.h"
#include "menus/messages/MessageMenu.h"
#include "menus/settings/promocodes/PromoCodeClaimMenu.h"
#include "menus/settings/rating/RateUsMenu.h"
#include "menus/story/StoryProgressionMenu.h"
#include "platform/canvas/CanvasGroup.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/messages/PlayerDataMessagesManager.h"
#include "protocol/inbox/PromoCodeHits.h"
#include "ui/descriptions/MenuDescriptions.h"
#include "ui/dialogs/ConfirmHardCurrencyMenu.h"
#include "ui/hud/levelup/NewLevelMenu.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/mainmenu/MenuUnderlay.h"
#include "ui/hud/mainmenu/VariableUIElement.h"
#include "ui/managers/MenuIds.h"
#include "ui/menubase/ScreenLayer.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

#include <algorithm>
#include <ranges>

namespace tramvik {

CMenuManagerGlobal& CMenuManagerGlobal::Build(GameObject& root) {
    BuildCanvas(root, canvasOrder::GlobalMenus);
    auto& manager = root.Add<CMenuManagerGlobal>();
    manager.layoutController = root.Add<CVariableUIController>();
    return manager;
}

void CMenuManagerGlobal::Init() {
    CMenuManagerTramvik::Init();
    layoutController->Init();
    LevelUpLocker.Init(*this, *playerDataFacade);
    gameModeManager->OnGameModeChange += Bind(this, &CMenuManagerGlobal::ParkMenusOutsideMaps);
}

void CMenuManagerGlobal::ParkMenusOutsideMaps(EGameMode mode) {
    if (Contains(CGameModeManager::MainGameModes, mode)) {
        // The list is emptied before the loop, so code called from it already finds no menu
        // parked.
        for (const Ref<CMenuBase>& menu : std::exchange(parkedMenus, {})) {
            // Get is enough here, because parking has given each of these menus a CanvasGroup.
            menu->Object().Get<CanvasGroup>().SetShown(true);
            mainMenu->MenuUnderlay->OnMenuOpen(*menu);
        }
        return;
    }
    // Parked menus are hidden but stay open, so moving between two modes outside the maps collects
    // them again.
    parkedMenus = OpenedMenus();
    for (const Ref<CMenuBase>& menu : parkedMenus) {
        menu->Object().GetOrAdd<CanvasGroup>().SetShown(false);
        // The underlay is told of a close although the menu stays open, so it does not remain
        // behind a hidden menu; the return to a map reports it as opened again.
        mainMenu->MenuUnderlay->OnMenuClose(*menu);
    }
}

void CMenuManagerGlobal::Update() {
    // One at a time, and none out of sight.
    if (CurrentProcessingMenu() || !QueuedActions().empty() || !parkedMenus.empty()) {
        return;
    }
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    // Goes from the back of the list, so of several expired menus the last one is closed first.
    for (const Ref<CMenuBase>& opened : std::views::reverse(OpenedMenus())) {
        const auto* menu = dynamic_cast<const CMenuTramvikBase*>(opened.Get());
        // The end time itself counts as expired: with an end of 1000 the menu stays at 999 and
        // closes at 1000. Menus of another base class have no end time here and are skipped.
        if (menu && now >= menu->EndTime()) {
            // Leaves the loop at once, since closing may change the list being walked. Other
            // expired menus wait for a later Update.
            return CloseMenu(menu->GetMenuId());
        }
    }
}

bool CMenuManagerGlobal::ProcessEscape() {
    // If the open menus are exactly the parked ones, the player sees none of them and the key is
    // left to others. With A parked and B opened since, the lists differ and the key is handled
    // here.
    if (!IsActive() || (!parkedMenus.empty() && OpenedMenus() == parkedMenus)) {
        return false;
    }
    TryEscapeCurrentMenu();
    // One that stays open is still in front of the city's and the world's menus.
    return true;
}

void CMenuManagerGlobal::RegisterMenuManager(CMenuManagerTramvik& manager) {
    // Duplicates are not filtered, and unregistering removes one entry, so each registration needs
    // its own removal.
    menuManagers.emplace_back(manager);
}

void CMenuManagerGlobal::UnregisterMenuManager(CMenuManagerTramvik& manager) {
    RemoveFirst(menuManagers, &manager);
}

void CMenuManagerGlobal::HideAllButtons(bool state) {
    layoutController->HideAll(state);
}

CNewLevelMenu& CMenuManagerGlobal::GetLevelUpMenu(int level) {
    // A level that unlocks nothing has its own variant of the menu, so the id depends on the
    // level's unlock list.
    const bool hasUnlocks = !CNewLevelMenu::GetUnlocksForLevel(level).empty();
    return *Ref(GetMenu<CNewLevelMenu>(hasUnlocks ? EGlobalMenuId::NewLevel : EGlobalMenuId::NewLevelWithoutUnlocks));
}

void CMenuManagerGlobal::DoOpenMenu(int id, const Action<CMenuBase&>& onSuccess, const Action<>& onFail,
                                    bool closeCurrent, std::optional<int> strategy) {
    const CMenuBase* menu = GetMenu<CMenuBase>(id);
    const auto isForIt = [id](const ActionPtr& action) { return action->MenuId == id; };
    // Drops a repeated request while an earlier one for the same menu still waits. The earlier
    // fill stands, and neither callback of the new request is called. An active menu passes
    // through to the base.
    if (menu && !menu->IsActive() && std::ranges::any_of(QueuedActions(), isForIt)) {
        return;
    }
    CMenuManagerTramvik::DoOpenMenu(id, onSuccess, onFail, closeCurrent, strategy);
}

void CMenuManagerGlobal::TryOpenHardCurrencyConfirmMenu(Action<> onConfirm, Callback<int()> getPrice,
                                                        Callback<bool()> isSpeedupAvailable,
                                                        std::string localizationKey) {
    // The check is optional: an empty callback means there is no time limit to test. It is also
    // handed to the menu, together with the price callback, so both can be asked again later.
    if (isSpeedupAvailable && !isSpeedupAvailable()) {
        CUiSimpleTooltip::Shared().ShowLocalized("ConfirmHardCurrency.SpeedupTooLate");
        return;
    }
    Open<CConfirmHardCurrencyMenu>(EGlobalMenuId::ConfirmHardCurrency, ECurrent::Keep,
                                   Unowned([=](CConfirmHardCurrencyMenu& menu) {
                                       menu.SetLocalized(onConfirm, getPrice, isSpeedupAvailable, localizationKey);
                                   }));
}

void CMenuManagerGlobal::OpenCurrencyExchangeMenu(ECurrency currency, int totalRequiredAmount) {
    OpenCurrencyShortage(currency, totalRequiredAmount);
}

void CMenuManagerGlobal::OpenDescriptionMenu(SMenuId descriptionId, bool closeCurrentMenu) {
    // The SMenuId carries the number of a description here, not that of a menu.
    const auto id = static_cast<EMenuDescriptionId>(descriptionId.value);
    Open<CMenuDescriptions>(EGlobalMenuId::Descriptions, closeCurrentMenu ? ECurrent::Close : ECurrent::Keep,
                            Unowned([id](CMenuDescriptions& menu) { menu.SetDescription(id); }));
}

void CMenuManagerGlobal::OpenComingSoon() {
    Open(EGlobalMenuId::ComingSoon, ECurrent::Close);
}

void CMenuManagerGlobal::OpenSettingsMenu() {
    if (!IsMenuActive(EGlobalMenuId::Settings)) {
        Open(EGlobalMenuId::Settings, ECurrent::Keep);
    }
}

void CMenuManagerGlobal::OpenRateUsMenu(EStoryContract storyContractTrigger) {
    Open<CRateUsMenu>(EGlobalMenuId::RateUs, ECurrent::Close, Unowned([storyContractTrigger](CRateUsMenu& menu) {
                          menu.SetStoryContractTriggeringMenu(storyContractTrigger);
                      }));
}

void CMenuManagerGlobal::OpenSaveProgressMenu() {
    Open(EGlobalMenuId::SaveProgress, ECurrent::Close);
}

void CMenuManagerGlobal::OpenPremiumSupportMenu() {
    Open(EGlobalMenuId::PremiumSupport, ECurrent::Close);
}

void CMenuManagerGlobal::OpenPromoCodeInputMenu() {
    Open(EGlobalMenuId::PromoCodeInput, ECurrent::Keep);
}

void CMenuManagerGlobal::OpenPromoCodeClaimMenu(const CPromoCodeRewardDto& reward, const std::string& code) {
    // Copies the reward and the code, as the references may not outlive this call.
    Open<CPromoCodeClaimMenu>(EGlobalMenuId::PromoCodeClaim, ECurrent::Close,
                              Unowned([reward, code](CPromoCodeClaimMenu& menu) { menu.Set(reward, code); }));
}

void CMenuManagerGlobal::OpenAnnouncementsMenu() {
    Open(EGlobalMenuId::Announcements, ECurrent::Close);
}

void CMenuManagerGlobal::OpenMessageMenu(const std::string& guid) {
    // A guid without a message opens nothing.
    if (const CMessageMenu::MessagePtr message = playerDataFacade->Messages->GetMessage(guid)) {
        Open<CMessageMenu>(EGlobalMenuId::Message, ECurrent::Keep,
                           Unowned([message](CMessageMenu& menu) { menu.Set(message); }));
    }
}

void CMenuManagerGlobal::OpenStoryProgression(bool pulseFirstItem) {
    if (pulseFirstItem) {
        // Called on the menu object directly, ahead of the request to open it, and not through a
        // fill.
        GetMenu<CStoryProgressionMenu>(EGlobalMenuId::StoryProgression)->PulseFirstItem(false);
    }
    Open(EGlobalMenuId::StoryProgression, ECurrent::Close);
}

} // namespace tramvik
