#include "crate/menus/MenuWheelBase.h"

#include "art/kit/Kit.h"
#include "art/pictures/IconLooks.h"
#include "art/pictures/Pictures.h"
#include "crate/GameModeDataCrateOpening.h"
#include "crate/menus/CrateOpeningConfirm.h"
#include "crate/menus/CrateRewardCards.h"
#include "crate/scene/CrateOpeningManager.h"
#include "crate/scene/CrateOpeningState.h"
#include "engine/localisation/Tr.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "game/assets/Looks.h"
#include "game/audio/AudioController.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "platform/tween/Tweens.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"
#include "protocol/values/CurrencyAmount.h"
#include "services/ads/AdProvider.h"
#include "services/ads/AdsManagerFacade.h"
#include "services/ads/RewardedVideoSource.h"
#include "ui/effects/TweenExtensions.h"
#include "ui/mainmenu/MainMenu.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCrateOpening.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/particles/ParticlesManager.h"
#include "ui/tooltips/UiSimpleTooltip.h"

namespace tramvik {
namespace {

constexpr float WheelButtonsFade = 0.2f;

bool IsKey(ECurrency currency) {
    return currency == ECurrency::SoftKey || currency == ECurrency::HardKey;
}

void ShowCratePrice(Button& button, const std::string& caption, SCurrency price, bool isAffordable) {
    auto& face = button.Object().Get<kit::ButtonFace>();
    face.SetRole(!isAffordable                         ? kit::Role::Unavailable
                 : price.Id == ECurrency::HardCurrency ? kit::Role::Spend
                                                       : kit::Role::Confirm);
    face.SetCaption(caption);
    if (price.Id == ECurrency::None) {
        face.HidePrice();
    } else {
        face.SetPrice(SpriteOf(price.Id), ToString(price.Value));
    }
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
    buttonInfo->OnClick.AddListener(Bind(this, &CMenuWheelBase::OnInfoButtonClick));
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
    SetButtonState(true);
    cancelButton->Object().SetActive(data->BackButtonWheelEnabled || data->ShowcaseOnly);
    const bool isCrate = CrateColor(data->RewardId) != CrateColor(ERewardId::None);
    crateIcon->SetSprite(Pictures::OfCrate(data->RewardId));
    crateName->SetText(isCrate ? NameOf(data->RewardId) : NameOf(ERewardId::VehicleBox));
    availableLabel->SetText(
        data->AvailableLabelEnabled ? Format("{0}: {1}", Tr("Generic.Available"), data->AvailableRequests()) : "");
    rarityManager->SetRewardRarities(data->RewardId);
    currencyDisplay->UpdateCurrencyType(productCurrency.Id);
    const bool offersHardCurrency = IsKey(productCurrency.Id) && !facade->Currency->HaveCurrency(productCurrency);
    hardCurrencyDisplay->UpdateCurrencyType(offersHardCurrency ? ECurrency::HardCurrency : ECurrency::None);
    UpdateGraphics();
}

void CMenuWheelBase::SetProcessingState(bool state) {
    isProcessing = state;
    for (const Ref<CanvasGroup>& group : buttonCanvases) {
        group->SetBlocksRaycasts(!state);
    }
}

void CMenuWheelBase::SetSpeedUpState(bool shown) {
    speedUpButton->Object().SetActive(shown && !isSpeedUp);
}

void CMenuWheelBase::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    facade->Currency->OnChange += Bind(this, &CMenuWheelBase::UpdateGraphics);
}

void CMenuWheelBase::MenuCloseEnd() {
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

    if (claimType == ECrateOpeningClaimType::Currency) {
        ShowCratePrice(*claimButton, Tr("CrateOpening.Open", canOpenTen ? "x1" : ""), price,
                       facade->Currency->HaveCurrency(price));
    } else if (claimType == ECrateOpeningClaimType::Ad && facade->Currency->HaveCurrency({ECurrency::SkipItToken, 1})) {
        ShowCratePrice(*claimButton, Tr("CrateOpening.Open", ""), {ECurrency::SkipItToken, 1}, true);
    } else {
        ShowCratePrice(
            *claimButton,
            Tr(claimType == ECrateOpeningClaimType::Ad ? "CrateOpening.OpenForVideo" : "CrateOpening.OpenFree"), {},
            true);
    }
    if (canOpenTen) {
        ShowCratePrice(*multiSpinButton, Tr("CrateOpening.Open", Format("x{0}", CCrateOpeningManager::MultiSpinCount)),
                       tenfold, facade->Currency->HaveCurrency(tenfold));
    }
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
                                  ERewardedVideoSource::ShopVehiclesFreeCrate, &RectOf(claimButton->Object()));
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
    confirm.RequestConfirm(Bind(this, onConfirmed), Bind(this, [this] { isProcessing = false; }));
}

void CMenuWheelBase::RefuseForLackOf(SCurrency price) {
    if (price.Id == ECurrency::HardCurrency || price.Id == ECurrency::SoftCurrency) {
        menuManagerCrateOpening->OpenCurrencyExchangeMenu(price.Id, price.Value);
    } else if (IsKey(price.Id)) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.NotEnoughKeys");
        tweens::PunchScale(currencyDisplay->GetTransform(), Vec3(0.2f), 0.5f, 4);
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
    for (const Ref<CanvasGroup>& group : buttonCanvases) {
        group->SetBlocksRaycasts(shown);
        tweens::Kill(*group);
        tweens::Fade(*group, shown ? 1 : 0, WheelButtonsFade);
    }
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
