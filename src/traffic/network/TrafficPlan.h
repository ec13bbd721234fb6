#pragma once

#include "platform/base/Vector.h"
#include "protocol/ids/ContractPosition.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/TransportType.h"
#include "traffic/stations/TrafficPositions.h"

#include <vector>

namespace tramvik {

/// A two-way road, railway or shipping lane: straight runs between points (x, z), whose corners get rounded. Ways of
/// one kind join where they cross or where one ends on another, and each kind must hang together.
struct STrafficWay {
    /// Full widths, at a traffic scale of 1.
    static constexpr float RoadWidth = 5;
    static constexpr float RailWidth = 5;
    static constexpr float WaterWidth = 16;
    /// From the middle of a road or a railway to that of a lane; and between a track's rails.
    static constexpr float LaneOffset = 1.15f;
    static constexpr float Gauge = 0.9f;

    ETransportType kind = ETransportType::Road;
    std::vector<Vec2> points;
    bool isHighway = false;
};

/// Somewhere that vehicles go. They stop on the nearest way of each accepted kind; aircraft come down beside it.
struct STrafficPlace {
    Vec2 center{};
    ETransportType accepts = ETransportType::All;
    ERegion region = ERegion::None;
    /// One of these two, or neither for a town that only passing traffic visits.
    EContractPosition contract = EContractPosition::None;
    EMaterialId material = EMaterialId::None;
    /// The middle of the free ground for a contract's delivered goods.
    Vec2 depot{};
};

/// What a map tells the traffic about itself, in world space. All its ways lie on level ground.
struct STrafficPlan {
    float groundHeight = 0;
    float waterHeight = -1;
    std::vector<STrafficWay> ways;
    std::vector<STrafficPlace> places;

    /// Where the company's vehicles set out; on the city's map, where they park.
    Vec2 truckHome{};
    Vec2 trainHome{};
    Vec2 shipHome{};
    /// Aircraft take off from the first point towards the second.
    Vec2 runwayStart{};
    Vec2 runwayEnd{};
    Vec2 helipad{};

    /// The city's map only: where each kind comes from, far out of sight, and the ends of passing trucks' runs.
    Vec2 truckEntry{};
    Vec2 trainEntry{};
    Vec2 shipEntry{};
    Vec2 airEntry{};
    std::vector<std::pair<ETrafficCityPosition, Vec2>> roadEnds;
};

} // namespace tramvik
