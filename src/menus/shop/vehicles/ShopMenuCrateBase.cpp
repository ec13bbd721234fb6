#include "menus/shop/vehicles/ShopMenuCrateBase.h"

#include "core/assets/Looks.h"
#include "core/modes/GameModeManager.h"
#include "core/requests/ServerHits.h"
#include "menus/shop/rewards/CrateRewardVisual.h"
#include "menus/shop/tiles/ShopLockCover.h"
#include "menus/shop/tiles/ShopProducts.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "protocol/shop/ShopHits.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/widgets/hints/HintArrowController.h"

namespace tramvik {

namespace {

EShopVehiclePaymentType GetPaymentType(ECurrency currency) {
    switch (currency) {
    case ECurrency::HardCurrency:
        return EShopVehiclePaymentType::HardCurrency;
    case ECurrency::SoftKey:
        return EShopVehiclePaymentType::SoftKey;
    case ECurrency::HardKey:
        return EShopVehiclePaymentType::HardKey;
    default:
        return EShopVehiclePaymentType::Free;
    }
}

} // namespace

void CShopMenuCrateBase::Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu, CGameModeManager& modes,
                                   CHintArrowController& arrows) {
    facade = managers;
    mainMenu = menu;
    gameModeManager = modes;
    hintArrowController = arrows;
}

void CShopMenuCrateBase::SetActive(bool state) {
    isActive = state;
    if (state) {
        SetAppearance();
    } else {
        fadeInTween.CompleteAndKill();
        lock->FinishAnimation();
    }
}

void CShopMenuCrateBase::AnimateFadeIn(int index) {
    fadeInTween.CompleteAndKill();
    SetWaitingToFadeIn(true);
    canvasGroup->SetAlpha(0);
    card->SetAnchoredPosition({0, 100});
    fadeInTween = tweens::Sequence(*this)
                      .AppendInterval(0.025f * static_cast<float>(index))
                      .AppendCallback(Bind(this, [this] { SetWaitingToFadeIn(false); }))
                      .Append(tweens::AnchoredMoveY(*card, 0, 0.2f))
                      .Join(tweens::Fade(*canvasGroup, 1, 0.2f));
}

void CShopMenuCrateBase::SetWaitingToFadeIn(bool state) {
    isWaitingToFadeIn = state;
    if (isActive) {
        SetAppearance();
    }
}

bool CShopMenuCrateBase::ShouldBeLocked() const {
    return lock->IsLocked();
}

void CShopMenuCrateBase::ShowHintArrow() const {
    constexpr float UntilATap = std::numeric_limits<float>::max();
    hintArrowController->ShowAt(GetBuyButtonRectTransform(), EArrowDirection::Down, 0, UntilATap, 0);
}

RectTransform& CShopMenuCrateBase::GetBuyButtonRectTransform() const {
    return RectOf(*buyButton);
}

void CShopMenuCrateBase::SetCrateVisual(ERewardId crate, ERegion region) {
    crateVisual->Set(crate, region, 0);
    title->SetText(NameOf(crate));
}

Action<ERegion> CShopMenuCrateBase::ClaimActionOf(EProductId product) {
    return Bind(this, [this, product](ERegion region) { RequestServerProduct(product, region); });
}

void CShopMenuCrateBase::RequestServerProduct(EProductId productId, ERegion region) {
    const CProductInternalStore& product = shop::InternalProduct(productId);
    const ECurrency currency = product.price.Id;
    if (currency != ECurrency::None) {
        facade->Currency->SpendCurrency(product.price);
    }
    if (currency == ECurrency::SoftKey || currency == ECurrency::HardKey) {
        facade->Progress->SetAllCratesOpenedByKeyCount(facade->Progress->AllCratesOpenedByKeyCount() + 1,
                                                       EPlayerDataType::Local);
    }
    CAnalytics::BuyShopVehiclesCrate(product.rewards.at(0), GetPaymentType(currency), region, product.price.Value);

    const auto onResponse = [this](CValidatePurchaseResponse& response) {
        facade->Progress->SetAllCratesOpenedByKeyCount(response.AllCratesOpenedByKeyCount, EPlayerDataType::Remote);
        facade->QueuedRewards->HandlePurchase(response, true);
    };
    CServerHitsExtensions::SendHit(
        CValidatePurchaseRequest({productId, std::nullopt, productId}, region, currency != ECurrency::None, -1),
        Bind(this, onResponse));
}

} // namespace tramvik
