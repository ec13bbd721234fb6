#include "sandbox/city/CityMap.h"

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/city/ConfigStaticCity.h"
#include "config/city/ConfigStaticLandForSale.h"

#include <algorithm>

namespace tramvik::sandbox {

SFootprint SFootprint::Of(const CPlayerDataBuildingDto& building) {
    const auto& kind = CConfigStatic::CityBuildings().RequireBuilding(building.CityBuildingId);
    return {building.Position2D, kind.GetBuildingSize(building.RotationY)};
}

SFootprint SFootprint::GrownBy(int cells) const {
    return {corner - SInt2{cells, cells}, size + SInt2{2 * cells, 2 * cells}};
}

bool SFootprint::Overlaps(const SFootprint& other) const {
    const SInt2 end = corner + size;
    const SInt2 otherEnd = other.corner + other.size;
    return corner.x < otherEnd.x && other.corner.x < end.x && corner.y < otherEnd.y && other.corner.y < end.y;
}

std::vector<SInt2> SFootprint::Cells() const {
    std::vector<SInt2> cells;
    for (int y = 0; y < size.y; ++y) {
        for (int x = 0; x < size.x; ++x) {
            cells.push_back(corner + SInt2{x, y});
        }
    }
    return cells;
}

std::vector<SInt2> SFootprint::Rim() const {
    std::vector<SInt2> cells;
    for (int x = 0; x < size.x; ++x) {
        cells.insert(cells.end(), {corner + SInt2{x, -1}, corner + SInt2{x, size.y}});
    }
    for (int y = 0; y < size.y; ++y) {
        cells.insert(cells.end(), {corner + SInt2{-1, y}, corner + SInt2{size.x, y}});
    }
    return cells;
}

bool CCellSet::IsInCity(SInt2 cell) {
    static_assert(Side == CConfigStaticCity::CityWidth && Side == CConfigStaticCity::CityHeight);
    return cell.x >= -Side / 2 && cell.x < Side / 2 && cell.y >= -Side / 2 && cell.y < Side / 2;
}

std::size_t CCellSet::IndexOf(SInt2 cell) {
    return static_cast<std::size_t>((cell.y + Side / 2) * Side + cell.x + Side / 2);
}

bool CCellSet::HasAny(std::span<const SInt2> some) const {
    return std::ranges::any_of(some, [this](SInt2 cell) { return Has(cell); });
}

void CCellSet::Set(SInt2 cell, bool member) {
    if (IsInCity(cell)) {
        cells[IndexOf(cell)] = member;
    }
}

void CCellSet::Add(std::span<const SInt2> members) {
    for (const SInt2 cell : members) {
        Set(cell, true);
    }
}

std::vector<SInt2> CCellSet::Members() const {
    std::vector<SInt2> members;
    for (int index = 0; index < Side * Side; ++index) {
        if (cells[static_cast<std::size_t>(index)]) {
            members.push_back({index % Side - Side / 2, index / Side - Side / 2});
        }
    }
    return members;
}

CCellSet BuildableCells(std::span<const ELandForSale> plots) {
    using Lands = CConfigStaticLandForSale;
    std::vector<Vec2> corners(Lands::LandsOpenedByDefault.begin(), Lands::LandsOpenedByDefault.end());
    for (const ELandForSale plot : plots) {
        if (const auto* land = CConfigStatic::LandForSale().GetLand(plot)) {
            corners.push_back(land->position);
        }
    }
    const auto whole = [](Vec2 point) { return SInt2{static_cast<int>(point.x), static_cast<int>(point.y)}; };
    const CConfigStaticCity& city = CConfigStatic::City();
    CCellSet buildable;
    for (const Vec2& corner : corners) {
        for (const SInt2 cell : SFootprint{whole(corner), whole(Lands::LandSize)}.Cells()) {
            // The table takes the row first.
            buildable.Set(cell, city.IsPossibleToBuildOnPosition(cell.y, cell.x));
        }
    }
    return buildable;
}

CCellSet BuiltCells(const CPlayerDataCityDto& city, std::optional<int> exceptUid) {
    CCellSet built;
    for (const CPlayerDataBuildingDto& building : city.Buildings) {
        if (!building.IsInStash && building.BuildingId != exceptUid) {
            built.Add(SFootprint::Of(building).Cells());
        }
    }
    return built;
}

CCellSet HighwayNetwork(const CCellSet& roads) {
    std::vector<SInt2> frontier{CConfigStatic::City().HighwayPosition};
    CCellSet reached(frontier);
    while (!frontier.empty()) {
        const SInt2 cell = frontier.back();
        frontier.pop_back();
        for (const SInt2 step : Neighbours) {
            if (roads.Has(cell + step) && !reached.Has(cell + step)) {
                reached.Set(cell + step, true);
                frontier.push_back(cell + step);
            }
        }
    }
    return reached;
}

} // namespace tramvik::sandbox
