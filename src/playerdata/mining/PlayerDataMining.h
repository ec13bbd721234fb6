#pragma once

#include <vector>

#include "config/minigames/MiningBiomeLayout.h"
#include "playerdata/model/DataCollection.h"
#include "protocol/minigames/MiningMiniGameDto.h"

namespace tramvik {

/// A biome as the server holds it: a seed, and the cells that differ from what the seed generates.
struct CPlayerDataMiningBiome {
    explicit CPlayerDataMiningBiome(const CMiningMiniGameBiomeDto& dto)
        : Index(dto.Index), UsedCells(dto.UsedCells), GenerationBiomeSeed(dto.GenerationSeed),
          IsClaimedGoldReward(dto.IsClaimedGoldReward) {}

    /// From the top of the shaft.
    int Index;
    std::vector<CMiningMiniGameCellDto> UsedCells;
    int GenerationBiomeSeed;
    bool IsClaimedGoldReward;
};

/// One tier of the track that gold fills.
struct CPlayerDataMiningRewardTier {
    bool CanBeClaimed() const { return IsCompleted && !IsClaimed; }

    /// From 1.
    int Tier = 0;
    bool IsCompleted = false;
    bool IsClaimed = false;
};

/// One cell of a generated biome.
struct CPlayerDataMiningCell {
    /// At full durability.
    explicit CPlayerDataMiningCell(const SMiningCellLayout& place);

    EMiningCellType Type;
    /// The column, and the floor counted down from the top of its biome.
    SInt2 Position;
    /// The hits that it still takes.
    int Durability;
    int MaxDurability;
    /// A hollow of the cave.
    bool IsDungeon;
    int ContentSeed;
    int VideoSeed;
    bool IsVideoRewardClaimed = false;
    ERewardId VideoReward = ERewardId::None;
};

/// The player's shaft and gold. Empty when the event has no mining.
class CPlayerDataMining {
public:
    explicit CPlayerDataMining(const Nullable<CMiningMiniGameDto>& dto);

    /// The lowest active biome first.
    const ItemList<CPlayerDataMiningBiome>& Biomes() const { return biomes; }
    const ItemList<CPlayerDataMiningRewardTier>& RewardTiers() const { return rewardTiers; }
    Nullable<CPlayerDataMiningBiome> GetBiome(int index) const;
    Nullable<CPlayerDataMiningRewardTier> GetRewardTier(int tier) const;

    /// Appends the tiers after the highest one held; it fills no gaps.
    void PopulateMissingRewardTiers(int maxRewardTier);
    /// A biome that is already held stays as it is.
    void SetNewBiomesData(const std::vector<CMiningMiniGameBiomeDto>& newBiomes);

    /// The tier that gold is filling, and the gold in it.
    int CurrentTier = 1;
    int CountGold = 0;

private:
    ItemList<CPlayerDataMiningBiome> biomes;
    ItemList<CPlayerDataMiningRewardTier> rewardTiers;
};

} // namespace tramvik
