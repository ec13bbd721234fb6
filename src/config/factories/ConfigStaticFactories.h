#pragma once

#include "protocol/ids/FactoryBuildingId.h"
#include "protocol/ids/WeekendEventBonus.h"
#include "protocol/values/MaterialAmount.h"

#include <array>
#include <cstdint>
#include <optional>
#include <vector>

namespace tramvik {

/// A recipe: what one run of a factory makes, and from what.
struct CConfigStaticFactoryMaterial {
    struct CRequiredMaterial {
        EMaterialId Id = EMaterialId::None;
        int Amount = 0;
    };

    EMaterialId Id = EMaterialId::None;
    /// In seconds, at full length.
    std::int64_t ProductionTime = 0;
    int Amount = 0;
    std::vector<CRequiredMaterial> RequiredMaterials;

    /// That of the product, which may be later than the factory's.
    int UnlockLevel() const;
    /// Young players wait a quarter of the time. Pass the player's level at the start of the run.
    std::int64_t GetProductionTime(int playerProfileLevel) const;
    /// The same with a weekend's bonus, if one was granted when the run began.
    std::int64_t GetProductionTime(int playerProfileLevel, std::optional<float> bonus) const;
};

/// One factory of the city.
struct CConfigStaticFactoryItem {
    EFactoryBuildingId Id = EFactoryBuildingId::None;
    int UnlockLevel = 0;
    std::vector<CConfigStaticFactoryMaterial> FactoryMaterials;

    const CConfigStaticFactoryMaterial* GetFactoryMaterial(EMaterialId materialId) const;
    const std::vector<CConfigStaticFactoryMaterial>& GetAllFactoryMaterials() const { return FactoryMaterials; }
};

/// The factories with their recipes, and the prices of speed-ups and queue slots.
class CConfigStaticFactories {
public:
    /// A factory with the same recipes as another; the factory menu numbers the two.
    struct SClone {
        EFactoryBuildingId Clone;
        EFactoryBuildingId Original;
    };

    static constexpr int UnlockMailFactory = 65;
    static constexpr int UnlockMailFactory2 = 180;
    static constexpr int FactoryBaseQueueSlotCount = 1;
    static constexpr int FactoryMaxQueueSlotCount = 5;
    static constexpr int FactoryMultiHitDelay = 3;
    static constexpr std::array MailFactories{EFactoryBuildingId::MailFactory, EFactoryBuildingId::MailFactory2};
    static constexpr std::array CloneFactories{
        SClone{EFactoryBuildingId::MailFactory2, EFactoryBuildingId::MailFactory}};

    CConfigStaticFactories();

    /// In hard currency, for a run with that many seconds left.
    static int SpeedupPrice(std::int64_t seconds);
    /// In hard currency, for the next queue slot of a factory that has `actualSlot` of them.
    static int FactoryUpgradePrice(int actualSlot);
    /// Whether a recipe is near enough to its unlock level to be shown.
    static bool IsFactoryMaterialAvailable(int playerLevel, int materialUnlockLevel);
    static bool IsMailFactory(EFactoryBuildingId factory);
    static EWeekendEventBonus GetWeekendBonus(EFactoryBuildingId factory);
    /// The units that a line of that many slots can hold, the running one included. It can store as many finished ones.
    static int GetLineCapacity(int queueSlots) { return queueSlots + 1; }

    const CConfigStaticFactoryItem* GetFactory(EFactoryBuildingId factory) const;
    bool IsValidFactoryForLevel(EFactoryBuildingId factory, int level) const;
    bool IsValidMaterialFactoryForLevel(EMaterialId materialId, EFactoryBuildingId factory, int level) const;
    std::vector<EFactoryBuildingId> GetAllFactories() const;
    std::vector<EFactoryBuildingId> GetFactoriesUpToLevel(int level) const;
    std::vector<EFactoryBuildingId> GetFactoriesOnLevel(int level) const;
    EFactoryBuildingId GetFactoryThatCanMake(EMaterialId material) const;

    /// These page through the factories in unlock order, and wrap around.
    const CConfigStaticFactoryItem& GetFirst() const;
    const CConfigStaticFactoryItem& GetNext(EFactoryBuildingId currentFactory) const;
    const CConfigStaticFactoryItem& GetPrevious(EFactoryBuildingId currentFactory) const;
    /// The last factory that is open at the level, or else the first of all.
    const CConfigStaticFactoryItem& GetLast(int maxLevel) const;

private:
    static std::vector<CConfigStaticFactoryItem> MakeRows();
    const CConfigStaticFactoryItem& Require(EFactoryBuildingId factory) const;

    std::vector<CConfigStaticFactoryItem> allFactories;
    std::vector<EFactoryBuildingId> factoriesByUnlockLevel;
};

} // namespace tramvik
