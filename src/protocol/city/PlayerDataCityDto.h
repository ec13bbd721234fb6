#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/BuildingReward.h"
#include "protocol/ids/BuildingRotation.h"
#include "protocol/ids/CityBuildingVariant.h"
#include "protocol/values/Int2.h"

#include <cstdint>
#include <string>
#include <vector>

namespace tramvik {

enum class ECityBuildingId : int;

/// One bonus of a building, with the reward that it has accrued.
struct CBuildingBonusDataDto {
    EBuildingReward BoostId{};
    std::int64_t LastChangeTime = 0; ///< `CurrentRewardValue` is accrued up to this time.
    std::int64_t LastClaimTime = 0;  ///< 0 when never claimed.
    int CurrentRewardValue = 0;
    double EffectStrength = 0; ///< Times the building's base value, per day.

    bool operator==(const CBuildingBonusDataDto&) const = default;

    TRAMVIK_MEMBERS(BoostId, LastChangeTime, LastClaimTime, CurrentRewardValue, EffectStrength)
};

/// One building, placed or in the stash.
struct CPlayerDataBuildingDto {
    SInt2 Position2D; ///< The anchor cell, or (0, 0) in the stash.
    EBuildingRotation RotationY{};
    ECityBuildingId CityBuildingId{};
    ECityBuildingVariant CityBuildingVariantId{};
    int BuildingId = 0; ///< Unique in the city, chosen by the client.
    int Level = 0;
    int PlayerLevelWhileBuildingUpgradeBecomesAvailable = 0;
    std::int64_t UpgradeCompleteTime = 0; ///< Negative while no upgrade runs.
    bool IsInStash = false;
    bool IsConnectedToHighway = false;
    std::vector<CBuildingBonusDataDto> Bonuses;

    bool operator==(const CPlayerDataBuildingDto&) const = default;

    TRAMVIK_MEMBERS(Position2D, RotationY, CityBuildingId, CityBuildingVariantId, BuildingId, Level,
                    PlayerLevelWhileBuildingUpgradeBecomesAvailable, UpgradeCompleteTime, IsInStash,
                    IsConnectedToHighway, Bonuses)
};

/// The coins that the city hall collects.
struct CCityHallDto {
    std::int64_t LastClaimTime = 0;
    std::int64_t LastChangeTime = 0; ///< `CurrentReward` is accrued up to this time.
    int CurrentReward = 0;
    int LastReward = 0;
    bool SeriesAd = false; ///< The advert bonus of the last claim is still open.

    TRAMVIK_MEMBERS(LastClaimTime, LastChangeTime, CurrentReward, LastReward, SeriesAd)
};

/// The player's city.
struct CPlayerDataCityDto {
    CCityHallDto CityHall;
    std::vector<CPlayerDataBuildingDto> Buildings;
    std::vector<ECityBuildingId> SeenBuildings;
    int ClaimedMaxBuildingLevelAchievedRewardsCount = 0;
    std::string RoadsString; ///< See RoadString.h.

    TRAMVIK_MEMBERS(CityHall, Buildings, SeenBuildings, ClaimedMaxBuildingLevelAchievedRewardsCount, RoadsString)
};

} // namespace tramvik
