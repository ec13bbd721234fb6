#include "world/map/WorldTerrain.h"

#include "world/map/RegionLooks.h"

#include <algorithm>

namespace tramvik {

namespace {

constexpr float BeachWidth = 2.5f;
constexpr float FoothillsZ = 146;
constexpr float OpenSeaZ = -82;
constexpr float FarAway = 100;

float Ramp(float value, float from, float to) {
    const float t = std::clamp((value - from) / (to - from), 0.0f, 1.0f);
    return t * t * (3 - 2 * t);
}

int ColumnAt(float x) {
    return static_cast<int>(std::floor(x / WorldLayout::ColumnWidth));
}

float MiddleOfColumn(int column) {
    return (static_cast<float>(column) + 0.5f) * WorldLayout::ColumnWidth;
}

EPlotUse SpareUse(char letter) {
    using enum EPlotUse;
    return letter == 'T' ? Town : letter == 'F' ? Fields : letter == 'H' ? Hill : letter == 'B' ? Bay : Wood;
}

EWorldRow NearestRow(float z) {
    int row = 0;
    while (row + 1 < WorldTerrain::RowCount &&
           2 * z > WorldLayout::RowZ(EWorldRow(row)) + WorldLayout::RowZ(EWorldRow(row + 1))) {
        ++row;
    }
    return EWorldRow(row);
}

} // namespace

const WorldTerrain& WorldTerrain::Of(EContinent continent) {
    using enum EContinent;
    static const WorldTerrain all[] = {WorldTerrain(Continent1_America), WorldTerrain(Continent2_Europe),
                                       WorldTerrain(Continent3_Asia)};
    return all[static_cast<int>(continent) - 1];
}

float WorldTerrain::Scatter(int x, int z) {
    std::uint32_t bits = static_cast<std::uint32_t>(x) * 0x9E3779B1u + static_cast<std::uint32_t>(z) * 0x85EBCA77u;
    bits = (bits ^ (bits >> 15)) * 0x2C1B3C6Du;
    bits = (bits ^ (bits >> 13)) * 0x297A2D39u;
    return static_cast<float>(bits >> 8) / (1 << 24);
}

float WorldTerrain::Noise(float x, float z) {
    const int west = static_cast<int>(std::floor(x));
    const int south = static_cast<int>(std::floor(z));
    const float east = Ramp(x - static_cast<float>(west), 0, 1);
    const float north = Ramp(z - static_cast<float>(south), 0, 1);
    return (Scatter(west, south) * (1 - east) + Scatter(west + 1, south) * east) * (1 - north) +
           (Scatter(west, south + 1) * (1 - east) + Scatter(west + 1, south + 1) * east) * north;
}

WorldTerrain::WorldTerrain(EContinent continent) : seed(57.0f * static_cast<float>(continent)) {
    for (const SWorldRegion& region : WorldLayout::Regions(continent)) {
        const size_t west = plots.size();
        plots.resize(west + static_cast<size_t>(region.columns));
        regions.resize(plots.size(), region.region);
        const auto plot = [&](int column, EWorldRow row) -> EPlotUse& {
            return plots[west + static_cast<size_t>(column)][static_cast<size_t>(row)];
        };

        for (const SWorldSite& site : WorldLayout::Sites(region.region)) {
            plot(site.column, site.row) = site.ground == EGround::Sea ? EPlotUse::None : EPlotUse::Site;
            if (site.ground != EGround::Level) {
                const Vec3 middle = site.Plan();
                shapedSites.push_back({site.ground, site.row, middle, site.CorridorZ() < middle.z});
            }
        }
        if (const SWorldSite& home = WorldLayout::Home(continent); home.region == region.region) {
            plot(home.column - 1, home.row) = EPlotUse::Downtown;
            plot(region.airfieldColumn, EWorldRow::Coast) = EPlotUse::Airfield;
            plot(region.airfieldColumn + 1, EWorldRow::Coast) = EPlotUse::Airfield;
        }

        const std::string_view spare = SRegionLook::Of(region.region).sparePlots;
        size_t dealt = 0;
        for (int column = 0; column < region.columns; ++column) {
            const bool isLink = std::ranges::count(region.links, column) > 0;
            for (const EWorldRow row :
                 {EWorldRow::Coast, EWorldRow::SouthBank, EWorldRow::NorthBank, EWorldRow::Inland}) {
                if (isLink && (row == EWorldRow::SouthBank || row == EWorldRow::NorthBank)) {
                    plot(column, row) = EPlotUse::Link;
                } else if (plot(column, row) == EPlotUse::None) {
                    plot(column, row) = SpareUse(spare[dealt++ % spare.size()]);
                }
            }
        }
    }
    FindClearings();
}

void WorldTerrain::FindClearings() {
    constexpr EWorldRow Rows[] = {EWorldRow::Coast, EWorldRow::NorthBank, EWorldRow::SouthBank, EWorldRow::Inland};
    const auto leavesRoom = [](EPlotUse use) {
        return use == EPlotUse::Site || use == EPlotUse::Wood || use == EPlotUse::Fields || use == EPlotUse::Town;
    };
    for (size_t east = 1; east < plots.size(); ++east) {
        const EWorldRow row = Rows[east % std::size(Rows)];
        const int column = static_cast<int>(east);
        if (regions[east - 1] == regions[east] && leavesRoom(UseOf(column - 1, row)) &&
            leavesRoom(UseOf(column, row))) {
            clearings.emplace_back(static_cast<float>(east) * WorldLayout::ColumnWidth, 0, WorldLayout::RowZ(row));
        }
    }
}

std::vector<Vec3> WorldTerrain::WasteDumpPlaces(ERegion region) {
    const EContinent continent = WorldLayout::Region(region).continent;
    const WorldTerrain& terrain = Of(continent);
    std::vector<Vec3> places;
    for (const Vec3& clearing : terrain.clearings) {
        if (terrain.RegionAt(clearing.x) == region) {
            places.push_back(WorldLayout::Bend(continent, clearing));
        }
    }
    return places;
}

ERegion WorldTerrain::RegionAt(float x) const {
    return regions[static_cast<size_t>(std::clamp(ColumnAt(x), 0, static_cast<int>(regions.size()) - 1))];
}

EPlotUse WorldTerrain::UseOf(int column, EWorldRow row) const {
    const bool isOnMap = column >= 0 && column < static_cast<int>(plots.size());
    return isOnMap ? plots[static_cast<size_t>(column)][static_cast<size_t>(row)] : EPlotUse::None;
}

EPlotUse WorldTerrain::UseAt(float x, float z) const {
    const EWorldRow row = NearestRow(z);
    return std::abs(z - WorldLayout::RowZ(row)) <= WorldLayout::PlotSize.y / 2 + 1 ? UseOf(ColumnAt(x), row)
                                                                                   : EPlotUse::None;
}

bool WorldTerrain::IsFree(float x, float z) const {
    constexpr float Margin = 1.5f;
    const float fromCorridor =
        std::min(std::abs(z - WorldLayout::SouthCorridorZ), std::abs(z - WorldLayout::NorthCorridorZ));
    if (fromCorridor < WorldLayout::CorridorHalfWidth + Margin && x > 0 &&
        ColumnAt(x) < static_cast<int>(plots.size())) {
        return false;
    }
    constexpr float ClearingRadius = 8;
    if (std::ranges::any_of(clearings,
                            [=](const Vec3& at) { return std::hypot(at.x - x, at.z - z) < ClearingRadius; })) {
        return false;
    }
    const float fromMiddle = std::abs(x - MiddleOfColumn(ColumnAt(x)));
    switch (UseAt(x, z)) {
    case EPlotUse::Airfield:
        return false;
    case EPlotUse::Link:
        return fromMiddle > WorldLayout::LinkHalfWidth;
    case EPlotUse::Site:
    case EPlotUse::Downtown:
    case EPlotUse::Town:
    case EPlotUse::Fields:
        return fromMiddle > WorldLayout::PlotSize.x / 2 + Margin / 2;
    default:
        return true;
    }
}

float WorldTerrain::Reach(float x, float z, EWorldRow row, EPlotUse use, Vec2 radii) const {
    float nearest = FarAway;
    for (int column = ColumnAt(x) - 1; column <= ColumnAt(x) + 1; ++column) {
        if (UseOf(column, row) == use) {
            nearest = std::min(
                nearest, std::hypot((x - MiddleOfColumn(column)) / radii.x, (z - WorldLayout::RowZ(row)) / radii.y));
        }
    }
    return nearest;
}

float WorldTerrain::ShoreAt(float x, float z) const {
    const float wobble = Noise(x / 21 + seed, z / 21);
    const float spread = SRegionLook::Of(RegionAt(x)).riverSpread;
    const float southCoast = z + 14.5f + 6 * wobble;
    const float westCoast = x + 3 + 20 * Noise(seed, z / 34);
    const float riverBank = std::abs(z - WorldLayout::RiverZ) - WorldLayout::WaterwayHalfWidth - 0.5f - spread * wobble;
    float shore = std::min({southCoast, westCoast, riverBank});

    // A bay opens towards the water beside its row; inland it is a lake.
    const EWorldRow row = NearestRow(z);
    const float opening = row == EWorldRow::SouthBank ? 8 : row == EWorldRow::Inland ? 3 : -8;
    const float bay = Reach(x, z - opening, row, EPlotUse::Bay, {14, row == EWorldRow::Inland ? 10 : 15});
    shore = std::min(shore, (bay - 1) * 12 + 4 * (wobble - 0.5f));

    if (z < WorldLayout::SeaLaneZ) {
        const float island = (1 - Reach(x, z, EWorldRow::Islands, EPlotUse::Site, {23, 16.5f})) * 15 + wobble;
        const float islet = (Noise(x / 31 + seed, z / 24) - 0.76f) * 55 - 24 * Ramp(z, OpenSeaZ, OpenSeaZ + 36) -
                            30 * Ramp(-z, 105, 130) - 30 * Ramp(-x, -20, 30);
        shore = std::max({shore, island, islet});
    }
    for (const SShapedSite& site : shapedSites) {
        shore = std::min(shore, ShoreOf(site, x, z));
    }
    return shore;
}

float WorldTerrain::ShoreOf(const SShapedSite& site, float x, float z) {
    const float across = std::abs(x - site.middle.x);
    const float north = z - site.middle.z;
    switch (site.ground) {
    case EGround::Creek: {
        constexpr float HalfWidth = 4;
        constexpr float Head = 8;
        const bool isLake = site.row == EWorldRow::Inland;
        const float inwards = site.facesSouth ? north : -north;
        const float creek = std::hypot(across, std::min(inwards + Head - HalfWidth, 0.0f)) - HalfWidth;
        const float mouth = std::hypot(across / 1.6f, inwards - 17) - 7;
        return isLake ? std::min(std::max(creek, inwards - 17), mouth) : std::max(creek, inwards - 20);
    }
    case EGround::Shore:
        return std::max({north + 5, -25 - north, across - 13});
    case EGround::Sea:
        return std::max(across - 17, std::abs(north) - 14);
    default:
        return FarAway;
    }
}

float WorldTerrain::HillsAt(float x, float z) const {
    const float hill = 1 - Ramp(Reach(x, z, NearestRow(z), EPlotUse::Hill, {16, 11}), 0.15f, 1);
    float height = hill * (5 + 5 * Noise(x / 7, z / 7));
    for (const SShapedSite& site : shapedSites) {
        if (site.ground == EGround::Hill) {
            const float north = z - site.middle.z;
            const float rise = Ramp(north, -1, 6) * (1 - Ramp(north, 12, 34));
            height = std::max(height, 9 * rise * (1 - Ramp(std::abs(x - site.middle.x), 12, 17)));
        }
    }
    return height;
}

float WorldTerrain::MountainsAt(float x, float z) const {
    const float east = static_cast<float>(plots.size()) * WorldLayout::ColumnWidth;
    const float rise = std::max(Ramp(z, FoothillsZ, FoothillsZ + 62), Ramp(x, east + 4, east + 70));
    if (rise <= 0) {
        return 0;
    }
    // Half of each neighbour's height at a border, so that there is no cliff along it.
    constexpr float Blend = 25;
    float peak = 0;
    for (const float shift : {-Blend, -Blend / 2, 0.0f, Blend / 2, Blend}) {
        peak += SRegionLook::Of(RegionAt(x + shift)).mountainHeight / 5;
    }
    const float ridge = 1 - std::abs(2 * Noise(x / 58 + seed, z / 52) - 1);
    const float clearing = Ramp(Reach(x, z + 4, EWorldRow::Highland, EPlotUse::Site, {21, 22}), 1, 2);
    const float height =
        peak * rise * clearing * (0.15f + 0.65f * ridge * ridge + 0.25f * Noise(x / 15, z / 15 + seed));

    const float step = SRegionLook::Of(RegionAt(x)).terraceHeight;
    const float steps = step > 0 ? std::floor(height / step) : 0;
    return step > 0 ? (steps + Ramp(height / step - steps, 0.55f, 0.9f)) * step : height;
}

WorldTerrain::SGround WorldTerrain::At(float x, float z) const {
    const float shore = ShoreAt(x, z);
    if (shore < BeachWidth) {
        return {shore, WorldLayout::WaterLevel * (1 - std::max(shore, -8.0f) / BeachWidth)};
    }
    const float hills = HillsAt(x, z);
    const float mountains = MountainsAt(x, z);
    const float crags = 2.6f * Ramp(hills + mountains, 2, 12) * (Noise(x / 4.3f, z / 4.3f) - 0.5f);
    // Hills may end in a cliff over the water.
    return {shore, hills * Ramp(shore, BeachWidth, BeachWidth + 4) +
                       (mountains + crags) * Ramp(shore, BeachWidth, BeachWidth + 4 + mountains)};
}

} // namespace tramvik
