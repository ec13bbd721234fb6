#pragma once

namespace tramvik {

class CMiniGameMiningBiomeFacade;
class CMiniGameMiningCellFacade;
class CPlayerDataLiveEventsManagerMining;

/// Decides which cells the pickaxe can reach.
class CMiningPathProvider {
public:
    /// Whether open cells lead from a broken one to the target, within a few biomes of `biome`.
    /// The deepest biome that the player holds never takes part.
    static bool IsExitsPath(CPlayerDataLiveEventsManagerMining& manager, const CMiniGameMiningBiomeFacade& biome,
                            const CMiniGameMiningCellFacade& targetCell);

private:
    static constexpr int BiomesAbove = 5;
    static constexpr int BiomesBelow = 2;
};

} // namespace tramvik
