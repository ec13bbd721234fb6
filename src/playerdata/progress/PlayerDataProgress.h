#pragma once

#include "playerdata/model/Data.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/model/PlayerDataType.h"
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
#include "protocol/profile/PlayerDataProgressDto.h"

namespace tramvik {

/// What the player has done in one region.
struct CPlayerRegionData {
    explicit CPlayerRegionData(const CPlayerRegionDataDto& dto)
        : Region(dto.Region), VehicleRepairsCount(dto.VehicleRepairsCount) {}

    void UpdateServerData(const CPlayerRegionDataDto& dto) {
        VehicleRepairsCount.ServerValue = dto.VehicleRepairsCount;
    }

    ERegion Region;
    CDataInt VehicleRepairsCount;
};

/// The player's level, regions, tutorials and lifetime counters.
class CPlayerDataProgress final : public IPlayerData {
public:
    explicit CPlayerDataProgress(const CPlayerDataProgressDto& dto);

    /// Leaves the tutorials, the regions' data and the first places in leaderboards as they are.
    void UpdateProgress(const CPlayerDataProgressDto& dto, EPlayerDataType dataType);

    CDataInt Level;
    /// The highest level that the player has claimed.
    CDataInt LastSeenLevel;
    CDataInt AllCratesOpenedByKeyCount;
    CDataInt AllVehicleUpgradesCount;
    CDataInt AllBuildingUpgradesCount;
    CDataInt Xp;
    CDataEnum<ERegion> HighestUnlockedRegion;
    CDataEnum<ERegion> LastRegionSeen;
    ETutorialState TutorialState;
    ETutorialStateTransportPass TutorialStateTransportPass;
    ETutorialStateLeagues TutorialStateLeagues;
    ETutorialStateVehicleUpgrade TutorialStateVehicle;
    ETutorialStateCityBuilding TutorialStateCityBuilding;
    ETutorialStateSafes TutorialStateSafes;
    ETutorialStateMining TutorialStateMining;
    ETutorialStateCargoTerminal TutorialStateCargoTerminal;
    ETutorialStateDeliveryNegotiation TutorialStateDeliveryNegotiation;
    ERegion CrateOpeningRegion;
    CDataBool RateUsSeen;
    CDataInt AllClearedSpecialOffers;
    int CompletedTransportPasses = 0;
    int CompletedPremiumTransportPasses = 0;
    int ClaimedContainersCount = 0;
    int ClaimedWasteDumpsCount = 0;
    int FirstPlaceLeaguePlacementsCount = 0;
    int FirstPlaceLeaderboardPlacementsCount;
    ItemMap<ERegion, CPlayerRegionData> RegionData;

    TRAMVIK_PLAYER_DATA(Level, LastSeenLevel, AllCratesOpenedByKeyCount, AllVehicleUpgradesCount,
                        AllBuildingUpgradesCount, Xp, HighestUnlockedRegion, LastRegionSeen, RateUsSeen,
                        AllClearedSpecialOffers)
};

} // namespace tramvik
