#pragma once

#include <optional>
#include <span>

#include "engine/events/Event.h"
#include "platform/base/Ref.h"
#include "platform/base/Trackable.h"
#include "playerdata/mining/PlayerDataMining.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

class CConfigStaticLiveEventMiniGameMining;
class CMiniGameMiningBiomeFacade;
class Random;

/// What a random-reward cell held: a currency or gold.
struct SMiningRandomReward {
    SCurrency Currency;
    int Gold = 0;
};

/// A cell of the board. A `totalFloor` is its floor counted from the top of the shaft.
class CMiniGameMiningCellFacade final : public Trackable {
public:
    CMiniGameMiningCellFacade(const CPlayerDataMiningCell& cell, CMiniGameMiningBiomeFacade& parentBiome);

    EMiningCellType Type() const { return data.Type; }
    SInt2 Position() const { return data.Position; }
    int Durability() const { return data.Durability; }
    int MaxDurability() const { return data.MaxDurability; }
    bool IsDungeon() const { return data.IsDungeon; }
    bool IsBroken() const { return data.Durability < 1; }
    /// Broken or hollow: a path may lead through it.
    bool IsOpen() const { return IsBroken() || IsDungeon(); }
    bool IsGoldVein() const { return data.Type == EMiningCellType::GoldenVein; }
    ERewardId GeneratedVideoRewardId() const { return data.VideoReward; }
    bool CanShowVideoReward() const;

    /// True when this hit broke it.
    bool TryBreak(int strength);
    bool TryBreakInstantly() { return TryBreak(InstantStrength); }
    void RebuildAsBrokenCell();
    void SetVideoRewardAsClaimed() { data.IsVideoRewardClaimed = true; }

    /// They depend on the biome's seed alone, so that the server can repeat them.
    std::optional<int> TryGenerateGold(int totalFloor);
    std::optional<SMiningRandomReward> TryGenerateRandomReward(const CConfigStaticLiveEventMiniGameMining& config,
                                                               int totalFloor);
    void TryGenerateVideoReward(const CConfigStaticLiveEventMiniGameMining& config, int totalFloor);

    const Ref<CMiniGameMiningBiomeFacade> ParentBiome;
    /// That of the roll, 0 until then.
    int GenerationGoldSeed = 0;
    int CountGeneratedGold = 0;
    CEvent<> OnDestroyed;

private:
    static constexpr int InstantStrength = 99;

    Random NewRoll();

    CPlayerDataMiningCell data;
};

/// The board of one biome: what its seed generates, with the server's changes and those of play on top.
class CMiniGameMiningBiomeFacade final : public Trackable {
public:
    using Cell = CMiniGameMiningCellFacade;

    CMiniGameMiningBiomeFacade(std::shared_ptr<CPlayerDataMiningBiome> biome, int countGoldRewardValue)
        : CountGoldRewardValue(countGoldRewardValue), data(std::move(biome)) {}

    int Index() const { return data->Index; }
    int GenerationBiomeSeed() const { return data->GenerationBiomeSeed; }
    bool IsClaimedGoldReward() const { return data->IsClaimedGoldReward; }
    int CountFloors() const { return static_cast<int>(floors.size()); }
    int CountItemsInRow() const { return static_cast<int>(GetFloorCells(0).size()); }
    SInt2 Size() const { return {CountItemsInRow(), CountFloors()}; }

    /// In column order; empty for a floor that it lacks.
    std::span<const std::shared_ptr<Cell>> GetFloorCells(int floor) const;
    /// Null for a floor that it lacks. Throws for a column outside the floor.
    Nullable<Cell> GetCell(int x, int y) const;
    bool HasBrokenCell() const { return GetFirstBrokenCell() != nullptr; }
    /// The leftmost open cell of the deepest floor that has one.
    Nullable<Cell> GetLastBrokenCell() const;

    void SetRewardAsClaimed() { data->IsClaimedGoldReward = true; }
    /// The cells of a floor must come in column order.
    void AddGeneratedCell(CPlayerDataMiningCell cell);
    /// Opens a way into the lowest active biome, since those above it are gone.
    void BuildCompleted(int minBiomeIndex);

    /// 0 unless it is a hall of gold.
    const int CountGoldRewardValue;

private:
    Nullable<Cell> GetFirstBrokenCell() const;

    std::shared_ptr<CPlayerDataMiningBiome> data;
    std::vector<ItemList<Cell>> floors;
};

} // namespace tramvik
