/*
 * Offers two ways to finish the running production early, one for hard currency and one for a
 * watched advert. Both end in RequestFactorySpeedup for the menu's current factory, and both check
 * for a full output before they go any further. The currency button recomputes its price on each
 * update, while the advert button is handed a cutoff time whenever the factory changes. Construct
 * supplies the managers and Init the menu and window, and a click needs both to have run.
 */
#include "menus/factory/UiMenuFactoryStatusWindowSpeedups.h"

#include "art/kit/Kit.h"
#include "config/factories/ConfigStaticFactories.h"
#include "core/audio/AudioController.h"
#include "engine/localisation/Tr.h"
#include "menus/factory/UiMenuFactory.h"
#include "menus/factory/UiMenuFactoryStatusWindow.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/AdType.h"
#include "protocol/ids/TutorialState.h"
#include "services/ads/RewardedVideoSource.h"
#include "ui/ads/AdButton.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

#include <algorithm>

namespace tramvik {

namespace {

void SayOutputIsFull() {
    CUiSimpleTooltip::Shared().ShowLocalized("FactoryMenu.JumboPacks.Full");
}

} // namespace

CUiMenuFactoryStatusWindowSpeedupForCurrency& CUiMenuFactoryStatusWindowSpeedupForCurrency::Build(GameObject& root) {
    auto& speedup = root.Add<CUiMenuFactoryStatusWindowSpeedupForCurrency>();
    speedup.button = CPriceButton::Build(root, kit::Role::Spend, {}, theme::SmallButtonHeight);
    kit::Node(root).Icon("FastForward", 34, "⏩").At(anchor::TopLeft, {-10, 14});
    speedup.button->AddListener(Bind(&speedup, &CUiMenuFactoryStatusWindowSpeedupForCurrency::button_Click));
    speedup.hardCurrencyConfirm = kit::Node(root).Part<CUiHardCurrencyConfirmOverlay>("Overlay");
    return speedup;
}

void CUiMenuFactoryStatusWindowSpeedupForCurrency::Construct(CPlayerDataManagerFacade& managers,
                                                             CMenuManagerGlobal& globalMenus) {
    facade = managers;
    menuManagerGlobal = globalMenus;
}

void CUiMenuFactoryStatusWindowSpeedupForCurrency::Init(CUiMenuFactory& menu, CUiMenuFactoryStatusWindow& status) {
    factoryMenu = menu;
    statusWindow = status;
}

void CUiMenuFactoryStatusWindowSpeedupForCurrency::SetData() {
    // A confirmation left open for the previous order must not carry over to this one, whose price
    // is different.
    hardCurrencyConfirm->DisableImmediately();
    RepaintPrice();
}

bool CUiMenuFactoryStatusWindowSpeedupForCurrency::IsFree() const {
    // Tutorial states are ordered, so every state before Done makes the speed-up free.
    return facade->Progress->TutorialState() < ETutorialState::Done;
}

int CUiMenuFactoryStatusWindowSpeedupForCurrency::Price() const {
    // The price follows the remaining time, so two calls a moment apart can give different
    // results. Once the end has passed, the time is held at 0 and does not go negative.
    return CConfigStaticFactories::SpeedupPrice(
        std::max<std::int64_t>(0, factoryMenu->CurrentFactory->RemainingTime()));
}

void CUiMenuFactoryStatusWindowSpeedupForCurrency::RepaintPrice() {
    // Update can run before Init or while no factory is selected, and Price would then dereference
    // nothing.
    if (!factoryMenu || !factoryMenu->CurrentFactory) {
        return;
    }
    if (IsFree()) {
        button->PriceDisplay().SetText(Tr("Generic.Free"));
    } else {
        button->SetPrice(ECurrency::HardCurrency, Price());
    }
}

void CUiMenuFactoryStatusWindowSpeedupForCurrency::button_Click() {
    // A full output is checked first, so that the player is not asked to pay, or sent to buy
    // currency, for a request that would be refused. The free case comes before the currency check
    // and skips the confirmation.
    if (statusWindow->IsBlocked()) {
        SayOutputIsFull();
    } else if (IsFree()) {
        SpeedUp();
    } else if (!facade->Currency->HaveCurrency({ECurrency::HardCurrency, Price()})) {
        CAudioController::Instance().PlayClipOnSpeedUp();
        menuManagerGlobal->OpenCurrencyExchangeMenu(ECurrency::HardCurrency, Price());
    } else {
        const auto isInTime = [this] {
            return !CPlayerDataFactoriesManager::IsSpeedupTooLate(*factoryMenu->CurrentFactory);
        };
        // Price and deadline are passed as functions, not values, because production runs on while
        // the confirmation is open.
        hardCurrencyConfirm->Set(Bind(this, &CUiMenuFactoryStatusWindowSpeedupForCurrency::SpeedUp),
                                 Bind(this, &CUiMenuFactoryStatusWindowSpeedupForCurrency::Price),
                                 Bind(this, isInTime));
    }
}

void CUiMenuFactoryStatusWindowSpeedupForCurrency::SpeedUp() {
    // The false marks a speed-up without an advert, whether paid or free. OnAdSuccess passes true.
    const EFactoryErrorState answer =
        facade->Factories->RequestFactorySpeedup(*factoryMenu->CurrentFactory, false, &GetRectTransform());
    if (answer == EFactoryErrorState::EverythingOk) {
        CAudioController::Instance().PlayClipOnSpeedUp();
        return;
    }
    // A full output gets an explanation on top of the failure sound, which is shared by all
    // refusals.
    if (answer == EFactoryErrorState::NotEnoughSpaceForFinishedMaterial) {
        SayOutputIsFull();
    }
    CAudioController::Instance().PlayClipOnFailedButtonClick();
}

CUiMenuFactoryStatusWindowSpeedupForAd& CUiMenuFactoryStatusWindowSpeedupForAd::Build(GameObject& root) {
    auto& speedup = root.Add<CUiMenuFactoryStatusWindowSpeedupForAd>();
    speedup.adButton = CAdButton::Build(root, theme::SmallButtonHeight);
    return speedup;
}

void CUiMenuFactoryStatusWindowSpeedupForAd::Construct(CPlayerDataManagerFacade& managers) {
    facade = managers;
}

void CUiMenuFactoryStatusWindowSpeedupForAd::Init(CUiMenuFactory& menu, CUiMenuFactoryStatusWindow& status) {
    factoryMenu = menu;
    statusWindow = status;
    adButton->Init(EAdType::FactorySpeedup, ERewardedVideoSource::FactorySpeedUp,
                   Bind(this, &CUiMenuFactoryStatusWindowSpeedupForAd::OnAdSuccess));
    adButton->SetOnClickCallback(Bind(this, &CUiMenuFactoryStatusWindowSpeedupForAd::OnClick));
}

void CUiMenuFactoryStatusWindowSpeedupForAd::SetData() {
    constexpr int GraceSeconds = 5;
    // A completion time of 1000 is passed on as 1005. OnClick deals with clicks that fall in those
    // five seconds.
    adButton->SetCompletionTimeToBlockClickBeforeTimeEnds(factoryMenu->CurrentFactory->CompletionTime() + GraceSeconds);
}

bool CUiMenuFactoryStatusWindowSpeedupForAd::OnClick() {
    // The window raises its block only on a refresh, so the factory itself is asked as well.
    if (statusWindow->IsBlocked() || !factoryMenu->CurrentFactory->IsEnoughSpaceForFinishedMaterials()) {
        SayOutputIsFull();
        return false;
    }
    // The button outlasts the last unit by a moment, and a token spent then would buy nothing.
    return factoryMenu->CurrentFactory->IsMaterialInProcess();
}

void CUiMenuFactoryStatusWindowSpeedupForAd::OnAdSuccess() {
    facade->Factories->RequestFactorySpeedup(*factoryMenu->CurrentFactory, true, &GetRectTransform());
}

} // namespace tramvik
