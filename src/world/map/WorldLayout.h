#pragma once

#include "config/game/Continent.h"
#include "platform/scene/Geometry.h"
#include "protocol/ids/ContractPosition.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/TransportType.h"
#include "protocol/ids/WorldBuildingId.h"

#include <optional>
#include <span>
#include <vector>

namespace tramvik {

/// The rows of plots that run along a continent, from south to north.
enum class EWorldRow { Islands, Coast, SouthBank, NorthBank, Inland, Highland };

/// What lies in and around a site, in the plot's own axes: x runs along the corridors and z to the north, in the
/// scene's units. Whatever is not said to be otherwise is level and dry.
enum class EGround {
    Level,
    /// An arm of the nearest water, 8 wide, cuts through the plot from the side away from its corridor.
    Creek,
    /// From z = -1 the ground rises to 9 at z = 6, and goes on behind.
    Hill,
    /// The sea comes up to z = -5.
    Shore,
    /// Open water.
    Sea
};

/// One plot of the map that vehicles go to. A mine or factory shares its plot with the story that builds it.
struct SWorldSite {
    ERegion region = ERegion::None;
    /// Counted from the region's western edge.
    int column = 0;
    EWorldRow row = EWorldRow::Coast;
    EContractPosition position = EContractPosition::None;
    EWorldBuildingId building = EWorldBuildingId::None;
    EGround ground = EGround::Level;

    EContinent Continent() const;
    /// Its middle, in plan coordinates.
    Vec3 Plan() const;
    /// Its middle and its turn in the scene.
    Vec3 Position() const;
    float Yaw() const;
    /// What its contracts and its building accept together.
    ETransportType Transport() const;
    /// The plan z of the corridor and of the shipping lane that pass it, where there is one.
    std::optional<float> CorridorZ() const;
    std::optional<float> WaterwayZ() const;
    /// The middle of the part of the plot that is kept for delivered goods, in the scene.
    Vec3 DepotPosition() const;
};

struct SWorldRegion {
    ERegion region = ERegion::None;
    EContinent continent = EContinent::None;
    int columns = 0;
    /// The columns without plots, in which a link joins the two corridors.
    int links[2]{};
    /// Room for a runway in the coast row, in this column and the next.
    int airfieldColumn = 0;
    bool hasAirfield = false;
    /// How much farther apart the river's banks are than in the plan.
    float valleyWidth = 0;

    /// In plan coordinates.
    float West() const;
    float East() const;
    float ColumnX(int column) const;
    /// The middle of the runway, which runs along x.
    Vec3 Airfield() const;
};

/// The plan of the world map, which the landscape and the traffic networks are both made from.
///
/// A continent is three regions side by side, from x = 0 eastwards. In plan coordinates all is straight:
///
///     z = 172  Highland plots (by air)
///         132  Inland plots
///         111  ======+======= north corridor ======+======
///          90  NorthBank plots     | link           |
///          66  ~~~~~~~~~~~~~~~~~~~~|~~ river ~~~~~~~|~~~~~
///          42  SouthBank plots     |                |
///          21  ======+======= south corridor ======+======
///           0  Coast plots, airfields
///         -29  ~~~~~~~~~~~~~~ sea lane ~~~~~~~~~~~~~~~~~~~
///         -56  Islands plots (by sea or air)
///
/// `Bend` turns that into the winding land of the scene. Plots, corridors, links and airfields are level at y = 0.
class WorldLayout {
public:
    /// What to multiply a site's model by.
    static constexpr float SiteScale = 2.6f;

    static constexpr float ColumnWidth = 34;
    static constexpr Vec2 PlotSize{28, 22};
    static constexpr float WaterLevel = -1;

    /// Corridors and links are kept free for roads and tracks. A corridor runs from the first link to `Length`.
    static constexpr float SouthCorridorZ = 21;
    static constexpr float NorthCorridorZ = 111;
    static constexpr float CorridorHalfWidth = 9;
    static constexpr float LinkHalfWidth = 12;
    /// The road lies this far to one side of a corridor's or a link's middle, and the railway as far to the other.
    static constexpr float WayOffset = 6;

    /// Both run the length of the continent, and begin in the open sea at `WestSeaX`.
    static constexpr float RiverZ = 66;
    static constexpr float SeaLaneZ = -29;
    static constexpr float WestSeaX = -45;
    static constexpr float WaterwayHalfWidth = 8;

    /// Nothing on the map is higher, south of the highland row.
    static constexpr float FlightHeight = 26;

    static std::span<const SWorldRegion> Regions();
    static std::span<const SWorldRegion> Regions(EContinent continent);
    static const SWorldRegion& Region(ERegion region);
    static float Length(EContinent continent);
    /// The plan x of every link, from west to east.
    static std::vector<float> Links(EContinent continent);
    static float RowZ(EWorldRow row);

    static std::span<const SWorldSite> Sites();
    static std::span<const SWorldSite> Sites(ERegion region);
    /// Both throw for an id that has no plot. A player's city is found under its position too.
    static const SWorldSite& Site(EContractPosition position);
    static const SWorldSite& Site(EWorldBuildingId building);
    /// The player's city, where the company's vehicles are at home.
    static const SWorldSite& Home(EContinent continent);

    /// From plan coordinates to the scene's. A continent turns as it goes, each in its own way, and its river widens. A
    /// curve a column long or shorter follows the land if its control points are bent.
    static Vec3 Bend(EContinent continent, Vec3 plan);
    /// Whether `Bend` turns a clockwise triangle into one that isn't.
    static bool IsMirrored(EContinent continent);
    /// In degrees: the turn that lays a model's x axis along the corridors, and its z axis from the sea to the
    /// mountains.
    static float YawAt(EContinent continent, float x);
};

} // namespace tramvik
