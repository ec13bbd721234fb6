#pragma once

#include "platform/json/Members.h"
#include "platform/json/Nullable.h"
#include "protocol/ids/ScrewBoxState.h"
#include "protocol/ids/SpecialRewardPack.h"
#include "protocol/ids/VehicleId.h"

#include <cstdint>
#include <string>
#include <vector>

namespace tramvik {

/// The shop's screw box.
struct CStoreScrewBoxDto {
    EScrewBoxState State{};
    std::int64_t NextAvailableTime = 0;

    TRAMVIK_MEMBERS(State, NextAvailableTime)
};

/// A pack for a returning or lucky player.
struct CSpecialRewardPackDto {
    ESpecialRewardPack PackId{};
    int ClaimedIndex = 0;                ///< Of the last reward claimed.
    std::int64_t LastGenerationTime = 0; ///< 0 or less when it is not offered.
    std::int64_t LastClaimTime = 0;
    std::int64_t TimeOfInactivityBeforePackGeneration = 0;
    int SortingOrder = 0;

    TRAMVIK_MEMBERS(PackId, ClaimedIndex, LastGenerationTime, LastClaimTime, TimeOfInactivityBeforePackGeneration,
                    SortingOrder)
};

/// The vehicles that the player follows and the special offers that they have revealed.
struct CSpecialOffersDto {
    std::vector<EVehicleId> FollowedVehicles;
    std::vector<std::string> ClearedOffers;

    TRAMVIK_MEMBERS(FollowedVehicles, ClearedOffers)
};

/// The parts of the shop that differ from player to player.
struct CPlayerDataShopSortimentDto {
    Nullable<CStoreScrewBoxDto> ScrewBox;
    Nullable<CSpecialOffersDto> SpecialOffers;
    std::vector<CSpecialRewardPackDto> SpecialRewardPacks;

    TRAMVIK_MEMBERS(ScrewBox, SpecialOffers, SpecialRewardPacks)
};

} // namespace tramvik
