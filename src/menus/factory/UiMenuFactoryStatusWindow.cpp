#include "menus/factory/UiMenuFactoryStatusWindow.h"

#include "config/factories/ConfigStaticFactories.h"
#include "engine/localisation/Tr.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "game/assets/Looks.h"
#include "game/audio/AudioController.h"
#include "menus/factory/FactoryMenuItem.h"
#include "menus/factory/UiMenuFactory.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/text/Label.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactories.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/AdType.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/TutorialState.h"
#include "services/ads/RewardedVideoSource.h"
#include "ui/ads/AdButton.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/effects/TweenExtensions.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/prices/UiPriceDisplay.h"
#include "ui/tooltips/UiSimpleTooltip.h"

#include <algorithm>
#include <utility>

namespace tramvik {

void CUiMenuFactoryStatusWindow::Construct(CMenuManagerGlobal& globalMenus) {
    menuManagerGlobal = globalMenus;
}

void CUiMenuFactoryStatusWindow::Init(CUiMenuFactory& menu, CPlayerDataManagerFacade& managers) {
    CFactoryMenuItem::Init(menu, managers);
    // The manager counts the advert's use.
    speedupForAd->Init(EAdType::FactorySpeedup, ERewardedVideoSource::FactorySpeedUp,
                       Bind(this, [this] { SpeedUp(true); }), {}, false);
}

bool CUiMenuFactoryStatusWindow::IsRunning() const {
    return Factory().IsAnythingInQueue() && Factory().IsEnoughSpaceForFinishedMaterials();
}

bool CUiMenuFactoryStatusWindow::IsSpeedupFree() const {
    return facade->Progress->TutorialState() < ETutorialState::Done;
}

int CUiMenuFactoryStatusWindow::SpeedupPrice() const {
    return CConfigStaticFactories::SpeedupPrice(std::max<std::int64_t>(0, Factory().RemainingTime()));
}

RectTransform& CUiMenuFactoryStatusWindow::SpeedupButtonRect() const {
    return RectOf(*speedupForCurrency);
}

RectTransform& CUiMenuFactoryStatusWindow::AdButtonRect() const {
    return RectOf(*speedupForAd);
}

void CUiMenuFactoryStatusWindow::OnFactoryChanged(const CFactoryDataPrototype&, bool) {
    const SFactoryMaterial head = Factory().GetPrototype().MaterialInProduction();
    const bool isBusy = Factory().IsAnythingInQueue();
    idleElements->SetActive(!isBusy);
    processingElements->SetActive(isBusy);
    blockedElements->SetActive(!IsRunning());
    countdownWrapper->SetActive(IsRunning());
    speedupForAd->SetActiveObject(!IsSpeedupFree());
    speedupForAd->SetCompletionTimeToBlockClickBeforeTimeEnds(Factory().CompletionTime() + 5);
    if (std::exchange(currentMaterialMakeGuid, head.Guid) == head.Guid || !isBusy) {
        return;
    }
    confirmOverlay->DisableImmediately();
    icon->SetSprite(SpriteOf(head.Id));
    amount->SetText(Format("x{0}", RecipeOf(head.Id).Amount));
    CTweenExtensions::DoSmallPunchScaleXY(RectOf(*icon));
}

void CUiMenuFactoryStatusWindow::LateUpdate() {
    if (!factoryMenu || !factoryMenu->CurrentFactory || !IsRunning()) {
        return;
    }
    countdown->SetText(
        SKalvexTimeSpan(std::max<std::int64_t>(0, Factory().RemainingTime()), SKalvexTimeSpan::DefaultFormatTwoParts())
            .GetTime());
    progress->SetValue(Factory().MaterialMakeProgress());
    if (IsSpeedupFree()) {
        speedupForCurrency->PriceDisplay().SetText(Tr("Generic.Free"));
    } else {
        speedupForCurrency->SetPrice(ECurrency::HardCurrency, SpeedupPrice());
    }
}

void CUiMenuFactoryStatusWindow::button_Click() {
    if (IsSpeedupFree()) {
        SpeedUp(false);
    } else if (!facade->Currency->HaveCurrency({ECurrency::HardCurrency, SpeedupPrice()})) {
        CAudioController::Instance().PlayClipOnSpeedUp();
        menuManagerGlobal->OpenCurrencyExchangeMenu(ECurrency::HardCurrency, SpeedupPrice());
    } else {
        confirmOverlay->Set(Bind(this, [this] { SpeedUp(false); }),
                            Bind(this, &CUiMenuFactoryStatusWindow::SpeedupPrice),
                            Bind(this, [this] { return !CPlayerDataFactoriesManager::IsSpeedupTooLate(Factory()); }));
    }
}

void CUiMenuFactoryStatusWindow::SpeedUp(bool byAd) {
    const EFactoryErrorState answer =
        facade->Factories->RequestFactorySpeedup(Factory(), byAd, byAd ? &AdButtonRect() : &SpeedupButtonRect());
    if (answer == EFactoryErrorState::EverythingOk) {
        CAudioController::Instance().PlayClipOnSpeedUp();
        return;
    }
    if (answer == EFactoryErrorState::NotEnoughSpaceForFinishedMaterial) {
        CUiSimpleTooltip::Shared().ShowLocalized("FactoryMenu.JumboPacks.Full");
    }
    CAudioController::Instance().PlayClipOnFailedButtonClick();
}

} // namespace tramvik
