/*
 * Drives a card of the trade tab, from painting its offer to carrying out the trade by
 * confirmation, by video or at once. A tap goes through TryTrade, which checks that the trade is
 * possible and picks the way, and ends in Trade, which hands the offer to the tab. Afterwards the
 * card repaints, or turns over to the next offer queued in overrideOffers. Callbacks hold the
 * offer they were made for, so a late one can't trade whatever the card shows by then.
 */
#include "menus/tradecenter/MenuTradeCenterTradeCard.h"

#include "art/kit/Kit.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Looks.h"
#include "engine/localisation/Tr.h"
#include "engine/tweens/Tweener.h"
#include "menus/tradecenter/MenuTradeCenterTabContent.h"
#include "menus/tradecenter/MenuTradeCenterTradeMediator.h"
#include "platform/base/Lists.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/tradecenter/PlayerDataTradeCenter.h"
#include "playerdata/tradecenter/PlayerDataTradeCenterManager.h"
#include "protocol/ids/Currency.h"
#include "services/ads/AdProvider.h"
#include "services/ads/AdsManagerFacade.h"
#include "services/ads/RewardedVideoSource.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CMenuTradeCenterTradeCard::Construct(CAdsManagerFacade& ads) {
    adsManager = ads;
}

void CMenuTradeCenterTradeCard::Disable(Action<> onComplete) {
    confirmContent->Unset();
    buttonPulse->Stop();
    // Repaint leaves the queue alone, so offers left in it would turn up after the first trade of
    // the card's next use.
    overrideOffers.clear();
    CMenuTradeCenterCardBase::Disable(std::move(onComplete));
}

bool CMenuTradeCenterTradeCard::HasFreeOffer() const {
    return activeOffer->Price.IsFree;
}

void CMenuTradeCenterTradeCard::Repaint(TradeCenterOfferPtr offer, CMenuTradeCenterTradeTabContent& content,
                                        int viewOrder) {
    activeOffer = std::move(offer);
    tabContent = content;
    Object().SetSiblingIndex(viewOrder);
    RepaintOffer();
}

// The player may gain or spend a token while the card is in sight. SetPrice stores the new state
// in takesToken, so it runs once per change and not on each update.
void CMenuTradeCenterTradeCard::Update() {
    if (activeOffer && activeOffer->Price.ForAd &&
        takesToken != facade->Currency->HaveCurrency({ECurrency::SkipItToken, 1})) {
        SetPrice();
    }
}

void CMenuTradeCenterTradeCard::RepaintOffer() {
    Object().SetName(activeOffer->AnalyticsId);
    purchasedGraphics->SetActive(!activeOffer->CanPurchase());
    SetCountAvailable();
    SetMarker(HasFreeOffer());
    SetPrice();
    cardTradeCenterMediator->Repaint(activeOffer);
}

void CMenuTradeCenterTradeCard::SetCountAvailable() {
    availableText->SetText(
        Tr("Generic.AvailableCount", CValueFormatter::ToStringCount(activeOffer->RemainingPurchaseCount())));
}

// Sets the button's look for the three ways to pay. A video offer shows an icon without words: the
// token's if at least one is held, otherwise the film clapper. The others show words without an
// icon. Each case clears what the other sets, because cards are reused.
void CMenuTradeCenterTradeCard::SetPrice() {
    const CTradeCenterPrice& price = activeOffer->Price;
    tradeButton->Object().Get<DeliberateTaps>().SetEnabled(price.ForAd);
    CTweenerExtensions::TweenOrStop(*buttonPulse, price.IsFreeOrForAd() && activeOffer->CanPurchase());
    tradeButton->SetRole(price.IsFreeOrForAd() ? kit::Role::Special : kit::Role::Confirm);
    if (price.ForAd) {
        takesToken = facade->Currency->HaveCurrency({ECurrency::SkipItToken, 1});
        tradeButton->SetIcon(takesToken ? SpriteOf(ECurrency::SkipItToken) : IconSprite("🎬"));
        tradeButton->SetCaption({});
    } else {
        tradeButton->SetIcon({});
        tradeButton->SetCaption(Tr(price.IsFree ? "Generic.Free" : "Generic.Trade"));
    }
}

void CMenuTradeCenterTradeCard::ShowArrow(CHintArrowController& arrows) const {
    arrows.ShowAt(RectOf(tradeButton->Object()), EArrowDirection::Down);
}

void CMenuTradeCenterTradeCard::TrySendSeenAnalytics(const Rect& viewBounds) const {
    if (IsInView(viewBounds)) {
        CAnalytics::ShowOfferTradeCenter(activeOffer->AnalyticsId, activeOffer->Guid, ETradeOfferTabId::Trade, false);
    }
}

// Returns true once it has told the player what is lacking. Currency is checked against the
// manager's price for the offer, the same one that the confirmation shows. A price that is neither
// currency nor material gives false.
bool CMenuTradeCenterTradeCard::TryShowNotEnough() const {
    const CTradeCenterPrice& price = activeOffer->Price;
    if (price.IsCurrencyPrice() &&
        !facade->Currency->HaveCurrency(facade->TradeCenter->GetCurrencyPrice(*activeOffer))) {
        const bool isScrew = Contains(CConfigStaticVehicle::Screws, price.CurrencyPrice.Id);
        CUiSimpleTooltip::Shared().ShowLocalized(isScrew ? "Generic.NotEnoughScrews" : "Generic.NotEnoughCurrency");
        return true;
    }
    if (price.IsMaterialPrice() && !facade->Materials->HaveMaterial(price.MaterialPrice)) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.NotEnoughMaterial");
        return true;
    }
    return false;
}

void CMenuTradeCenterTradeCard::TryTrade() {
    // During a swap activeOffer is already the next offer while the card still shows the old one,
    // so a tap would trade something the player hasn't seen. The check for means comes last
    // because it shows a tooltip.
    if (!activeOffer->CanPurchase() || swapTween.IsActive() || TryShowNotEnough()) {
        return;
    }
    const CTradeCenterPrice& price = activeOffer->Price;
    const auto trade = Bind(this, [this, offer = activeOffer] { Trade(offer); });
    if (price.ForAd) {
        const auto onFailed = [] { CUiSimpleTooltip::Shared().ShowLocalized("Ads.AdFailed"); };
        adsManager->TryPlayAd(EAdUnit::Rewarded, trade, Bind(this, onFailed), ERewardedVideoSource::TradeCenter,
                              &RectOf(*tradeButton));
    } else if (price.IsFree) {
        // Passes a copy, since a reference to activeOffer would follow any change to it and make
        // the comparison in Trade pointless.
        Trade(TradeCenterOfferPtr(activeOffer));
    } else if (price.IsCurrencyPrice()) {
        confirmContent->Set(trade, facade->TradeCenter->GetCurrencyPrice(*activeOffer));
    } else {
        confirmContent->Set(trade, price.MaterialPrice);
    }
}

void CMenuTradeCenterTradeCard::Trade(const TradeCenterOfferPtr& offer) {
    tabContent->TradeOffer(*offer, GetRectTransform());
    // The order matters: TryShowNextOffer takes an offer off the queue, so it may run only if the
    // card is still in use and still shows the traded offer. When it starts a swap, the sequence
    // does the repainting.
    if (Object().IsActiveSelf() && offer == activeOffer && !TryShowNextOffer()) {
        RepaintOffer();
    }
}

// Returns false and changes nothing when the queue is empty. Otherwise the next offer becomes
// active at once, but is painted only when the holder has shrunk to nothing. The swap takes 0.2 +
// 0.1 + 0.2 = 0.5 seconds, and TryTrade ignores taps for that long.
bool CMenuTradeCenterTradeCard::TryShowNextOffer() {
    constexpr float HalfTurn = 0.2f;
    if (overrideOffers.empty()) {
        return false;
    }
    activeOffer = overrideOffers.front();
    overrideOffers.pop_front();
    swapTween = tweens::Sequence(*this)
                    .Append(tweens::Scale(*holderTransform, 0.0f, HalfTurn).SetEase(Ease::InOutSine))
                    .AppendCallback(Bind(this, &CMenuTradeCenterTradeCard::RepaintOffer))
                    .AppendInterval(0.1f)
                    .Append(tweens::Scale(*holderTransform, 1.0f, HalfTurn).SetEase(Ease::InOutSine));
    return true;
}

} // namespace tramvik
