#include "world/map/WorldLayout.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "platform/base/Exception.h"
#include "platform/base/Format.h"

#include <algorithm>

namespace tramvik {

namespace {

constexpr std::size_t RegionsPerContinent = 3;
constexpr float DepotOffset = 12;

/// One of the waves that make the land wind.
struct SMeander {
    float amplitude;
    float wavelength;
    float phase;
};

constexpr SMeander Meanders[][2] = {
    {{20, 560, 0.6f}, {4.5f, 215, 2.0f}},
    {{9, 470, 2.6f}, {4.0f, 190, 0.4f}},
    {{11, 520, 4.4f}, {5.0f, 235, 1.1f}},
};

float MeanderAt(EContinent continent, float x) {
    float shift = 0;
    for (const SMeander& wave : Meanders[static_cast<int>(continent) - 1]) {
        shift += wave.amplitude * std::sin(x / wave.wavelength * glm::two_pi<float>() + wave.phase);
    }
    return shift;
}

/// Where a continent is heading at a plan x: 0 is east and 90 north. In between it turns evenly, no faster than leaves
/// room for the plots on the inside, and mostly round the sea, since aircraft cut the corners.
struct SHeading {
    float x;
    float degrees;
};

constexpr SHeading Courses[][4] = {
    {{0, 0}, {500, 0}, {830, 34}, {1480, -42}},
    {{0, 72}, {400, 22}, {800, -36}, {1190, -92}},
    {{0, 24}, {380, 60}, {760, 104}, {1156, 152}},
};

/// Asia is laid out the other way round: its sea lies on the left of who travels on from the first region.
constexpr float LeftOf(EContinent continent) {
    return continent == EContinent::Continent3_Asia ? -1 : 1;
}

float HeadingAt(EContinent continent, float x) {
    const auto& course = Courses[static_cast<int>(continent) - 1];
    const SHeading* next = std::ranges::find_if(course, [&](const SHeading& bend) { return x < bend.x; });
    if (next == std::begin(course) || next == std::end(course)) {
        return glm::radians(next == std::begin(course) ? next->degrees : next[-1].degrees);
    }
    return glm::radians(std::lerp(next[-1].degrees, next->degrees, (x - next[-1].x) / (next->x - next[-1].x)));
}

/// How much farther apart the two banks are than in the plan. It changes gently across a border.
float ValleyWidthAt(EContinent continent, float x) {
    constexpr float Reach = 110;
    constexpr int Samples = 8;
    float width = 0;
    for (int sample = 0; sample < Samples; ++sample) {
        const float at = x + Reach * ((static_cast<float>(sample) + 0.5f) / Samples * 2 - 1);
        const auto regions = WorldLayout::Regions(continent);
        const auto east = std::ranges::find_if(regions, [&](const SWorldRegion& land) { return at < land.East(); });
        width += (east == regions.end() ? regions.back() : *east).valleyWidth / Samples;
    }
    return width;
}

/// The line that a continent's middle follows, walked once.
class Spine {
public:
    struct SPoint {
        Vec2 position{};
        /// A unit long.
        Vec2 along{};
        float valleyWidth = 0;
        float meander = 0;
    };

    explicit Spine(EContinent continent) {
        Vec2 position{0, WorldLayout::RiverZ};
        const auto walk = [&](std::vector<SPoint>& points, float end, float step) {
            for (float x = 0; std::abs(x) < end; x += step) {
                const float here = HeadingAt(continent, x);
                points.push_back(
                    {position, {std::cos(here), std::sin(here)}, ValleyWidthAt(continent, x), MeanderAt(continent, x)});
                const float heading = HeadingAt(continent, x + step / 2);
                position += Vec2(std::cos(heading), std::sin(heading)) * step;
            }
        };
        walk(eastwards, WorldLayout::Length(continent) + Beyond, Step);
        position = {0, WorldLayout::RiverZ};
        walk(westwards, Beyond, -Step);
    }

    SPoint At(float x) const {
        const std::vector<SPoint>& points = x < 0 ? westwards : eastwards;
        const float place = std::min(std::abs(x) / Step, static_cast<float>(points.size()) - 1.01f);
        const auto index = static_cast<size_t>(place);
        const float share = place - static_cast<float>(index);
        const SPoint& from = points[index];
        const SPoint& to = points[index + 1];
        return {glm::mix(from.position, to.position, share), glm::mix(from.along, to.along, share),
                std::lerp(from.valleyWidth, to.valleyWidth, share), std::lerp(from.meander, to.meander, share)};
    }

private:
    static constexpr float Step = 4;
    static constexpr float Beyond = 1000;

    std::vector<SPoint> eastwards;
    std::vector<SPoint> westwards;
};

const Spine& SpineOf(EContinent continent) {
    using enum EContinent;
    static const Spine all[] = {Spine(Continent1_America), Spine(Continent2_Europe), Spine(Continent3_Asia)};
    return all[static_cast<int>(continent) - 1];
}

template <class TId> const SWorldSite& RequireSite(TId SWorldSite::* column, TId id) {
    const auto sites = WorldLayout::Sites();
    const auto site = std::ranges::find(sites, id, column);
    if (id == TId::None || site == sites.end()) {
        throw Exception(Format("{0} has no place on the world map", id));
    }
    return *site;
}

} // namespace

EContinent SWorldSite::Continent() const {
    return WorldLayout::Region(region).continent;
}

Vec3 SWorldSite::Plan() const {
    return {WorldLayout::Region(region).ColumnX(column), 0, WorldLayout::RowZ(row)};
}

Vec3 SWorldSite::Position() const {
    return WorldLayout::Bend(Continent(), Plan());
}

float SWorldSite::Yaw() const {
    return WorldLayout::YawAt(Continent(), Plan().x);
}

ETransportType SWorldSite::Transport() const {
    ETransportType transport = ETransportType::None;
    if (const auto* contracts = CConfigStatic::ContractsPositions().GetContractPosition(position)) {
        transport = contracts->AcceptedTransport;
    }
    if (building != EWorldBuildingId::None) {
        transport =
            transport | RequireRow(CConfigStatic::WorldBuildings().GetBuilding(building), building).AcceptedTransport;
    }
    return transport;
}

std::optional<float> SWorldSite::CorridorZ() const {
    if (row == EWorldRow::Islands || row == EWorldRow::Highland) {
        return {};
    }
    return row <= EWorldRow::SouthBank ? WorldLayout::SouthCorridorZ : WorldLayout::NorthCorridorZ;
}

std::optional<float> SWorldSite::WaterwayZ() const {
    if (row >= EWorldRow::Inland) {
        return {};
    }
    return row <= EWorldRow::Coast ? WorldLayout::SeaLaneZ : WorldLayout::RiverZ;
}

Vec3 SWorldSite::DepotPosition() const {
    return Position() + Euler(0, Yaw(), 0) * Vec3(-DepotOffset, 0, 0);
}

float SWorldRegion::West() const {
    float west = 0;
    for (const SWorldRegion& neighbour : WorldLayout::Regions(continent)) {
        if (neighbour.region < region) {
            west += static_cast<float>(neighbour.columns) * WorldLayout::ColumnWidth;
        }
    }
    return west;
}

float SWorldRegion::East() const {
    return West() + static_cast<float>(columns) * WorldLayout::ColumnWidth;
}

float SWorldRegion::ColumnX(int column) const {
    return West() + (static_cast<float>(column) + 0.5f) * WorldLayout::ColumnWidth;
}

Vec3 SWorldRegion::Airfield() const {
    return {ColumnX(airfieldColumn) + WorldLayout::ColumnWidth / 2, 0, WorldLayout::RowZ(EWorldRow::Coast)};
}

std::span<const SWorldRegion> WorldLayout::Regions(EContinent continent) {
    return Regions().subspan((static_cast<std::size_t>(continent) - 1) * RegionsPerContinent, RegionsPerContinent);
}

const SWorldRegion& WorldLayout::Region(ERegion region) {
    if (region < ERegion::Region1 || region > ERegion::Region9) {
        throw Exception(Format("{0} is not on the world map", region));
    }
    return Regions()[static_cast<std::size_t>(region) - 1];
}

float WorldLayout::Length(EContinent continent) {
    return Regions(continent).back().East();
}

std::vector<float> WorldLayout::Links(EContinent continent) {
    std::vector<float> links;
    for (const SWorldRegion& region : Regions(continent)) {
        for (const int column : region.links) {
            links.push_back(region.ColumnX(column));
        }
    }
    return links;
}

float WorldLayout::RowZ(EWorldRow row) {
    constexpr float Middles[] = {-56, 0, 42, 90, 132, 172};
    return Middles[static_cast<int>(row)];
}

std::span<const SWorldSite> WorldLayout::Sites(ERegion region) {
    return std::ranges::equal_range(Sites(), region, {}, &SWorldSite::region);
}

const SWorldSite& WorldLayout::Site(EContractPosition position) {
    return RequireSite(&SWorldSite::position, position);
}

const SWorldSite& WorldLayout::Site(EWorldBuildingId building) {
    return RequireSite(&SWorldSite::building, building);
}

const SWorldSite& WorldLayout::Home(EContinent continent) {
    using enum EWorldBuildingId;
    constexpr EWorldBuildingId Cities[] = {None, PlayerCity_Continent1, PlayerCity_Continent2, PlayerCity_Continent3};
    return Site(Cities[static_cast<int>(continent)]);
}

Vec3 WorldLayout::Bend(EContinent continent, Vec3 plan) {
    constexpr float Banks = 11;
    const float fromRiver = plan.z - RiverZ;
    const Spine::SPoint spine = SpineOf(continent).At(plan.x);
    const float widened = std::clamp(fromRiver / Banks, -1.0f, 1.0f) * spine.valleyWidth / 2;
    const float across = (fromRiver + widened + spine.meander) * LeftOf(continent);
    return {spine.position.x - spine.along.y * across, plan.y, spine.position.y + spine.along.x * across};
}

bool WorldLayout::IsMirrored(EContinent continent) {
    return LeftOf(continent) < 0;
}

float WorldLayout::YawAt(EContinent continent, float x) {
    const float step = LeftOf(continent) / 2;
    const Vec3 along = Bend(continent, {x + step, 0, RiverZ}) - Bend(continent, {x - step, 0, RiverZ});
    return -glm::degrees(std::atan2(along.z, along.x));
}

} // namespace tramvik
