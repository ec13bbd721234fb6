#pragma once

#include "config/materials/ObtainingDifficultyMaterial.h"
#include "platform/base/OrderedMap.h"
#include "protocol/ids/ContractPosition.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/GeneratedContractType.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/StoryContract.h"
#include "protocol/values/MinMax.h"

#include <initializer_list>
#include <vector>

namespace tramvik {

struct CConfigStaticMaterialItem;

TRAMVIK_ENUM(ESmartRarityType, int, None = 0, Classic = 1, Top3 = 2)

/// The vehicles that a generated contract demands, and how that scales its amount.
struct CSmartRarityInfo {
    float MaterialMultiplier = 0.0f;
    ERarity Rarity = ERarity::None; ///< None admits every vehicle
};

struct CConfigStaticContractDifficulty {
    EGeneratedContractType Id = EGeneratedContractType::None;
    float Priority = 0.0f; ///< its weight within the tier
};

/// The kinds of contract that are generated for a band of player levels.
struct CConfigStaticContractDifficultyTier {
    SMinMax PlayerLevelRange; ///< a negative max leaves it open
    std::vector<CConfigStaticContractDifficulty> Difficulties;
};

/// The parameters from which the server generates contracts at one position.
struct CConfigStaticSideContractData {
    EContractPosition ContractPosition = EContractPosition::None;
    EGeneratedContractType Type = EGeneratedContractType::None;
    SMinMax LevelRange; ///< a negative max leaves it open
    int DifficultyIterations = 0;
    SMinMax RequiredMaterialRange;
    float RandomMaterialDisbalanc = 0.0f;
    ESmartRarityType Rarity = ESmartRarityType::None;
    /// Casual and league rows: the classes that the material is drawn from.
    EObtainingDifficultyMaterial Materials = EObtainingDifficultyMaterial::None;
    /// VIP rows: the material itself.
    EMaterialId Material = EMaterialId::None;
};

/// The generation rows of one position.
struct CConfigStaticCasualContractPosition {
    EContractPosition Position = EContractPosition::None;
    std::vector<CConfigStaticSideContractData> ContractConfigs;
};

/// The story contracts that open a position.
struct CUnlockContractRequirement {
    std::vector<EStoryContract> RequiredContracts;
};

/// What the tables of generated contracts (casual, league and VIP) share.
class CConfigStaticContractBase {
public:
    /// Stands for the max of a level range without an upper bound.
    static constexpr int OpenEnd = -1;

    /// Logs and gives 1 for anything but a single class.
    static float GetDifficultyMaterialMultiplier(EObtainingDifficultyMaterial difficulty);

    /// Draws the rarity demand of a new contract. `regionFresh` is the share of the region's levels already passed.
    static CSmartRarityInfo GetSmartRarityData(float regionFresh, int playerLevel, EContractType contractType,
                                               bool vipEvolutionItemReward = false, int vipEvolutionItemCount = 0,
                                               const CConfigStaticMaterialItem* materialConfig = nullptr);
    static CSmartRarityInfo GetMediumRarity();
    static CSmartRarityInfo GetHardRarity(float materialMultiplierBonus);

    const CConfigStaticContractDifficultyTier& GetContractDifficultyTier(int playerLevel) const;
    /// How many contracts of this kind a region shows at once.
    int GetMaxContractsCount(ERegion region) const;

    OrderedMap<EContractPosition, CConfigStaticCasualContractPosition> PositionConfigs;

protected:
    /// A draw in [0, 100).
    static int DrawPercent();

    void Add(const CConfigStaticSideContractData& row);
    void AddDifficultyTier(SMinMax playerLevels, std::vector<CConfigStaticContractDifficulty> difficulties);
    /// One count for each region, from Region1 on.
    void AddMaxContractsCounts(std::initializer_list<int> counts);

private:
    std::vector<CConfigStaticContractDifficultyTier> contractTierConfigs;
    OrderedMap<ERegion, int> maxContractsCount;
};

} // namespace tramvik
