#pragma once

#include "config/materials/ObtainingDifficultyMaterial.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/Region.h"
#include "protocol/values/MinMax.h"

#include <vector>

namespace tramvik {

/// A possible reward of a waste dump: either a currency or some material of a difficulty.
struct CWasteDumpRewardConfig {
    ECurrency CurrencyId = ECurrency::None;
    EObtainingDifficultyMaterial Material = EObtainingDifficultyMaterial::None;
    SMinMax RewardRange;

    /// Draws an amount and scales it to the region.
    int GetRewardValue(ERegion highestUnlockedRegion) const;
};

/// How the waste objects are shared out between the city and the continents.
class CWasteSpawnRatio {
public:
    enum class ESpawnRatio { None, City, OldContinent, LatestContinent };

    constexpr CWasteSpawnRatio(float city, float latestContinent) : cityShare(city), latestShare(latestContinent) {}

    /// Whether an area with that many dumps and containers has had its share.
    bool MaxAllowedObjectsSpawned(ESpawnRatio area, int currentAmountOfSpawnedObjects, bool hasOldContinents) const;

private:
    float GetShare(ESpawnRatio area, bool hasOldContinents) const;

    float cityShare;
    float latestShare;
};

/// The limits, the timing and the rewards of waste dumps.
class CConfigStaticWasteDump {
public:
    static constexpr int RequiredPlayerLevel = 5;
    static constexpr int MaxWasteDumpsPerHour = 12;
    static constexpr int MaxWasteDumpsPerDay = 36;
    static constexpr int MaxActiveWasteDumps = 8;
    static constexpr int WasteDumpsGeneratedFirstTime = 4;
    static constexpr int WasteDumpsToGenerate = 3;
    /// In seconds.
    static constexpr float ProcessingDuration = 5.0f;
    static constexpr SMinMax NewWasteDumpTimeRangeInSeconds{25, 45};
    static constexpr CWasteSpawnRatio SpawnRatio{0.3f, 0.5f};

    CConfigStaticWasteDump();

    /// A reward stands in the list as often as it is meant to be drawn.
    const std::vector<CWasteDumpRewardConfig>& GetRewards() const { return rewards; }

private:
    void AddReward(ECurrency currency, SMinMax amount, int copies);
    void AddReward(EObtainingDifficultyMaterial difficulty, SMinMax amount, int copies);

    std::vector<CWasteDumpRewardConfig> rewards;
};

} // namespace tramvik
