#include "config/profile/ConfigStaticProfile.h"

#include "config/ConfigLog.h"
#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"
#include "engine/math/Math.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"

#include <algorithm>

namespace tramvik {

namespace {

constexpr int FirstWarehouseCapacity = 500;
constexpr int WarehouseCapacityPerLevel = 100;
constexpr int WarehousePopulationStep = 50;
constexpr int WarehousePriceStep = 100;

/// From this level on, contracts pay a shrinking share of their experience.
constexpr int ContractXpDampingLevel = 160;
constexpr int ContractXpLevelsPerDegree = 4;
constexpr float ContractXpMinShare = 0.4f;
constexpr float ContractXpRadiansPerDegree = 0.01745329f;

int RoundToMultiple(int value, int step) {
    return CMath::FloorToInt(CMath::Round(static_cast<double>(value) / step, 0) * step);
}

/// Linear at first and cubic in the end; the smaller `flatness`, the sooner.
int XpCurve(int level, int xpPerLevel, double flatness) {
    const double growth = CMath::Round(level / flatness, 5);
    return CMath::FloorToInt((growth * level + 1.0) * (xpPerLevel * level));
}

} // namespace

CConfigStaticProfile::CConfigStaticProfile() {
    AddLevelRewards();
    AddWarehouseLevels();
}

const CConfigStaticLevelReward* CConfigStaticProfile::GetLevelReward(int level) const {
    const auto after = std::ranges::upper_bound(levelRewards, level, {}, &SLevelRewardRun::FromLevel);
    return after == levelRewards.begin() ? nullptr : &std::prev(after)->Reward;
}

int CConfigStaticProfile::GetXpNeededForNextLevel(int currentLevel) const {
    if (currentLevel >= 540) {
        return XpCurve(currentLevel, 10, 1000.0);
    }
    return XpCurve(currentLevel, 10, currentLevel >= 440 ? 1500.0 : 2000.0);
}

int CConfigStaticProfile::GetXpNeedPerContract(int currentLevel) const {
    float xp = static_cast<float>(XpCurve(currentLevel, 2, 8000.0));
    if (currentLevel >= ContractXpDampingLevel) {
        const int degrees = currentLevel / ContractXpLevelsPerDegree;
        xp *= CMath::Clamp(CMath::Cos(static_cast<float>(degrees) * ContractXpRadiansPerDegree), ContractXpMinShare,
                           1.0f);
    }
    return CMath::FloorToInt(xp);
}

int CConfigStaticProfile::GetLevelInRegion(ERegion region, int currentPlayerLevel) const {
    return currentPlayerLevel - CConfigStatic::Regions().RequireRegion(region).RequiredPlayerLevel;
}

void CConfigStaticProfile::AddWarehouseRun(const SWarehouseRun& run) {
    const int steps = std::max(1, run.Count - 1);
    const int priceStep = (run.EndPrice - run.StartPrice) / steps;
    const int populationStep = (run.EndPopulation - run.StartPopulation) / steps;

    for (int i = 0; i < run.Count; ++i) {
        CConfigStaticWarehouseLevelInfo& row = warehouseLevels.emplace_back();
        row.Level = WarehouseLevels();
        row.Capacity = FirstWarehouseCapacity + WarehouseCapacityPerLevel * (row.Level - 1);
        row.Price = RoundToMultiple(run.StartPrice + priceStep * i, WarehousePriceStep);
        row.PopulationNeeded = RoundToMultiple(run.StartPopulation + populationStep * i, WarehousePopulationStep);
        if (run.FirstMaterialAmount > 0) {
            const int amount =
                run.FirstMaterialAmount + CMath::RoundToInt(static_cast<float>(i) * run.MaterialsPerLevel);
            row.MaterialsNeeded = {
                {EMaterialId::Camera, amount}, {EMaterialId::Lock, amount}, {EMaterialId::Rack, amount}};
        }
    }
}

int CConfigStaticProfile::WarehouseLevels() const {
    return CountOf(warehouseLevels);
}

const CConfigStaticWarehouseLevelInfo* CConfigStaticProfile::GetWarehouseLevelInfo(int level) const {
    return level >= 1 && level < WarehouseLevels() ? &warehouseLevels[level - 1] : nullptr;
}

void CConfigStaticProfile::WarehouseGameDesignLog() const {
    int total = 0;
    for (const CConfigStaticWarehouseLevelInfo& row : warehouseLevels) {
        std::string materials;
        for (const SMaterial& material : row.MaterialsNeeded) {
            materials += Format("{0}-{1}, ", material.Id, material.Value);
            total += material.Value;
        }
        LogConfigReport(
            "Level {0} Cap {1} - Pop needed: {2}, Price: {3}, Materials: {4}, complete materials count: {5}", row.Level,
            row.Capacity, row.PopulationNeeded, row.Price, materials, total);
    }
}

} // namespace tramvik
