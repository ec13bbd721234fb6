/*
 * Assembles a biome's board: it sets the gold value, creates an empty board, adds the cells that
 * the seed lays out, and last opens an entry unless the biome has a gold reward.
 */
#include "playerdata/mining/MiniGameMiningBiomeGeneratorManager.h"

#include "config/minigames/ConfigStaticLiveEventMiniGameMining.h"
#include "config/minigames/MiningBiomeLayout.h"

namespace tramvik {

std::shared_ptr<CMiniGameMiningBiomeFacade>
CMiniGameMiningBiomeGeneratorManager::Generate(const CConfigStaticMiningBiome& config,
                                               std::shared_ptr<CPlayerDataMiningBiome> data, int totalCountFloors,
                                               int minBiomeIndex) {
    const int gold =
        config.HasGoldReward ? CConfigStaticMiningGoldGeneratorValues::GetCountBiomeGold(totalCountFloors) : 0;
    // The data is moved into the board, so index and seed are read through the board from here on.
    const auto biome = std::make_shared<CMiniGameMiningBiomeFacade>(std::move(data), gold);
    for (const SMiningCellLayout& place :
         CMiningBiomeLayout::Generate(config, biome->Index(), biome->GenerationBiomeSeed())) {
        biome->AddGeneratedCell(CPlayerDataMiningCell(place));
    }
    if (!config.HasGoldReward) {
        // Has to follow the loop, as it searches the added cells for a broken one.
        biome->BuildCompleted(minBiomeIndex);
    }
    return biome;
}

} // namespace tramvik
