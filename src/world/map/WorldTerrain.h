#pragma once

#include "world/map/WorldLayout.h"

#include <array>
#include <vector>

namespace tramvik {

enum class ERelief;

enum class EPlotUse { None, Link, Site, Airfield, Downtown, Town, Fields, Wood, Hill, Bay };

/// The lie of one continent's land, in plan coordinates. It keeps level and dry all that the layout asks for.
class WorldTerrain {
public:
    struct SGround {
        /// The distance from the water's edge; negative in the water.
        float shore = 0;
        float height = 0;
    };

    static constexpr int RowCount = 6;

    static const WorldTerrain& Of(EContinent continent);
    /// Both from 0 to 1, and always the same. `Noise` is smooth, with features about one unit across.
    static float Scatter(int x, int z);
    static float Noise(float x, float z);

    explicit WorldTerrain(EContinent continent);

    SGround At(float x, float z) const;
    /// The nearest, for a place beyond the continent's ends.
    ERegion RegionAt(float x) const;
    /// Columns are counted from the continent's western edge.
    EPlotUse UseOf(int column, EWorldRow row) const;
    /// `None` between the rows.
    EPlotUse UseAt(float x, float z) const;
    /// Whether a tree there would be in nobody's way.
    bool IsFree(float x, float z) const;
    /// Level clearings between the plots, about six units across, in the scene's coordinates.
    static std::vector<Vec3> WasteDumpPlaces(ERegion region);

private:
    /// One that the land makes way for.
    struct SShapedSite {
        EGround ground;
        EWorldRow row;
        Vec3 middle;
        /// Whether the corridor lies to its south.
        bool facesSouth;
    };

    void FindClearings();
    float ShoreAt(float x, float z) const;
    static float ShoreOf(const SShapedSite& site, float x, float z);
    float BaysAt(float x, float z) const;
    float HillsAt(float x, float z) const;
    float MountainsAt(float x, float z) const;
    float GreatMountainAt(float x, float z) const;
    /// How high the mountains are there, as a share of their region's.
    float RangeAt(ERelief relief, float x, float z) const;
    /// 0 in the middle of the nearest plot of that use in the row, and 1 on the ellipse of `radii` round it.
    float Reach(float x, float z, EWorldRow row, EPlotUse use, Vec2 radii) const;

    std::vector<std::array<EPlotUse, RowCount>> plots;
    std::vector<ERegion> regions;
    std::vector<Vec3> clearings;
    std::vector<SShapedSite> shapedSites;
    /// Where the land ends in the east, in plan coordinates.
    float eastCoast = 0;
    /// Shifts the noise, so that the continents differ.
    float seed;
};

} // namespace tramvik
