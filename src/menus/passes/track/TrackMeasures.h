#pragma once

#include "platform/base/Vector.h"

/// What the parts of a pass's track must agree on, in canvas units.
namespace tramvik::track {

inline constexpr float TierWidth = 256;
inline constexpr float Height = 640;
inline constexpr Vec2 TileSize{236, 262};
inline constexpr float TileMargin = 8;
/// The rail runs between the two rows of tiles.
inline constexpr float RailHeight = 72;
inline constexpr float SignSize = 72;
/// Where the train waits before the first tier.
inline constexpr float StationWidth = 200;
/// The hill that the rail ends in.
inline constexpr float TunnelWidth = 240;
/// Beyond the hill. A pass without extra rewards ends before it.
inline constexpr float ExtraRewardsWidth = 300;

} // namespace tramvik::track
