#include "sandbox/city/Placement.h"

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/buildings/ConfigStaticCityBuildingsLevel.h"
#include "config/buildings/ConfigStaticDailyBuildings.h"
#include "config/city/ConfigStaticLandForSale.h"
#include "protocol/city/BuildingHits.h"
#include "protocol/city/CityRewardHits.h"
#include "protocol/city/RoadString.h"
#include "sandbox/city/CityEconomy.h"
#include "sandbox/city/CityMap.h"
#include "sandbox/progress/StoryTasks.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

namespace {

const CConfigStaticCityBuildingItem& RequireKind(ECityBuildingId id) {
    return RequireBy(CConfigStatic::CityBuildings().GetAllBuildings(), &CConfigStaticCityBuildingItem::Id, id,
                     "building");
}

CCellSet RoadsOf(const CPlayerDataCityDto& city) {
    return CCellSet(ParseRoadString(city.RoadsString));
}

/// Stands a building on free land of the player's, and connects it if a road to the highway runs beside it.
void Stand(const CTurn& turn, CPlayerDataBuildingDto& building, SInt2 position, EBuildingRotation rotation) {
    Require(IsDefined(rotation) && KindOf(building).Type != ECityBuildingType::Vehicle, "{0} cannot stand so",
            building.CityBuildingId);
    building.Position2D = position;
    building.RotationY = rotation;
    building.IsInStash = false;

    const CCellSet land = BuildableCells(turn.state.OwnedLandForSale);
    const CCellSet built = BuiltCells(turn.state.City, building.BuildingId);
    const CCellSet roads = RoadsOf(turn.state.City);
    const SFootprint footprint = SFootprint::Of(building);
    for (const SInt2 cell : footprint.Cells()) {
        Require(land.Has(cell) && !built.Has(cell) && !roads.Has(cell), "cell {0} is not free", cell);
    }
    building.IsConnectedToHighway = HighwayNetwork(roads).HasAny(footprint.Rim());
}

/// Changes where a building is, with all that follows for the city hall, the boosts and the population.
CModifiedDataDto Relocate(CTurn& turn, int uid, bool fromStash, auto move) {
    CPlayerDataBuildingDto& building = RequireBuilding(turn, uid);
    Require(building.IsInStash == fromStash, "building {0} is {1}", uid, fromStash ? "placed" : "in the stash");
    RefreshCityHall(turn);
    const CPlayerDataBuildingDto earlier = building;
    const int population = Population(turn.state.City);
    move(building);
    RefreshBoostsAround(turn, building, earlier);
    ReportPopulation(turn, population);
    return turn.Changes();
}

void Build(CTurn& turn, const CBuildBuildingRequest& request, CBuildBuildingResponse& response) {
    const CConfigStaticCityBuildingItem& kind = RequireKind(request.Id);
    const auto owned = std::ranges::count(turn.state.City.Buildings, kind.Id, &CPlayerDataBuildingDto::CityBuildingId);
    Require(kind.Price != SPrice() && !CConfigStatic::DailyBuildings().GetBuilding(kind.Id), "{0} is not for sale",
            kind.Id);
    Require(owned < CConfigStatic::CityBuildingsLevel().GetBuildingCountOnLevel(kind.Id, turn.Level()),
            "level {0} allows no more of {1}", turn.Level(), kind.Id);
    PlaceNewBuilding(turn, request, response);
}

void Move(CTurn& turn, const CMoveBuildingRequest& request, CMoveBuildingResponse& response) {
    response.ModifiedDataDto = Relocate(turn, request.BuildingId, false, [&](CPlayerDataBuildingDto& building) {
        Stand(turn, building, request.Position, request.Rotation);
    });
}

void MoveToStash(CTurn& turn, const CMoveBuildingToStashRequest& request, CMoveBuildingToStashResponse& response) {
    response.ModifiedDataDto = Relocate(turn, request.Guid, false, [](CPlayerDataBuildingDto& building) {
        Require(KindOf(building).CanBeInStash, "{0} cannot be put away", building.CityBuildingId);
        building.Position2D = {};
        building.RotationY = EBuildingRotation::_0;
        building.IsInStash = true;
        building.IsConnectedToHighway = false;
    });
}

void MoveFromStash(CTurn& turn, const CMoveBuildingFromStashRequest& request,
                   CMoveBuildingFromStashResponse& response) {
    response.ModifiedDataDto = Relocate(turn, request.Guid, true, [&](CPlayerDataBuildingDto& building) {
        Stand(turn, building, request.Position, request.Rotation);
        for (CBuildingBonusDataDto& bonus : building.Bonuses) {
            bonus.LastChangeTime = turn.Time();
        }
    });
}

void Reconnect(CTurn& turn, const CCellSet& roads) {
    const CCellSet network = HighwayNetwork(roads);
    const int population = Population(turn.state.City);
    std::vector<CPlayerDataBuildingDto*> changed;
    for (CPlayerDataBuildingDto& building : turn.state.City.Buildings) {
        if (!building.IsInStash && KindOf(building).Type != ECityBuildingType::Vehicle) {
            const bool connected = network.HasAny(SFootprint::Of(building).Rim());
            if (std::exchange(building.IsConnectedToHighway, connected) != connected) {
                changed.push_back(&building);
            }
        }
    }
    // Not before all are known: with half of the boosts, what is booked would depend on the order.
    for (CPlayerDataBuildingDto* building : changed) {
        RefreshBoostsAround(turn, *building, *building);
    }
    ReportPopulation(turn, population);
}

void ChangeRoads(CTurn& turn, const CHitCityRoadsChangeRequest& request, CHitCityRoadsChangeResponse& response) {
    CPlayerDataCityDto& city = turn.state.City;
    const CCellSet land = BuildableCells(turn.state.OwnedLandForSale);
    const CCellSet built = BuiltCells(city);
    CCellSet roads = RoadsOf(city);
    for (const SInt2 cell : ParseRoadString(request.RoadsToBuild)) {
        Require(land.Has(cell) && !built.Has(cell), "cell {0} is not free", cell);
        roads.Set(cell, true);
    }
    for (const SInt2 cell : ParseRoadString(request.RoadsToRemove)) {
        roads.Set(cell, false);
    }
    response.Roads = city.RoadsString = ToRoadString(roads.Members());
    Reconnect(turn, roads);

    auto& tutorial = turn.state.Progress.TutorialStates.TutorialStateCityBuilding;
    tutorial = std::max(tutorial, ETutorialStateCityBuilding::RoadBuilded);
    response.ModifiedData = turn.Changes();
}

void SeeBuildingKind(CTurn& turn, const CSetBuildingTypeSeenRequest& request, CSetBuildingTypeSeenResponse& response) {
    std::vector<ECityBuildingId>& seen = turn.state.City.SeenBuildings;
    if (!Contains(seen, RequireKind(request.BuildingId).Id)) {
        seen.push_back(request.BuildingId);
    }
    response.SeenBuildings = seen;
}

void BuyLand(CTurn& turn, const CHitBuyFreeLandRequest& request, CHitBuyFreeLandResponse& response) {
    const CConfigStaticLandForSale& lands = CConfigStatic::LandForSale();
    std::vector<ELandForSale>& owned = turn.state.OwnedLandForSale;
    Require(FindBy(lands.GetAll(), &CConfigStaticLandForSaleItem::Id, request.LandId) &&
                !Contains(owned, request.LandId) && CountOf(owned) < lands.LandPricesCount(),
            "{0} is not for sale", request.LandId);
    const CConfigStaticLandForSalePrice& price = *lands.GetPrice(CountOf(owned));
    turn.Spend({ECurrency::SoftCurrency, price.SoftCurrency}, ESpendCurrencySource::BuyFreeLand);
    for (const SMaterial& material : price.Materials) {
        turn.Spend(material, ESpendMaterialSource::BuyFreeLand);
    }
    owned.push_back(request.LandId);
    AdvanceStory(turn, EStoryProgressionRequirement::BuyFreeLand);
    response.Currencies = turn.Changes();
}

void ServePlacement(CRouter& router) {
    router.On(Build);
    router.On(Move);
    router.On(MoveToStash);
    router.On(MoveFromStash);
    router.On(ChangeRoads);
    router.On(SeeBuildingKind);
    router.On(BuyLand);
}

const FeatureRegistration placement({.name = "placement", .serve = ServePlacement});

} // namespace

void PlaceNewBuilding(CTurn& turn, const CBuildBuildingRequest& request, CBuildBuildingResponse& response) {
    const CConfigStaticCityBuildingItem& kind = RequireKind(request.Id);
    Require(request.Variant >= ECityBuildingVariant::A && request.Variant <= kind.MaxVariant, "{0} has no variant {1}",
            kind.Id, request.Variant);
    // The first building ends the tutorial, and is free.
    auto& tutorial = turn.state.Progress.TutorialStates.TutorialStateCityBuilding;
    if (std::exchange(tutorial, ETutorialStateCityBuilding::Done) == ETutorialStateCityBuilding::Done) {
        const auto source = request.Hit == CBuildBuildingRequest::HitType ? ESpendCurrencySource::BuildBuilding
                                                                          : ESpendCurrencySource::DailyBuilding;
        const int variant = turn.RemoteValue(ERemoteConfigKey::EventBuildingPriceAB);
        turn.SpendHard(CConfigStaticCityBuildings::GetHardPrice(kind, variant), source);
        turn.Spend({ECurrency::SoftCurrency, kind.Price.SoftCurrency}, source);
    }

    CPlayerDataBuildingDto building = MakeBuilding(turn, kind.Id, request.Guid);
    building.CityBuildingVariantId = request.Variant;
    Stand(turn, building, request.Position, request.Rotation);
    AddBuilding(turn, building);
    response.NewBuildingsCount = CountOf(turn.state.City.Buildings);
    response.ModifiedData = turn.Changes();
}

} // namespace tramvik::sandbox
