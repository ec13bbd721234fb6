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

using Kind = EDynamicOfferType;
using SOffer = CPlayerDataDynamicOfferDto;
using Price = SClientDynamicOfferPrice;

constexpr Price ForMoney{.PriceId = EInAppPrice::Usd5};
constexpr Price ForCash{.InGameCurrencyPrice = {ECurrency::HardCurrency, 90}};
constexpr SCurrency SomeKeys{ECurrency::SoftKey, 70};

/// Adds a set to the shop, revealed. Each offer has the guid "NAME", "NAME1", "NAME2"...
void Sell(sandbox::SPlayer& player, const std::string& name, Kind kind, std::vector<SOffer> offers) {
    for (SOffer& offer : offers) {
        const auto index = &offer - offers.data();
        offer.OfferGuid = offer.AnalyticsId = name + (index > 0 ? std::to_string(index) : "");
        offer.OfferName = offer.CustomLocalizedTitle = name;
        offer.HexColorBackground = "#5B3FB5";
        offer.HexColorForeground = "#B99BFF";
        offer.ExpirationTime = 4'000'000'000;
        offer.RemainingBuysCount = offer.MaxBuysCount = std::max(offer.MaxBuysCount, 1);
        offer.OfferType = kind;
    }
    player.state.StoreSortiment.SpecialOffers.Ensure().ClearedOffers.push_back(name);
    player.state.DynamicOffers.OffersSets.push_back(
        {std::move(offers), EDynamicOfferPlacement::SpecialOffer, {}, kind});
}

/// A shop with these offers alone.
JourneyOptions ShopWith(const std::function<void(sandbox::SPlayer&)>& sell) {
    return Shopper(ELikeABossPreset::PlayerLevel19, [sell](sandbox::SPlayer& player) {
        player.state.DynamicOffers.OffersSets.clear();
        sell(player);
    });
}

/// Those that stand in the row, seen or not.
std::vector<CShopMenuSpecialOfferItemBase*> CardsOf(Journey& game) {
    const GameObject& segment = ShopOf(game).SpecialOffers().Object();
    std::vector<CShopMenuSpecialOfferItemBase*> cards;
    for (GameObject* child : segment.Children()) {
        auto* card = child->Find<CShopMenuSpecialOfferItemBase>();
        if (card && card->ShouldBeVisible()) {
            cards.push_back(card);
        }
    }
    return cards;
}

/// Scrolls as a finger would, until the card stands in the middle.
void ScrollToCard(Journey& game, std::string_view name) {
    constexpr Vec2 Middle{640, 262};
    constexpr float Reach = 560;
    for (int i = 0; i < 20; ++i) {
        for (const auto* card : CardsOf(game)) {
            if (card->Object().Name() != name) {
                continue;
            }
            const float way = Middle.x - card->GetRectTransform().ScreenRect().Center().x;
            if (std::abs(way) < 60) {
                return;
            }
            const float step = std::clamp(way, -Reach, Reach) / 2;
            game.Drag({Middle.x - step, Middle.y}, {Middle.x + step, Middle.y});
        }
    }
}

TEST(OfferCardJourney, EverySetOfNineDaysHasItsCard) {
    Journey game(Shopper());
    for (int day = 0; day < 9; ++day) {
        OpenShopAt(game, "BestOfferTab");
        std::vector<std::string> names;
        for (const auto* card : CardsOf(game)) {
            names.push_back(card->Object().Name());
        }
        for (const std::string& card : names) {
            ScrollToCard(game, card);
            if (game.CanTap(card + "/Cover")) {
                game.Tap(card + "/Cover");
                game.Wait(0.5f);
            }
            game.Shot(Format("offers-{0}-{1}", day, card));
        }
        game.Press(Key::Escape);
        game.Wait(1);
        game.Skip(24 * 3600);
        game.Reconnect();
    }
}

TEST(OfferCardJourney, OffersAreBoughtForCashForMoneyAndForNothing) {
    Journey game(ShopWith([](sandbox::SPlayer& player) {
        Sell(player, "ForCash", Kind::Normal, {{.Currencies = {SomeKeys}, .Price = ForCash, .MaxBuysCount = 2}});
        Sell(player, "ForMoney", Kind::Normal, {{.Currencies = {SomeKeys}, .Price = ForMoney}});
        Sell(player, "Gift", Kind::Normal, {{.Currencies = {SomeKeys}}});
        Sell(player, "TooDear", Kind::Normal,
             {{.Currencies = {SomeKeys}, .Price = {.InGameCurrencyPrice = {ECurrency::HardCurrency, 100'000}}}});
    }));
    const int keys = game.Balance(SomeKeys.Id);
    const int cash = game.Balance(ECurrency::HardCurrency);
    OpenShopAt(game, "BestOfferTab");
    game.Shot("offers-single");

    game.Tap("ForCash/Buy");
    game.Settle();
    EXPECT_EQ(game.Text("ForCash/BuysLeft/Text"), Tr("Generic.AvailableCount", 1));
    ScrollToCard(game, "ForMoney");
    game.Tap("ForMoney/Buy");
    game.Tap("SandboxStore/Close");
    PayInStore(game, "ForMoney/Buy");
    EXPECT_FALSE(game.Sees("ForMoney"));
    ScrollToCard(game, "Gift");
    game.Tap("Gift/Buy");
    game.Settle();
    game.Wait(1);
    EXPECT_FALSE(game.Sees("Gift"));
    game.Tap("TooDear/Buy");
    game.Wait(1);
    game.Shot("offer-too-dear");

    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(SomeKeys.Id), keys + 3 * SomeKeys.Value);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), cash - 90);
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
