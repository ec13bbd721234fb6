#pragma once

#include "platform/render/RenderFwd.h"

namespace tramvik {

enum class ERewardId : int;

/// The goods of a pack of cash, coins or skip-it tokens: the dearer the pack, the larger the heap. Its best side is
/// toward -z. Any other reward throws.
MeshPtr BuildPack(ERewardId pack);

} // namespace tramvik
