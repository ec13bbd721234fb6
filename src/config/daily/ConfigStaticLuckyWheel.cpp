/*
 * Builds a day's lucky wheel from a seed and works out what its spins pay. GenerateWheel draws the
 * starting slots and one replacement per spin, then plays all spins in advance and records the
 * slot that each one hits; the replacement goes into that slot. ComputeRewards replays this record
 * and applies the boosts. Two further methods build on them: one searches for a seed with a big
 * boost, the other averages many random days for a report.
 */
#include "config/daily/ConfigStaticLuckyWheel.h"

#include "config/ConfigLog.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/game/ConfigStaticGame.h"
#include "config/regions/ConfigStaticRegions.h"
#include "engine/math/Math.h"
#include "engine/math/ThreadSafeRandom.h"
#include "platform/base/Lists.h"
#include "platform/base/OrderedMap.h"
#include "platform/base/Random.h"
#include "platform/base/Sort.h"

namespace tramvik {

namespace {

using WheelSlots = CConfigLuckyWheelPreset::Rewards;

float DrawWheelShare(Random& random) {
    return static_cast<float>(random.Next(0, 100)) / 100.0f;
}

/// Walks the slots from the cheapest reward to the dearest until their shares exceed the draw.
const CConfigLuckyWheelReward* PickWheelReward(WheelSlots slots, float totalChance, float draw, bool skipBoosts) {
    // Sorts a copy, as the slots come by value, so the caller's wheel keeps its slot order.
    Sort(slots, [](const auto* x, const auto* y) { return x->Rarity < y->Rarity ? -1 : 1; });

    float reached = 0.0f;
    // The shares fall short of the draw when boosts are skipped. Every further round leaves out the cheapest slot.
    for (int first = 0;; first = 1) {
        const float before = reached;
        for (int index = first; index < CountOf(slots); ++index) {
            // The total still counts the boosts. With a boost share of 0.2 the others reach 0.8,
            // so a draw of 0.9 needs a second round.
            if (skipBoosts && slots[index]->Type == ELuckyWheelRewardType::Boost) {
                continue;
            }
            reached += slots[index]->GetRarityDropChance() / totalChance;
            if (draw < reached) {
                return slots[index];
            }
        }
        // A round that adds nothing has only boosts or zero shares left, and would repeat forever.
        if (!(reached > before)) {
            return slots.front();
        }
    }
}

} // namespace

const CConfigLuckyWheelVariant& CConfigStaticLuckyWheel::GetVariant(int variant) {
    static constexpr CConfigLuckyWheelVariant variants[] = {{0, 8}, {1, 7}, {2, 6}};
    const auto* row = FindRow(variants, &CConfigLuckyWheelVariant::Variant, variant);
    // An unknown variant falls back to the first row.
    return row ? *row : variants[0];
}

CConfigLuckyWheelPreset CConfigStaticLuckyWheel::GenerateWheel(const CConfigLuckyWheelInfo& info) const {
    // Each draw below comes from this one generator, so the seed alone fixes the wheel for given
    // spin counts. Adding or reordering draws would change the wheels that existing seeds give.
    Random random(info.Seed);
    Rewards banned;
    const Rewards wheelItems = GenerateRewards(WheelSize, random, banned);
    // Sharing banned leaves a boost that is already on the wheel without weight as a replacement.
    const Rewards swapItems = GenerateRewards(info.MaxDailySpins, random, banned);

    Rewards wheel = wheelItems;
    float totalChance = 0.0f;
    for (const CConfigLuckyWheelReward* reward : wheel) {
        totalChance += reward->GetRarityDropChance();
    }

    std::vector<int> rewardIndices;
    for (int spin = 0; spin < info.MaxDailySpins; ++spin) {
        float draw = DrawWheelShare(random);
        if (spin < info.PerfectSpinCount) {
            // Moves the draw halfway to 1, so 0.2 becomes 0.6, towards the rewards of higher
            // Rarity.
            draw += (1.0f - draw) * 0.5f;
        }
        // A boost acts on later spins, so the last spin is made to skip them.
        const bool isLastSpin = spin == info.MaxDailySpins - 1;
        const int slot = IndexOf(wheel, PickWheelReward(wheel, totalChance, draw, isLastSpin));
        // Keeps the total equal to the sum over the slots now on the wheel.
        totalChance = (totalChance - wheel[slot]->GetRarityDropChance()) + swapItems[spin]->GetRarityDropChance();
        wheel[slot] = swapItems[spin];
        rewardIndices.push_back(slot);
    }
    return {wheelItems, swapItems, std::move(rewardIndices)};
}

auto CConfigStaticLuckyWheel::GenerateRewards(int size, Random& random, Rewards& banned) const -> Rewards {
    Rewards generated;
    for (int slot = 0; slot < size; ++slot) {
        const CConfigLuckyWheelReward& reward = GenerateReward(DrawWheelShare(random), generated, banned);
        generated.push_back(&reward);
        if (reward.Type == ELuckyWheelRewardType::Boost) {
            banned.push_back(&reward);
        }
    }
    return generated;
}

const CConfigLuckyWheelReward& CConfigStaticLuckyWheel::GenerateReward(float chance, const Rewards& generated,
                                                                       const Rewards& banned) const {
    constexpr float weightOfRepeat = 0.4f;
    const auto weightOf = [&](const CConfigLuckyWheelReward& reward) {
        if (Contains(banned, &reward)) {
            return 0;
        }
        // A repeat keeps 40 percent, rounded down: 10 becomes 4, and a DropRate of 2 or less
        // becomes 0.
        return Contains(generated, &reward) ? CMath::FloorToInt(static_cast<float>(reward.DropRate) * weightOfRepeat)
                                            : reward.DropRate;
    };

    int totalWeight = 0;
    for (const CConfigLuckyWheelReward& reward : rewards) {
        totalWeight += weightOf(reward);
    }
    float reached = 0.0f;
    for (const CConfigLuckyWheelReward& reward : rewards) {
        reached += static_cast<float>(weightOf(reward)) / static_cast<float>(totalWeight);
        if (chance < reached) {
            return reward;
        }
    }
    // Reached when rounding leaves the sum just under the draw or when all weights are 0.
    return rewards.front();
}

const CConfigLuckyWheelReward& CConfigStaticLuckyWheel::GenerateReward() const {
    Random random;
    return GenerateReward(DrawWheelShare(random), {}, {});
}

std::vector<SCurrency> CConfigStaticLuckyWheel::ComputeRewards(const CConfigLuckyWheelPreset& wheel, int startSpin,
                                                               int spinCount, ERegion playerRegion) {
    std::vector<int> multipliers(WheelSize, 1);
    std::vector<SCurrency> paid;
    // Starts at spin 0 even for a later startSpin, because earlier boosts and hits decide the
    // multipliers.
    for (int spin = 0; spin < startSpin + spinCount; ++spin) {
        int slot = 0;
        const CConfigLuckyWheelReward& reward = wheel.GetReward(spin, slot);
        if (reward.Type == ELuckyWheelRewardType::Boost) {
            for (int& multiplier : multipliers) {
                // Boosts stack: 2 and then 3 make 6 for a slot not hit in between.
                multiplier *= reward.Value;
            }
        } else if (reward.Type == ELuckyWheelRewardType::Currency && spin >= startSpin) {
            const SCurrency regional =
                CConfigStatic::Regions().GetModifiedCurrency({reward.Currency, reward.Value}, playerRegion, false);
            paid.push_back({reward.Currency, multipliers[slot] * regional.Value});
        }
        // The slot now holds a new item, which earlier boosts don't cover.
        multipliers[slot] = 1;
    }
    return paid;
}

// Returns the lowest seed whose spins hit a boost of 3, or 0 if none below 1000 does.
int CConfigStaticLuckyWheel::FindBoostedWheel(int maxDailySpins, int perfectSpinCount) const {
    for (int seed = 0; seed < 1000; ++seed) {
        const CConfigLuckyWheelPreset wheel = GenerateWheel({seed, maxDailySpins, perfectSpinCount});
        for (int spin = 0; spin < maxDailySpins; ++spin) {
            int slot = 0;
            const CConfigLuckyWheelReward& reward = wheel.GetReward(spin, slot);
            if (reward.Type == ELuckyWheelRewardType::Boost && reward.Value == 3) {
                return seed;
            }
        }
    }
    return 0;
}

void CConfigStaticLuckyWheel::GameDesignLog(int maxDailySpins) const {
    constexpr int days = 10'000;
    OrderedMap<ECurrency, int> totals;
    for (int day = 0; day < days; ++day) {
        const int seed = CThreadSafeRandom::Next(std::numeric_limits<int>::max());
        const CConfigLuckyWheelPreset wheel = GenerateWheel({.Seed = seed, .MaxDailySpins = maxDailySpins});
        for (const SCurrency& paid : ComputeRewards(wheel, 0, maxDailySpins, ERegion::Region1)) {
            totals[paid.Id] += paid.Value;
        }
    }

    LogConfigReport("The lucky wheel pays on average each day:");
    float totalValue = 0.0f;
    for (const auto& [currency, total] : totals) {
        LogConfigReport("{0}: {1}", currency, static_cast<float>(total) / days);
        totalValue += CConfigStaticGame::GetCurrencyValue(currency, total);
    }
    // Dividing by the value of 10,000 HC turns the total into hard currency and into a daily
    // average in one step.
    const float hardCurrencyPerDay = totalValue / CConfigStaticGame::GetCurrencyValue(ECurrency::HardCurrency, days);
    LogConfigReport("Average value of a day's rewards: {0} HC", hardCurrencyPerDay);
    LogConfigReport("Average value of one spin: {0} HC", hardCurrencyPerDay / static_cast<float>(maxDailySpins));
}

} // namespace tramvik
