/*
 * Keeps the reward presets of waste containers, draws a preset for a player level and then one of
 * its rewards by weight, and works out the amount granted in a region. The constructor takes the
 * presets from MakeRows and numbers their rewards, and the look-ups by reward id depend on those
 * numbers. The pointers and references handed out lead into the preset tables, so they must not
 * outlive the config.
 */
#include "config/waste/ConfigStaticWasteContainer.h"

#include "config/ConfigLog.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/design/GameDesignKpi.h"
#include "config/design/GameDesignLogging.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/regions/ConfigStaticRegions.h"
#include "engine/math/Math.h"
#include "engine/math/ThreadSafeRandom.h"
#include "engine/math/WeightedProbability.h"
#include "platform/base/Lists.h"

namespace tramvik {

int CConfigStaticWasteContainerReward::GetRewardValue(ERegion highestUnlockedRegion) const {
    const CConfigStaticRegions& regions = CConfigStatic::Regions();
    // Each reward fills either its currency or its material, and the currency id tells which. It
    // has to be tested first, since the branches below read the material.
    if (Currency.Id != ECurrency::None) {
        return regions.GetModifiedCurrency(Currency, highestUnlockedRegion, false).Value;
    }
    if (CConfigStatic::Materials().IsMaterialSpecialItemType(Material.Id)) {
        return Material.Value;
    }
    // An ordinary material scales with the region and is rounded to the nearest whole number: 20
    // at a modifier of 1.5 become 30.
    return CMath::RoundToInt(regions.GetRegionMaterialIncomeMod(highestUnlockedRegion) *
                             static_cast<float>(Material.Value));
}

const CConfigStaticWasteContainerReward& CConfigStaticWasteContainerRewardConfig::GetRandomReward() const {
    // The filter accepts every reward. It serves to turn the rows into the list of pointers that
    // the draw works on.
    const auto candidates = SelectRows(Rewards, [](const auto&) { return true; });
    const auto name = [](const auto*) { return std::string(); };
    const auto weight = [](const auto* reward) { return reward->WeightedProbability; };
    return RequireRow(CWeightedProbability::GetRandomItem(candidates, nullptr, name, weight), Id);
}

const CConfigStaticWasteContainerReward* CConfigStaticWasteContainerRewardConfig::GetReward(int rewardId) const {
    const auto* reward = FindRow(Rewards, &CConfigStaticWasteContainerReward::Id, rewardId);
    // An unknown id is logged and gives null, so callers must check the result.
    if (!reward) {
        LogConfigError("No container reward with Id:{0} found", rewardId);
    }
    return reward;
}

std::vector<const CConfigStaticWasteContainerReward*>
CConfigStaticWasteContainerRewardConfig::GetAllOtherRewards(int exceptRewardId) const {
    // An id that is not in the preset excludes nothing, and all rewards come back.
    return SelectRows(Rewards, [&](const auto& reward) { return reward.Id != exceptRewardId; });
}

void CConfigStaticWasteContainerRewardConfig::WriteDesignReport() const {
    LogConfigReport("Container preset {0} ", Id);
    LogConfigReport("=========================================");
    int totalWeight = 0;
    // The total is needed before the first chance can be worked out, hence a pass of its own.
    for (const auto& reward : Rewards) {
        totalWeight += reward.WeightedProbability;
    }

    float totalKpi = 0.0f;
    // The names bind by position to Id, Currency, Material and WeightedProbability. Reordering the
    // fields of the struct would change what they mean here, and swapping the two ints would still
    // compile.
    for (const auto& [id, currency, material, weight] : Rewards) {
        const float chance = static_cast<float>(weight) / static_cast<float>(totalWeight);
        if (currency.Id != ECurrency::None) {
            const float kpi = CMath::Round(CGameDesignKpi::GetKpi(currency.Id, currency.Value, chance), 1);
            LogConfigReport("Reward {0} [{1}:{2}] WP:{3}(%) KPI with weight: {4}", id, currency.Id, currency.Value,
                            weight, kpi);
            // Adds the value already rounded to one decimal, so the total matches the lines above
            // it in the log.
            totalKpi += kpi;
        } else {
            const int kpi = CGameDesignKpi::GetKpi(material.Id, material.Value, chance);
            LogConfigReport("Reward {0} [{1}:{2}] WP:{3}(%) KPI: {4}", id, material.Id, material.Value, weight, kpi);
            totalKpi += static_cast<float>(kpi);
        }
    }
    LogConfigReport("KPI of the preset: {0}\n", CMath::Round(totalKpi, 1));
}

CConfigStaticWasteContainer::CConfigStaticWasteContainer() : presets(MakeRows()) {
    for (CConfigStaticWasteContainerRewardConfig& preset : presets) {
        int position = 0;
        for (CConfigStaticWasteContainerReward& reward : preset.Rewards) {
            // MakeRows leaves the ids at 0. Numbering by position from 1 ties a stored id to the
            // order of the rows, so reordering a preset changes which reward an old id means.
            reward.Id = ++position;
        }
    }
}

const CConfigStaticWasteContainerRewardConfig* CConfigStaticWasteContainer::GetReward(EWasteContainerReward id) const {
    // Unlike the look-up of a single reward, a missing preset is not logged here.
    return FindRow(presets, &CConfigStaticWasteContainerRewardConfig::Id, id);
}

bool CConfigStaticWasteContainer::CanGetContainerReward(int playerLevel) const {
    return !GetAllRewardsByLevel(playerLevel).empty();
}

std::vector<const CConfigStaticWasteContainerRewardConfig*>
CConfigStaticWasteContainer::GetAllRewardsByLevel(int playerLevel) const {
    // The required level itself counts: a preset for level 10 is open at level 10.
    return SelectRows(presets, [&](const auto& preset) { return preset.RequiredLevel <= playerLevel; });
}

const CConfigStaticWasteContainerRewardConfig* CConfigStaticWasteContainer::GetRandomReward(int playerLevel) const {
    const auto available = GetAllRewardsByLevel(playerLevel);
    // The empty case has to be caught before the draw, as there is no valid index into an empty
    // list.
    return available.empty() ? nullptr : available[CThreadSafeRandom::Next(CountOf(available))];
}

void CConfigStaticWasteContainer::GameDesignLog() const {
    // Checked once up front, so no report is worked out while the logging is off.
    if (!CGameDesignLogging::IsEnable()) {
        return;
    }
    for (const CConfigStaticWasteContainerRewardConfig& preset : presets) {
        preset.WriteDesignReport();
    }
}

} // namespace tramvik
