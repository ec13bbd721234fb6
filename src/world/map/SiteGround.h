#pragma once

#include "platform/render/RenderFwd.h"
#include "protocol/ids/Region.h"

namespace tramvik {

struct SWorldSite;

/// The quarter turns, in degrees, that show a site's front to the player. What is joined to its ground cannot turn.
float TurnToPlayer(const SWorldSite& site);

/// A site's model with its grass in the colours of the region that it lies in. Made on first use and kept.
const MeshPtr& OnGroundOf(ERegion region, const MeshPtr& model);

} // namespace tramvik
