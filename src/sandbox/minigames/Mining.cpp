/*
 * Replays the digs a client reports in the mining event against biome layouts that are rebuilt
 * from stored seeds, and refuses what does not match. Connecting creates the shaft and seeds
 * biomes ahead of the deepest dig; requests then break cells, claim halls, videos and tiers, and
 * move on to deeper biomes. Gold from cells and halls passes through one function that completes
 * reward tiers, and full tiers left unclaimed are handed over when the event season ends. The
 * request handlers dereference the shaft, so the connect step has to come first.
 */
#include <algorithm>
#include <climits>

#include "config/ConfigStatic.h"
#include "config/minigames/ConfigStaticLiveEventMiniGameMining.h"
#include "config/minigames/MiningBiomeLayout.h"
#include "platform/base/Lists.h"
#include "platform/base/Random.h"
#include "protocol/minigames/MiningHits.h"
#include "sandbox/ads/AdAllowances.h"
#include "sandbox/events/LiveEvents.h"
#include "sandbox/player/Records.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/rewards/Seasons.h"
#include "sandbox/server/Feature.h"
#include "sandbox/server/Refusal.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

namespace {

using MiningConfig = CConfigStaticLiveEventMiniGameMining;
using MiningGold = CConfigStaticMiningGoldGeneratorValues;
using DigRecord = CHitClaimMiningSlotRecord;

/// Below the deepest dig. The client asks for more only with every fourth biome, and shows some below its dig.
constexpr int BiomesAhead = 12;
/// The drill digs what the board shows of a column.
constexpr int FloorsInView = 8;
// None is listed because a cell broken by another cell's blast or drill names no tool of its own.
constexpr ECurrency MiningTools[] = {ECurrency::None, ECurrency::MiniGameMiningPickaxe,
                                     ECurrency::MiniGameMiningDynamite, ECurrency::MiniGameMiningDrill};
constexpr auto MiningSource = ESpendCurrencySource::MiningMiniGame;

CMiningMiniGameDto& ShaftOf(const CTurn& turn) {
    return *turn.state.LiveEvents.MiningMiniGame;
}

CMiningMiniGameBiomeDto& RequireBiome(const CTurn& turn, int index) {
    return RequireBy(ShaftOf(turn).Biomes, &CMiningMiniGameBiomeDto::Index, index, "biome");
}

// The last biome in the list with a used cell or a claimed hall wins. With biomes 4 to 16 and a
// cell dug in 6 the answer is 6; with none touched it is the first index, 4.
int DeepestDig(const CMiningMiniGameDto& shaft) {
    int deepest = shaft.Biomes.empty() ? 0 : shaft.Biomes.front().Index;
    for (const CMiningMiniGameBiomeDto& biome : shaft.Biomes) {
        deepest = biome.UsedCells.empty() && !biome.IsClaimedGoldReward ? deepest : biome.Index;
    }
    return deepest;
}

// Appends with rising indexes and no gaps. An empty shaft gets 0 to 12; once biome 3 is dug, 13 to
// 15 follow. The seed is stored because DigCell rebuilds the layout from it.
void SeedBiomesAhead(CMiningMiniGameDto& shaft) {
    const int last = DeepestDig(shaft) + BiomesAhead;
    for (int index = shaft.Biomes.empty() ? 0 : shaft.Biomes.back().Index + 1; index <= last; ++index) {
        shaft.Biomes.push_back({.Index = index, .GenerationSeed = SharedRandom::Range(1, INT_MAX)});
    }
}

void OpenShaft(CTurn& turn) {
    if (!FindMiniGame<MiningConfig>(turn)) {
        return;
    }
    CMiningMiniGameDto& shaft = turn.state.LiveEvents.MiningMiniGame.Ensure();
    shaft.CurrentTier = std::max(shaft.CurrentTier, 1);
    // Biomes that were left are erased at connect, not when LeaveBiomes raises the bound. That
    // bound stops at the deepest dig, so seeding continues after it; an emptied list would start
    // again from index 0.
    std::erase_if(shaft.Biomes, [&](const auto& biome) { return biome.Index < turn.player.events.lowestActiveBiome; });
    SeedBiomesAhead(shaft);
}

void CollectGold(CMiningMiniGameDto& shaft, const MiningConfig& config, int gold) {
    const SMiningGold held = config.AddGold({shaft.CurrentTier, shaft.CountGold}, gold);
    // Walks up from the old tier, so it must run before CurrentTier is overwritten. If the gold
    // fills tiers 2 and 3 but not 4, both are marked and the loop stops at 4.
    for (int tier = shaft.CurrentTier; config.IsTierFull(held, tier); ++tier) {
        FindOrAdd(shaft.RewardTiers, &CMiningMiniGameRewardTierDto::Tier, tier).IsCompleted = true;
    }
    shaft.CurrentTier = held.Tier;
    shaft.CountGold = held.Gold;
}

/// Repeats the client's roll for a cell that broke: pays a currency that it held, and gives its gold. An older client,
/// which trusts its own luck, learns at its next connect what it has dug up.
int OpenCell(CTurn& turn, const MiningConfig& config, const SMiningCellLayout& cell, int floor) {
    Random roll(cell.ContentSeed);
    if (cell.Type == EMiningCellType::GoldenVein) {
        return MiningGold::GetCountGoldenVein(floor);
    }
    if (cell.Type != EMiningCellType::RandomReward) {
        return roll.NextDouble() <= MiningGold::GetProbablyGenerateGold(floor)
                   ? MiningGold::GetCountGeneratedGold(floor)
                   : 0;
    }
    const auto& drawn = config.RandomCellRewards.GetRewardsPoolByMeters(floor).GetRandomReward(roll);
    // A currency is paid right here, while a golden reward is returned as vein gold for
    // CollectGold to add.
    if (!drawn.IsGolden && !drawn.IsEmpty) {
        turn.Give(drawn.Currency, MiningSource);
    }
    return drawn.IsGolden && !drawn.IsEmpty ? MiningGold::GetCountGoldenVein(floor) : 0;
}

void RequireCell(const CTurn& turn, const MiningConfig& config, const DigRecord& dig) {
    const SInt2 size = config.BiomesWrapper.GetBiome(RequireBiome(turn, dig.BiomeIndex).Index).Size;
    const auto [x, y] = dig.Position;
    Require(x >= 0 && x < size.x && y >= 0 && y < size.y, "no cell {0}", dig.Position);
}

/// Whether a dig, or the gas that it set free, also breaks the cell that lies `step` from it.
bool Reaches(const DigRecord& dig, SInt2 step) {
    const int distance = std::abs(step.x) + std::abs(step.y);
    const bool isBlast = dig.UsedCurrency == ECurrency::MiniGameMiningDynamite ||
                         (dig.Type == EMiningCellType::ExplosionGas && dig.Durability == 0);
    return (isBlast && distance == 1) ||
           (dig.UsedCurrency == ECurrency::MiniGameMiningDrill && step.x == 0 && distance < FloorsInView);
}

/// Only the first record of a dig names its tool. The records of a gas blast come before that of the dig.
void RequireTool(const CTurn& turn, const MiningConfig& config, std::span<const DigRecord> digs, const DigRecord& dig) {
    // Lit with dynamite, gas blasts by itself and spares it.
    if (dig.UsedCurrency != ECurrency::None ||
        (dig.Type == EMiningCellType::ExplosionGas && turn.Balance(ECurrency::MiniGameMiningDynamite) > 0)) {
        return;
    }
    // Rows restart in each biome, so they become floors of the whole shaft, and a tool can reach
    // across a border. With 6 floors above biome 1, its row 0 is floor 6, one step from row 5 of
    // biome 0.
    const auto placeOf = [&](const DigRecord& each) {
        return SInt2{each.Position.x, config.BiomesWrapper.CountFloorsAbove(each.BiomeIndex) + each.Position.y};
    };
    Require(
        std::ranges::any_of(digs, [&](const DigRecord& each) { return Reaches(each, placeOf(dig) - placeOf(each)); }),
        "no tool has reached {0}", dig.Position);
}

void DigCell(CTurn& turn, const MiningConfig& config, const DigRecord& dig) {
    CMiningMiniGameBiomeDto& biome = RequireBiome(turn, dig.BiomeIndex);
    // `cell` refers into this layout, which therefore has to live as long as it.
    const auto layout =
        CMiningBiomeLayout::Generate(config.BiomesWrapper.GetBiome(biome.Index), biome.Index, biome.GenerationSeed);
    const SMiningCellLayout& cell = RequireBy(layout, &SMiningCellLayout::Position, dig.Position, "cell");
    Require(cell.Type == dig.Type && !cell.IsDungeon, "the cell {0} holds no {1}", dig.Position, dig.Type);
    const auto* earlier = FindBy(biome.UsedCells, &CMiningMiniGameCellDto::Position, dig.Position);
    // A cell without a record is still whole. A pickaxe takes one point and anything else breaks
    // the cell: at durability 3 a pickaxe must report 2, dynamite 0. A cell at 0 is refused, so
    // its contents cannot be drawn twice.
    const int durability = earlier ? earlier->Durability : MiningConfig::MaxDurability(dig.Type);
    const int left = dig.UsedCurrency == ECurrency::MiniGameMiningPickaxe ? durability - 1 : 0;
    Require(durability > 0 && dig.Durability == left, "the cell {0} took no such hit", dig.Position);
    Require(Contains(MiningTools, dig.UsedCurrency), "{0} does not dig", dig.UsedCurrency);
    turn.Spend({dig.UsedCurrency, 1}, MiningSource);

    const bool isBroken = dig.Durability == 0;
    const int floor = config.BiomesWrapper.CountFloorsAbove(biome.Index) + dig.Position.y;
    CollectGold(ShaftOf(turn), config, isBroken ? OpenCell(turn, config, cell, floor) : 0);

    const auto* videos = config.VideoRewardsWrapper.GetVideoReward(dig.Type);
    // The reported id is kept only if the cell's own video seed rolls the same one; otherwise the
    // dig still counts, without a video.
    const bool hasVideo = videos && isBroken && dig.GeneratedVideoRewardId == videos->RollReward(floor, cell.VideoSeed);
    // This resets the claimed flag, which loses nothing: a video is stored only with a broken
    // cell, and that cannot be dug again.
    FindOrAdd(biome.UsedCells, &CMiningMiniGameCellDto::Position, dig.Position) = {
        dig.Position, dig.Durability, false, hasVideo ? dig.GeneratedVideoRewardId : ERewardId::None};
}

/// A merged request carries the totals of its first dig, so only its records count.
void Dig(CTurn& turn, const CHitClaimMiningSlotRequest& request, CHitClaimMiningSlotResponse& response) {
    const auto& config = RequireMiniGame<MiningConfig>(turn);
    // All positions are checked before the first dig, because RequireTool looks up the floors
    // above the biomes of other records too.
    for (const DigRecord& dig : request.Records) {
        RequireCell(turn, config, dig);
    }
    for (const DigRecord& dig : request.Records) {
        RequireTool(turn, config, request.Records, dig);
        DigCell(turn, config, dig);
    }
    response.CurrentTier = ShaftOf(turn).CurrentTier;
    response.CountGold = ShaftOf(turn).CountGold;
    response.ModifiedData = turn.Changes();
}

void ClaimGoldHall(CTurn& turn, const CHitClaimMiningGoldRewardRequest& request, CHitClaimMiningGoldRewardResponse&) {
    const auto& config = RequireMiniGame<MiningConfig>(turn);
    CMiningMiniGameBiomeDto& hall = RequireBiome(turn, request.BiomeIndex);
    Require(config.BiomesWrapper.GetBiome(hall.Index).HasGoldReward && !hall.IsClaimedGoldReward,
            "no gold waits there");
    // After a dig in biome 3, hall 4 can be claimed but 5 cannot. The claim then makes 4 the
    // deepest dig.
    Require(hall.Index <= DeepestDig(ShaftOf(turn)) + 1, "the hall is not reached");
    hall.IsClaimedGoldReward = true;
    CollectGold(ShaftOf(turn), config,
                MiningGold::GetCountBiomeGold(config.BiomesWrapper.CountFloorsAbove(hall.Index)));
}

void ClaimCellVideo(CTurn& turn, const CHitClaimMiningCellVideoRewardRequest& request,
                    CHitClaimMiningCellVideoRewardResponse& response) {
    RequireMiniGame<MiningConfig>(turn);
    auto& cell = RequireBy(RequireBiome(turn, request.BiomeIndex).UsedCells, &CMiningMiniGameCellDto::Position,
                           request.Position, "dug cell");
    Require(cell.GeneratedVideoRewardId != ERewardId::None && !cell.IsVideoRewardClaimed, "the cell offers nothing");
    cell.IsVideoRewardClaimed = true;
    SpendSkipItIfHeld(turn);
    GrantAtOnce(turn, {cell.GeneratedVideoRewardId, MiningSource});
    response.ModifiedData = turn.Changes();
}

void ClaimMiningTier(CTurn& turn, const CHitClaimMiningRewardTierRequest& request,
                     CHitClaimMiningRewardTierResponse& response) {
    const auto& config = RequireMiniGameToClaim<MiningConfig>(turn);
    auto& tier =
        RequireBy(ShaftOf(turn).RewardTiers, &CMiningMiniGameRewardTierDto::Tier, request.RewardTier, "completed tier");
    Require(tier.IsCompleted && !tier.IsClaimed, "the tier {0} cannot be claimed", tier.Tier);
    tier.IsClaimed = true;
    GrantAtOnce(turn, {config.GetTierReward(turn.state.LiveEvents.EventOrderId, tier.Tier), MiningSource,
                       request.OverrideRegion});
    AnswerPurchase(turn, response);
}

void ClaimFullTiers(CTurn& turn, ESeason ended, std::vector<SGrant>& won) {
    const auto* config = FindMiniGame<MiningConfig>(turn);
    if (ended != ESeason::LiveEvent || !config || !turn.state.LiveEvents.MiningMiniGame) {
        return;
    }
    for (CMiningMiniGameRewardTierDto& tier : ShaftOf(turn).RewardTiers) {
        // Reads and sets the flag in one step, so a tier that ClaimMiningTier has paid is passed
        // over.
        if (tier.IsCompleted && !std::exchange(tier.IsClaimed, true)) {
            won.push_back({config->GetTierReward(turn.state.LiveEvents.EventOrderId, tier.Tier), MiningSource});
        }
    }
}

void LeaveBiomes(CTurn& turn, const CHitMiningBiomesReorganizationRequest& request,
                 CHitMiningBiomesReorganizationResponse& response) {
    RequireMiniGame<MiningConfig>(turn);
    CMiningMiniGameDto& shaft = ShaftOf(turn);
    int& lowest = turn.player.events.lowestActiveBiome;
    // The bound only rises. With 4 stored and 7 the deepest dig, a request for 9 gives 7 and one
    // for 2 leaves 4.
    lowest = std::max(lowest, std::min(request.NewLowestActiveBiomeIndex, DeepestDig(shaft)));
    // Counted before seeding: what is appended beyond this count is what the client gets as new.
    const int held = CountOf(shaft.Biomes);
    SeedBiomesAhead(shaft);
    response.NewBiomes.assign(shaft.Biomes.begin() + held, shaft.Biomes.end());
}

void ServeMining(CRouter& router) {
    router.On(Dig);
    router.On(ClaimGoldHall);
    router.On(ClaimCellVideo);
    router.On(ClaimMiningTier);
    router.On(LeaveBiomes);
}

const FeatureRegistration
    mining({.name = "mining", .serve = ServeMining, .onConnect = OpenShaft, .onSeasonEnd = ClaimFullTiers});

} // namespace

} // namespace tramvik::sandbox
