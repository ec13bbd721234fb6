#pragma once

#include "playerdata/mining/MiniGameMiningBiomeFacade.h"

namespace tramvik {

struct CConfigStaticMiningBiome;

/// Builds a biome's board: what its seed lays out, with the player's digs.
class CMiniGameMiningBiomeGeneratorManager {
public:
    /// `totalCountFloors` is the number of floors above the biome.
    static std::shared_ptr<CMiniGameMiningBiomeFacade> Generate(const CConfigStaticMiningBiome& config,
                                                                std::shared_ptr<CPlayerDataMiningBiome> data,
                                                                int totalCountFloors, int minBiomeIndex);
};

} // namespace tramvik
