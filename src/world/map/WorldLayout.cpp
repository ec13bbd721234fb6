#include "world/map/WorldLayout.h"

#include "config/ConfigStatic.h"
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
    {{17, 470, 2.6f}, {4.0f, 190, 0.4f}},
    {{24, 640, 4.4f}, {5.0f, 235, 1.1f}},
};

float MeanderAt(EContinent continent, float x) {
    float shift = 0;
    for (const SMeander& wave : Meanders[static_cast<int>(continent) - 1]) {
        shift += wave.amplitude * std::sin(x / wave.wavelength * glm::two_pi<float>() + wave.phase);
    }
    return shift;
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
        transport = transport | CConfigStatic::WorldBuildings().GetBuilding(building)->AcceptedTransport;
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
    return {plan.x, plan.y, plan.z + MeanderAt(continent, plan.x)};
}

Vec3 WorldLayout::Unbend(EContinent continent, Vec3 point) {
    return {point.x, point.y, point.z - MeanderAt(continent, point.x)};
}

float WorldLayout::YawAt(EContinent continent, float x) {
    return -glm::degrees(std::atan(MeanderAt(continent, x + 0.5f) - MeanderAt(continent, x - 0.5f)));
}

} // namespace tramvik
