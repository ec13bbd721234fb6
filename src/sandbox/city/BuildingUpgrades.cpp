#include "config/buildings/ConfigStaticCityBuildings.h"
#include "engine/math/Math.h"
#include "protocol/city/BuildingHits.h"
#include "sandbox/city/CityEconomy.h"
#include "sandbox/player/Weekend.h"
#include "sandbox/progress/StoryTasks.h"

namespace tramvik::sandbox {

namespace {

bool IsUpgrading(const CPlayerDataBuildingDto& building) {
    return building.UpgradeCompleteTime >= 0;
}

int Builders(const CTurn& turn) {
    const auto* office =
        FindBy(turn.state.City.Buildings, &CPlayerDataBuildingDto::CityBuildingId, ECityBuildingId::BuildingOffice);
    if (!office || office->IsInStash || !office->IsConnectedToHighway) {
        return CConfigStaticCityBuildings::MinNumberOfBuilders;
    }
    return EffectOf(*office, EBuildingReward::MaxBuildingsInConstruction) +
           WeekendBonus<int>(turn, EWeekendEventBonus::HigherBuildingsInConstructionLimit).value_or(0);
}

void MeetRequirements(CTurn& turn, const CPlayerDataBuildingDto& building,
                      const CConfigStaticCityBuildingUpgradeItem& next) {
    const CCityBuildingRequirements& needs = next.Requirements;
    for (const auto& level : needs.levels) {
        turn.RequireLevel(level.RequiredValue);
    }
    for (const auto& other : needs.buildings) {
        Require(std::ranges::any_of(turn.state.City.Buildings,
                                    [&](const CPlayerDataBuildingDto& each) {
                                        return each.CityBuildingId == other.RequiredBuilding &&
                                               each.Level >= other.RequiredValue;
                                    }),
                "it takes {0} at level {1}", other.RequiredBuilding, other.RequiredValue);
    }
    for (const auto& currency : needs.currencies) {
        turn.Spend({currency.Id, currency.RequiredValue}, ESpendCurrencySource::UpgradeBuilding);
    }
    for (const SMaterial& material : needs.DrawMaterials(
             {building.BuildingId, building.PlayerLevelWhileBuildingUpgradeBecomesAvailable, next.Level})) {
        turn.Spend(material, ESpendMaterialSource::BuildingUpgrade);
    }
}

void FinishEarly(CTurn& turn, CPlayerDataBuildingDto& building) {
    turn.SpendHard(
        CConfigStaticCityBuildings::SpeedupPrice(static_cast<int>(building.UpgradeCompleteTime - turn.Time())),
        ESpendCurrencySource::SpeedupBuilding);
    building.UpgradeCompleteTime = turn.Time();
    turn.Count(EChallengeId::UseAnySpeedup);
}

void StartUpgrade(CTurn& turn, const CUpgradeBuildingRequest& request, CUpgradeBuildingResponse& response) {
    CPlayerDataBuildingDto& building = RequireBuilding(turn, request.BuildingGuid);
    Require(!IsUpgrading(building) && !building.IsInStash && building.Level < KindOf(building).MaxLevel(),
            "building {0} cannot be upgraded", building.BuildingId);
    Require(std::ranges::count_if(turn.state.City.Buildings, IsUpgrading) < Builders(turn), "every builder is busy");
    const auto& next = *KindOf(building).GetUpgradeConfigForLevel(building.Level + 1);
    MeetRequirements(turn, building, next);

    const auto faster = WeekendBonus<float>(turn, EWeekendEventBonus::FasterBuildingUpgrade);
    building.UpgradeCompleteTime =
        turn.Time() + (faster ? CMath::FloorToInt(*faster * static_cast<float>(next.BuildingTime)) : next.BuildingTime);
    if (request.IsQuickUpgrade) {
        FinishEarly(turn, building);
    }
    RefreshBoosts(turn, building);
    response.ModifiedData = turn.Changes();
}

void SpeedUpUpgrade(CTurn& turn, const CSpeedupUpgradeBuildingRequest& request,
                    CSpeedupUpgradeBuildingResponse& response) {
    turn.At(request.ClintTime);
    CPlayerDataBuildingDto& building = RequireBuilding(turn, request.BuildingGuid);
    Require(IsUpgrading(building), "building {0} is not being upgraded", building.BuildingId);
    FinishEarly(turn, building);
    RefreshBoosts(turn, building);
    response.ModifiedData = turn.Changes();
}

void ClaimUpgrade(CTurn& turn, const CHitClaimBuildingUpgradeRequest& request,
                  CHitClaimBuildingUpgradeResponse& response) {
    CPlayerDataBuildingDto& building = RequireBuilding(turn, request.BuildingGuid);
    Require(IsUpgrading(building) && building.UpgradeCompleteTime <= turn.Time(),
            "building {0} has no finished upgrade", building.BuildingId);
    RefreshCityHall(turn);
    const int population = Population(turn.state.City);
    ++building.Level;
    building.UpgradeCompleteTime = NoUpgrade;
    building.PlayerLevelWhileBuildingUpgradeBecomesAvailable = turn.Level();

    const CConfigStaticCityBuildingItem& kind = KindOf(building);
    if (IsHomeOrBooster(kind)) {
        turn.Count(EChallengeId::UpgradeAnyEconomyOrSupportBuilding);
        AdvanceStory(turn, EStoryProgressionRequirement::UpgradeAnyEconomyOrSupportBuilding);
    }
    if (building.Level == kind.MaxLevel()) {
        turn.Give(CConfigStatic::CityBuildings().GetMaxLevelAchievedReward(
                      building.BuildingId, turn.state.City.ClaimedMaxBuildingLevelAchievedRewardsCount++,
                      turn.state.Progress.LastRegionSeen),
                  ESpendCurrencySource::MaxBuildingLevelAchieved);
    }
    RefreshBoostsAround(turn, building, building);
    ReportPopulation(turn, population);
    response.AllBuildingUpgradesCount = ++turn.state.Progress.AllBuildingsUpgradesCount;
    turn.Raise(&SFeature::onBuildingUpgradeClaimed);
    response.ModifiedDataDto = turn.Changes();
}

void ServeUpgrades(CRouter& router) {
    router.On(StartUpgrade);
    router.On(SpeedUpUpgrade);
    router.On(ClaimUpgrade);
}

const FeatureRegistration buildingUpgrades({.name = "building upgrades", .serve = ServeUpgrades});

} // namespace

} // namespace tramvik::sandbox
