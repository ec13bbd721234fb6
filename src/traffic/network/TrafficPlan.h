#pragma once

#include "platform/base/Vector.h"
#include "protocol/ids/ContractPosition.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/StoryContract.h"
#include "traffic/manager/TrafficValues.h"
#include "traffic/stations/TrafficPositions.h"

#include <optional>
#include <vector>

namespace tramvik {

// The points of a plan are (x, z).

inline Vec2 RightOf(Vec2 direction) {
    return {direction.y, -direction.x};
}

inline Vec3 Raised(Vec2 point, float height) {
    return {point.x, height, point.y};
}

inline Vec2 Flattened(Vec3 point) {
    return {point.x, point.z};
}

/// A two-way road, railway or shipping lane: straight runs between points (x, z), whose corners get rounded. Ways of
/// one kind join where they cross or where one ends on another, and must hang together with a home of that kind.
struct STrafficWay {
    /// Full widths, at a traffic scale of 1.
    static constexpr float RoadWidth = 5;
    static constexpr float RailWidth = 5;
    /// From the middle of a road or a railway to that of a lane; and between a track's rails.
    static constexpr float LaneOffset = 1.15f;
    static constexpr float Gauge = 0.9f;

    ETransportType kind = ETransportType::Road;
    std::vector<Vec2> points;
    bool isHighway = false;
    /// The story that builds its bridge. The rest of the network must hang together without it.
    EStoryContract requiredContract = EStoryContract::None;
    /// Set where that story's site supplies the bridge's scenery.
    ETrafficInjectType injectType = ETrafficInjectType::None;
};

/// Where aircraft land and take off without an airfield: along the line or against it, and steeply where there is
/// little room.
struct STrafficAirstrip {
    Vec2 position{};
    Vec2 line{1, 0};
    bool isCramped = false;
};

/// Somewhere that vehicles go.
struct STrafficPlace {
    /// Ships stop on the lane nearest to this.
    Vec2 center{};
    /// Trucks and trains stop on the ways nearest to this, which must be straight for a train's length.
    Vec2 roadside{};
    STrafficAirstrip airstrip;

    ETransportType accepts = ETransportType::All;
    ERegion region = ERegion::None;
    /// One of these two, or neither for a town that only vehicles on show visit.
    EContractPosition contract = EContractPosition::None;
    EMaterialId material = EMaterialId::None;
};

/// An end of passing traffic's runs on a continent.
struct STrafficEnviroPlace {
    ETrafficEnviroPosition position;
    Vec2 roadside;
    ERegion activeRegion;
    ERegion disableRegion;
    EStoryContract requiredContract;
};

/// What a map tells the traffic about itself, in world space. All its ways lie on level ground.
struct STrafficPlan {
    /// Where a continent's road passes from one region to the next.
    struct SBorder {
        Vec2 point;
        Vec2 onwards;
        ERegion region;
    };

    /// `None` in the city.
    ERegion RegionAt(Vec2 point) const {
        ERegion found = ERegion::None;
        for (const SBorder& border : borders) {
            found = glm::dot(point - border.point, border.onwards) >= 0 ? border.region : found;
        }
        return found;
    }

    float groundHeight = 0;
    float waterHeight = -1;
    std::vector<STrafficWay> ways;
    std::vector<STrafficPlace> places;
    std::vector<STrafficEnviroPlace> enviroPlaces;
    /// One into each region, in order.
    std::vector<SBorder> borders;

    /// Where the company's vehicles set out; on the city's map, where they park.
    Vec2 truckHome{};
    Vec2 trainHome{};
    Vec2 shipHome{};
    /// Where else trucks, trains or ships set out, so that the way to an errand is not too long for them.
    struct SBranch {
        ETransportType kind;
        Vec2 point;
    };
    std::vector<SBranch> branches;
    /// The city's map only: from the ships' lane to the quay on its left, where their mole begins.
    float quayDistance = 0;
    /// Aircraft take off from the runway's start towards its end.
    struct SAirfield {
        Vec2 runwayStart;
        Vec2 runwayEnd;
        Vec2 helipad;
    };
    /// The first is at home.
    std::vector<SAirfield> airfields;
    /// Where planes set out as well, to places nearby. A helicopter gathers speed too slowly to gain by it.
    std::vector<STrafficAirstrip> airstrips;

    /// The city's map only: where each type comes from, and the ends of passing trucks' runs.
    struct SCityEntry {
        ETrafficVehicleType type;
        ETrafficCityPosition position;
        Vec2 point;
        /// Within the camera's reach, where vehicles come and go under a roof.
        bool hasHall = false;
    };
    /// The company's vehicles use the first of each surface type, and all of those in the air.
    std::vector<SCityEntry> entries;
};

} // namespace tramvik
