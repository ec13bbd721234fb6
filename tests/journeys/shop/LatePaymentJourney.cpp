#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "engine/localisation/Tr.h"
#include "journeys/shop/OfferShop.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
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
        EXPECT_FALSE(game.Sees("SandboxStore")) << button;
    }
    game.WaitUntil([] { return !CInAppPurchases::IsPaying(); }, "the goods");
    game.Settle();
}

TEST(LatePayment, EveryKindOfOfferIsPaidOnceAndArrives) {
    using Kind = EDynamicOfferType;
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

} // namespace

} // namespace tramvik
