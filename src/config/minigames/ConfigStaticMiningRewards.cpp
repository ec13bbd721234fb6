/*
 * Decides what mining yields: a video offer for a broken cell, the content of a random-reward
 * cell, and amounts of gold by depth. Both kinds of reward go through DrawMiningEntry, a weighted
 * draw over constant tables, with the random numbers supplied or seeded by the caller so that a
 * result can be repeated. The gold amounts involve no chance and share one scaling formula,
 * ScaleGold.
 */
#include "config/minigames/ConfigStaticMiningRewards.h"

#include "engine/math/Math.h"
#include "platform/base/Exception.h"
#include "platform/base/Random.h"

#include <algorithm>

namespace tramvik {

namespace {

// clang-format off
constexpr CMiningVideoRewardPoolItem MiningVideoRewards[] = {
    // reward, weight
    {ERewardId::MiniGameSafesScrewsCommon,      30},
    {ERewardId::MiniGameSafesScrewsUncommon,    20},
    {ERewardId::MiniGameSafesScrewsRare,        10},
    {ERewardId::MiniGameSafesScrewsEpic,        10},
    {ERewardId::MiniGameSafesHardCurrency,      10},
    {ERewardId::MiniGameMiningPickaxeRewarded,  20},
    {ERewardId::MiniGameMiningDrillRewarded,    20},
    {ERewardId::MiniGameMiningDynamiteRewarded, 20},
};

// The weights add up to 110. The order matters as well as the weights, since it decides which
// entry a given draw hits.
constexpr CConfigStaticMiningRandomReward ShallowCellRewards[] = {
    {.Weight = 30, .Currency = {ECurrency::MiniGameMiningPickaxe, 2}},
    {.Weight = 30, .IsGolden = true},
    {.Weight = 30, .IsEmpty = true},
    {.Weight = 10, .Currency = {ECurrency::MiniGameMiningDynamite, 1}},
    {.Weight = 10, .Currency = {ECurrency::MiniGameMiningDrill, 1}},
};

// The weights add up to 150, so the unchanged 30 for an empty cell falls from about 27 to 20
// percent, while drill and dynamite double their weight.
constexpr CConfigStaticMiningRandomReward DeepCellRewards[] = {
    {.Weight = 50, .Currency = {ECurrency::MiniGameMiningPickaxe, 2}},
    {.Weight = 30, .IsGolden = true},
    {.Weight = 30, .IsEmpty = true},
    {.Weight = 20, .Currency = {ECurrency::MiniGameMiningDynamite, 1}},
    {.Weight = 20, .Currency = {ECurrency::MiniGameMiningDrill, 1}},
};
// clang-format on

constexpr int LastShallowMeter = 20;

/// Not the engine's weighted pick: as on the server, the first entry wins one draw more than its weight, and the last
/// one draw fewer.
template <class Entry> const Entry& DrawMiningEntry(std::span<const Entry> entries, Random& random) {
    int total = 0;
    for (const Entry& entry : entries) {
        total += entry.Weight;
    }

    // In the shallow pool, draws 0 to 30 give the first entry, 31 to 60 the second, and 101 to 109
    // the last.
    int draw = random.Next(0, total);
    for (const Entry& entry : entries) {
        draw -= entry.Weight;
        if (draw <= 0) {
            return entry;
        }
    }
    // Reached only without entries: otherwise the weights taken off add up to the total, which
    // brings the draw to 0 or below.
    throw Exception("A mining reward pool is empty");
}

} // namespace

// With the weights used in GetVideoReward, both limits are 0.1 and the increment is 0, so the
// chance is 10 percent at every depth.
double CConfigStaticMiningVideoRewardWeight::GetChance(int meters) const {
    return std::min(MinWeight + FloorIncrement * static_cast<float>(meters), MaxWeight);
}

ERewardId CConfigStaticMiningVideoRewardWeight::GetRandomReward(Random& random) const {
    return DrawMiningEntry(RewardsPool, random).RewardId;
}

// One generator serves both steps, first the chance and then the choice of reward. Swapping them,
// or taking another number in between, would change what a given seed yields.
ERewardId CConfigStaticMiningVideoRewardWeight::RollReward(int meters, int seed) const {
    Random roll(seed);
    return roll.NextDouble() <= GetChance(meters) ? GetRandomReward(roll) : ERewardId::None;
}

const CConfigStaticMiningVideoRewardWeight*
CConfigStaticMiningVideoRewardsWrapper::GetVideoReward(EMiningCellType cellType) const {
    // Static, because callers get a pointer to it.
    static constexpr CConfigStaticMiningVideoRewardWeight weight{0.1, 0.1, 0.0f, MiningVideoRewards};
    switch (cellType) {
    case EMiningCellType::Clay:
    case EMiningCellType::Rock:
    case EMiningCellType::GoldenVein:
    case EMiningCellType::DurableRock:
        return &weight;
    default:
        return nullptr;
    }
}

const CConfigStaticMiningRandomReward& CConfigStaticMiningRandomRewardsPool::GetRandomReward(Random& random) const {
    return DrawMiningEntry(Rewards, random);
}

const CConfigStaticMiningRandomRewardsPool&
CConfigStaticMiningRandomCellRewards::GetRewardsPoolByMeters(int countMeters) const {
    static constexpr CConfigStaticMiningRandomRewardsPool shallow{ShallowCellRewards};
    static constexpr CConfigStaticMiningRandomRewardsPool deep{DeepCellRewards};
    // Meter 20 still counts as shallow, and 21 is the first deep one.
    return countMeters <= LastShallowMeter ? shallow : deep;
}

double CConfigStaticMiningGoldGeneratorValues::GetProbablyGenerateGold(int countFloors) {
    return std::min(StartGoldProbablyGenerated + IncrementGoldProbably * countFloors, MaxGoldProbablyGenerated);
}

// The integer division rounds down to a multiple of 50: 49 gives 0, and 149 gives 100.
int CConfigStaticMiningGoldGeneratorValues::GetTargetFloor(int totalCountFloors) {
    return totalCountFloors / FloorStep * FloorStep;
}

// The scale is 1 for the first 50 floors and grows by 0.98 with each further 50. At floor 50 it is
// 1.98, so a golden vein gives 10 * 1.98 = 19.8, hence 19. Rounding comes last; rounding the scale
// itself would leave the vein at 10. The cap of 50 limits a vein to 500.
int CConfigStaticMiningGoldGeneratorValues::ScaleGold(int startCount, int countFloors) {
    const float scale = static_cast<float>(GetTargetFloor(countFloors)) * IncrementGoldScale + MinGoldRewardScale;
    return CMath::FloorToInt(std::min<float>(scale, MaxGoldRewardScale) * static_cast<float>(startCount));
}

int CConfigStaticMiningGoldGeneratorValues::GetCountGeneratedGold(int countFloors) {
    return ScaleGold(StartGeneratedGoldRewardCount, countFloors);
}

int CConfigStaticMiningGoldGeneratorValues::GetCountGoldenVein(int countFloors) {
    return ScaleGold(StartGoldenVeinRewardCount, countFloors);
}

int CConfigStaticMiningGoldGeneratorValues::GetCountBiomeGold(int countFloors) {
    return ScaleGold(StartBiomeGoldRewardCount, countFloors);
}

} // namespace tramvik
