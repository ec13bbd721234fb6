#pragma once

#include "art/sites/SiteModels.h"
#include "platform/render/RenderFwd.h"
#include "protocol/ids/Region.h"

namespace tramvik {

struct SWorldSite;

/// That of the last story there, which is the one that stays.
SiteWay SiteWayOf(const SWorldSite& site);

/// The paths, roads, tracks and jetties between a region's sites and the ways that pass them, in the scene's
/// coordinates. Made on first use and kept.
const MeshPtr& SiteApproaches(ERegion region);

} // namespace tramvik
