#pragma once

#include "traffic/network/TrafficPlan.h"
#include "world/map/WorldLayout.h"
#include <span>

namespace tramvik {

/// A link across the river whose bridges the stories build. A continent's first and last links are always open.
struct SStoryLink {
    static std::span<const SStoryLink> All();

    ERegion region;
    int column;
    /// `None` for a bridge that stands from the start.
    EStoryContract road;
    EStoryContract rail;
};

/// The site at which passing traffic starts and ends for one of its positions.
struct SEnviroSite {
    enum class EUse { Always, OnceBuilt, UntilNextRegion };

    static std::span<const SEnviroSite> All();

    ETrafficEnviroPosition position;
    EContractPosition site;
    EUse use;
};

/// A further home of trucks, trains, ships or planes, for errands whose time is too short for the way from the first.
/// On land and water it must lie on the same side of what it serves as the first, since the stops are on the lane that
/// comes from there.
struct SBranchSite {
    static std::span<const SBranchSite> All();

    ETransportType kind;
    ERegion region;
    float column;
    /// Beside which its road, track or waterway runs, or its airstrip lies.
    EWorldRow row;
};

} // namespace tramvik
