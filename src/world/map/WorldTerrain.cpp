/*
 * Works out the land of a continent in plan coordinates: how far a point lies from the shore and
 * how high the ground is there. The constructor deals a use to every plot, from sites, airfields,
 * links and the region's spare letters, and then looks for clearings among the result; afterwards
 * the queries only read these tables. `At` joins the shore, the hills and the mountains, which are
 * distance formulas around the plots, roughened by noise. The noise comes from a hash of the
 * coordinates, so the same land appears on every run. A shore value is positive on land and
 * negative in water.
 */
#include "world/map/WorldTerrain.h"

#include "world/map/RegionLooks.h"

#include <algorithm>
#include <map>

namespace tramvik {

namespace {

constexpr float BeachWidth = 2.5f;
// The inland plots end at 132 + 11 = 143, so the mountains start just behind them.
constexpr float FoothillsZ = 146;
constexpr float GreatMountainZ = 202;
/// Between the pillars of low ground.
constexpr float PillarSpacing = 17;
constexpr float NorthCoastZ = 300;
constexpr float OpenSeaZ = -82;
// Stands for "nothing near". It is far beyond the reach at which hills, bays and clearings fade
// out, so formulas fed with it give no hill and no water.
constexpr float FarAway = 100;

// Goes from 0 to 1 and is level at both ends, so that slopes made with it join flat ground without
// a crease. `from` and `to` must differ, as their difference is a divisor.
float Ramp(float value, float from, float to) {
    const float t = std::clamp((value - from) / (to - from), 0.0f, 1.0f);
    return t * t * (3 - 2 * t);
}

// Rounds down, not towards zero: x = -5 is in column -1, off the map, and not in column 0.
int ColumnAt(float x) {
    return static_cast<int>(std::floor(x / WorldLayout::ColumnWidth));
}

float MiddleOfColumn(int column) {
    return (static_cast<float>(column) + 0.5f) * WorldLayout::ColumnWidth;
}

/// Steep pillars, one to each square of `spacing`, from 0 between them to 1.
float PillarsAt(float x, float z, float spacing) {
    float highest = 0;
    // A pillar's middle lies between 0.25 and 0.75 of its square and its radius is at most 0.48,
    // so it can reach into the next square but not beyond. Nine squares are therefore enough.
    const int column = static_cast<int>(std::floor(x / spacing));
    const int row = static_cast<int>(std::floor(z / spacing));
    for (int i = column - 1; i <= column + 1; ++i) {
        for (int j = row - 1; j <= row + 1; ++j) {
            // Four of every five numbers are used, so that squares side by side don't share a
            // throw.
            const auto dice = [=](int which) { return WorldTerrain::Scatter(i * 5 + which, j); };
            const float away = std::hypot(x / spacing - static_cast<float>(i) - 0.25f - 0.5f * dice(0),
                                          z / spacing - static_cast<float>(j) - 0.25f - 0.5f * dice(1));
            const float radius = 0.32f + 0.16f * dice(2);
            // A pillar is level out to 0.45 of its radius and falls to 0 at its edge. Its height
            // is between 0.45 and 1.
            highest = std::max(highest, (0.45f + 0.55f * dice(3)) * (1 - Ramp(away / radius, 0.45f, 1)));
        }
    }
    return highest;
}

/// The shore of two waters that run into each other, without a sharp corner of land between them.
float Confluence(float shore, float otherShore) {
    constexpr float Rounding = 10;
    const float nearness = std::max(Rounding - std::abs(shore - otherShore), 0.0f) / Rounding;
    // Where the shores are 10 or more apart this is the nearer one. Where they are equal it takes
    // away 10 / 4 more, so two shores of 4 give 1.5, and the corner of land becomes water.
    return std::min(shore, otherShore) - nearness * nearness * Rounding / 4;
}

/// 1 along winding crests, and 0 half way between them.
float CrestAt(float x, float z) {
    // The noise is folded at its middle value. It passes 0.5 along lines and not at single spots,
    // which makes ridges instead of domes.
    return 1 - std::abs(2 * WorldTerrain::Noise(x, z) - 1);
}

float TerracedAt(float height, float step) {
    const float steps = std::floor(height / step);
    // The first 55 hundredths of a step are level, and the rise is over at 90. With steps of 4, a
    // height of 5 becomes 4 and one of 7.8 becomes 8. `step` must not be 0.
    return (steps + Ramp(height / step - steps, 0.55f, 0.9f)) * step;
}

EPlotUse SpareUse(char letter) {
    using enum EPlotUse;
    // A letter that isn't listed becomes a wood.
    return letter == 'T' ? Town : letter == 'F' ? Fields : letter == 'H' ? Hill : letter == 'B' ? Bay : Wood;
}

EWorldRow NearestRow(float z) {
    int row = 0;
    // Compares z with the middle between two rows without dividing: for z = 25, 50 is more than 0
    // + 42, so the row is the south bank and not the coast. The rows have to be numbered from
    // south to north. Beyond the outer rows the nearest one is kept.
    while (row + 1 < WorldTerrain::RowCount &&
           2 * z > WorldLayout::RowZ(EWorldRow(row)) + WorldLayout::RowZ(EWorldRow(row + 1))) {
        ++row;
    }
    return EWorldRow(row);
}

} // namespace

// The first call makes all three. The array has to follow the order of the enumerators, which
// count from 1, so the continent must not be `None`.
const WorldTerrain& WorldTerrain::Of(EContinent continent) {
    using enum EContinent;
    static const WorldTerrain all[] = {WorldTerrain(Continent1_America), WorldTerrain(Continent2_Europe),
                                       WorldTerrain(Continent3_Asia)};
    return all[static_cast<int>(continent) - 1];
}

// Multiplies and mixes the bits of both coordinates; unsigned numbers wrap around, so negative
// input is fine. The upper 24 bits fit a float exactly, and the result is from 0 up to, but not
// including, 1. Another constant here would change the land and the scenery that is strewn by it.
float WorldTerrain::Scatter(int x, int z) {
    std::uint32_t bits = static_cast<std::uint32_t>(x) * 0x9E3779B1u + static_cast<std::uint32_t>(z) * 0x85EBCA77u;
    bits = (bits ^ (bits >> 15)) * 0x2C1B3C6Du;
    bits = (bits ^ (bits >> 13)) * 0x297A2D39u;
    return static_cast<float>(bits >> 8) / (1 << 24);
}

// Blends the throws at the four whole-numbered corners around the point. The blend is level at the
// corners, so no grid shows. A caller sets the size of the features by dividing: x / 21 gives a
// new throw every 21 units.
float WorldTerrain::Noise(float x, float z) {
    const int west = static_cast<int>(std::floor(x));
    const int south = static_cast<int>(std::floor(z));
    const float east = Ramp(x - static_cast<float>(west), 0, 1);
    const float north = Ramp(z - static_cast<float>(south), 0, 1);
    return (Scatter(west, south) * (1 - east) + Scatter(west + 1, south) * east) * (1 - north) +
           (Scatter(west, south + 1) * (1 - east) + Scatter(west + 1, south + 1) * east) * north;
}

// The order matters: sites come first, then downtown and airfields, and spare uses go only to what
// is still `None`. The seed shifts the noise, so that the continents don't share their coasts.
WorldTerrain::WorldTerrain(EContinent continent) : seed(57.0f * static_cast<float>(continent)) {
    for (const SWorldRegion& region : WorldLayout::Regions(continent)) {
        // Where this region's columns start in the continent's tables. A site counts its column
        // from the region's edge, so `plot` adds this.
        const size_t west = plots.size();
        plots.resize(west + static_cast<size_t>(region.columns));
        // Fills just the new columns, as the earlier ones have their region already.
        regions.resize(plots.size(), region.region);
        const auto plot = [&](int column, EWorldRow row) -> EPlotUse& {
            return plots[west + static_cast<size_t>(column)][static_cast<size_t>(row)];
        };

        for (const SWorldSite& site : WorldLayout::Sites(region.region)) {
            // A site at sea is left as `None`, so that `ShoreAt` raises no island under it.
            plot(site.column, site.row) = site.ground == EGround::Sea ? EPlotUse::None : EPlotUse::Site;
            if (site.ground != EGround::Level) {
                const Vec3 middle = site.Plan();
                // An empty optional compares as less than a number, so a site without a corridor
                // counts as facing south.
                shapedSites.push_back({site.ground, site.row, middle, site.CorridorZ() < middle.z});
            }
        }
        if (const SWorldSite& home = WorldLayout::Home(continent); home.region == region.region) {
            // The plot to the west of the home becomes downtown, whatever it was before. The home
            // must therefore not be in its region's first column.
            plot(home.column - 1, home.row) = EPlotUse::Downtown;
        }
        if (region.hasAirfield) {
            plot(region.airfieldColumn, EWorldRow::Coast) = EPlotUse::Airfield;
            plot(region.airfieldColumn + 1, EWorldRow::Coast) = EPlotUse::Airfield;
        }

        for (const EWorldRow row : {EWorldRow::Coast, EWorldRow::SouthBank, EWorldRow::NorthBank, EWorldRow::Inland}) {
            const bool isOnRiver = row == EWorldRow::SouthBank || row == EWorldRow::NorthBank;
            const std::string_view spare =
                SRegionLook::Of(region.region).sparePlots[ToUnderlying(row) - ToUnderlying(EWorldRow::Coast)];
            size_t dealt = 0;
            for (int column = 0; column < region.columns; ++column) {
                // Links cross the river between the two corridors, so they take up only the two
                // banks. In the coast and inland rows the same columns have ordinary plots.
                if (isOnRiver && std::ranges::count(region.links, column) > 0) {
                    plot(column, row) = EPlotUse::Link;
                } else if (plot(column, row) == EPlotUse::None) {
                    // Letters are used up by free plots only, and start again when they run out:
                    // two letters for three free plots give the first, the second and the first.
                    // The string must not be empty, as its size is a divisor.
                    plot(column, row) = SpareUse(spare[dealt++ % spare.size()]);
                }
            }
        }
    }
    // Only America ends in mountains.
    eastCoast = WorldLayout::Length(continent) + (continent == EContinent::Continent1_America ? 120 : 25);
    // Has to come last, since it reads the finished tables of uses and regions.
    FindClearings();
}

void WorldTerrain::FindClearings() {
    // All the waste of the newest continent may lie in its first region, and a third is kept for containers.
    constexpr int LeastClearings = 10;
    constexpr EWorldRow Rows[] = {EWorldRow::Coast, EWorldRow::NorthBank, EWorldRow::SouthBank, EWorldRow::Inland};
    // Water, hills, links, airfields and downtown are ruled out, because a clearing reaches into
    // the plots on both sides of it.
    const auto leavesRoom = [](EPlotUse use) {
        return use == EPlotUse::Site || use == EPlotUse::Wood || use == EPlotUse::Fields || use == EPlotUse::Town;
    };
    std::map<ERegion, int> found;
    for (size_t turn = 0; turn < std::size(Rows); ++turn) {
        for (size_t east = 1; east < plots.size(); ++east) {
            // Shifting the row by one each turn tries every border between columns with each of
            // the four rows once. The first turn gives a border one row, which spreads the
            // clearings: border 1 starts with the north bank, border 2 with the south bank.
            const EWorldRow row = Rows[(east + turn) % std::size(Rows)];
            const int column = static_cast<int>(east);
            int& inRegion = found[regions[east]];
            // A region with little level ground has several in a column.
            const bool isWanted = regions[east - 1] == regions[east] && (turn == 0 || inRegion < LeastClearings);
            if (isWanted && leavesRoom(UseOf(column - 1, row)) && leavesRoom(UseOf(column, row))) {
                // The middle of a clearing is on the border itself, in the gap of 6 between two
                // plots.
                clearings.emplace_back(static_cast<float>(east) * WorldLayout::ColumnWidth, 0, WorldLayout::RowZ(row));
                ++inRegion;
            }
        }
    }
}

// Clearings are kept in plan coordinates and bent here, so the result is in the scene's. A region
// can have fewer places than `FindClearings` aims for, or none.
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
    // Points beyond the ends get the first or the last region, so that coasts and mountains
    // outside the plots have looks to go by. This needs at least one column.
    return regions[static_cast<size_t>(std::clamp(ColumnAt(x), 0, static_cast<int>(regions.size()) - 1))];
}

EPlotUse WorldTerrain::UseOf(int column, EWorldRow row) const {
    const bool isOnMap = column >= 0 && column < static_cast<int>(plots.size());
    return isOnMap ? plots[static_cast<size_t>(column)][static_cast<size_t>(row)] : EPlotUse::None;
}

EPlotUse WorldTerrain::UseAt(float x, float z) const {
    const EWorldRow row = NearestRow(z);
    // A row covers 12 to either side of its middle, one more than the plots do. On the south bank
    // z = 54 still belongs to the plot, and z = 55 to none.
    return std::abs(z - WorldLayout::RowZ(row)) <= WorldLayout::PlotSize.y / 2 + 1 ? UseOf(ColumnAt(x), row)
                                                                                   : EPlotUse::None;
}

// Tells whether scenery would keep off the ways, the clearings and the furnished plots. It doesn't
// look at water or slopes, for which `At` has to be asked.
bool WorldTerrain::IsFree(float x, float z) const {
    constexpr float Margin = 1.5f;
    const float fromCorridor =
        std::min(std::abs(z - WorldLayout::SouthCorridorZ), std::abs(z - WorldLayout::NorthCorridorZ));
    // The corridors are blocked only along the plots, not in the sea to the west or the land to
    // the east.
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
        // A furnished plot is 28 wide in a column of 34, which leaves a narrow strip free on both
        // sides.
        return fromMiddle > WorldLayout::PlotSize.x / 2 + Margin / 2;
    default:
        return true;
    }
}

// Distance to the nearest plot of this use, measured in `radii`: 0 in its middle and 1 on the
// ellipse. With radii of 16 and 11, a point 8 to the east is at 0.5. Columns farther than the next
// aren't looked at; their middles are at least 51 away, beyond what the callers need, which is at
// most 2 * 21 = 42.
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
    // The coast runs between z = -14.5 and -20.5. At the edge of the coast plots, z = -11, this is
    // at least 3.5, more than the beach, so the sea alone doesn't lower them.
    const float southCoast = z + 14.5f + 6 * wobble;
    const float northCoast = NorthCoastZ + 34 * Noise(x / 60, seed) - z;
    const float coastAcross = 20 * Noise(seed, z / 34);
    const float riverBank = std::abs(z - WorldLayout::RiverZ) - WorldLayout::WaterwayHalfWidth - 0.5f - spread * wobble;
    const float ends = std::min({northCoast, x + 3 + coastAcross, eastCoast + coastAcross - x});
    // The smaller value wins, so each `min` cuts water into the land, and each `max` below raises
    // land from the water. Bays are joined to the sea and the river with a rounded corner.
    float shore = std::min(ends, Confluence(std::min(southCoast, riverBank), BaysAt(x, z)));

    if (z < WorldLayout::SeaLaneZ) {
        const float island = (1 - Reach(x, z, EWorldRow::Islands, EPlotUse::Site, {23, 16.5f})) * 15 + wobble;
        // Islets rise where the noise passes 0.76 and can gain at most 0.24 * 55 = 13.2. Each of
        // the three ramps takes away 24 or 30, enough to sink them near the sea lane, far out to
        // the south and off the west coast.
        const float islet = (Noise(x / 31 + seed, z / 24) - 0.76f) * 55 - 24 * Ramp(z, OpenSeaZ, OpenSeaZ + 36) -
                            30 * Ramp(-z, 105, 130) - 30 * Ramp(-x, -20, 30);
        shore = std::max({shore, island, islet});
    }
    for (const SShapedSite& site : shapedSites) {
        // The waters of the sites are cut last, so that no island or islet fills them.
        shore = std::min(shore, ShoreOf(site, x, z));
    }
    return shore;
}

float WorldTerrain::BaysAt(float x, float z) const {
    // A bay opens towards the water beside its row, and into those next to it; inland it is a lake.
    const EWorldRow row = NearestRow(z);
    // Moves the bay's middle towards its water: north to the river from the south bank, south to
    // the river or the sea from the north bank and the coast.
    const float opening = row == EWorldRow::SouthBank ? 9 : row == EWorldRow::Inland ? 4 : -9;
    const float along = (z - WorldLayout::RowZ(row) - opening) / (row == EWorldRow::Inland ? 10 : 15);
    float nearest = FarAway;
    for (int column = ColumnAt(x) - 1; column <= ColumnAt(x) + 1; ++column) {
        if (UseOf(column, row) == EPlotUse::Bay) {
            const float east = x - MiddleOfColumn(column);
            // If the next plot on this side is a bay too, the distance along x is dropped, and the
            // two become one water.
            const bool goesOn = UseOf(column + (east > 0 ? 1 : -1), row) == EPlotUse::Bay;
            nearest = std::min(nearest, std::hypot(goesOn ? 0 : east / 15, along));
        }
    }
    const float shore = (nearest - 1) * 12 + 8 * (Noise(x / 10 + seed, z / 10) - 0.5f);
    const bool hasIslets = shore < 3 && SRegionLook::Of(RegionAt(x)).relief == ERelief::Towers &&
                           std::abs(z - WorldLayout::RiverZ) > WorldLayout::WaterwayHalfWidth + 4;
    // Pillars higher than 0.35 stand out of the water: one of 0.6 gives 16 * 0.25 = 4. They stay
    // more than 12 from the river's middle, which leaves the waterway open.
    return hasIslets ? std::max(shore, 16 * (PillarsAt(x, z, PillarSpacing) - 0.35f)) : shore;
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
        // Counted away from the corridor, the arm is 4 to either side of the middle and ends in a
        // half circle around -4, so its head is at -8, still on the corridor's side.
        const float creek = std::hypot(across, std::min(inwards + Head - HalfWidth, 0.0f)) - HalfWidth;
        const float mouth = std::hypot(across / 1.6f, inwards - 17) - 7;
        // On the inland row there is no river to run into, so the arm ends in a pond around 17.
        // Elsewhere it goes on to 20, where it meets the river or the sea.
        return isLake ? std::min(std::max(creek, inwards - 17), mouth) : std::max(creek, inwards - 20);
    }
    case EGround::Shore:
        // The largest of the distances to the sides is negative only inside them all, which makes
        // a box: from 5 to 25 south of the middle, and 13 to either side.
        return std::max({north + 5, -25 - north, across - 13});
    case EGround::Sea:
        return std::max(across - 17, std::abs(north) - 14);
    default:
        return FarAway;
    }
}

float WorldTerrain::HillsAt(float x, float z) const {
    const EWorldRow row = NearestRow(z);
    // The ellipse is 16 wide to either side, less than half a column. A hill is therefore over
    // before the border of a region, where another relief may take its place.
    float reach = Reach(x, z, row, EPlotUse::Hill, {16, 11});
    float height = 0;
    const SRegionLook& look = SRegionLook::Of(RegionAt(x));
    switch (look.relief) {
    case ERelief::Rounded:
        height = (1 - Ramp(reach, 0.15f, 1)) * (5 + 5 * Noise(x / 7, z / 7));
        height = look.terraceHeight > 0 ? TerracedAt(height, look.terraceHeight / 2) : height;
        break;
    case ERelief::Mesas:
        // Two tables on top of each other: one of 8 to 13 with a steep edge, and another 6 on its
        // inner part.
        height =
            (1 - Ramp(reach, 0.68f, 0.9f)) * (8 + 5 * Noise(x / 40, z / 40 + seed)) + (1 - Ramp(reach, 0.3f, 0.5f)) * 6;
        break;
    case ERelief::Dunes: {
        const float crest = CrestAt((x + z) / 26 + seed, z / 9);
        height = (1 - Ramp(reach, 0.4f, 1)) * (2 + 7 * crest * crest);
        break;
    }
    case ERelief::Peaks:
        height = std::max(1 - reach, 0.0f) * (11 + 9 * Noise(x / 6, z / 6));
        break;
    case ERelief::Towers:
        // In this relief bays have pillars around them too, a little beyond their own plot.
        reach = std::min(reach, Reach(x, z, row, EPlotUse::Bay, {20, 11}));
        height = (1 - Ramp(reach, 0.8f, 1)) * 20 * PillarsAt(x, z, PillarSpacing);
        break;
    }
    for (const SShapedSite& site : shapedSites) {
        if (site.ground == EGround::Hill) {
            const float north = z - site.middle.z;
            const float rise = Ramp(north, -1, 6) * (1 - Ramp(north, 12, 34));
            const float edge = 11 + 4 * Noise(x / 6, z / 6);
            const float top = 7.5f + 5 * Noise(x / 5, z / 5 + seed);
            // A site's hill and the land's own are not added up; the higher one counts. Outside
            // the site's slope this is 0 and changes nothing.
            height = std::max(height, top * rise * (1 - Ramp(std::abs(x - site.middle.x), edge, edge + 5)));
        }
    }
    return height;
}

// Gives the height of the range as a share of the region's `mountainHeight`. The share can pass 1:
// for peaks it comes to 0.12 + 0.8 + 0.45 = 1.37 at the most.
float WorldTerrain::RangeAt(ERelief relief, float x, float z) const {
    const float ridge = CrestAt(x / 58 + seed, z / 52);
    switch (relief) {
    case ERelief::Dunes: {
        const float crest = CrestAt((x + z) / 90 + seed, z / 24);
        return 0.2f + 0.8f * crest * crest;
    }
    case ERelief::Peaks:
        return 0.12f + 0.8f * ridge * ridge * ridge + 0.45f * Noise(x / 12, z / 12 + seed) * ridge;
    case ERelief::Towers:
        return 0.08f + PillarsAt(x, z, 27);
    default:
        return 0.15f + 0.65f * ridge * ridge + 0.25f * Noise(x / 15, z / 15 + seed);
    }
}

float WorldTerrain::GreatMountainAt(float x, float z) const {
    const SRegionLook& look = SRegionLook::Of(RegionAt(x));
    const SGreatMountain& mountain = look.greatMountain;
    const float middle = WorldLayout::Region(RegionAt(x)).ColumnX(mountain.column);
    const float away = std::hypot(x - middle, z - GreatMountainZ) / mountain.radius;
    // Its ribs run down from the top.
    const float ribs = 0.14f * (Noise(6 * std::atan2(z - GreatMountainZ, x - middle) + 40, seed) - 0.5f);
    // The top is level out to `flatness`, and the foot is at about 1. With a flatness of 0.2 and
    // no ribs, a point at 0.6 has 0.4 / 0.8 = 0.5. The ribs are multiplied by the distance, so
    // they vanish at the top. `flatness` must stay below 1.
    const float slope = std::clamp((1 - away + ribs * away) / (1 - mountain.flatness), 0.0f, 1.0f);
    const float crater = mountain.crater * (1 - Ramp(away, 0.05f, 0.2f));
    return mountain.height * std::pow(slope, 1.25f) - crater;
}

float WorldTerrain::MountainsAt(float x, float z) const {
    const float east = static_cast<float>(plots.size()) * WorldLayout::ColumnWidth;
    // The northern range climbs from 146 to 208 and sinks again to the north coast. Land to the
    // east of the last column rises as well, and the larger of the two counts.
    const float rise = std::max(Ramp(z, FoothillsZ, FoothillsZ + 62) * (1 - Ramp(z, NorthCoastZ - 62, NorthCoastZ)),
                                Ramp(x, east + 4, east + 70));
    if (rise <= 0) {
        return 0;
    }
    // A little of each neighbour's near a border, so that there is no cliff along it.
    constexpr float Blend = 25;
    float range = 0;
    // The looks are taken at five places up to 25 away, the relief's shape at x itself. At 10 east
    // of a border, two of the five samples are the western neighbour's, so it has two fifths of
    // the height.
    for (const float shift : {-Blend, -Blend / 2, 0.0f, Blend / 2, Blend}) {
        const SRegionLook& look = SRegionLook::Of(RegionAt(x + shift));
        range += look.mountainHeight * RangeAt(look.relief, x, z) / 5;
    }
    // Keeps the ground level around a highland plot and lets the mountains reach full height at
    // two radii. Adding 4 to z moves this clearing 4 to the south, towards the lower land.
    const float clearing = Ramp(Reach(x, z + 4, EWorldRow::Highland, EPlotUse::Site, {21, 22}), 1, 2);
    const float height = clearing * std::max(range * rise, GreatMountainAt(x, z));

    const float step = SRegionLook::Of(RegionAt(x)).terraceHeight;
    return step > 0 ? TerracedAt(height, step) : height;
}

WorldTerrain::SGround WorldTerrain::At(float x, float z) const {
    const float shore = ShoreAt(x, z);
    if (shore < BeachWidth) {
        // The bed and the beach are one slope: -1 at the shore, 0 where the beach ends at 2.5, and
        // no deeper than -1 * (1 + 8 / 2.5) = -4.2.
        return {shore, WorldLayout::WaterLevel * (1 - std::max(shore, -8.0f) / BeachWidth)};
    }
    const float hills = HillsAt(x, z);
    // The higher the mountains, the wider the strip on which they rise behind the beach: 40 high
    // takes 44, while hills take 4 whatever their height.
    const float mountains = MountainsAt(x, z);
    // Roughness of up to 1.3 up or down. It is 0 where hills and mountains together are below 2,
    // so that plots and corridors stay level.
    const float crags = 2.6f * Ramp(hills + mountains, 2, 12) * (Noise(x / 4.3f, z / 4.3f) - 0.5f);
    // Hills may end in a cliff over the water.
    return {shore, hills * Ramp(shore, BeachWidth, BeachWidth + 4) +
                       (mountains + crags) * Ramp(shore, BeachWidth, BeachWidth + 4 + mountains)};
}

} // namespace tramvik
