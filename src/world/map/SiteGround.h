#pragma once

#include "platform/render/RenderFwd.h"
#include "protocol/ids/Region.h"

namespace tramvik {

/// A site's model with its grass in the colours of the region that it lies in. Made on first use and kept.
const MeshPtr& OnGroundOf(ERegion region, const MeshPtr& model);

} // namespace tramvik
