#pragma once

#include "playerdata/mining/MiniGameMiningBiomeFacade.h"

namespace tramvik {

struct CConfigStaticMiningBiome;

/// Builds a biome's board from its seed. The server builds the same one, so every draw and its order counts.
class CMiniGameMiningBiomeGeneratorManager {
public:
    static constexpr EMiningCellType DefaultCellType = EMiningCellType::Clay;
    /// Where the first biome shows its vein, for the tutorial.
    static constexpr SInt2 GoldenVeinCellPosition{2, 1};

    /// `totalCountFloors` is the number of floors above the biome.
    static std::shared_ptr<CMiniGameMiningBiomeFacade> Generate(const CConfigStaticMiningBiome& config,
                                                                std::shared_ptr<CPlayerDataMiningBiome> data,
                                                                int totalCountFloors, int minBiomeIndex);
};

} // namespace tramvik
