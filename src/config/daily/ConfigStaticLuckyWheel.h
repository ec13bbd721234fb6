#pragma once

#include "config/daily/LuckyWheelPreset.h"
#include "protocol/ids/Region.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

class Random;

struct CConfigLuckyWheelVariant {
    int Variant = 0;
    int MaxDailySpins = 0;
};

/// What a day's wheel is generated from.
struct CConfigLuckyWheelInfo {
    int Seed = 0;
    int MaxDailySpins = 0;
    /// How many of the day's first spins lean towards the better rewards.
    int PerfectSpinCount = 0;
};

/// The daily wheel. The server generates the same wheel from the same seed, so every draw and float step counts.
class CConfigStaticLuckyWheel {
public:
    static constexpr int WheelSize = 8;
    static constexpr int FreeSpins = 1;
    static constexpr int UnlockLevel = 5;
    static constexpr int FirstPerfectSpinCount = 5;

    CConfigStaticLuckyWheel();

    /// The first variant for an unknown number.
    static const CConfigLuckyWheelVariant& GetVariant(int variant);
    CConfigLuckyWheelPreset GenerateWheel(const CConfigLuckyWheelInfo& info) const;
    /// What a run of spins pays, one entry for each that wins a currency. Boosts of earlier spins count.
    static std::vector<SCurrency> ComputeRewards(const CConfigLuckyWheelPreset& wheel, int startSpin, int spinCount,
                                                 ERegion playerRegion);
    /// An unseeded pick by drop rate.
    const CConfigLuckyWheelReward& GenerateReward() const;

    /// Designer aid: the first seed below 1,000 whose wheel wins the triple boost, or 0.
    int FindBoostedWheel(int maxDailySpins, int perfectSpinCount) const;
    /// Designer report: what an average day pays.
    void GameDesignLog(int maxDailySpins) const;

private:
    using Rewards = CConfigLuckyWheelPreset::Rewards;

    Rewards GenerateRewards(int size, Random& random, Rewards& banned) const;
    const CConfigLuckyWheelReward& GenerateReward(float chance, const Rewards& generated, const Rewards& banned) const;

    /// Ascending by drop rate.
    std::vector<CConfigLuckyWheelReward> rewards;
};

} // namespace tramvik
