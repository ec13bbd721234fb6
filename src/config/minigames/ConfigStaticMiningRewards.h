#pragma once

#include "protocol/ids/MiningCellType.h"
#include "protocol/ids/RewardId.h"
#include "protocol/values/CurrencyAmount.h"

#include <span>

namespace tramvik {

class Random;

struct CMiningVideoRewardPoolItem {
    ERewardId RewardId = ERewardId::None;
    int Weight = 0;
};

/// How likely a broken cell offers a reward for a video, and which.
struct CConfigStaticMiningVideoRewardWeight {
    double MinWeight = 0.0;
    double MaxWeight = 0.0;
    float FloorIncrement = 0.0f;
    /// The same at every depth.
    std::span<const CMiningVideoRewardPoolItem> RewardsPool;

    double GetChance(int meters) const;
    /// Takes one number from `random`.
    ERewardId GetRandomReward(Random& random) const;
    /// `None` for a cell that offers nothing.
    ERewardId RollReward(int meters, int seed) const;
};

class CConfigStaticMiningVideoRewardsWrapper {
public:
    /// Null for the cell types that offer no video.
    const CConfigStaticMiningVideoRewardWeight* GetVideoReward(EMiningCellType cellType) const;
};

/// What a random-reward cell may hold: a currency, gold or nothing.
struct CConfigStaticMiningRandomReward {
    int Weight = 0;
    SCurrency Currency = {};
    /// As much gold as a golden vein gives.
    bool IsGolden = false;
    bool IsEmpty = false;
};

struct CConfigStaticMiningRandomRewardsPool {
    /// The heaviest first.
    std::span<const CConfigStaticMiningRandomReward> Rewards;

    /// Takes one number from `random`; the server repeats the draw from the same seed.
    const CConfigStaticMiningRandomReward& GetRandomReward(Random& random) const;
};

class CConfigStaticMiningRandomCellRewards {
public:
    const CConfigStaticMiningRandomRewardsPool& GetRewardsPoolByMeters(int countMeters) const;
};

/// The gold that the shaft yields. It grows in steps with the depth, up to a cap.
class CConfigStaticMiningGoldGeneratorValues {
public:
    static constexpr int StartGeneratedGoldRewardCount = 3;
    static constexpr int StartGoldenVeinRewardCount = 10;
    static constexpr int StartBiomeGoldRewardCount = 250;
    static constexpr int MinGoldRewardScale = 1;
    static constexpr int MaxGoldRewardScale = 50;
    static constexpr float IncrementGoldScale = 0.0196f;
    /// Floats widened to double, as on the server.
    static constexpr double StartGoldProbablyGenerated = 0.1f;
    static constexpr double MaxGoldProbablyGenerated = 0.1f;
    static constexpr double IncrementGoldProbably = 0.0;

    static double GetProbablyGenerateGold(int countFloors);
    /// The floor at which the current step began.
    static int GetTargetFloor(int totalCountFloors);
    static int GetCountGeneratedGold(int countFloors);
    static int GetCountGoldenVein(int countFloors);
    static int GetCountBiomeGold(int countFloors);

private:
    static constexpr int FloorStep = 50;

    static int ScaleGold(int startCount, int countFloors);
};

} // namespace tramvik
