/*
 * Plain data for how far a player has come: one progress record holds the tutorial states and a
 * list of per-region counts. The claim-level answer in ProgressHits.h carries this whole record,
 * so a change to its fields also changes that message. Nothing here computes or checks a value, so
 * the code that fills the record has to keep its fields consistent with each other. A new field
 * needs a default and a place in its struct's member list.
 */
#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/TutorialState.h"
#include "protocol/ids/TutorialStateCargoTerminal.h"
#include "protocol/ids/TutorialStateCityBuilding.h"
#include "protocol/ids/TutorialStateDeliveryNegotiation.h"
#include "protocol/ids/TutorialStateLeagues.h"
#include "protocol/ids/TutorialStateMining.h"
#include "protocol/ids/TutorialStateSafes.h"
#include "protocol/ids/TutorialStateTransportPass.h"
#include "protocol/ids/TutorialStateVehicleUpgrade.h"

#include <vector>

namespace tramvik {

/// How far every tutorial has come. A state only ever rises.
struct CTutorialStatesDto {
    ETutorialState TutorialStateGlobal{};
    // The doubled State is part of the name, which the member list below repeats.
    ETutorialStateVehicleUpgrade TutorialStateStateVehicle{};
    ETutorialStateTransportPass TutorialStateTransportPass{};
    ETutorialStateCityBuilding TutorialStateCityBuilding{};
    ETutorialStateLeagues TutorialStateLeagues{};
    ETutorialStateSafes TutorialStateSafes{};
    ETutorialStateMining TutorialStateMining{};
    ETutorialStateCargoTerminal TutorialStateCargoTerminal{};
    ETutorialStateDeliveryNegotiation TutorialStateDeliveryNegotiation{};

    TRAMVIK_MEMBERS(TutorialStateGlobal, TutorialStateStateVehicle, TutorialStateTransportPass,
                    TutorialStateCityBuilding, TutorialStateLeagues, TutorialStateSafes, TutorialStateMining,
                    TutorialStateCargoTerminal, TutorialStateDeliveryNegotiation)
};

/// What the player has done in one region.
struct CPlayerRegionDataDto {
    // Identifies the entry, since the vector that holds these is not keyed by region.
    ERegion Region{};
    int VehicleRepairsCount = 0;

    TRAMVIK_MEMBERS(Region, VehicleRepairsCount)
};

/// The player's level, regions, tutorials and lifetime counters.
struct CPlayerDataProgressDto {
    int Level = 0;
    // With Level 7 and 5 here, the level-ups to 6 and 7 are still to be claimed.
    int LastSeenLevel = 0; ///< The highest level whose level-up was claimed.
    int Xp = 0;
    int AllVehicleUpgradesCount = 0;
    int AllBuildingsUpgradesCount = 0;
    int AllCratesOpenedByKeyCount = 0;
    int ContractsCompletedWhileRateUsDisplayed = 0;
    int AllClearedSpecialOffers = 0;
    ERegion HighestUnlockedRegion{};
    ERegion LastRegionSeen{};
    ERegion LastCrateRegion{};
    // Held by value, so a progress record has tutorial states even when none was ever set.
    CTutorialStatesDto TutorialStates;
    bool RateUsSeen = false;
    // Starts empty, so a reader must cope with a region that has no entry.
    std::vector<CPlayerRegionDataDto> RegionData;
    int CompletedTransportPasses = 0;
    int CompletedPremiumTransportPasses = 0;
    int ClaimedContainersCount = 0;
    int ClaimedWasteDumpsCount = 0;
    int FirstPlaceLeaguePlacementsCount = 0;
    int FirstPlaceLeaderboardPlacementsCount = 0;

    TRAMVIK_MEMBERS(Level, LastSeenLevel, Xp, AllVehicleUpgradesCount, AllBuildingsUpgradesCount,
                    AllCratesOpenedByKeyCount, ContractsCompletedWhileRateUsDisplayed, AllClearedSpecialOffers,
                    HighestUnlockedRegion, LastRegionSeen, LastCrateRegion, TutorialStates, RateUsSeen, RegionData,
                    CompletedTransportPasses, CompletedPremiumTransportPasses, ClaimedContainersCount,
                    ClaimedWasteDumpsCount, FirstPlaceLeaguePlacementsCount, FirstPlaceLeaderboardPlacementsCount)
};

} // namespace tramvik
