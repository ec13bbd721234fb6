#pragma once

#include "platform/base/Color.h"
#include "protocol/ids/Region.h"

#include <array>

namespace tramvik {

enum class EPlant { Broadleaf, Pine, Palm, Cactus, Bush, Boulder };

struct SPlantLook {
    EPlant kind;
    Color color;
};

/// What sets one region's landscape apart.
struct SRegionLook {
    static const SRegionLook& Of(ERegion region);

    /// The ground goes from one to the other in patches.
    Color ground;
    Color groundPatch;
    Color beach;
    Color rock;
    Color summit;
    Color shallows;
    Color sun;

    float mountainHeight;
    /// The height of the steps that the mountains rise in; 0 for slopes.
    float terraceHeight;
    /// How much wider than its shipping lane the river may get, on each side.
    float riverSpread;
    /// 0 to 1.
    float woodedness;

    /// The commonest first.
    std::array<SPlantLook, 3> plants;
    std::array<Color, 2> crops;
    Color walls;
    Color roofs;
    /// Dealt to the plots without a site: Wood, Town, Fields, Hill, Bay.
    const char* sparePlots;
};

} // namespace tramvik
