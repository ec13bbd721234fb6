#include "menus/liveevent/boosters/HammersMiniGameBoostOfferCard.h"

#include "art/kit/Kit.h"
#include "art/sounds/AudioSound.h"
#include "config/store/InAppPricer.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "engine/injection/ContainerInjector.h"
#include "engine/localisation/Tr.h"
#include "menus/liveevent/boosters/MiniGameBoostersMenu.h"
#include "menus/shop/offers/DynamicOfferSpriteBackground.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/offers/OfferPriceButtons.h"
#include "platform/base/Lists.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/analytics/Analytics.h"
#include "services/store/InAppPurchases.h"
#include "ui/widgets/offers/OfferCardRetirement.h"
#include "ui/widgets/offers/RibbonOfferVisual.h"

namespace tramvik {

namespace {

constexpr float CardWidth = 372;
constexpr float CardHeight = 560;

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
    constexpr float ArtHeight = 300;
    auto& offer = root.Add<CHammersMiniGameBoostOfferCard>();
    root.Add<CContainerInjector>().injectsWholeTree = true;
    const auto place = kit::Node(root).Size(CardWidth, CardHeight);
    offer.retirement = root.Add<COfferCardRetirement>(CardWidth);
    const auto card = kit::Card(place).Size(CardWidth - theme::GapLarge, CardHeight - theme::Gap).At(anchor::Left);
    const auto art = kit::CardArt(card, theme::Special, ArtHeight);
    offer.spriteBackground = art.Part<CDynamicOfferSpriteBackground>("Remote");
    for (SRewardCard& reward : offer.rewardCards) {
        const auto tile = art.Box("Reward").Size(120, 120).At(anchor::Center).Hidden();
        reward.Root = tile;
        reward.IconImage = tile.Icon("Icon", 0).Fill(Padding::All(10));
        reward.CountText = tile.Label("Count", theme::OnScene(theme::Strong)).Dock(anchor::Bottom, 36);
    }
    offer.ribbonOfferVisual = art.Part<CRibbonOfferVisual>("Ribbon").Hug().At(anchor::Top, {0, 14});
    offer.titleText = card.Label("Title", theme::Strong.Wrapped()).Grow();
    offer.buysLeftText = card.Label("BuysLeft", theme::Caption);
    offer.buyButton = card.Part<COfferRealMoneyPriceButton>("Buy");
    offer.buyButton->OnSuccessPurchase += Bind(&offer, &CHammersMiniGameBoostOfferCard::OnBought);
    return offer;
}

void CHammersMiniGameBoostOfferCard::Construct(CInAppPricer& pricer, CPlayerDataManagerFacade& managers) {
    inAppPricer = pricer;
    playerDataManagerFacade = managers;
}

void CHammersMiniGameBoostOfferCard::Disable(Action<> onComplete) {
    retirement->Restore();
    buyButton->SetActive(false);
    spriteBackground->Disable();
    Object().SetActive(false);
    onComplete();
}

void CHammersMiniGameBoostOfferCard::Setup(std::shared_ptr<CDataDynamicOffer> offer, CMiniGameBoostersMenu& menu,
                                           int place) {
    parentMenu = menu;
    offerSet = std::move(offer);
    retirement->Restore();
    Object().SetSiblingIndex(place);
    titleText->SetText(COfferCardFace::TitleOf(*offerSet));
    spriteBackground->Set(offerSet->ImageUrl);
    ribbonOfferVisual->Repaint(offerSet->RibbonType);
    buyButton->Repaint(offerSet);
    buyButton->SetActive(true);
    ShowBuysLeft();
    ShowRewards();
}

void CHammersMiniGameBoostOfferCard::ShowBuysLeft() {
    buysLeftText->SetText(Tr("Generic.AvailableCount", offerSet->RemainingBuys));
}

void CHammersMiniGameBoostOfferCard::ShowRewards() {
    const std::vector<SRewardPlace>& places = PlacesFor(CountOf(offerSet->Currencies));
    for (size_t index = 0; index < rewardCards.size(); ++index) {
        const SRewardCard& card = rewardCards[index];
        card.Root->SetActive(index < places.size());
        if (index < places.size()) {
            RectOf(*card.Root).SetAnchoredPosition(places[index].position);
            RectOf(*card.Root).SetSize(Vec2(places[index].size));
            ShowReward(card, offerSet->Currencies[index]);
        }
    }
}

void CHammersMiniGameBoostOfferCard::ShowReward(const SRewardCard& card, SCurrency reward) {
    card.IconImage->SetSprite(SpriteOf(reward.Id, EImageSize::L_or_Xl));
    card.CountText->SetText(Format("x{0}", reward.Value));
}

void CHammersMiniGameBoostOfferCard::Refresh() {
    if (offerSet->RemainingBuys > 0) {
        ShowBuysLeft();
    } else {
        retirement->Retire();
    }
}

void CHammersMiniGameBoostOfferCard::TrySendShowOfferAnalytics(const Rect& view) const {
    const Rect card = GetRectTransform().RectIn(*GetTransform().Parent());
    if (view.Min().x <= card.Min().x && card.Center().x <= view.Max().x) {
        const SStoreProduct product =
            CInAppPurchases::FindProduct(*inAppPricer, offerSet->Price.PriceId).value_or(SStoreProduct());
        CAnalytics::ShowOfferMiniGame(offerSet->AnalyticsId, product.Price, product.IsoCurrencyCode);
    }
}

void CHammersMiniGameBoostOfferCard::OnBought() {
    for (size_t index = 0; index < offerSet->Currencies.size(); ++index) {
        // An offer of more goods than the card can show still pays them all.
        RectTransform& source = index < rewardCards.size() && rewardCards[index].Root->IsActiveSelf()
                                    ? RectOf(*rewardCards[index].Root)
                                    : GetRectTransform();
        playerDataManagerFacade->Currency->AddCurrencyAmount(offerSet->Currencies[index], &source);
    }
    const SStoreProduct product =
        CInAppPurchases::FindProduct(*inAppPricer, offerSet->Price.PriceId).value_or(SStoreProduct());
    CAnalytics::BuyHammerBoostersOffer(offerSet->AnalyticsId, product.Price, product.IsoCurrencyCode);
    PlaySound(EAudioSound::ClaimChallenges);
    playerDataManagerFacade->Store->SetDynamicOfferBought(offerSet->OfferGuid);
    parentMenu->RefreshOffers();
}

} // namespace tramvik
