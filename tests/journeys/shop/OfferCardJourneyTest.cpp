#include "engine/localisation/Tr.h"
#include "journeys/shop/Shopping.h"
#include "menus/shop/ShopMenu.h"
#include "menus/shop/ShopTabButton.h"
#include "menus/shop/offers/OfferPriceButtons.h"
#include "menus/shop/offers/SpecialOfferOverlay.h"
#include "menus/shop/offers/SpecialOffersShopSegment.h"
#include "menus/shop/rewards/CrateRewardVisual.h"
#include "menus/shop/rewards/OfferRewardVisuals.h"
#include "menus/shop/strip/TestTabSegment.h"
#include "menus/shop/tiles/MultiplierStickers.h"
#include "menus/shop/tiles/ShopTile.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "sandbox/Sandbox.h"
#include "sandbox/services/AdStandIns.h"
#include "sandbox/services/ReportStandIns.h"
#include "sandbox/services/StandInServices.h"
#include "services/ads/RewardedVideoSource.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuRegistration.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

constexpr SCurrency CardGoods{ECurrency::SoftKey, 70};

/// Takes the place of the server's offers: one of each name, all with the same goods.
void ArrangeCardOffers(sandbox::SPlayer& player) {
    const std::pair<std::string, SClientDynamicOfferPrice> prices[] = {
        {"Card", {.PriceId = EInAppPrice::Usd5}},
        {"ForCash", {.InGameCurrencyPrice = {ECurrency::HardCurrency, 90}}},
        {"ForMoney", {.PriceId = EInAppPrice::Usd3}},
        {"ForVideo", {.IsObtainableByWatchingAd = true}},
    };
    auto& sets = player.state.DynamicOffers.OffersSets;
    sets.clear();
    for (const auto& [name, price] : prices) {
        CPlayerDataDynamicOfferDto offer{.OfferGuid = name, .OfferName = name, .Currencies = {CardGoods}};
        offer.AnalyticsId = name;
        offer.HexColorBackground = offer.HexColorForeground = "#4EA2DD";
        offer.Price = price;
        offer.ExpirationTime = 4'000'000'000;
        offer.MaxBuysCount = offer.RemainingBuysCount = 1;
        offer.OfferType = EDynamicOfferType::Normal;
        sets.push_back({{offer}, EDynamicOfferPlacement::SpecialOffer, {}, EDynamicOfferType::Normal});
    }
    Give(player, SCurrency{ECurrency::SkipItToken, 0});
}

/// The least that a kind of card has to be, with every widget that cards share.
class CSampleMoneyCard final : public CShopMenuSpecialOfferForMoneyItem {
public:
    static CSampleMoneyCard& Build(GameObject& root) {
        auto& card = root.Add<CSampleMoneyCard>();
        card.guid = "Card";
        const auto tile = shop::Tile(root, theme::Spend, {520, shop::TileHeight});
        kit::Node(root).At(anchor::Left);
        const auto goods = tile.stage.Row("Goods", theme::GapSmall).At(anchor::Center);
        card.keys = goods.Part<CSpecialOfferRewardVisual>("Keys", 150.0f);
        card.crate = goods.Part<CCrateRewardVisual>("Crate", 180.0f);
        card.cash = goods.Part<CRegionPackCurrencyRewardVisual>("Cash", 150.0f);
        card.sticker = tile.art.Part<CValueMultiplierSticker>("Sticker").At(anchor::TopRight);
        const auto button = kit::Button(tile.card, "Buy", kit::Role::Confirm);
        card.buyButton = button;
        card.price = button["Caption"];
        card.overlay = kit::Node(root).Part<CSpecialOfferOverlay>("Cover");
        return card;
    }

    bool ShouldBeVisible() const override { return StoreManager().GetDynamicOffer(guid) != nullptr; }
    bool IsHidden() const override { return !IsRevealed(); }

    void Set(bool animate) override {
        CShopMenuSpecialOfferForMoneyItem::Set(animate);
        keys->SetVisible(true);
        keys->Set(CardGoods.Id, CardGoods.Value, EImageSize::L_or_Xl, false);
        crate->Set(ERewardId::PremiumVehicleBox, ERegion::Region2, 3);
        cash->SetVisible(true);
        cash->Set({ECurrency::HardCurrency, 1200});
        sticker->Set(1.25f);
    }

private:
    void ValidatePurchaseResponseCallback(CValidatePurchaseResponse& response) override {
        facade->Currency->AddCurrencyAmount(keys->CurrencyType(), keys->Amount());
        crate->AnimateClaim(0);
        CShopMenuSpecialOfferForMoneyItem::ValidatePurchaseResponseCallback(response);
    }

    Ref<CSpecialOfferRewardVisual> keys;
    Ref<CCrateRewardVisual> crate;
    Ref<CRegionPackCurrencyRewardVisual> cash;
    Ref<CValueMultiplierSticker> sticker;
};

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
            button->OnSuccessPurchase += Bind(this, [this, button] {
                facade->Currency->AddCurrencyAmount(CardGoods);
                StoreManager().SetDynamicOfferBought(button->Offer()->OfferGuid);
            });
        }
    }
};

class OfferCardJourney : public testing::Test {
protected:
    size_t Reports(std::string_view event) { return game.Services().analytics->Events(event).size(); }

    const COfferCardRegistration buttons{Template<CSampleButtonsCard>("Buttons", &CSampleButtonsCard::Build)};
    const COfferCardRegistration card{Template<CSampleMoneyCard>("MoneyCard", &CSampleMoneyCard::Build)};
    Journey game{Shopper(ELikeABossPreset::PlayerLevel14, ArrangeCardOffers)};
};

TEST_F(OfferCardJourney, AHiddenOfferIsFoundInAnOpenShopRevealedAndBought) {
    OpenShopAt(game, "DollarsAndCoinsTab");
    GoToInShop(game, std::make_shared<CGoToShop>()->SetGoToSpecial(EShopMenuTab::BestOffer,
                                                                   CGoToShop::ESpecialFlag::ClearHiddenOffer));
    game.Check();
    EXPECT_TRUE(ArrowPointsAt(game, "MoneyCard"));
    game.Shot("offer-hidden");

    const int cleared = game.Managers().Progress->AllClearedSpecialOffers();
    game.Tap("MoneyCard/Cover");
    game.Settle();
    game.Shot("offer-revealed");
    EXPECT_FALSE(game.Sees("MoneyCard/Cover"));
    EXPECT_EQ(game.Server().Player().state.Progress.AllClearedSpecialOffers, cleared + 1);
    EXPECT_EQ(Reports("ShowShopSpecialOffer"), 1u);

    const int keys = game.Balance(CardGoods.Id);
    CancelInStore(game, "MoneyCard/Buy");
    PayInStore(game, "MoneyCard/Buy");
    game.Wait(1);
    EXPECT_FALSE(game.Sees("MoneyCard/Buy"));
    EXPECT_EQ(Reports("BuyShopSpecialOffer"), 1u);
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(CardGoods.Id), keys + CardGoods.Value);
}

TEST_F(OfferCardJourney, PriceButtonsBuyForCashMoneyAndAVideo) {
    OpenShopAt(game, "BestOfferTab");
    game.Tap("ForCash");
    game.Tap("ConfirmPrice");
    PayInStore(game, "ForMoney");
    DeclineVideo(game, "ForVideo");
    EXPECT_EQ(game.Balance(CardGoods.Id), 1000 + 2 * CardGoods.Value);
    game.Tap("ForVideo");
    game.WaitUntil([&] { return game.Balance(CardGoods.Id) == 1000 + 3 * CardGoods.Value; }, "the third grant");

    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 5000 - 90);
}

TEST_F(OfferCardJourney, ANewDayBuildsTheCardsOfAnOpenShopAgain) {
    OpenShopAt(game, "BestOfferTab");
    const Ref<GameObject> before = game.Find("MoneyCard");
    const auto countdown = [&] { return game.Text("NewOffers/Text"); };
    const std::string first = countdown();
    game.Wait(2);
    EXPECT_NE(countdown(), first);
    PassTime(game, 24 * 3600);
    game.WaitUntil([&] { return !before; }, "the new day's data");
    game.WaitFor("MoneyCard/Cover");
    EXPECT_EQ(countdown().substr(0, countdown().find('h')), first.substr(0, first.find('h')))
        << "The same hour, a day on";

    OpenShopAt(game, "DollarsAndCoinsTab");
    EXPECT_FALSE(game.Sees("NewOffers"));
}

TEST_F(OfferCardJourney, TheirTabOpensAtItsLevel) {
    const auto setLevel = [&](int level) {
        Rearrange(game, [level](sandbox::SPlayer& player) {
            player.state.Progress.Level = player.state.Progress.LastSeenLevel = level;
        });
    };
    setLevel(5);
    OpenShopAt(game, "BestOfferTab");
    game.WaitFor(Tr("ShopMenu.TabLockedTooltip", 6));
    EXPECT_FALSE(game.Sees("MoneyCard"));

    setLevel(6);
    OpenShopAt(game, "BestOfferTab");
    EXPECT_EQ(SelectedShopTab(game), EShopMenuTab::BestOffer);
    EXPECT_TRUE(game.CanTap("MoneyCard/Cover"));
}

/// A strip of six test segments.
class CSampleStripMenu final : public CContinuousTabMenuBase {
public:
    static CSampleStripMenu& Build(GameObject& root) {
        auto& menu = root.Add<CSampleStripMenu>();
        const auto window = kit::Window(root, "ShopMenu.Title");
        menu.UseWindow(window);
        const auto bar = kit::TabBar(window.body);
        menu.layout = window.body.Part<CContinuousTabMenuLayout>("Layout").Grow();
        for (int i = 0; i < 6; ++i) {
            menu.layout->AddSegment<CTestTabSegment>("Segment");
            menu.tabButtons.emplace_back(kit::Tab(bar, "Tab", kit::Literal(std::to_string(i))).Add<CTabButton>());
        }
        return menu;
    }
};

TEST(StripJourney, SegmentsThatAreNotOpenYetTakeNoRoom) {
    constexpr EGlobalMenuId Id = EGlobalMenuId::LeaguePlayerDetail;
    const CMenuRegistration strip(Id, Template<CSampleStripMenu>("SampleStrip", &CSampleStripMenu::Build));
    Journey game(ELikeABossPreset::PlayerLevel3);
    game.Get<CMenuManagerGlobal>().OpenMenu<CSampleStripMenu>(Id);
    game.Wait(1);
    const auto& menu = game.Find("SampleStrip").Get<CSampleStripMenu>();
    EXPECT_EQ(menu.CurrentActiveButton(), 2);
    EXPECT_EQ(menu.GetSegment<CTestTabSegment>(4)->HorizontalPosition(), 3 * theme::GapHuge + 2 * 1200);
    EXPECT_EQ(menu.GetSegment<CTestTabSegment>(6), nullptr);

    game.Tap("SampleStrip/Tab#5");
    game.Wait(1);
    EXPECT_EQ(menu.CurrentActiveButton(), 4);
}

} // namespace

} // namespace tramvik
