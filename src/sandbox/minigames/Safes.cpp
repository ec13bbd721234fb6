#include <algorithm>
#include <climits>

#include "config/ConfigStatic.h"
#include "config/minigames/ConfigStaticLiveEventMiniGameSafes.h"
#include "config/minigames/MiniGameSafeRules.h"
#include "config/minigames/safes/MenuSafeGridGenerator.h"
#include "platform/base/Lists.h"
#include "platform/base/Random.h"
#include "protocol/minigames/SafesHits.h"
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

using SafesConfig = CConfigStaticLiveEventMiniGameSafes;
using SafeCell = CSafesMiniGameCellDataDto;

struct SSafeTool {
    ECurrency currency;
    int reach; ///< The most boxes that one hits.
};

constexpr SSafeTool SafeTools[] = {
    {ECurrency::MiniGameSafesHammer, 1},
    {ECurrency::MiniGameSafesLightning, SafesConfig::BoosterLightningMaxTargets},
    {ECurrency::MiniGameSafesBomb, 5},
    {ECurrency::MiniGameSafesDrill, 4},
};
constexpr auto SafesSource = ESpendCurrencySource::SafesMiniGame;

/// One from which the client can lay out the safe.
int DrawSafeSeed(const CConfigStaticSafe& safe) {
    CMenuSafeGridGenerator generator;
    int seed = 0;
    do {
        seed = SharedRandom::Range(1, INT_MAX);
    } while (!generator.Generate(safe, seed));
    return seed;
}

void SeedSafes(CTurn& turn) {
    const SafesConfig* config = FindMiniGame<SafesConfig>(turn);
    if (!config) {
        return;
    }
    auto& tiers = turn.state.LiveEvents.SafesMiniGame.Ensure().Tiers;
    for (int tier = CountOf(tiers) + 1; tier <= SafesConfig::TotalSafeTiers; ++tier) {
        const int seed = tier == 1 ? SafesConfig::TutorialSeed : DrawSafeSeed(config->GetSafe(tier));
        tiers.push_back({.Seed = seed, .TierId = tier});
    }
}

CSafesMiniGameTierDto& RequireSafe(const CTurn& turn, int tier) {
    RequireMiniGame<SafesConfig>(turn);
    auto& tiers = turn.state.LiveEvents.SafesMiniGame->Tiers;
    CSafesMiniGameTierDto& safe = RequireBy(tiers, &CSafesMiniGameTierDto::TierId, tier, "safe");
    Require(tier == 1 || RequireBy(tiers, &CSafesMiniGameTierDto::TierId, tier - 1, "safe").IsCompleted,
            "the safe {0} is not reached", tier);
    return safe;
}

SafeCell* FindCell(CSafesMiniGameTierDto& safe, const SafeCell& at) {
    const auto cell = std::ranges::find_if(
        safe.Cells, [&](const SafeCell& each) { return each.PosX == at.PosX && each.PosY == at.PosY; });
    return cell == safe.Cells.end() ? nullptr : &*cell;
}

/// The second and the third safe give one reward each that the grid does not show.
bool IsEarlyReward(const CSafesMiniGameTierDto& safe, const SafeCell& cell) {
    const bool isOfTier = (safe.TierId == 2 && cell.RewardId == SafesConfig::SpecialRewardIn2ndTier) ||
                          (safe.TierId == 3 && cell.RewardId == SafesConfig::SpecialRewardIn3rdTier &&
                           cell.SafeBox.Type == EMiniGameSafeBoxType::Golden);
    return isOfTier && !FindBy(safe.Cells, &SafeCell::RewardId, cell.RewardId);
}

/// Where the keys lie is up to the client's luck, and the rest to the grid. An older client trusts its luck for all,
/// and learns at its next connect what it has found.
void CorrectFind(const CMenuSafeGridGenerator& grid, const CSafesMiniGameTierDto& safe, SafeCell& cell) {
    const bool isUpToLuck =
        cell.RewardId == ERewardId::None && (cell.Item == EMiniGameSafeItem::None || safes::IsKey(cell.Item));
    if (!isUpToLuck && !IsEarlyReward(safe, cell)) {
        const CSafeTierItem hidden = grid.SpecialItemAt({cell.PosX, cell.PosY}).Item;
        cell.Item = hidden.Id;
        cell.RewardId = hidden.Reward;
    }
}

/// Gives whether the hit was stronger than a hammer's.
bool StoreCell(CTurn& turn, SafeCell reported) {
    CSafesMiniGameTierDto& safe = RequireSafe(turn, reported.Tier);
    const CConfigStaticSafe& config = RequireMiniGame<SafesConfig>(turn).GetSafe(reported.Tier);
    const SInt2 position{reported.PosX, reported.PosY};
    Require(position.x >= 0 && std::cmp_less(position.x, config.Size.width) && position.y >= 0 &&
                std::cmp_less(position.y, config.Size.height),
            "no box at {0}", position);
    SafeCell* held = FindCell(safe, reported);
    CMenuSafeGridGenerator grid;
    grid.Generate(config, safe.Seed);
    const SMiniGameSafeBox box{grid.BoxTypeAt(position),
                               held ? held->SafeBox.Durability : EMiniGameSafeBoxDurability::Intact};
    const SMiniGameSafeBox broken{box.Type, EMiniGameSafeBoxDurability::Destroyed};
    const bool isHammered = reported.SafeBox == safes::GetNext(box);
    Require(!safes::IsDestroyed(box) && (isHammered || reported.SafeBox == broken), "the box at {0} took no such hit",
            position);
    Require(reported.SafeBox == broken ||
                (reported.Item == EMiniGameSafeItem::None && reported.RewardId == ERewardId::None),
            "the box at {0} still stands", position);
    CorrectFind(grid, safe, reported);
    reported.IsUsed = false;
    (held ? *held : safe.Cells.emplace_back()) = reported;
    return !isHammered;
}

/// Gives the cell, marked as used. The client had a video watched first, or a skip-it token spent.
const SafeCell& UseCell(CTurn& turn, const SafeCell& at) {
    SafeCell* cell = FindCell(RequireSafe(turn, at.Tier), at);
    Require(cell && !cell->IsUsed, "nothing waits at {0} {1}", at.PosX, at.PosY);
    cell->IsUsed = true;
    SpendSkipItIfHeld(turn);
    return *cell;
}

void DiscoverCells(CTurn& turn, const CHitDiscoverSafesMiniGameCellRequest& request,
                   CHitDiscoverSafesMiniGameCellResponse& response) {
    std::int64_t hammerHits = 0;
    std::int64_t strongHits = 0;
    for (const SCurrency& tool : request.UsedBoosters) {
        Require(tool.Value > 0, "{0} opens no box", tool);
        turn.Spend(tool, SafesSource);
        const int reach = RequireBy(SafeTools, &SSafeTool::currency, tool.Id, "tool").reach;
        (tool.Id == ECurrency::MiniGameSafesHammer ? hammerHits : strongHits) += std::int64_t{reach} * tool.Value;
    }
    // A tool may find fewer boxes than it reaches, and then breaks those that a hammer would have broken as well.
    Require(std::cmp_less_equal(request.Records.size(), hammerHits + strongHits), "the tools reach fewer boxes");
    for (const SafeCell& cell : request.Records) {
        strongHits -= StoreCell(turn, cell) ? 1 : 0;
    }
    Require(strongHits >= 0, "a hammer breaks no such box at once");
    AnswerPurchase(turn, response);
}

void UseSafeBomb(CTurn& turn, const CHitUseSafeBombRequest& request, CHitUseSafeBombResponse& response) {
    Require(!request.AffectedCells.empty() &&
                UseCell(turn, request.AffectedCells.front()).Item == EMiniGameSafeItem::Bomb,
            "that is no bomb");
    const SafeCell& bomb = request.AffectedCells.front();
    for (const SafeCell& cell : std::span(request.AffectedCells).subspan(1)) {
        StoreCell(turn, cell);
        Require(cell.Tier == bomb.Tier && std::abs(cell.PosX - bomb.PosX) + std::abs(cell.PosY - bomb.PosY) == 1,
                "the bomb does not reach {0} {1}", cell.PosX, cell.PosY);
    }
    response.ModifiedData = turn.Changes();
}

void ClaimSafeCell(CTurn& turn, const CHitClaimSafeCellRewardRequest& request,
                   CHitClaimSafeCellRewardResponse& response) {
    const ERewardId reward = UseCell(turn, request.CellDataDto).RewardId;
    Require(reward != ERewardId::None, "the cell holds no reward");
    GrantAtOnce(turn, {reward, SafesSource});
    response.ModifiedData = turn.Changes();
}

void CompleteSafe(CTurn& turn, const CHitMarkSafeAsCompletedRequest& request, CHitMarkSafeAsCompletedResponse&) {
    CSafesMiniGameTierDto& safe = RequireSafe(turn, request.Tier);
    const auto found = std::ranges::count_if(safe.Cells, [](const SafeCell& cell) {
        return cell.Part != EMiniGameSafeItemPart::None && safes::IsKey(cell.Item);
    });
    Require(found == RequireMiniGame<SafesConfig>(turn).GetSafe(request.Tier).KeyPartsCount(), "keys are missing");
    safe.IsCompleted = true;
}

ERewardId RewardOf(const CTurn& turn, const SafesConfig& config, const CSafesMiniGameTierDto& safe) {
    return config.Rewards.GetReward(turn.state.LiveEvents.EventOrderId, safe.TierId - 1);
}

void ClaimOpenSafes(CTurn& turn, ESeason ended, std::vector<SGrant>& won) {
    const auto* config = FindMiniGame<SafesConfig>(turn);
    if (ended != ESeason::LiveEvent || !config || !turn.state.LiveEvents.SafesMiniGame) {
        return;
    }
    for (CSafesMiniGameTierDto& safe : turn.state.LiveEvents.SafesMiniGame->Tiers) {
        if (safe.IsCompleted && !std::exchange(safe.IsClaimed, true)) {
            won.push_back({RewardOf(turn, *config, safe), SafesSource});
        }
    }
}

void ClaimSafe(CTurn& turn, const CHitClaimSafeTierRewardRequest& request, CHitClaimSafeTierRewardResponse& response) {
    const auto& config = RequireMiniGameToClaim<SafesConfig>(turn);
    CSafesMiniGameTierDto& safe =
        RequireBy(turn.state.LiveEvents.SafesMiniGame->Tiers, &CSafesMiniGameTierDto::TierId, request.Tier, "safe");
    Require(safe.IsCompleted && !safe.IsClaimed, "the safe {0} cannot be claimed", request.Tier);
    safe.IsClaimed = true;
    GrantAtOnce(turn, {RewardOf(turn, config, safe), SafesSource, request.OverrideRegion});
    AnswerPurchase(turn, response);
}

void ServeSafes(CRouter& router) {
    router.On(DiscoverCells);
    router.On(UseSafeBomb);
    router.On(ClaimSafeCell);
    router.On(CompleteSafe);
    router.On(ClaimSafe);
}

const FeatureRegistration
    safesGame({.name = "safes", .serve = ServeSafes, .onConnect = SeedSafes, .onSeasonEnd = ClaimOpenSafes});

} // namespace

} // namespace tramvik::sandbox
