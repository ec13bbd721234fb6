#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticDailyBuildings.h"
#include "core/modes/GameMode.h"
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "engine/localisation/Tr.h"
#include "journeys/shop/OfferShop.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "sandbox/Sandbox.h"
#include "sandbox/player/Player.h"
#include "sandbox/services/StandInServices.h"
#include "sandbox/services/StoreStandIns.h"
#include "services/store/InAppPurchases.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

using Kind = EDynamicOfferType;

/// How a player comes to buy a pass.
struct SPassSale {
    CPassRewardsAdapterBase& (*pass)(const CPlayerDataManagerFacade&);
    std::vector<std::string> way;
};

// clang-format off
const SPassSale PassSales[] = {
    {[](const CPlayerDataManagerFacade& player) -> CPassRewardsAdapterBase& { return *player.TransportPass; },            {"PassRewards", "TopBar/BuyPremium"}},
    {[](const CPlayerDataManagerFacade& player) -> CPassRewardsAdapterBase& { return *player.League; },                   {"LeagueHud", "League/Tabs/Rewards", "League/Pass/BuyPremium"}},
    {[](const CPlayerDataManagerFacade& player) -> CPassRewardsAdapterBase& { return *player.LiveEvents; },               {"LiveEventHud", "LiveEvent/BuyPremium"}},
    {[](const CPlayerDataManagerFacade& player) -> CPassRewardsAdapterBase& { return player.StandaloneMiniGames->Pass; }, {"MiniGameHud", "StandaloneMiniGame/Header/BuyPremium"}},
};
// clang-format on

/// A player to whom every pass is on sale, in the store for one of them.
class PassBuyer {
public:
    explicit PassBuyer(const SPassSale& passSale) : sale(passSale) {
        for (const std::string& button : sale.way) {
            game.Tap(button);
            game.Wait(1);
        }
        game.Tap("Premium/Buy");
        game.WaitFor("SandboxStore");
    }

    CPassRewardsAdapterBase& Pass() const { return sale.pass(game.Managers()); }
    sandbox::CStoreStandIn& Store() const { return *game.Services().store; }
    void OutlastPass() { game.Skip(Pass().PassEndTime() + 5 - CServerHits::Current().ServerTime->EpochTime); }

    Journey game{{.preset = ELikeABossPreset::Test_PlayerLevel30, .event = ELiveEvent::BigRigs}};

private:
    const SPassSale& sale;
};

TEST(LatePayment, APassArrivesHoweverSlowTheStoreIs) {
    for (const SPassSale& sale : PassSales) {
        SCOPED_TRACE(sale.way.front());
        PassBuyer buyer(sale);
        buyer.Store().answerSeconds = 8;
        buyer.game.Tap("SandboxStore/Confirm");
        buyer.game.Wait(1);
        buyer.game.Tap("PremiumWithBonus/Buy");
        buyer.game.WaitFor(Tr("Shop.Payment.Pending"));
        buyer.game.WaitUntil([&] { return buyer.Pass().IsPremiumEnabled(); }, "the pass");
        ReconnectAndCompare(buyer.game);
        EXPECT_TRUE(buyer.Pass().IsPremiumEnabled());
        EXPECT_FALSE(buyer.Pass().IsExtraPremiumEnabled());
    }
}

TEST(LatePayment, APassThatEndsMeanwhileIsRefunded) {
    for (const SPassSale& sale : PassSales) {
        SCOPED_TRACE(sale.way.front());
        PassBuyer buyer(sale);
        buyer.OutlastPass();
        buyer.game.Tap("SandboxStore/Confirm");
        buyer.game.WaitFor(Tr("Shop.Payment.Refunded"));
        EXPECT_EQ(buyer.Store().refunds, 1);
        EXPECT_FALSE(buyer.Pass().IsPremiumEnabled());
    }
}

TEST(LatePayment, AfterARestartThePassOfTheNextSeasonArrivesOrTheMoneyIsBack) {
    for (const SPassSale& sale : PassSales) {
        SCOPED_TRACE(sale.way.front());
        PassBuyer buyer(sale);
        buyer.Store().answerSeconds = sandbox::CStandIn::Never;
        buyer.game.Tap("SandboxStore/Confirm");
        buyer.game.Wait(1);
        buyer.OutlastPass();
        buyer.game.Restart();
        buyer.game.WaitUntil([&] { return buyer.Store().OpenPayments().empty(); }, "the payment to be settled");
        buyer.game.WaitUntilInGame();
        buyer.game.WaitFor(Tr(buyer.Store().refunds > 0 ? "Shop.Payment.Refunded" : "Shop.Payment.Delivered"));
        EXPECT_EQ(buyer.Pass().IsPremiumEnabled(), buyer.Store().refunds == 0);
    }
}

TEST(LatePayment, ToolsArriveThoughTheirCardShowsAnotherPackByThen) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .event = ELiveEvent::BigRigs});
    const int pickaxes = game.Balance(ECurrency::MiniGameMiningPickaxe);
    for (const char* button : {"LiveEventHud", "LiveEvent/Tabs/MiniGame", "LiveEvent/Pickaxe/More"}) {
        game.Tap(button);
    }
    game.Tap("MiniGameBoosters/Offer#1/Buy");
    game.Services().store->answerSeconds = 6;
    game.Tap("SandboxStore/Confirm");
    game.Tap("MiniGameBoosters/Close");
    game.Tap("LiveEvent/Pickaxe/More");
    game.WaitFor("MiniGameBoosters/Offer");
    ASSERT_TRUE(CInAppPurchases::IsPaying());
    game.WaitUntil([] { return !CInAppPurchases::IsPaying(); }, "the tools");
    game.Settle();
    EXPECT_EQ(game.Balance(ECurrency::MiniGameMiningPickaxe), pickaxes + 40);
    ReconnectAndCompare(game);
}

/// Pays, and taps the button again while the store still thinks.
void PaySlowly(Journey& game, const std::string& button) {
    game.Services().store->answerSeconds = 4;
    game.Tap(button);
    game.Tap("SandboxStore/Confirm");
    game.Wait(1);
    if (game.CanTap(button)) {
        game.Tap(button);
        game.WaitFor(Tr("Shop.Payment.Pending"));
        EXPECT_FALSE(game.Sees("SandboxStore")) << button;
    }
    game.WaitUntil([] { return !CInAppPurchases::IsPaying(); }, "the goods");
    game.Settle();
}

TEST(LatePayment, EveryKindOfOfferIsPaidOnceAndArrives) {
    const struct {
        Kind kind;
        std::string card;
        std::string button;
        int offers = 1;
    } sales[] = {
        {Kind::Normal, "Single", "Buy"},
        {Kind::Normal, "Choice", "Offer#1/Buy", 3},
        {Kind::DispatcherPack, "Staff", "Buy"},
        {Kind::SmartGuy, "SmartGuyOffer", "Buy"},
        {Kind::RegionPack1, "RegionPack", "Buy"},
        {Kind::ExclusiveScrewsOffer, "ScrewsOffer", "Buy"},
        {Kind::OnePlusOne, "OnePlusOne", "Offer#1/Buy", 2},
        {Kind::PickOneOffer, "PickOne", "Offer#1/Buy", 4},
        {Kind::TreasureJourney, "TreasureJourney", "Step#1/Claim", 3},
        {Kind::ChainDeal, "ChainDeal", "Step#1/Claim", 3},
        {Kind::InfinityOffer, "InfinityOffer", "Step#1/Claim", 3},
    };
    for (const auto& sale : sales) {
        SCOPED_TRACE(sale.card);
        Journey game(ShopWith([&](sandbox::SPlayer& player) {
            const CPlayerDataDynamicOfferDto offer{
                .Currencies = {SomeKeys, {ECurrency::RareScrew, 12}}, .Price = OfferForMoney, .MaxBuysCount = 1};
            SellOffers(player, sale.card, sale.kind, std::vector(sale.offers, offer));
        }));
        const int keys = game.Balance(SomeKeys.Id);
        OpenShopAt(game, "BestOfferTab");
        PaySlowly(game, sale.card + "/" + sale.button);
        ReconnectAndCompare(game);
        EXPECT_EQ(game.Balance(SomeKeys.Id), keys + SomeKeys.Value);
        EXPECT_EQ(game.Server().Player().events.paymentsGranted.size(), 1u);
    }
}

/// What else is sold for real money, and how a player comes to buy it.
struct SGoodsSale {
    JourneyOptions player;
    /// The last button opens the store.
    std::vector<std::string> way;
    int (*count)(Journey& game);
    std::int64_t (*end)(Journey& game);
};

std::vector<SGoodsSale> GoodsSales() {
    constexpr std::int64_t Noon = 1'772'625'600;
    constexpr std::int64_t Deadline = Noon + 600;
    const auto deadline = [](Journey&) { return Deadline; };
    const auto eventEnd = [](Journey& game) { return game.Managers().LiveEvents->EventEndTime(); };
    const auto dealsEnd = [](Journey& game) { return game.Managers().StandaloneMiniGames->EndTime(); };
    const auto sell = [](EDynamicOfferType kind, const CPlayerDataDynamicOfferDto& offer) {
        JourneyOptions options = ShopWith([kind, offer](sandbox::SPlayer& player) {
            SellOffers(player, "Offer", kind, {offer}).Offers.front().ExpirationTime = Deadline;
        });
        options.preset = ELikeABossPreset::PlayerLevel50;
        options.event = ELiveEvent::BigRigs;
        return options;
    };
    const auto landmarks = CConfigStatic::DailyBuildings().GetBuildings(ECityBuildingType::Economy, ELiveEvent::None);
    const JourneyOptions miner{.preset = ELikeABossPreset::PlayerLevel50, .event = ELiveEvent::BigRigs};
    const JourneyOptions negotiator{.preset = ELikeABossPreset::Test_PlayerLevel30};

    // clang-format off
    return {
        {sell(Kind::VehiclePremium, {.Vehicles = {EVehicleId::Concorde}, .Price = OfferForMoney}),
         {"ShopHud", "BestOfferTab", "ConcordeOffer/Buy", "ClaimReward"},
         [](Journey& game) { return game.Managers().Vehicles->GetVehicleCount(); }, deadline},
        {sell(Kind::BuildingOne, {.Buildings = {landmarks.back()->BuildingId}, .Price = OfferForMoney}),
         {"ShopHud", "BestOfferTab", "Offer/Buy"},
         [](Journey& game) { return game.Managers().City->UnseenStashedBuildings(); }, deadline},
        {sell(Kind::EventPack, {.Currencies = {SomeKeys}, .Price = OfferForMoney}),
         {"ShopHud", "BestOfferTab", "Offer/Buy"},
         [](Journey& game) { return game.Balance(SomeKeys.Id); }, eventEnd},
        {miner,
         {"LiveEventHud", "LiveEvent/Tabs/MiniGame", "LiveEvent/Pickaxe/More", "MiniGameBoosters/Offer#1/Buy"},
         [](Journey& game) { return game.Balance(ECurrency::MiniGameMiningPickaxe); }, eventEnd},
        {negotiator,
         {"MiniGameHud", "StandaloneMiniGame/Tabs/Gameplay", "Patience/More", "PatienceShop/Offer#3/Buy"},
         [](Journey& game) { return game.Balance(ECurrency::DeliveryNegotiationPatience); }, dealsEnd},
    };
    // clang-format on
}

/// A player before the button that opens the store.
class GoodsBuyer {
public:
    explicit GoodsBuyer(const SGoodsSale& goodsSale) : game(goodsSale.player), sale(goodsSale) {
        for (const std::string& button : sale.way) {
            if (button != BuyButton()) {
                game.Tap(button);
                game.Wait(1);
            }
        }
        game.WaitUntil([&] { return game.CanTap(BuyButton()); }, "the goods");
        before = sale.count(game);
    }

    const std::string& BuyButton() const { return sale.way.back(); }
    sandbox::CStoreStandIn& Store() const { return *game.Services().store; }
    void OutlastSale() { game.Skip(sale.end(game) + 5 - CServerHits::Current().ServerTime->EpochTime); }

    /// Either the goods are there, once, or the money is back.
    void ExpectSettled() {
        game.WaitUntil([&] { return Store().OpenPayments().empty(); }, "the payment to be settled");
        game.Wait(2);
        game.WaitUntilInGame();
        if (game.Mode() == EGameMode::CrateOpening) {
            OpenAllThatWaits(game);
            game.WaitUntilInGame();
        }
        EXPECT_EQ(game.Server().Player().events.paymentsGranted.size() + Store().refunds, 1u);
        EXPECT_EQ(sale.count(game) > before, Store().refunds == 0);
        if (Store().refunds == 0) {
            ReconnectAndCompare(game);
        }
    }

    Journey game;

private:
    const SGoodsSale& sale;
    int before = 0;
};

TEST(LatePayment, GoodsArriveFromAStoreThatFailsFirstAndIsSlowThen) {
    for (const SGoodsSale& sale : GoodsSales()) {
        SCOPED_TRACE(sale.way.back());
        GoodsBuyer buyer(sale);
        buyer.Store().fails = true;
        buyer.game.Tap(buyer.BuyButton());
        buyer.game.Wait(1);
        buyer.Store().fails = false;
        PaySlowly(buyer.game, buyer.BuyButton());
        buyer.ExpectSettled();
        EXPECT_EQ(buyer.Store().refunds, 0);
    }
}

TEST(LatePayment, GoodsWhoseSaleEndsMeanwhileArriveOrAreRefunded) {
    for (const SGoodsSale& sale : GoodsSales()) {
        for (const bool isStoreSilent : {false, true}) {
            SCOPED_TRACE(Format("{0} {1}", sale.way.back(), isStoreSilent ? "from a silent store" : "in time"));
            GoodsBuyer buyer(sale);
            buyer.game.Tap(buyer.BuyButton());
            buyer.game.WaitFor("SandboxStore");
            if (isStoreSilent) {
                buyer.Store().answerSeconds = sandbox::CStandIn::Never;
                buyer.game.Tap("SandboxStore/Confirm");
                buyer.game.Wait(1);
                buyer.OutlastSale();
                buyer.game.Restart();
            } else {
                buyer.OutlastSale();
                buyer.game.Tap("SandboxStore/Confirm");
            }
            buyer.ExpectSettled();
        }
    }
}

TEST(LatePayment, ADispatcherWhoIsHiredForCashMeanwhileIsRefunded) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50,
                  .arrange = [](sandbox::SPlayer& player) { Give(player, {ECurrency::HardCurrency, 20'000}); }});
    OpenShopAt(game, "DispatchersTab");
    game.Tap("PermanentPack/Buy");
    game.Services().store->answerSeconds = 10;
    game.Tap("SandboxStore/Confirm");
    const int dispatchers = game.Managers().Dispatchers->TotalDispatchersCount();
    game.Tap("PermanentDispatcher/Buy");
    game.Tap("PermanentDispatcher/ConfirmPrice");
    game.WaitUntil([&] { return game.Managers().Dispatchers->TotalDispatchersCount() > dispatchers; }, "the hire");
    ASSERT_TRUE(CInAppPurchases::IsPaying());
    game.WaitUntil([&] { return game.Services().store->refunds == 1; }, "the refund");
    game.WaitFor(Tr("Shop.Payment.Refunded"));
}

TEST(LatePayment, ToolsForCashOrAVideoAreThereBeforeTheServerAnswers) {
    constexpr ECurrency Patience = ECurrency::DeliveryNegotiationPatience;
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel30, .arrange = [](sandbox::SPlayer& player) {
                      Give(player, {ECurrency::HardCurrency, 1000});
                      Give(player, {ECurrency::SkipItToken, 0});
                      Give(player, {Patience, 0});
                  }});
    game.Tap("MiniGameHud");
    game.Tap("StandaloneMiniGame/Tabs/Gameplay");
    const int before = game.Balance(Patience);
    game.ServerPace().answerSeconds = 8;
    for (const char* button : {"Watch", "BuyForCash"}) {
        // Each time another offer's card is the first.
        game.Tap("Patience/More");
        game.Tap(Format("PatienceShop/{0}", button));
        if (game.Sees("ConfirmPrice")) {
            game.Tap("ConfirmPrice");
        } else {
            game.WaitUntil([&] { return !game.Sees("SandboxAd"); }, "the end of the video");
        }
        game.Wait(0.5f);
        game.Tap("PatienceShop/Close");
    }
    EXPECT_EQ(game.Balance(Patience), before + 5 + 10);
    ReconnectAndCompare(game);
}

} // namespace

} // namespace tramvik
