#include "config/ConfigStatic.h"
#include "config/minigames/ConfigStaticLiveEventMiniGameMining.h"
#include "config/minigames/ConfigStaticLiveEventMiniGameSafes.h"
#include "config/minigames/ConfigStaticMiniGameDeliveryNegotiation.h"
#include "config/minigames/ConfigStaticStandaloneMiniGames.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "platform/base/Random.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace tramvik {
namespace {

using testing::ElementsAre;

TEST(Mining, TheShaftCyclesAfterItsOpening) {
    const CConfigStaticMiningBiomesWrapper shaft;
    std::vector<int> goldHalls;
    for (int index = 0; index < 37; ++index) {
        const CConfigStaticMiningBiome& biome = shaft.GetBiome(index);
        if (biome.HasGoldReward) {
            goldHalls.push_back(index);
            continue;
        }
        int taken = biome.CountDungeonCells;
        for (const SBiomeCell cells : biome.SpecialCells) {
            taken += cells.CellsCount;
        }
        EXPECT_LE(taken, biome.Size.x * biome.Size.y) << index;
    }
    EXPECT_THAT(goldHalls, ElementsAre(8, 17, 26, 35));
    EXPECT_EQ(&shaft.GetBiome(37), &shaft.GetBiome(10));
    EXPECT_EQ(&shaft.GetBiome(36 + 27 * 100), &shaft.GetBiome(36));
}

TEST(Mining, GoldGrowsEveryFiftyFloorsUpToItsCap) {
    using Gold = CConfigStaticMiningGoldGeneratorValues;
    const auto goldAt = [](int floors) {
        return std::array{Gold::GetCountGeneratedGold(floors), Gold::GetCountGoldenVein(floors),
                          Gold::GetCountBiomeGold(floors)};
    };
    EXPECT_THAT(goldAt(49), ElementsAre(3, 10, 250));
    EXPECT_THAT(goldAt(50), ElementsAre(5, 19, 495));
    EXPECT_THAT(goldAt(100), ElementsAre(8, 29, 740));
    EXPECT_THAT(goldAt(500), ElementsAre(32, 108, 2700));
    EXPECT_THAT(goldAt(1000), ElementsAre(61, 206, 5150));
    EXPECT_THAT(goldAt(2499), ElementsAre(147, 490, 12255));
    EXPECT_THAT(goldAt(2500), ElementsAre(150, 500, 12500));
    EXPECT_THAT(goldAt(90000), ElementsAre(150, 500, 12500));
    EXPECT_EQ(Gold::GetProbablyGenerateGold(700), 0.10000000149011612);

    const CConfigStaticMiningTiers tiers;
    EXPECT_EQ(tiers.GetCapacityForTier(1), 150);
    EXPECT_EQ(tiers.GetCapacityForTier(20), 100000);
    EXPECT_EQ(tiers.GetCapacityForTier(21), -1);
}

TEST(Mining, ADrawOnABoundaryGoesToTheEarlierReward) {
    const CConfigStaticMiningRandomCellRewards cells;
    const auto& shallow = cells.GetRewardsPoolByMeters(20);
    const auto rewardOfDraw = [&](int draw) {
        int seed = 0;
        while (Random(seed).Next(0, 110) != draw) {
            ++seed;
        }
        Random random(seed);
        return shallow.GetRandomReward(random);
    };
    EXPECT_EQ(rewardOfDraw(0).Currency, (SCurrency{ECurrency::MiniGameMiningPickaxe, 2}));
    EXPECT_EQ(rewardOfDraw(30).Currency.Id, ECurrency::MiniGameMiningPickaxe);
    EXPECT_TRUE(rewardOfDraw(31).IsGolden);
    EXPECT_TRUE(rewardOfDraw(90).IsEmpty);
    EXPECT_EQ(rewardOfDraw(109).Currency.Id, ECurrency::MiniGameMiningDrill);

    EXPECT_NE(&cells.GetRewardsPoolByMeters(21), &shallow);
    EXPECT_EQ(&cells.GetRewardsPoolByMeters(21), &cells.GetRewardsPoolByMeters(1000));
}

TEST(Mining, PlainCellsOfferVideoRewardsThatExist) {
    const CConfigStaticMiningVideoRewardsWrapper videos;
    EXPECT_EQ(videos.GetVideoReward(EMiningCellType::ExplosionGas), nullptr);
    const auto& rock = *videos.GetVideoReward(EMiningCellType::Rock);
    EXPECT_EQ(rock.GetChance(5000), 0.1);

    Random random(0);
    std::set<ERewardId> drawn;
    for (int i = 0; i < 300; ++i) {
        drawn.insert(rock.GetRandomReward(random));
    }
    EXPECT_EQ(drawn.size(), 8u);
    for (const ERewardId id : drawn) {
        EXPECT_NE(CConfigStatic::Rewards().Find(id), nullptr) << EnumName(id);
    }
}

TEST(Safes, EachHoldsItsKeysAndBoxes) {
    const CConfigStaticLiveEventMiniGameSafes game({});
    std::vector<int> keyParts;
    for (int tier = 1; tier <= game.TotalSafeTiers; ++tier) {
        const CConfigStaticSafe& safe = game.GetSafe(tier);
        keyParts.push_back(safe.KeyPartsCount());
        int specialBoxes = 0;
        for (const auto boxes : safe.Boxes) {
            specialBoxes += boxes.Amount;
        }
        EXPECT_LT(std::max(specialBoxes, safe.KeyPartsCount()), static_cast<int>(safe.Size.Area())) << tier;
        for (const CSafeTierItem& item : safe.GetAllItems()) {
            EXPECT_EQ(CConfigStatic::Rewards().Find(item.Reward) != nullptr, item.Id == EMiniGameSafeItem::Reward)
                << item.ToString();
        }
    }
    EXPECT_THAT(keyParts, ElementsAre(6, 8, 12, 12, 12, 11, 11, 14, 14, 17, 17, 20, 21, 21, 19, 19, 21, 21, 27, 27));
    EXPECT_EQ(game.GetMaxKeysCountAcrossAllSafes(), 8);
    EXPECT_EQ(game.GetSafe(2).GetAllItems().size(), 9u);
    EXPECT_EQ(game.GetSafe(3).Boxes.at(0).Type, EMiniGameSafeBoxType::Golden);
}

TEST(Safes, ATierPastTheLastIsEmptyAndMissesAsUsual) {
    const CConfigStaticLiveEventMiniGameSafes game({});
    EXPECT_EQ(game.GetSafe(21).Size.Area(), 0u);
    EXPECT_TRUE(game.GetSafe(21).GetAllItems().empty());
    for (const auto [tier, chance] : {std::pair(1, 0), {4, 80}, {5, 30}, {21, 30}}) {
        EXPECT_EQ(game.GetSafe(tier).MissChance.BaseChance, chance) << tier;
    }
}

TEST(Safes, WoodBreaksAtTheFirstHitAndMetalAtTheSecond) {
    using enum EMiniGameSafeBoxType;
    for (const auto [type, hitsToBreak] : {std::pair(Wooden, 1), {Reinforced, 2}, {Golden, 2}}) {
        SMiniGameSafeBox box{type, EMiniGameSafeBoxDurability::Intact};
        for (int hit = 1; hit <= hitsToBreak; ++hit) {
            EXPECT_FALSE(safes::IsDestroyed(box));
            EXPECT_EQ(safes::IsAboutToBeDestroyed(box), hit == hitsToBreak);
            box = safes::GetNext(box);
        }
        EXPECT_EQ(box.Durability, EMiniGameSafeBoxDurability::Destroyed);
        EXPECT_EQ(safes::GetNext(box), box);
    }
}

TEST(DeliveryNegotiation, TiersWidenAndThenGoOnForEver) {
    const auto& games = CConfigStatic::StandaloneMiniGames();
    EXPECT_EQ(games.GetMiniGame<CConfigStaticMiniGameDeliveryNegotiation>(EStandAloneMiniGame::None), nullptr);
    const auto& game =
        *games.GetMiniGame<CConfigStaticMiniGameDeliveryNegotiation>(EStandAloneMiniGame::DeliveryNegotiation);
    for (const auto [tier, columns] :
         {std::pair(1, 3), {3, 3}, {4, 4}, {25, 7}, {26, 8}, {40, 8}, {41, 9}, {1000, 9}}) {
        EXPECT_EQ(game.GetTier(tier).Columns, columns) << tier;
    }
    EXPECT_EQ(game.GetTier(41).Tier, -1);
}

TEST(DeliveryNegotiation, PatienceComesBackAlikeHoweverSeldomItIsCounted) {
    constexpr std::int64_t End = 60'000;
    constexpr SPatienceRecovery Plain{.Capacity = 25, .Period = 1200, .SeasonEnd = End};
    SPatienceRecovery boosted = Plain;
    boosted.BonusCapacity = 10;
    boosted.BonusCapacityEnd = 9'000;
    boosted.FasterPeriod = 600;
    boosted.FasterPeriodEnd = 4'000;
    const auto countEvery = [](int seconds, const SPatienceRecovery& recovery, int held) {
        std::int64_t since = 0;
        for (int now = 0; now <= 2 * End; now += seconds) {
            held += recovery.Regain(since, now, held);
        }
        return std::pair(held, since);
    };
    struct SCase {
        SPatienceRecovery recovery;
        int held;
        std::pair<int, std::int64_t> later;
    };
    for (const auto& [recovery, held, later] : {SCase{Plain, 23, {25, 2400}},
                                                {Plain, 25, {25, 0}},
                                                {Plain, -100, {-51, 58'800}},
                                                {boosted, 23, {33, 8400}},
                                                {boosted, 34, {35, 600}}}) {
        for (const int seconds : {1, 700, 5000, 120'000}) {
            EXPECT_EQ(countEvery(seconds, recovery, held), later) << held << ", every " << seconds << " s";
        }
    }
}

TEST(DeliveryNegotiation, EveryRewardOfThePassAndTheLeaderboardExists) {
    const auto& games = CConfigStatic::StandaloneMiniGames();
    const auto& pass = games.GetPass(EStandAloneMiniGame::DeliveryNegotiation);
    ASSERT_EQ(pass.RewardsCount(), 30);
    std::vector<ERewardId> named = pass.ExtraRewards;
    for (int row = 0; row < pass.RewardsCount(); ++row) {
        EXPECT_NE(pass.GetFreeItemAt(row).CanBeDoubled, pass.GetFreeItemAt(row).IsSpecialReward) << row;
        named.push_back(pass.GetFreeItemAt(row).Rewards.at(0));
        named.push_back(pass.GetPremiumItemAt(row).Rewards.at(0));
    }
    for (const auto& band : games.GetLeaderboardRewards(EStandAloneMiniGame::DeliveryNegotiation)) {
        named.insert(named.end(), band.Rewards.begin(), band.Rewards.end());
    }
    for (const ERewardId id : named) {
        EXPECT_NE(CConfigStatic::Rewards().Find(id), nullptr) << EnumName(id);
    }
}

} // namespace
} // namespace tramvik
