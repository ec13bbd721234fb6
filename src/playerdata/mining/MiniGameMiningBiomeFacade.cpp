/*
 * Keeps a biome's board as floors of cells, takes hits on them and rolls their rewards from seeds
 * stored in each cell. AddGeneratedCell fills the floors and lays saved records over the generated
 * cells; BuildCompleted comes after the last of them and may open an entry column. Cells keep a
 * reference to their biome, which a hit uses to see whether digging has begun.
 */
#include "playerdata/mining/MiniGameMiningBiomeFacade.h"

#include <algorithm>
#include <ranges>

#include "config/minigames/ConfigStaticLiveEventMiniGameMining.h"
#include "platform/base/Random.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

CMiniGameMiningCellFacade::CMiniGameMiningCellFacade(const CPlayerDataMiningCell& cell,
                                                     CMiniGameMiningBiomeFacade& parentBiome)
    : ParentBiome(parentBiome), data(cell) {}

bool CMiniGameMiningCellFacade::CanShowVideoReward() const {
    return !data.IsVideoRewardClaimed && data.VideoReward != ERewardId::None && IsBroken();
}

bool CMiniGameMiningCellFacade::TryBreak(int strength) {
    if (IsBroken()) {
        return false;
    }
    // Asked before the durability drops, because afterwards this very cell could count as the
    // broken one.
    if (ParentBiome->Index() == 0 && !ParentBiome->HasBrokenCell()) {
        CAnalytics::MiniGameMiningStart();
    }
    // Stops at 0: a strength of 99 on a durability of 3 leaves 0, not -96.
    data.Durability = std::max(data.Durability - strength, 0);
    if (IsBroken()) {
        // Raised once for a dug cell, since later hits return at the top.
        OnDestroyed.Invoke();
    }
    return IsBroken();
}

// Writes the state directly, so neither OnDestroyed nor the analytics call fires. As Clay, the
// cell no longer counts as a gold vein or a random reward.
void CMiniGameMiningCellFacade::RebuildAsBrokenCell() {
    data.Type = EMiningCellType::Clay;
    data.Durability = 0;
}

std::optional<int> CMiniGameMiningCellFacade::TryGenerateGold(int totalFloor) {
    using Gold = CConfigStaticMiningGoldGeneratorValues;
    // Gold already generated isn't handed out a second time.
    if (CountGeneratedGold >= 1) {
        return std::nullopt;
    }
    Random roll = NewRoll();
    // With a probability of 0.3, a draw of 0.25 gives gold and one of 0.4 gives none.
    // Random-reward cells have their own draw below.
    if (Type() == EMiningCellType::RandomReward || Gold::GetProbablyGenerateGold(totalFloor) < roll.NextDouble()) {
        return std::nullopt;
    }
    CountGeneratedGold = Gold::GetCountGeneratedGold(totalFloor);
    return CountGeneratedGold;
}

std::optional<SMiningRandomReward>
CMiniGameMiningCellFacade::TryGenerateRandomReward(const CConfigStaticLiveEventMiniGameMining& config, int totalFloor) {
    if (Type() != EMiningCellType::RandomReward) {
        return std::nullopt;
    }
    Random roll = NewRoll();
    const auto& drawn = config.RandomCellRewards.GetRewardsPoolByMeters(totalFloor).GetRandomReward(roll);
    if (drawn.IsEmpty) {
        return std::nullopt;
    }
    if (drawn.IsGolden) {
        return SMiningRandomReward{.Gold = CConfigStaticMiningGoldGeneratorValues::GetCountGoldenVein(totalFloor)};
    }
    return SMiningRandomReward{.Currency = drawn.Currency};
}

void CMiniGameMiningCellFacade::TryGenerateVideoReward(const CConfigStaticLiveEventMiniGameMining& config,
                                                       int totalFloor) {
    const CConfigStaticMiningVideoRewardWeight* weight = config.VideoRewardsWrapper.GetVideoReward(Type());
    // A reward restored from a saved record or rolled earlier stands. A null weight means that
    // this cell type has no video reward.
    if (data.VideoReward == ERewardId::None && weight) {
        data.VideoReward = weight->RollReward(totalFloor, data.VideoSeed);
    }
}

// Starts a new generator from the same seed at each call, so asking again repeats the same draws
// instead of giving another chance.
Random CMiniGameMiningCellFacade::NewRoll() {
    GenerationGoldSeed = data.ContentSeed;
    return Random(GenerationGoldSeed);
}

auto CMiniGameMiningBiomeFacade::GetFloorCells(int floor) const -> std::span<const std::shared_ptr<Cell>> {
    if (floor < 0 || floor >= CountFloors()) {
        return {};
    }
    return floors[floor];
}

auto CMiniGameMiningBiomeFacade::GetCell(int x, int y) const -> Nullable<Cell> {
    return y >= 0 && y < CountFloors() ? floors[y].at(x) : nullptr;
}

auto CMiniGameMiningBiomeFacade::GetLastBrokenCell() const -> Nullable<Cell> {
    for (const ItemList<Cell>& floor : floors | std::views::reverse) {
        if (const auto open = FindItem(floor, [](const Cell& cell) { return cell.IsOpen(); })) {
            return open;
        }
    }
    return nullptr;
}

// Searches from the top floor down. Unlike GetLastBrokenCell it passes over hollows that aren't
// broken.
auto CMiniGameMiningBiomeFacade::GetFirstBrokenCell() const -> Nullable<Cell> {
    for (const ItemList<Cell>& floor : floors) {
        if (const auto broken = FindItem(floor, [](const Cell& cell) { return cell.IsBroken(); })) {
            return broken;
        }
    }
    return nullptr;
}

void CMiniGameMiningBiomeFacade::AddGeneratedCell(CPlayerDataMiningCell cell) {
    // The saved record is matched by position and replaces only the durability and the video
    // reward's state; type and seeds stay as generated.
    const auto used = std::ranges::find(data->UsedCells, cell.Position, &CMiningMiniGameCellDto::Position);
    if (used != data->UsedCells.end()) {
        cell.Durability = used->Durability;
        cell.VideoReward = used->GeneratedVideoRewardId;
        cell.IsVideoRewardClaimed = used->IsVideoRewardClaimed;
    }
    // Grows but never shrinks: a cell at y 4 on an empty board makes five floors.
    floors.resize(std::max(CountFloors(), cell.Position.y + 1));
    floors[cell.Position.y].push_back(std::make_shared<Cell>(cell, *this));
}

void CMiniGameMiningBiomeFacade::BuildCompleted(int minBiomeIndex) {
    if (Index() != minBiomeIndex || Index() == 0) {
        return;
    }
    const auto broken = GetFirstBrokenCell();
    if (broken && broken->Position().y == 0) {
        return;
    }
    // If the highest broken cell is at column 2, floor 3, column 2 is opened from floor 3 up to
    // floor 0. With nothing broken, only the cell at 0, 0 is opened.
    const SInt2 bottom = broken ? broken->Position() : SInt2{0, 0};
    for (int y = bottom.y; y >= 0; --y) {
        GetCell(bottom.x, y)->RebuildAsBrokenCell();
    }
}

} // namespace tramvik
