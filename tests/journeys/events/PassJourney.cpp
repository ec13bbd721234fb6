/*
 * Drives the reward passes of a running game through filling, buying, claiming and a change of
 * season, and checks the arithmetic of tiers and prices without a game. The journeys put points
 * into the simulated player, reach a pass through PassOf and act on the player data managers. A
 * pass must be full and premium before its rows are claimed, since the expected count of rewards
 * is worked out for that state. Each journey also reconnects, so that the outcome has to hold on a
 * fresh connection.
 */
#include <algorithm>
#include <gtest/gtest.h>

#include "config/ConfigStatic.h"
#include "config/passes/ConfigStaticLeaguePass.h"
#include "config/passes/PassLadder.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "platform/base/Lists.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "sandbox/Sandbox.h"
#include "sandbox/player/Player.h"
#include "support/ExpectedErrors.h"
#include "support/app/Economy.h"

namespace tramvik {

namespace {

constexpr int PlentyOfPoints = 100'000;

// Dereferences what Find returns without a check, so the managers must have a pass of this type.
CPassRewardsAdapterBase& PassOf(Journey& game, EBattlePassType type) {
    return *CPassRewardsAdapterBase::Find(game.Managers(), type);
}

JourneyOptions WithAllPasses() {
    return {.preset = ELikeABossPreset::Test_PlayerLevel30,
            .event = ELiveEvent::BigRigs,
            .arrange = [](sandbox::SPlayer& player) { Give(player, {ECurrency::HardCurrency, 1000}); }};
}

void FillPass(Journey& game, EBattlePassType type) {
    // The token type is read before Rearrange runs and captured by value, so the lambda touches
    // only the player. A pass without a token currency gets its points written into the league
    // pass state instead.
    Rearrange(game, [tokens = PassOf(game, type).GetTokensType()](sandbox::SPlayer& player) {
        if (tokens == ECurrency::None) {
            player.state.League->LeaguePass->LeaguePoints = PlentyOfPoints;
        } else {
            Give(player, {tokens, PlentyOfPoints});
        }
    });
}

/// Null for a reward that would open another scene.
const CRewardConstant* HandedOverAtOnce(ERewardId reward) {
    const auto* bundle = CConfigStatic::Rewards()[reward].As<CRewardConstant>();
    return bundle && (bundle->HasCurrencyReward() || bundle->HasBuildingReward()) ? bundle : nullptr;
}

// Claims the rows whose first reward is handed over at once and returns their number, which the
// caller subtracts from the rewards that were ready. Rows that would open another scene are
// skipped and stay ready.
int ClaimRows(Journey& game, CPassRewardsAdapterBase& pass, bool isFree) {
    const PassItems& rows = isFree ? pass.GetFreeRewards() : pass.GetPremiumRewards();
    int claimed = 0;
    for (int index = 0; index < CountOf(rows); ++index) {
        const bool isDouble = rows[index]->CanBeDoubled;
        if (const auto* bundle = HandedOverAtOnce(rows[index]->Rewards.at(0))) {
            if (isDouble) {
                SpendSkipItIfHeld(game);
            }
            pass.ClaimRow(index, isFree, isDouble);
            if (bundle->HasBuildingReward()) {
                EXPECT_TRUE(game.Managers().City->HaveBuilding(bundle->buildings.front().buildingId));
            }
            game.Settle();
            ++claimed;
        }
    }
    return claimed;
}

void BuyPremiumWithBonus(Journey& game, ITransportPassRewardsAdapter& pass) {
    const auto& product =
        *CConfigStatic::StoreSortiment().GetProduct(pass.GetPremiumWithBonusProduct())->As<CProductStore>();
    const CPlayerDataLeagueManager& league = *game.Managers().League;
    // Both addresses are compared as the same interface type, because a base subobject may lie
    // elsewhere than the start of the whole object. The league pass takes its price from the
    // league it was generated for, the others from the product.
    const bool isLeaguePass = &pass == &static_cast<const ITransportPassRewardsAdapter&>(league);
    const EInAppPrice price = isLeaguePass
                                  ? CConfigStatic::LeaguePass().GetPass(league.Pass().LeagueForGeneration)->PricePremium
                                  : product.priceId;
    game.Managers().Store->BuyProductForMoney(product.id, price);
    game.Tap("SandboxStore/Confirm");
    game.WaitUntil([&] { return pass.IsPremiumEnabled(); }, "the pass is premium");
}

} // namespace

TEST(PassLadder, TiersDistancesAndPrices) {
    // With 20 tiers the first 19 steps take 250 points each, so 4749 is tier 18 with 1 point
    // missing and 4750 is tier 19. Further steps take 1000. At 99'750 that would be 95 steps more,
    // yet the index stops at 24. The price is 0.16 a point, 40 for 250 and 160 for 1000, but a
    // single point still costs 1.
    const struct {
        int points, tier, missing, price;
    } cases[] = {{0, 0, 250, 40},  {4749, 18, 1, 1},      {4750, 19, 1000, 160},
                 {5749, 19, 1, 1}, {5750, 20, 1000, 160}, {99'750, 24, 1000, 160}};
    const SPassLadder ladder = SPassLadder::OfTransportPass(20);
    for (const auto& [points, tier, missing, price] : cases) {
        EXPECT_EQ(ladder.TierIndex(points), tier) << points;
        EXPECT_EQ(ladder.TierIndex(points, true), std::min(tier, 19)) << points;
        EXPECT_EQ(ladder.PointsToNextTier(points), missing) << points;
        EXPECT_EQ(ladder.SkipPrice(points), price) << points;
    }
    EXPECT_EQ(SPassLadder::OfLeaguePass(20, ELeague::Wood1).SkipPrice(30), 42);
    EXPECT_EQ(SPassLadder::OfLeaguePass(20, ELeague::Wood1).SkipPrice(1950), 90);
}

TEST(PassJourney, EveryPassIsBoughtAndClaimed) {
    Journey game(WithAllPasses());
    for (const EBattlePassType type : {EBattlePassType::TransportPass, EBattlePassType::EventPass,
                                       EBattlePassType::LeaguePass, EBattlePassType::StandaloneMiniGamePass}) {
        SCOPED_TRACE(Format("{0}", type));
        EXPECT_EQ(PassOf(game, type).RewardsReady(), 1);
        FillPass(game, type);
        CPassRewardsAdapterBase& pass = PassOf(game, type);
        BuyPremiumWithBonus(game, pass);
        // Free and premium rows are taken to be equal in number, so one list is counted twice.
        int left = 2 * CountOf(pass.GetFreeRewards()) + pass.ExtraRewardsCount();
        ASSERT_EQ(pass.RewardsReady(), left);

        left -= ClaimRows(game, pass, true) + ClaimRows(game, pass, false);
        if (HandedOverAtOnce(pass.ExtraRewards().at(0))) {
            pass.ClaimExtraTier();
            --left;
        }

        ReconnectAndCompare(game);
        EXPECT_EQ(PassOf(game, type).RewardsReady(), left);
        EXPECT_TRUE(PassOf(game, type).IsExtraPremiumEnabled());
    }
}

TEST(PassJourney, ThreePassesSkipATier) {
    Journey game(WithAllPasses());
    game.Managers().LiveEvents->RequestSkipTier();
    game.Managers().TransportPass->RequestSkipTier();
    game.Managers().League->RequestSkipTier();

    ReconnectAndCompare(game);
    // One price is paid for each pass, which leaves 840. The 40 equals the ladder test's price at
    // 0 points.
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 1000 - 60 - 40 - 60);
    for (const EBattlePassType type :
         {EBattlePassType::TransportPass, EBattlePassType::EventPass, EBattlePassType::LeaguePass}) {
        EXPECT_EQ(PassOf(game, type).GetCurrentTierIndex(), 1) << Format("{0}", type);
    }
    // Skipping moves the league pass up a tier without adding league points.
    EXPECT_EQ(game.Managers().League->LeaguePoints(), 0);
}

TEST(PassJourney, ANewSeasonStartsOverForAPlayerWhoConnectedInTheExtraTiers) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    FillPass(game, EBattlePassType::TransportPass);
    CPlayerDataTransportPassManager& pass = *game.Managers().TransportPass;
    const int season = pass.SeasonId();
    // If the end had not been reached here, the later check that it is not reached would prove
    // nothing.
    ASSERT_TRUE(pass.HasReachedEnd());

    PassTimeUntil(game, pass.SeasonEndTime() + 5);

    EXPECT_EQ(pass.SeasonId(), season + 1);
    EXPECT_FALSE(pass.HasReachedEnd());
    EXPECT_EQ(game.Balance(ECurrency::TransportToken), 0);
    ReconnectAndCompare(game);
}

} // namespace tramvik
