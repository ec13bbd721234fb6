#pragma once

#include "protocol/ids/MiningCellType.h"
#include "protocol/values/Int2.h"

#include <vector>

namespace tramvik {

struct CConfigStaticMiningBiome;

struct SMiningCellLayout {
    EMiningCellType Type{};
    /// The column, and the floor counted down from the top of its biome.
    SInt2 Position;
    /// A hollow of the cave.
    bool IsDungeon = false;
    /// From which it rolls what it holds, and what it offers for a video.
    int ContentSeed = 0;
    int VideoSeed = 0;
};

/// What the seed of a biome puts where. Client and server must get the same, so every draw and its order counts.
struct CMiningBiomeLayout {
    static constexpr EMiningCellType DefaultCellType = EMiningCellType::Clay;
    /// Where the first biome shows its vein, for the tutorial.
    static constexpr SInt2 GoldenVeinCellPosition{2, 1};

    /// Column by column, each from the top.
    static std::vector<SMiningCellLayout> Generate(const CConfigStaticMiningBiome& config, int biomeIndex, int seed);
};

} // namespace tramvik
