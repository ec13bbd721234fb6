#include "config/contracts/ConfigStaticContractBase.h"

#include "config/ConfigLog.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "engine/math/Math.h"
#include "engine/math/ThreadSafeRandom.h"

namespace tramvik {

namespace {

constexpr CSmartRarityInfo anyRarity{1.0f, ERarity::None};
constexpr int lastLevelWithoutRarityDemands = 20;
constexpr int lastLevelWithEasedRarityDemands = 49;

/// Demands grow stricter as the player outgrows the region.
CSmartRarityInfo PickRarityByFreshness(float regionFresh, int draw) {
    if (regionFresh >= 0.0f && regionFresh < 0.25f) {
        return anyRarity;
    }
    if (regionFresh >= 0.25f && regionFresh < 0.5f) {
        return draw >= 50 ? CConfigStaticContractBase::GetMediumRarity() : anyRarity;
    }
    if (regionFresh >= 0.5f && regionFresh < 0.75f && draw >= 50) {
        return CConfigStaticContractBase::GetMediumRarity();
    }
    return CConfigStaticContractBase::GetHardRarity(1.0f);
}

float GetEvolutionItemBonus(int itemCount, const CConfigStaticMaterialItem* material) {
    const float bonus = itemCount == 5 ? 1.2f : 1.2f + 0.15f * static_cast<float>(itemCount);
    return material && material->MaterialId == EMaterialId::Mail ? bonus + 0.5f : bonus;
}

} // namespace

float CConfigStaticContractBase::GetDifficultyMaterialMultiplier(EObtainingDifficultyMaterial difficulty) {
    switch (difficulty) {
    case EObtainingDifficultyMaterial::Raw:
        return 0.7f;
    case EObtainingDifficultyMaterial::Easy:
        return 0.8f;
    case EObtainingDifficultyMaterial::Medium:
        return 1.0f;
    case EObtainingDifficultyMaterial::Hard:
        return 1.2f;
    case EObtainingDifficultyMaterial::VeryHard:
        return 1.3f;
    default:
        LogConfigError("The difficulty {0} has no multiplier; using 1", difficulty);
        return 1.0f;
    }
}

CSmartRarityInfo CConfigStaticContractBase::GetSmartRarityData(float regionFresh, int playerLevel,
                                                               EContractType contractType, bool vipEvolutionItemReward,
                                                               int vipEvolutionItemCount,
                                                               const CConfigStaticMaterialItem* materialConfig) {
    if (playerLevel <= lastLevelWithoutRarityDemands) {
        return anyRarity;
    }
    if (playerLevel <= lastLevelWithEasedRarityDemands) {
        regionFresh = CMath::Clamp01(regionFresh - 0.1f);
    }

    const int draw = DrawPercent();
    if (contractType == EContractType::Casual || contractType == EContractType::League) {
        return PickRarityByFreshness(regionFresh, draw);
    }
    if (vipEvolutionItemReward) {
        return GetHardRarity(GetEvolutionItemBonus(vipEvolutionItemCount, materialConfig));
    }
    if (draw < 33) {
        return {1.0f, ERarity::Top2};
    }
    return draw < 66 ? CSmartRarityInfo{1.0f, ERarity::Top3} : GetHardRarity(1.0f);
}

CSmartRarityInfo CConfigStaticContractBase::GetMediumRarity() {
    const int draw = DrawPercent();
    if (draw < 40) {
        return {1.0f, ERarity::Top2};
    }
    return draw < 80 ? CSmartRarityInfo{0.4f, ERarity::Low2} : CSmartRarityInfo{0.5f, ERarity::Rare};
}

CSmartRarityInfo CConfigStaticContractBase::GetHardRarity(float materialMultiplierBonus) {
    constexpr CSmartRarityInfo equallyLikely[] = {
        {0.4f, ERarity::Common}, {0.5f, ERarity::Uncommon},  {0.5f, ERarity::Rare},
        {0.8f, ERarity::Epic},   {1.0f, ERarity::Legendary},
    };
    const CSmartRarityInfo& pick = equallyLikely[DrawPercent() / 20];
    return {materialMultiplierBonus * pick.MaterialMultiplier, pick.Rarity};
}

const CConfigStaticContractDifficultyTier& CConfigStaticContractBase::GetContractDifficultyTier(int playerLevel) const {
    for (const auto& tier : contractTierConfigs) {
        const SMinMax& levels = tier.PlayerLevelRange;
        if (levels.Contains(playerLevel) || (levels.max < 0 && playerLevel >= levels.min)) {
            return tier;
        }
    }
    LogConfigError("No difficulty tier covers player level {0}; using the first one", playerLevel);
    return contractTierConfigs.front();
}

int CConfigStaticContractBase::GetMaxContractsCount(ERegion region) const {
    if (const int* count = maxContractsCount.Find(region)) {
        return *count;
    }
    LogConfigError("Region {0} has no limit of contracts, so it gets none", region);
    return 0;
}

int CConfigStaticContractBase::DrawPercent() {
    return CThreadSafeRandom::Next(0, 100);
}

void CConfigStaticContractBase::Add(const CConfigStaticSideContractData& row) {
    CConfigStaticCasualContractPosition& position = PositionConfigs[row.ContractPosition];
    position.Position = row.ContractPosition;
    position.ContractConfigs.push_back(row);
}

void CConfigStaticContractBase::AddDifficultyTier(SMinMax playerLevels,
                                                  std::vector<CConfigStaticContractDifficulty> difficulties) {
    contractTierConfigs.push_back({playerLevels, std::move(difficulties)});
}

void CConfigStaticContractBase::AddMaxContractsCounts(std::initializer_list<int> counts) {
    int region = static_cast<int>(ERegion::Region1);
    for (const int count : counts) {
        maxContractsCount.Add(static_cast<ERegion>(region++), count);
    }
}

} // namespace tramvik
