#include "sandbox/presets/CityPlanner.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/buildings/ConfigStaticCityBuildingsLevel.h"
#include "config/buildings/ConfigStaticDailyBuildings.h"
#include "config/city/ConfigStaticCity.h"
#include "config/city/ConfigStaticLandForSale.h"
#include "platform/base/Random.h"
#include "protocol/city/RoadString.h"
#include "sandbox/city/CityEconomy.h"
#include "sandbox/city/CityMap.h"
#include "sandbox/server/Turn.h"

#include <deque>
#include <set>
#include <unordered_map>

namespace tramvik::sandbox {

namespace {

/// Streets run along x. Seven cells apart, they leave room for two rows of houses back to back.
constexpr int StreetRows[] = {-19, -12, -7, 0, 7, 14, 21, 28, 35, 42, 49};
/// Avenues run along y. The one at -1 carries on the road from the highway.
constexpr int AvenueColumns[] = {-43, -29, -15, -1, 13, 27, 41};
constexpr SInt2 Downtown{2, -4};
/// Stays vacant, with room for the street in it, so that there is somewhere to build.
constexpr SFootprint VacantLot{{12, -11}, {8, 8}};
constexpr int FirstPlannedUid = 100'001;
constexpr int LevelsPerLandmark = 12;
constexpr std::int64_t HoursOfIncomeWaiting = 8;

/// A place for a building's corner beside a street.
struct SFrontage {
    SInt2 door; ///< The street cell.
    int side;   ///< 1 where the building stands above the street, -1 below.
};

int DistanceSquared(SInt2 from, SInt2 to) {
    const SInt2 step = to - from;
    return step.x * step.x + step.y * step.y;
}

ELandForSale PlotOf(SInt2 cell) {
    const Vec2 point(static_cast<float>(cell.x), static_cast<float>(cell.y));
    return CConfigStaticLandForSale::IsOpenedByDefault(point) ? ELandForSale::None
                                                              : CConfigStatic::LandForSale().GetLandByPos(point);
}

/// Plot by plot, the player's own first, so that each is filled before another is bought.
auto BuildingOrderOf(const SFrontage& frontage) {
    const SInt2 cell = frontage.door + SInt2{0, frontage.side};
    const ELandForSale plot = PlotOf(cell);
    int plotDistance = 0;
    if (plot != ELandForSale::None) {
        const Vec2 middle = RequireRow(CConfigStatic::LandForSale().GetLand(plot), plot).position +
                            CConfigStaticLandForSale::LandSize / 2.0f;
        plotDistance = DistanceSquared(Downtown, {static_cast<int>(middle.x), static_cast<int>(middle.y)});
    }
    return std::tuple(plotDistance, plot, std::abs(cell.y - Downtown.y), cell.y, cell.x);
}

class CCityPlanner {
public:
    explicit CCityPlanner(CTurn& turn);

    void Build();

private:
    std::vector<CPlayerDataBuildingDto> ChooseBuildings();
    int LevelReached(const CConfigStaticCityBuildingItem& kind, int levelsOwned);
    void LayStreets();
    bool Place(CPlayerDataBuildingDto& building);
    void BuyPlotUnder(SInt2 cell);
    void KeepUsefulRoads();

    CTurn& turn;
    CPlayerDataCityDto& city;
    Random random;
    CCellSet streets;
    CCellSet vacant;
    std::vector<SFrontage> frontages;
    /// For each street cell, the next one on the way to the highway.
    std::unordered_map<SInt2, SInt2> wayOut;
    std::set<ELandForSale> plots;
};

CCityPlanner::CCityPlanner(CTurn& turn) : turn(turn), city(turn.state.City), random(turn.Level()) {}

void CCityPlanner::Build() {
    for (CPlayerDataBuildingDto& building : city.Buildings) {
        building.Level = LevelReached(KindOf(building), turn.Level());
        building.PlayerLevelWhileBuildingUpgradeBecomesAvailable = turn.Level();
    }
    std::vector<CPlayerDataBuildingDto> chosen = ChooseBuildings();
    if (!chosen.empty()) {
        LayStreets();
        for (CPlayerDataBuildingDto& building : chosen) {
            if (Place(building)) {
                city.Buildings.push_back(building);
            }
        }
        turn.state.OwnedLandForSale = {plots.begin(), plots.end()};
        KeepUsefulRoads();
    }

    const std::int64_t lastVisit = turn.Time() - HoursOfIncomeWaiting * 3600;
    city.CityHall.LastChangeTime = city.CityHall.LastClaimTime = lastVisit;
    for (CPlayerDataBuildingDto& building : city.Buildings) {
        RefreshBoosts(turn, building);
        for (CBuildingBonusDataDto& bonus : building.Bonuses) {
            bonus.LastChangeTime = bonus.LastClaimTime = lastVisit;
        }
        if (!Contains(city.SeenBuildings, building.CityBuildingId)) {
            city.SeenBuildings.push_back(building.CityBuildingId);
        }
        turn.state.Progress.AllBuildingsUpgradesCount += building.Level - 1;
    }
}

std::vector<CPlayerDataBuildingDto> CCityPlanner::ChooseBuildings() {
    std::vector<CPlayerDataBuildingDto> chosen;
    const auto choose = [&](ECityBuildingId id, int levelsOwned) {
        auto& building = chosen.emplace_back(MakeBuilding(turn, id, FirstPlannedUid + CountOf(chosen)));
        const CConfigStaticCityBuildingItem& kind = KindOf(building);
        building.Level = LevelReached(kind, levelsOwned);
        building.CityBuildingVariantId = ECityBuildingVariant{random.Next(1, ToUnderlying(kind.MaxVariant) + 1)};
    };

    for (const auto& row : CConfigStatic::CityBuildingsLevel().GetAll()) {
        std::vector<int> grants;
        for (const auto& grant : row.Levels) {
            if (grant.Level > 0 && grant.Level <= turn.Level()) {
                grants.insert(grants.end(), grant.BuildingCount, grant.Level);
            }
        }
        // The latest of several copies is left for the player to build.
        const int copies = CountOf(grants) - (grants.size() > 1);
        for (int i = 0; i < copies; ++i) {
            choose(row.Building, turn.Level() - grants[i]);
        }
    }
    int landmarks = turn.Level() / LevelsPerLandmark;
    for (const CConfigStaticDailyBuilding& offer : CConfigStatic::DailyBuildings().AllDailyBuildings()) {
        if (offer.LiveEvent == ELiveEvent::None && offer.MinPlayerLevel < turn.Level() && landmarks-- > 0) {
            choose(offer.BuildingId, turn.Level() - offer.MinPlayerLevel);
        }
    }

    for (int i = CountOf(chosen) - 1; i > 0; --i) {
        std::swap(chosen[i], chosen[random.Next(i + 1)]);
    }
    // Landmarks go downtown. The deep service buildings would break up the rows, so they go to the outskirts.
    std::ranges::stable_sort(chosen, {}, [](const CPlayerDataBuildingDto& building) {
        const CConfigStaticCityBuildingItem& kind = KindOf(building);
        return kind.Type == ECityBuildingType::Basic ? 2 : kind.IsPremium ? 0 : 1;
    });
    return chosen;
}

/// Never the top level, so that an upgrade is always left, and never one that the player's level forbids.
int CCityPlanner::LevelReached(const CConfigStaticCityBuildingItem& kind, int levelsOwned) {
    const int levelsPerUpgrade = kind.Type == ECityBuildingType::Economy   ? 2
                                 : kind.Type == ECityBuildingType::Support ? 4
                                                                           : 10;
    const int wanted = std::min(1 + levelsOwned / levelsPerUpgrade, kind.MaxLevel() - 1 - random.Next(3));
    int level = 1;
    while (level < wanted && std::ranges::none_of(
                                 kind.GetUpgradeConfigForLevel(level + 1)->Requirements.levels,
                                 [&](const auto& gate) { return gate.RequiredValue > turn.Level(); })) {
        ++level;
    }
    return level;
}

void CCityPlanner::LayStreets() {
    std::vector<ELandForSale> everyPlot;
    for (const auto& plot : CConfigStatic::LandForSale().GetAll()) {
        everyPlot.push_back(plot.Id);
    }
    vacant = BuildableCells(everyPlot);
    for (const auto& taken : {BuiltCells(city).Members(), VacantLot.Cells()}) {
        for (const SInt2 cell : taken) {
            vacant.Set(cell, false);
        }
    }

    CCellSet grid(CConfigStatic::City().GetRoads());
    for (const SInt2 cell : vacant.Members()) {
        if (Contains(StreetRows, cell.y) || Contains(AvenueColumns, cell.x)) {
            grid.Set(cell, true);
        }
    }

    const SInt2 highway = CConfigStatic::City().HighwayPosition;
    for (std::deque<SInt2> frontier{highway}; !frontier.empty(); frontier.pop_front()) {
        for (const SInt2 step : Neighbours) {
            const SInt2 next = frontier.front() + step;
            if (grid.Has(next) && wayOut.emplace(next, frontier.front()).second) {
                streets.Set(next, true);
                vacant.Set(next, false);
                frontier.push_back(next);
            }
        }
    }

    std::multimap<decltype(BuildingOrderOf({})), SFrontage> ordered;
    for (const SInt2 cell : streets.Members()) {
        for (const int side : {1, -1}) {
            if (Contains(StreetRows, cell.y) && vacant.Has(cell + SInt2{0, side})) {
                ordered.emplace(BuildingOrderOf({cell, side}), SFrontage{cell, side});
            }
        }
    }
    for (const auto& [order, frontage] : ordered) {
        frontages.push_back(frontage);
    }
}

bool CCityPlanner::Place(CPlayerDataBuildingDto& building) {
    const SInt2 size = KindOf(building).Size;
    std::erase_if(frontages, [&](const SFrontage& each) { return !vacant.Has(each.door + SInt2{0, each.side}); });
    for (const auto [door, side] : frontages) {
        const SFootprint lot{{door.x, side > 0 ? door.y + 1 : door.y - size.y}, size};
        if (!vacant.Has(lot.corner) || !vacant.Has(lot.corner + size - SInt2{1, 1})) {
            continue;
        }
        const std::vector<SInt2> cells = lot.Cells();
        if (!std::ranges::all_of(cells, [&](SInt2 cell) { return vacant.Has(cell); })) {
            continue;
        }
        for (const SInt2 cell : cells) {
            vacant.Set(cell, false);
            BuyPlotUnder(cell);
        }
        for (auto way = wayOut.find(door); way != wayOut.end();) {
            BuyPlotUnder(way->first);
            const SInt2 next = way->second;
            wayOut.erase(way);
            way = wayOut.find(next);
        }
        building.Position2D = lot.corner;
        building.RotationY = side > 0 ? EBuildingRotation::_180 : EBuildingRotation::_0;
        building.IsInStash = false;
        building.IsConnectedToHighway = true;
        return true;
    }
    return false;
}

void CCityPlanner::BuyPlotUnder(SInt2 cell) {
    if (const ELandForSale plot = PlotOf(cell); plot != ELandForSale::None) {
        plots.insert(plot);
    }
}

/// Keeps the streets on the player's land, less the dead ends that pass no building.
void CCityPlanner::KeepUsefulRoads() {
    const CCellSet owned = BuildableCells(turn.state.OwnedLandForSale);
    CCellSet needed(CConfigStatic::City().GetRoads());
    for (const SInt2 cell : streets.Members()) {
        streets.Set(cell, owned.Has(cell) || needed.Has(cell));
    }
    streets = HighwayNetwork(streets);
    streets.Set(CConfigStatic::City().HighwayPosition, false);
    for (const CPlayerDataBuildingDto& building : city.Buildings) {
        const SFootprint lot = SFootprint::Of(building);
        needed.Add(SFootprint{lot.corner - SInt2{0, 1}, lot.size + SInt2{0, 2}}.Cells());
    }

    for (std::vector<SInt2> suspects = streets.Members(); !suspects.empty();) {
        const SInt2 cell = suspects.back();
        suspects.pop_back();
        const auto ways = std::ranges::count_if(Neighbours, [&](SInt2 step) { return streets.Has(cell + step); });
        if (streets.Has(cell) && !needed.Has(cell) && ways <= 1) {
            streets.Set(cell, false);
            for (const SInt2 step : Neighbours) {
                suspects.push_back(cell + step);
            }
        }
    }
    city.RoadsString = ToRoadString(streets.Members());
}

} // namespace

void PlanCity(CTurn& turn) {
    CCityPlanner(turn).Build();
}

} // namespace tramvik::sandbox
