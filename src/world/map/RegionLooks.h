#pragma once

#include "platform/base/Color.h"
#include "protocol/ids/Region.h"

#include <array>

namespace tramvik {

enum class EPlant { Broadleaf, Pine, Palm, Cactus, Bush, Boulder };

/// What a region's hills and mountains are.
enum class ERelief { Rounded, Mesas, Dunes, Peaks, Towers };

struct SPlantLook {
    EPlant kind;
    Color color;
};

/// The one mountain that a region is known by, among the others to the north.
struct SGreatMountain {
    int column = 0;
    float radius = 0;
    float height = 0;
    /// 0 for a pointed one, and up to 1 for one that is all table.
    float flatness = 0;
    /// How deep the crater is.
    float crater = 0;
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

    ERelief relief;
    SGreatMountain greatMountain;
    float mountainHeight;
    /// The height of the steps that the mountains rise in; 0 for slopes.
    float terraceHeight;
    /// How much wider than its shipping lane the river may get, on each side.
    float riverSpread;
    float beachWidth;
    /// 0 to 1.
    float woodedness;

    /// The commonest first.
    std::array<SPlantLook, 3> plants;
    /// Grows in place of the commonest near the water.
    SPlantLook shorePlant;
    std::array<Color, 2> crops;
    Color walls;
    Color roofs;
    /// Dealt to the plots without a site: Wood, Town, Fields, Hill, Bay. One string for each row, from the
    /// coast to the inland.
    std::array<const char*, 4> sparePlots;
};

} // namespace tramvik
