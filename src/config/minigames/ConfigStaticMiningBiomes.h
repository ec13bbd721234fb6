#pragma once

#include "protocol/ids/MiningCellType.h"
#include "protocol/values/Int2.h"

#include <vector>

namespace tramvik {

struct SBiomeCell {
    EMiningCellType Type = EMiningCellType::None;
    int CellsCount = 0;
};

/// The template of one block of floors. Cells that are neither special nor hollow are clay.
struct CConfigStaticMiningBiome {
    /// Cells per floor, and floors.
    SInt2 Size;
    /// The hollow cells that the generator carves.
    int CountDungeonCells = 0;
    /// The generator places them in this order.
    std::vector<SBiomeCell> SpecialCells;
    /// A hollow hall of gold, whose special cells are ignored.
    bool HasGoldReward = false;
};

/// The biomes of the shaft: a fixed opening, then a cycle without end.
class CConfigStaticMiningBiomesWrapper {
public:
    static constexpr int CountRowItems = 6;
    static constexpr int GoldRewardBiomeHeight = 2;

    CConfigStaticMiningBiomesWrapper();

    /// From the top of the shaft, counting from 0.
    const CConfigStaticMiningBiome& GetBiome(int index) const;
    /// Of all the biomes before that one.
    int CountFloorsAbove(int index) const;

private:
    std::vector<CConfigStaticMiningBiome> staticItems;
    std::vector<CConfigStaticMiningBiome> infinityItems;
};

} // namespace tramvik
