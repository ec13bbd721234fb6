#pragma once

#include "platform/render/RenderFwd.h"
#include "protocol/ids/Region.h"

namespace tramvik {

/// The paths, roads, tracks and jetties between a region's sites and the ways that pass them, in the scene's
/// coordinates. Made on first use and kept.
const MeshPtr& SiteApproaches(ERegion region);

} // namespace tramvik
