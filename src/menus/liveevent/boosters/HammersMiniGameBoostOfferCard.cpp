#include "menus/liveevent/boosters/HammersMiniGameBoostOfferCard.h"

#include "art/kit/Kit.h"
#include "core/assets/Looks.h"
#include "menus/shop/offers/DynamicOfferSpriteBackground.h"
#include "menus/shop/offers/OfferPriceButtons.h"
#include "menus/shop/offers/OfferSales.h"
#include "platform/base/Lists.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

namespace {

struct SRewardPlace {
    Vec2 position;
    float size;
};

/// Where the goods stand in the card's picture, by their number.
const std::vector<SRewardPlace>& PlacesFor(int count) {
    static const std::vector<SRewardPlace> layouts[] = {
        {},
        {{{0, 0}, 200}},
        {{{-78, 0}, 150}, {{78, 0}, 150}},
        {{{0, 68}, 124}, {{-78, -66}, 124}, {{78, -66}, 124}},
        {{{-78, 68}, 124}, {{78, 68}, 124}, {{-78, -66}, 124}, {{78, -66}, 124}},
    };
    return layouts[count < CountOf(layouts) ? count : 0];
}

} // namespace

CHammersMiniGameBoostOfferCard& CHammersMiniGameBoostOfferCard::Build(GameObject& root) {
    auto& offer = root.Add<CHammersMiniGameBoostOfferCard>();
    const auto card = offer.BuildCard(theme::Special, [&offer](kit::Node art) {
        offer.spriteBackground = art.Part<CDynamicOfferSpriteBackground>("Remote");
        for (SRewardCard& reward : offer.rewardCards) {
            const auto tile = art.Box("Reward").Size(120, 120).At(anchor::Center).Hidden();
            reward.Root = tile;
            reward.IconImage = tile.Icon("Icon", 0).Fill(Padding::All(10));
            reward.CountText = tile.Label("Count", theme::OnScene(theme::Strong)).Dock(anchor::Bottom, 36);
        }
    });
    offer.buyButton = card.Box("Price").Height(theme::ButtonHeight).Part<COfferRealMoneyPriceButton>("Buy").Fill();
    offer.buyButton->OnSuccessPurchase +=
        Bind(&offer, [&offer](const CDataDynamicOffer& bought, CValidatePurchaseResponse&) { offer.OnBought(bought); });
    return offer;
}

void CHammersMiniGameBoostOfferCard::Disable(Action<> onComplete) {
    buyButton->SetActive(false);
    spriteBackground->Disable();
    CBoosterOfferCard::Disable(std::move(onComplete));
}

void CHammersMiniGameBoostOfferCard::Repaint(Nullable<CDataDynamicOffer> shown, CBoosterOffersMenu& menu, int place) {
    CBoosterOfferCard::Repaint(std::move(shown), menu, place);
    spriteBackground->Set(offer->ImageUrl);
    ShowRewards();
    buyButton->Repaint(offer, Goods());
    buyButton->SetActive(true);
}

void CHammersMiniGameBoostOfferCard::ShowRewards() {
    const std::vector<SRewardPlace>& places = PlacesFor(CountOf(offer->Currencies));
    for (size_t index = 0; index < rewardCards.size(); ++index) {
        const SRewardCard& card = rewardCards[index];
        card.Root->SetActive(index < places.size());
        if (index < places.size()) {
            RectOf(*card.Root).SetAnchoredPosition(places[index].position);
            RectOf(*card.Root).SetSize(Vec2(places[index].size));
            ShowReward(card, offer->Currencies[index]);
        }
    }
}

void CHammersMiniGameBoostOfferCard::ShowReward(const SRewardCard& card, SCurrency reward) {
    card.IconImage->SetSprite(SpriteOf(reward.Id, EImageSize::L_or_Xl));
    card.CountText->SetText(Format("x{0}", reward.Value));
}

void CHammersMiniGameBoostOfferCard::TrySendSeenOfferAnalytics(const Rect& view) const {
    const Rect card = PlaceInRow();
    if (view.Min().x <= card.Min().x && card.Center().x <= view.Max().x) {
        const SProductPrice price = StorePrice();
        CAnalytics::ShowOfferMiniGame(offer->AnalyticsId, price.Price, price.CurrencyCode);
    }
}

SOfferGoods CHammersMiniGameBoostOfferCard::Goods() const {
    SOfferGoods::Places places;
    for (const SRewardCard& card : rewardCards) {
        if (card.Root->IsActiveSelf()) {
            places.emplace_back(RectOf(*card.Root));
        }
    }
    // An offer of more goods than the card can show has none of these.
    return places.empty() ? SOfferGoods(GetRectTransform()) : SOfferGoods(std::move(places));
}

void CHammersMiniGameBoostOfferCard::OnBought(const CDataDynamicOffer& bought) {
    const SProductPrice price = shop::StorePriceOf(bought, *inAppPricer);
    CAnalytics::BuyHammerBoostersOffer(bought.AnalyticsId, price.Price, price.CurrencyCode);
    ConcludePurchase(bought);
}

} // namespace tramvik
