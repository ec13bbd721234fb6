#include "crate/menus/MenuWheelBase.h"

#include "art/kit/Kit.h"
#include "art/pictures/IconLooks.h"
#include "art/pictures/Pictures.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "crate/menus/CrateOpeningConfirm.h"
#include "crate/menus/CrateOpeningCurrencyDisplay.h"
#include "crate/menus/CrateOpeningRarityManager.h"
#include "crate/menus/MenuManagerCrateOpening.h"
#include "crate/scene/CrateOpeningManager.h"
#include "crate/scene/CrateOpeningState.h"
#include "engine/localisation/Tr.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/tween/Tweens.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"
#include "protocol/values/CurrencyAmount.h"
#include "services/ads/AdProvider.h"
#include "services/ads/AdsManagerFacade.h"
#include "services/ads/RewardedVideoSource.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/particles/ParticlesManager.h"
#include "ui/managers/MenuIds.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/tooltips/HintButton.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {
namespace {

constexpr float WheelButtonsFade = 0.2f;

bool IsKey(ECurrency currency) {
    return currency == ECurrency::SoftKey || currency == ECurrency::HardKey;
}

void ShowCratePrice(Button& button, kit::Role role, const std::string& caption, SCurrency price = {}) {
    auto& face = button.Object().Get<kit::ButtonFace>();
    face.SetRole(role);
    face.SetCaption(caption);
    const std::string amount = std::to_string(price.Value);
    if (price.Id == ECurrency::None) {
        face.HidePrice();
    } else if (role == kit::Role::Unavailable) {
        face.SetPrice(SpriteOf(price.Id), Format("<color={0}>{1}</color>", theme::Danger, amount));
    } else {
        face.SetPrice(SpriteOf(price.Id), amount);
    }
}

kit::Role RoleOfCratePrice(SCurrency price, const CPlayerDataCurrencyManager& wallet) {
    if (!wallet.HaveCurrency(price)) {
        return kit::Role::Unavailable;
    }
    return price.Id == ECurrency::HardCurrency ? kit::Role::Spend : kit::Role::Confirm;
}

} // namespace

void CMenuWheelBase::Construct(CCrateOpeningManager& crates, CPlayerDataManagerFacade& playerData,
                               CAdsManagerFacade& ads, CMenuManagerCrateOpening& menus, CMainMenu& hud) {
    crateOpeningManager = crates;
    facade = playerData;
    adsManager = ads;
    menuManagerCrateOpening = menus;
    mainMenu = hud;
}

CMenuBase& CMenuWheelBase::Init(CMenuManagerBase& menuManager) {
    currencyDisplay->Init(*mainMenu, *facade);
    hardCurrencyDisplay->Init(*mainMenu, *facade);
    claimButton->OnClick.AddListener(Bind(this, &CMenuWheelBase::OnClaimButtonClick));
    multiSpinButton->OnClick.AddListener(Bind(this, &CMenuWheelBase::ClaimMulti));
    cancelButton->OnClick.AddListener(Bind(this, &CMenuWheelBase::OnCancelButtonClick));
    speedUpButton->OnClick.AddListener(Bind(this, &CMenuWheelBase::OnSpeedUpButtonClick));
    buttonInfo->AddListener(Bind(this, &CMenuWheelBase::OnInfoButtonClick));
    crateOpeningManager->OnRewardReceived += Bind(this, &CMenuWheelBase::OnRewardReceived);
    return CMenuTramvikBase::Init(menuManager);
}

bool CMenuWheelBase::CanBeClosedByEscape() const {
    if (!CMenuTramvikBase::CanBeClosedByEscape() || isProcessing || !cancelButton->Object().IsActiveSelf() ||
        escapeBlockers.IsLocked()) {
        return false;
    }
    crateOpeningManager->OnCancelButtonClick();
    return true;
}

void CMenuWheelBase::InitData(const Data& data) {
    requestData = data;
    isProcessing = false;
    isSpeedUp = false;
    productCurrency = data->HasRequests() ? data->Request().Price : SCurrency();
    claimType = data->HasRequests() && data->Request().ForAd ? ECrateOpeningClaimType::Ad
                : productCurrency.Id == ECurrency::None      ? ECrateOpeningClaimType::Free
                                                             : ECrateOpeningClaimType::Currency;

    SetSpeedUpState(false);
    speedUpCanvas->SetAlpha(0);
    SetButtonState(true);
    cancelButton->Object().SetActive(data->BackButtonWheelEnabled || data->ShowcaseOnly);
    const bool isCrate = CrateColor(data->RewardId) != CrateColor(ERewardId::None);
    crateIcon->SetSprite(Pictures::OfCrate(data->RewardId));
    crateName->SetText(isCrate ? NameOf(data->RewardId) : NameOf(ERewardId::VehicleBox));
    availableLabel->SetText(
        data->AvailableLabelEnabled ? Format("{0}: {1}", Tr("Generic.Available"), data->AvailableRequests()) : "");
    rarityManager->SetRewardRarities(data->RewardId);
    currencyDisplay->UpdateCurrencyType(productCurrency.Id);
    const bool lacksKeys = IsKey(productCurrency.Id) && !facade->Currency->HaveCurrency(productCurrency);
    isHardCurrencyNew = !std::exchange(offersHardCurrency, lacksKeys) && lacksKeys;
    hardCurrencyDisplay->UpdateCurrencyType(offersHardCurrency ? ECurrency::HardCurrency : ECurrency::None);
    UpdateGraphics();
}

void CMenuWheelBase::SetProcessingState(bool state) {
    isProcessing = state;
    buttonCanvas->SetBlocksRaycasts(!state);
}

void CMenuWheelBase::SetSpeedUpState(bool shown) {
    const bool isOffered = shown && !isSpeedUp;
    speedUpCanvas->SetBlocksRaycasts(isOffered);
    tweens::Kill(*speedUpCanvas);
    tweens::Fade(*speedUpCanvas, isOffered ? 1 : 0, WheelButtonsFade);
}

RectTransform& CMenuWheelBase::ClaimButton() const {
    return classicConfirm->IsActive() ? classicConfirm->ConfirmButton() : RectOf(claimButton->Object());
}

RectTransform& CMenuWheelBase::CancelButton() const {
    return RectOf(cancelButton->Object());
}

void CMenuWheelBase::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    buttonInfo->SetActive(true);
    facade->Currency->OnChange += Bind(this, &CMenuWheelBase::UpdateGraphics);
}

void CMenuWheelBase::MenuOpenEnd() {
    CMenuTramvikBase::MenuOpenEnd();
    if (isHardCurrencyNew && PulsesHardCurrency()) {
        CTweenExtensions::DoHugePunchScaleXY(hardCurrencyDisplay->GetTransform());
    }
}

void CMenuWheelBase::MenuCloseStart() {
    CMenuTramvikBase::MenuCloseStart();
    buttonInfo->SetActive(false);
}

void CMenuWheelBase::MenuCloseEnd() {
    claimButtonTween->Stop();
    classicConfirm->Release();
    multiConfirm->Release();
    facade->Currency->OnChange -= Bind(this, &CMenuWheelBase::UpdateGraphics);
    CMenuTramvikBase::MenuCloseEnd();
}

void CMenuWheelBase::OnOtherMenuClosed(CMenuBase& closedMenu) {
    if (IsMenu(closedMenu, EGlobalMenuId::CurrencyExchange)) {
        UpdateGraphics();
    }
}

void CMenuWheelBase::UpdateGraphics() {
    if (!requestData || crateOpeningManager->State() == ECrateOpeningState::WaitingForServer) {
        return;
    }
    const SCurrency price = AskedPrice();
    const SCurrency tenfold{price.Id, price.Value * CCrateOpeningManager::MultiSpinCount};
    const bool canOpen =
        !requestData->ShowcaseOnly && !(price.Id == ECurrency::HardCurrency && crateOpeningManager->IsTutorial);
    const bool canOpenTen = canOpen && requestData->SpinType == ECrateOpeningSpin::MultiSpin &&
                            facade->Progress->HighestUnlockedRegion() >= ERegion::Region3;
    claimButton->Object().SetActive(canOpen);
    multiSpinButton->Object().SetActive(canOpenTen);

    const CPlayerDataCurrencyManager& wallet = *facade->Currency;
    constexpr SCurrency skipIt{ECurrency::SkipItToken, 1};
    // A ticket is taken at once, while keys and cash are asked for again.
    const bool takesTicket = claimType != ECrateOpeningClaimType::Currency && claimType != ECrateOpeningClaimType::Free;
    claimButton->Object().Get<DeliberateTaps>().SetEnabled(takesTicket);
    if (claimType == ECrateOpeningClaimType::Currency) {
        ShowCratePrice(*claimButton, RoleOfCratePrice(price, wallet), Tr("CrateOpening.Open", canOpenTen ? "x1" : ""),
                       price);
    } else if (claimType == ECrateOpeningClaimType::Free) {
        ShowCratePrice(*claimButton, kit::Role::Confirm, Tr("CrateOpening.OpenFree"));
    } else if (wallet.HaveCurrency(skipIt)) {
        ShowCratePrice(*claimButton, kit::Role::Special, Tr("CrateOpening.OpenFree"), skipIt);
    } else {
        ShowCratePrice(*claimButton, kit::Role::Special, Tr("CrateOpening.OpenForVideo"));
    }
    if (canOpenTen) {
        ShowCratePrice(*multiSpinButton, RoleOfCratePrice(tenfold, wallet),
                       Tr("CrateOpening.Open", Format("x{0}", CCrateOpeningManager::MultiSpinCount)), tenfold);
    }
    const bool canPay = claimType != ECrateOpeningClaimType::Currency || wallet.HaveCurrency(price);
    CTweenerExtensions::TweenOrStopCarefully(*claimButtonTween, canOpen && canPay);
}

SCurrency CMenuWheelBase::AskedPrice() const {
    const bool isOutOfReach = productCurrency.Id != ECurrency::None && !facade->Currency->HaveCurrency(productCurrency);
    return isOutOfReach && requestData->RequestHardCurrency ? requestData->RequestHardCurrency->Price : productCurrency;
}

void CMenuWheelBase::OnClaimButtonClick() {
    if (std::exchange(isProcessing, true)) {
        return;
    }
    if (claimType == ECrateOpeningClaimType::Currency) {
        ProcessClaimCurrency(1, *classicConfirm);
    } else {
        CAudioController::Instance().PlayClipOnButtonClick();
        if (claimType == ECrateOpeningClaimType::Free) {
            StartCrateOpening();
        } else {
            adsManager->TryPlayAd(EAdUnit::Rewarded, Bind(this, &CMenuWheelBase::StartCrateOpening),
                                  Bind(this, [this] { isProcessing = false; }),
                                  ERewardedVideoSource::ShopVehiclesFreeCrate, &ClaimButton());
        }
    }
    OnClaimButtonClicked.Invoke();
}

void CMenuWheelBase::ClaimMulti() {
    if (!std::exchange(isProcessing, true)) {
        ProcessClaimCurrency(CCrateOpeningManager::MultiSpinCount, *multiConfirm);
    }
}

void CMenuWheelBase::ProcessClaimCurrency(int count, CCrateOpeningConfirm& confirm) {
    const SCurrency price{AskedPrice().Id, AskedPrice().Value * count};
    if (!facade->Currency->HaveCurrency(price)) {
        RefuseForLackOf(price);
        return;
    }
    CAudioController::Instance().PlayClipOnButtonClick();
    const auto onConfirmed = [this, count, price, source = Ref<RectTransform>(RectOf(confirm.Object()))] {
        if (price.Id == ECurrency::HardCurrency) {
            constexpr int splashSize = 20;
            mainMenu->ParticlesManager->Item(EParticleModule::HardCurrencySplash)
                ->Emit(splashSize, 0, CRectTransformExtensions::WorldSpaceCenterPosition(*source), source.Get());
        }
        if (count > 1) {
            crateOpeningManager->SetMultiSpin();
        }
        StartCrateOpening();
        OnRewardClaimed.Invoke();
    };
    confirm.RequestConfirm(price, Bind(this, onConfirmed), Bind(this, [this] { isProcessing = false; }));
}

void CMenuWheelBase::RefuseForLackOf(SCurrency price) {
    if (price.Id == ECurrency::HardCurrency || price.Id == ECurrency::SoftCurrency) {
        menuManagerCrateOpening->OpenCurrencyExchangeMenu(price.Id, price.Value);
    } else if (IsKey(price.Id) || price.Id == ECurrency::LeagueCoin) {
        CUiSimpleTooltip::Shared().ShowLocalized(IsKey(price.Id) ? "Generic.NotEnoughKeys"
                                                                 : "Generic.NotEnoughLeagueCoins");
        CTweenExtensions::DoSmallPunchScaleXY(currencyDisplay->GetTransform());
    }
    CAudioController::Instance().PlayClipOnFailedButtonClick();
    isProcessing = false;
}

void CMenuWheelBase::StartCrateOpening() {
    isProcessing = true;
    SetButtonState(false);
    buttonInfo->Object().SetActive(false);
    crateOpeningManager->OnBuyButtonClick();
    SetSpeedUpState(crateOpeningManager->IsRewardReady());
}

void CMenuWheelBase::SetButtonState(bool shown) {
    buttonCanvas->SetBlocksRaycasts(shown);
    tweens::Kill(*buttonCanvas);
    tweens::Fade(*buttonCanvas, shown ? 1 : 0, WheelButtonsFade);
}

void CMenuWheelBase::OnRewardReceived() {
    if (crateOpeningManager->State() == ECrateOpeningState::WaitingForServer) {
        SetSpeedUpState(true);
    }
}

void CMenuWheelBase::OnSpeedUpButtonClick() {
    if (!std::exchange(isSpeedUp, true)) {
        CAudioController::Instance().PlayClipOnSpeedUp();
        crateOpeningManager->OnSpeedUpButtonClick();
        SetSpeedUpState(false);
    }
}

void CMenuWheelBase::OnCancelButtonClick() {
    if (isProcessing && !classicConfirm->IsActive() && !multiConfirm->IsActive()) {
        return;
    }
    isProcessing = true;
    QueuCloseThisMenu();
    CAudioController::Instance().PlayClipOnButtonClick();
    crateOpeningManager->OnCancelButtonClick();
}

} // namespace tramvik
