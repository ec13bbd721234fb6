#pragma once

#include "config/buildings/BuildingVisual.h"
#include "config/buildings/CityBuildingRequirements.h"
#include "config/buildings/CityBuildingType.h"
#include "config/ids/BundleId.h"
#include "protocol/ids/BuildingReward.h"
#include "protocol/ids/BuildingRotation.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/CityBuildingVariant.h"
#include "protocol/ids/LiveEvent.h"
#include "protocol/values/Int2.h"
#include "protocol/values/Price.h"

#include <span>
#include <vector>

namespace tramvik {

/// One effect of one building level.
struct SBuildingUpgradeReward {
    EBuildingReward id = EBuildingReward::None;
    /// What this level adds to the effect.
    float relativeValueChange = 0.0f;
    /// The effect's value at this level: the sum of the changes so far.
    int TotalValueOnLevel = 0;
};

/// One level of a building. Time and requirements are those of the upgrade to it, so level 1's are never charged.
struct CConfigStaticCityBuildingUpgradeItem {
    int Level = 0;
    EBuildingVisual Visual = EBuildingVisual::None;
    /// In seconds.
    int BuildingTime = 0;
    /// Every level of a building lists the same kinds in the same order.
    std::vector<SBuildingUpgradeReward> Rewards;
    CCityBuildingRequirements Requirements;

    /// An empty reward, with the id `None`, when the level has none of the kind.
    SBuildingUpgradeReward GetReward(EBuildingReward id) const;
    bool HasReward(EBuildingReward id) const;
};

/// One kind of city building.
struct CConfigStaticCityBuildingItem {
    ECityBuildingId Id = ECityBuildingId::None;
    ECityBuildingType Type = ECityBuildingType::None;
    /// The footprint in cells, unrotated.
    SInt2 Size;
    SPrice Price;
    /// From level 1 up, without gaps.
    std::span<const CConfigStaticCityBuildingUpgradeItem> BuildingUpgradeItems;
    bool IsPremium = false;
    bool CanBeInStash = true;
    /// The highest look variant that the player may choose.
    ECityBuildingVariant MaxVariant = ECityBuildingVariant::A;
    ELiveEvent LiveEvent = ELiveEvent::None;
    EBundleId OverrideBundle = EBundleId::None;

    /// Null for the level after the top one.
    const CConfigStaticCityBuildingUpgradeItem* GetUpgradeConfigForLevel(int level) const;
    int MaxLevel() const;
    int BasePopulation() const;
    EBuildingVisual GetBuildingVisualForLevel(int level) const;
    SInt2 GetBuildingSize(EBuildingRotation rotation) const;
};

} // namespace tramvik
