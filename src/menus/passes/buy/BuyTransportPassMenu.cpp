#include "menus/passes/buy/BuyTransportPassMenu.h"

#include "config/store/InAppPricer.h"
#include "core/audio/AudioController.h"
#include "engine/localisation/Tr.h"
#include "engine/logging/Debug.h"
#include "engine/tweens/Tweener.h"
#include "menus/passes/adverts/PassAdverts.h"
#include "menus/passes/buy/BuyTransportPassMainReward.h"
#include "menus/passes/buy/BuyTransportPassRewards.h"
#include "menus/shop/tiles/ShopMoneyButton.h"
#include "menus/shop/tiles/ShopProducts.h"
#include "platform/base/Lists.h"
#include "platform/canvas/RectTransform.h"
#include "platform/text/Label.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "services/analytics/Analytics.h"
#include "services/store/InAppPurchases.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/effects/PunchWave.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/prices/CurrencyIcon.h"

namespace tramvik {

void CBuyTransportPassMenu::Construct(CPlayerDataManagerFacade& facade, CInAppPricer& pricer,
                                      CHintArrowController& hintArrows) {
    playerDataFacade = facade;
    rewardsAdapter = *facade.TransportPass;
    inAppPricer = pricer;
    hintArrowController = hintArrows;
}

CMenuBase& CBuyTransportPassMenu::Init(CMenuManagerBase& menuManager) {
    CMenuTramvikBase::Init(menuManager);
    mainReward->Init(PreviewSource());
    rewards->Init(*rewardsAdapter);
    goToBuyButtonsHandler.emplace(*hintArrowController, *this, buyStandardButton->GetRectTransform(),
                                  buyBonusButton->GetRectTransform());
    return *this;
}

void CBuyTransportPassMenu::SetAnalyticsOpenSources(EPassType pass, EShowBuyEventPassTypeSource typeSource,
                                                    EShowBuyEventPassOriginSource originSource) {
    passType = pass;
    showBuyTypeSource = typeSource;
    showBuyOriginSource = originSource;
}

void CBuyTransportPassMenu::MenuOpenStart() {
    Set();
    ClosesAt(rewardsAdapter->PassEndTime());
    CMenuTramvikBase::MenuOpenStart();
    rewards->OnMenuOpenStart();
    CAudioController::Instance().PlayClip(EAudioSound::SpecialOffers);
    SetButtons(true);
    extraBonusesPunchWave->Enable();
}

void CBuyTransportPassMenu::MenuOpenEnd() {
    rewards->OnMenuOpenEnd();
    SendOpenSourceAnalytics();
    CMenuTramvikBase::MenuOpenEnd();
}

void CBuyTransportPassMenu::MenuCloseEnd() {
    rewards->OnMenuCloseEnd();
    SetButtons(false);
    extraBonusesPunchWave->Disable();
    CMenuTramvikBase::MenuCloseEnd();
}

void CBuyTransportPassMenu::Update() {
    // Nobody must pay for what the event would still have brought.
    if (rewardsAdapter->IsEventOver() != saysItIsOver) {
        Set();
    }
}

void CBuyTransportPassMenu::Set() {
    SetPrice();
    SetBonus();
    SetInfo();
    mainReward->Set(passAdverts::HeadlineReward(*rewardsAdapter));
    rewards->SetRewards();
}

bool CBuyTransportPassMenu::DoTokensBringMore() const {
    const int lastTier = CountOf(rewardsAdapter->GetFreeRewards()) - 1 + rewardsAdapter->ExtraRewardsCount();
    return rewardsAdapter->GetCurrentTierIndex() < lastTier;
}

void CBuyTransportPassMenu::SetInfo() {
    saysItIsOver = rewardsAdapter->IsEventOver();
    const auto textOf = [&](const char* key, bool extra) {
        return saysItIsOver ? Tr(OverKey(), rewardsAdapter->PremiumRowsOnSale(extra)) : Tr(key);
    };
    standardInfo->SetText(textOf("BuyPassMenu.Premium.Info", false));
    bonusInfo->SetText(textOf(ExtrasKey(), true));
    // Its tokens are then what it is bought for.
    bonusOffer->SetActive(!saysItIsOver || DoTokensBringMore());
}

void CBuyTransportPassMenu::SetBonus() {
    tokensBadge->SetActive(DoTokensBringMore());
    tokensIcon->SetCurrency(rewardsAdapter->GetTokensType());
    tokensBonus->SetText(Format("+{0}", rewardsAdapter->PremiumBonusTokens()));
    const int space = rewardsAdapter->PremiumWarehouseSpace();
    warehouseBonus->Object().Parent()->SetActive(space > 0);
    warehouseBonus->SetText(Format("+{0}", space));
}

void CBuyTransportPassMenu::SetPrice() {
    buyStandardButton->SetProduct(rewardsAdapter->GetPremiumProduct(), GetStandardInAppPrice());
    buyBonusButton->SetProduct(rewardsAdapter->GetPremiumWithBonusProduct(), GetBonusInAppPrice());
}

void CBuyTransportPassMenu::SetButtons(bool active) {
    for (const Ref<CTweener>& tween : buyButtonTweens) {
        CTweenerExtensions::TweenOrStop(*tween, active);
    }
}

EInAppPrice CBuyTransportPassMenu::GetStandardInAppPrice() const {
    return shop::StoreProduct(rewardsAdapter->GetPremiumProduct()).priceId;
}

EInAppPrice CBuyTransportPassMenu::GetBonusInAppPrice() const {
    return shop::StoreProduct(rewardsAdapter->GetPremiumWithBonusProduct()).priceId;
}

void CBuyTransportPassMenu::OnBuy() {
    Buy(*buyStandardButton, GetStandardInAppPrice(), false);
}

void CBuyTransportPassMenu::OnBuyBonus() {
    Buy(*buyBonusButton, GetBonusInAppPrice(), true);
}

void CBuyTransportPassMenu::Buy(CShopMoneyButton& button, EInAppPrice price, bool extra) {
    tierAtPremiumBought = rewardsAdapter->GetCurrentTierIndex();
    button.Buy(Bind(this, [this, price, extra] { HandleServerResponse(price, extra); }), &button.GetRectTransform());
}

void CBuyTransportPassMenu::HandleServerResponse(EInAppPrice price, bool extra) {
    QueuCloseThisMenu();
    CAudioController::Instance().PlayClip(EAudioSound::BuyTicketPass);
    const SStoreProduct paid = CInAppPurchases::FindProduct(*inAppPricer, price).value_or(SStoreProduct());
    rewardsAdapter->AnalyticsPremiumBought(tierAtPremiumBought, paid.Price, paid.IsoCurrencyCode, extra);
}

void CBuyTransportPassMenu::SendOpenSourceAnalytics() const {
    if (passType == EPassType::None || showBuyTypeSource == EShowBuyEventPassTypeSource::None ||
        showBuyOriginSource == EShowBuyEventPassOriginSource::None) {
        CDebug::LogError(Format("Menu {0} does not know what opened it, so analytics are not told", GetMenuId()));
        return;
    }
    CAnalytics::ShowBuyPass(passType, showBuyTypeSource, showBuyOriginSource);
}

} // namespace tramvik
