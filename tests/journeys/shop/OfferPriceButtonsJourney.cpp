#include "journeys/shop/OfferShop.h"
#include "menus/shop/offers/OfferPriceButtons.h"
#include "menus/shop/offers/SpecialOffersShopSegment.h"
#include "menus/shop/tiles/ShopTile.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/ads/RewardedVideoSource.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

constexpr SCurrency ButtonGoods{ECurrency::SoftKey, 70};

/// Holds a price button of each kind, named after the offer that it sells.
class CSampleButtonsCard final : public CShopMenuSpecialOfferItemBase {
public:
    static CSampleButtonsCard& Build(GameObject& root) {
        const auto tile = shop::Tile(root, theme::Navigate, {400, shop::TileHeight});
        kit::Node(root).At(anchor::Left);
        const auto column = tile.stage.Column("Buttons", theme::Gap).At(anchor::Center);
        column.Part<COfferHcPriceButton>("ForCash");
        column.Part<COfferRealMoneyPriceButton>("ForMoney");
        column.Part<COfferVideoPriceButton>("ForVideo", ERewardedVideoSource::LuckyWheel);
        return root.Add<CSampleButtonsCard>();
    }

    std::string GetGuid() const override { return "ForCash"; }

    void Init(ISpecialOffersShop& shop) override {
        CShopMenuSpecialOfferItemBase::Init(shop);
        for (COfferBasePriceButton* button : Object().FindAllInChildren<COfferBasePriceButton>(Inactive::Include)) {
            button->Repaint(StoreManager().GetDynamicOffer(button->Object().Name()));
            button->SetActive(true);
        }
    }
};

TEST(OfferPriceButtonsJourney, TheyBuyForCashForMoneyAndForAVideo) {
    const COfferCardRegistration buttons({.card = Template<CSampleButtonsCard>("Buttons", &CSampleButtonsCard::Build),
                                          .isNeeded = [](const ISpecialOffersShop&) { return true; }});
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        // In a place of their own, so that the shop has no card of them.
        const auto sell = [&](const std::string& name, SClientDynamicOfferPrice price) {
            SellOffers(player, name, EDynamicOfferType::Normal, {{.Currencies = {ButtonGoods}, .Price = price}})
                .Placement = EDynamicOfferPlacement::StandaloneMiniGameBoosters;
        };
        sell("ForCash", {.InGameCurrencyPrice = {ECurrency::HardCurrency, 90}});
        sell("ForMoney", {.PriceId = EInAppPrice::Usd3});
        sell("ForVideo", {.IsObtainableByWatchingAd = true});
        Give(player, SCurrency{ECurrency::SkipItToken, 0});
    }));
    OpenShopAt(game, "BestOfferTab");
    game.Tap("ForCash");
    game.Tap("ConfirmPrice");
    PayInStore(game, "ForMoney");
    DeclineVideo(game, "ForVideo");
    EXPECT_EQ(game.Balance(ButtonGoods.Id), 1000 + 2 * ButtonGoods.Value);
    game.Tap("ForVideo");
    game.WaitUntil([&] { return game.Balance(ButtonGoods.Id) == 1000 + 3 * ButtonGoods.Value; }, "the third grant");

    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 5000 - 90);
}

} // namespace

} // namespace tramvik
