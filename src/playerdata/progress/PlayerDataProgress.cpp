#include "playerdata/progress/PlayerDataProgress.h"

#include <algorithm>
#include <memory>

#include "services/analytics/Analytics.h"

namespace tramvik {

namespace {

void KeepHigher(int& count, int answered) {
    count = std::max(count, answered);
}

} // namespace

CPlayerDataProgress::CPlayerDataProgress(const CPlayerDataProgressDto& dto)
    : TutorialState(dto.TutorialStates.TutorialStateGlobal),
      TutorialStateTransportPass(dto.TutorialStates.TutorialStateTransportPass),
      TutorialStateLeagues(dto.TutorialStates.TutorialStateLeagues),
      TutorialStateVehicle(dto.TutorialStates.TutorialStateStateVehicle),
      TutorialStateCityBuilding(dto.TutorialStates.TutorialStateCityBuilding),
      TutorialStateSafes(dto.TutorialStates.TutorialStateSafes),
      TutorialStateMining(dto.TutorialStates.TutorialStateMining),
      TutorialStateCargoTerminal(dto.TutorialStates.TutorialStateCargoTerminal),
      TutorialStateDeliveryNegotiation(dto.TutorialStates.TutorialStateDeliveryNegotiation),
      CrateOpeningRegion(dto.LastCrateRegion),
      FirstPlaceLeaderboardPlacementsCount(dto.FirstPlaceLeaderboardPlacementsCount) {
    UpdateProgress(dto, EPlayerDataType::All);
    for (const CPlayerRegionDataDto& region : dto.RegionData) {
        AddUnique(RegionData, region.Region, std::make_shared<CPlayerRegionData>(region));
    }
    CAnalytics::SetUserPropertyLevel(LastSeenLevel.LocalValue);
    CAnalytics::SetUserPropertyRegion(HighestUnlockedRegion.LocalValue);
}

void CPlayerDataProgress::UpdateProgress(const CPlayerDataProgressDto& dto, EPlayerDataType dataType) {
    AllCratesOpenedByKeyCount.UpdateValue(dto.AllCratesOpenedByKeyCount, dataType);
    AllVehicleUpgradesCount.UpdateValue(dto.AllVehicleUpgradesCount, dataType);
    AllBuildingUpgradesCount.UpdateValue(dto.AllBuildingsUpgradesCount, dataType);
    AllClearedSpecialOffers.UpdateValue(dto.AllClearedSpecialOffers, dataType);
    Level.UpdateValue(dto.Level, dataType);
    LastSeenLevel.UpdateValue(dto.LastSeenLevel, dataType);
    Xp.UpdateValue(dto.Xp, dataType);
    HighestUnlockedRegion.UpdateValue(dto.HighestUnlockedRegion, dataType);
    LastRegionSeen.UpdateValue(dto.LastRegionSeen, dataType);
    RateUsSeen.UpdateValue(dto.RateUsSeen, dataType);
    // These have no second copy, and an answer may be older than the player's latest success.
    KeepHigher(CompletedTransportPasses, dto.CompletedTransportPasses);
    KeepHigher(CompletedPremiumTransportPasses, dto.CompletedPremiumTransportPasses);
    KeepHigher(ClaimedContainersCount, dto.ClaimedContainersCount);
    KeepHigher(ClaimedWasteDumpsCount, dto.ClaimedWasteDumpsCount);
    KeepHigher(FirstPlaceLeaguePlacementsCount, dto.FirstPlaceLeaguePlacementsCount);
}

} // namespace tramvik
