#pragma once

#include "platform/render/RenderFwd.h"
#include "protocol/ids/MiningCellType.h"

namespace tramvik {

/// The cells of the mining game. Each is painted on first use and kept. Main thread only.
class MiningPictures {
public:
    /// Rock shows a crack for each hit that it has taken. Null for `None`.
    static SpritePtr OfCell(EMiningCellType type, int hitsLeft);
};

} // namespace tramvik
