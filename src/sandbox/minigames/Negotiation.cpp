/*
 * Runs seasons of a guessing game in which the player places materials into the slots of a
 * delivery and pays one point of patience for each. Connecting closes or moves the old season,
 * starts the next when its pause is over, and draws the active delivery and the one after it. Each
 * placement fills the current row of attempts and marks the slot as found if it is right; when all
 * are found, the next tier becomes active. Patience returns with time, so it is brought up to date
 * before anything spends it or changes its rules.
 */
#include "sandbox/minigames/Negotiation.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/game/ConfigStaticGame.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/minigames/ConfigStaticMiniGameDeliveryNegotiation.h"
#include "config/minigames/ConfigStaticStandaloneMiniGames.h"
#include "config/profile/ConfigStaticProfile.h"
#include "platform/base/Lists.h"
#include "protocol/minigames/DeliveryNegotiationHits.h"
#include "sandbox/passes/Passes.h"
#include "sandbox/player/Draws.h"
#include "sandbox/player/Records.h"
#include "sandbox/rewards/SeasonCalendar.h"
#include "sandbox/server/Feature.h"
#include "sandbox/server/Refusal.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

namespace {

using NegotiationConfig = CConfigStaticMiniGameDeliveryNegotiation;
using Delivery = CDeliveryNegotiationTierDto;
using Slot = CDeliveryNegotiationMaterialDto;

constexpr int DaysToClaimAfterSeason = 2;
constexpr int DaysBetweenSeasons = 5;
constexpr ECurrency Patience = ECurrency::DeliveryNegotiationPatience;
constexpr ECurrency SeasonCurrencies[] = {Patience, ECurrency::StandaloneMiniGameToken};
constexpr auto NegotiationSource = ESpendCurrencySource::StandaloneMiniGame;
constexpr ECustomer Advisors[] = {ECustomer::Foreman, ECustomer::Naturalist, ECustomer::Scientist, ECustomer::Merchant,
                                  ECustomer::Showman};

const NegotiationConfig& NegotiationRules() {
    return *CConfigStatic::StandaloneMiniGames().GetMiniGame<NegotiationConfig>(
        EStandAloneMiniGame::DeliveryNegotiation);
}

CDeliveryNegotiationDto& NegotiationOf(const CTurn& turn) {
    Require(turn.state.StandaloneMiniGames.DeliveryNegotiation != nullptr, "no negotiation runs");
    return *turn.state.StandaloneMiniGames.DeliveryNegotiation;
}

// Collects the materials unlocked from level 0 up to the player's level and takes each one drawn
// out of the pool, so no material appears twice in a delivery. Slot indexes run from 0 in list
// order, which lets other functions use them as positions in the list.
Delivery DrawDelivery(const CTurn& turn, int tier) {
    std::vector<EMaterialId> pool;
    for (int level = 0; level <= std::min(turn.Level(), CConfigStaticProfile::MAX_LEVEL); ++level) {
        const auto unlocked = CConfigStatic::Materials().GetRegularMaterialsUnlockedOnLevel(level);
        pool.insert(pool.end(), unlocked.begin(), unlocked.end());
    }
    Delivery delivery{tier, DrawOne(Advisors)};
    for (int slot = 0; slot < NegotiationRules().GetTier(tier).Columns; ++slot) {
        delivery.Materials.push_back({slot, DrawOne(pool)});
        std::erase(pool, delivery.Materials.back().MaterialId);
    }
    return delivery;
}

// Needs a season with pass data. Boosters are handed over with their end times instead of being
// filtered here, so that a period in which one ran out can be counted in both parts.
SPatienceRecovery RecoveryOf(const CTurn& turn) {
    constexpr SDeliveryNegotiationPatience Rules = NegotiationConfig::Patience;
    const CStandaloneMiniGameDto& season = turn.state.StandaloneMiniGames;
    const int passBonus =
        season.PassData->PremiumWithBonusEnabled ? NegotiationRules().PassData.PremiumExtraPatiencePoints : 0;
    SPatienceRecovery recovery{
        .Capacity = Rules.MaxPoints + passBonus, .Period = Rules.RegenerationTimeInSecs, .SeasonEnd = season.EndTime};
    for (const CStandaloneMiniGameActiveBoosterDto& booster : NegotiationOf(turn).ActiveBoosters) {
        if (booster.Id == EStandaloneMiniGameBooster::Capacity) {
            recovery.BonusCapacity = booster.BonusValue;
            recovery.BonusCapacityEnd = booster.FinishTime;
        } else if (booster.Id == EStandaloneMiniGameBooster::Recharge) {
            recovery.FasterPeriod = booster.OverrideValue;
            recovery.FasterPeriodEnd = booster.FinishTime;
        }
    }
    return recovery;
}

// The balance can exceed the capacity, since ReturnMaterials gives points back without a limit,
// hence the test for at least as much.
bool IsPatienceFull(const CTurn& turn) {
    return turn.Balance(Patience) >= RecoveryOf(turn).CapacityAt(turn.Time());
}

} // namespace

// Does nothing without a negotiation, so it can be called outside a season.
void RegainPatience(CTurn& turn) {
    if (turn.state.StandaloneMiniGames.DeliveryNegotiation) {
        const int points = RecoveryOf(turn).Regain(NegotiationOf(turn).LastPatienceRegenerationTime, turn.Time(),
                                                   turn.Balance(Patience));
        turn.Give({Patience, points}, NegotiationSource);
    }
}

namespace {

/// A point that came back and was spent in one turn changes nothing here, but the client has counted it.
void ReportPatience(CTurn& turn, CModifiedDataDto& changes) {
    RegainPatience(turn);
    const auto isPatience = [](const SModifiedCurrency& moved) { return moved.CurrencyDiff.Id == Patience; };
    // Looks at the movements and not at their sum: a point gained and a point spent leave the
    // balance as it was, yet the client still gets the current value.
    if (std::ranges::any_of(turn.update.AnalyticsCurrencyData, isPatience)) {
        FindOrAdd(changes.NewCurrencyVal, &SCurrency::Id, Patience).Value = turn.Balance(Patience);
    }
}

// The leaderboards count as following one another, so boards of 7 and 7 days make a season of 14.
int DaysOfSeason() {
    int days = 0;
    for (const auto& board : NegotiationRules().Leaderboards) {
        days += board.DurationInDays;
    }
    return days;
}

void StartNegotiationSeason(CTurn& turn) {
    const NegotiationConfig& rules = NegotiationRules();
    const int today = LocalDay(turn, turn.now);
    const int days = DaysOfSeason();
    CTransportPassDataDto track =
        NewPassTrack(EBattlePassType::StandaloneMiniGamePass, today, rules.PassData.ExtraRewards);
    for (int tier = 0; tier < rules.PassData.RewardsCount(); ++tier) {
        AddPassTier(track, rules.PassData.GetFreeItemAt(tier), rules.PassData.GetPremiumItemAt(tier));
    }
    // Replaces the whole season. With 14 days from day 100 it ends at local midnight of day 114,
    // rewards can be claimed until 116, and the next may start 5 days later, on 121. No tiers are
    // drawn yet; FollowNegotiationSeasons does that.
    turn.state.StandaloneMiniGames = {
        .MiniGameId = rules.Type,
        .StartTime = LocalMidnight(turn, today),
        .EndTime = LocalMidnight(turn, today + days),
        .AfterEndTime = LocalMidnight(turn, today + days + DaysToClaimAfterSeason),
        .PassData = std::move(track),
        .DeliveryNegotiation = CDeliveryNegotiationDto{.ActiveTier = 1,
                                                       .PatienceMaxPoints = NegotiationConfig::Patience.MaxPoints,
                                                       .PatienceRegenerationTime = static_cast<int>(
                                                           NegotiationConfig::Patience.RegenerationTimeInSecs),
                                                       .LastPatienceRegenerationTime = turn.now},
        .Leaderboard = CEventLeaderboardDto()};
    turn.player.left.miniGame.since = turn.now;
    turn.Give({Patience, NegotiationConfig::Patience.MaxPoints}, NegotiationSource);
}

/// The player holds one tier beyond the active one. Gives the tier that it added, if any.
Nullable<Delivery> DrawAhead(const CTurn& turn, CDeliveryNegotiationDto& game) {
    const int next = game.Tiers.empty() ? game.ActiveTier : std::max(game.Tiers.back().Tier + 1, game.ActiveTier);
    if (next > game.ActiveTier + 1) {
        return nullptr;
    }
    game.Tiers.push_back(DrawDelivery(turn, next));
    std::erase_if(game.Tiers, [&](const Delivery& tier) { return tier.Tier < game.ActiveTier; });
    return game.Tiers.back();
}

// Gives 0 when no season is set, even if AfterEndTime still holds the date from which the pause is
// counted.
std::int64_t EndOf(const CStandaloneMiniGameDto& season) {
    return season.MiniGameId == EStandAloneMiniGame::None ? 0 : season.AfterEndTime;
}

void MoveSeason(CStandaloneMiniGameDto& season, std::int64_t seconds) {
    for (std::int64_t* date : {&season.StartTime, &season.EndTime, &season.AfterEndTime}) {
        *date += seconds;
    }
    if (season.Leaderboard) {
        season.Leaderboard->EndTime += seconds;
    }
}

void PayOutSeason(CTurn& turn) {
    PayOut(turn, ESeason::Negotiation, SeasonCurrencies);
}

/// The next one waits for some days after the end.
CStandaloneMiniGameDto NoSeason(CTurn& turn) {
    return {.AfterEndTime = std::min(turn.state.StandaloneMiniGames.AfterEndTime, turn.now)};
}

/// The client learns of a season only when it connects.
void FollowNegotiationSeasons(CTurn& turn) {
    CStandaloneMiniGameDto& season = turn.state.StandaloneMiniGames;
    const SSeasonRules<CStandaloneMiniGameDto> seasons{.days = DaysOfSeason() + DaysToClaimAfterSeason,
                                                       .currencies = {SeasonCurrencies, NegotiationSource},
                                                       .payOut = PayOutSeason,
                                                       .end = EndOf,
                                                       .move = MoveSeason,
                                                       .next = NoSeason};
    // Has to come before the start check, which reads the AfterEndTime that this step may replace.
    // While a season runs, that date lies ahead and no new one starts.
    CSeasonCalendar(turn, seasons, season, turn.player.left.miniGame).Follow();
    if (turn.Level() >= CConfigStaticGame::UnlockLevelStandaloneMiniGames &&
        turn.now >= season.AfterEndTime + DaysBetweenSeasons * CServerData::SecondsPerDay) {
        StartNegotiationSeason(turn);
    }
    // `season` refers to the player's state, so this sees a season started just above and fills it
    // with the active tier and the next.
    while (season.DeliveryNegotiation && DrawAhead(turn, *season.DeliveryNegotiation)) {
    }
    RegainPatience(turn);
}

Delivery& ActiveDelivery(CDeliveryNegotiationDto& game) {
    return RequireBy(game.Tiers, &Delivery::Tier, game.ActiveTier, "tier");
}

bool HasEmptySlot(const Delivery& row) {
    return FindBy(row.Materials, &Slot::MaterialId, EMaterialId::None);
}

/// A new row starts with the materials that have been found.
Delivery& RowInProgress(CDeliveryNegotiationDto& game) {
    // A row is in progress while it has an empty slot. A full one is followed by a copy of the
    // active delivery in which only found materials stay: with slots 0 and 2 of four found, 1 and
    // 3 are cleared. Tier serves as the row's number here, starting at 1.
    auto& rows = game.AttemptsDuringTier;
    if (rows.empty() || !HasEmptySlot(rows.back())) {
        rows.push_back(ActiveDelivery(game));
        rows.back().Tier = CountOf(rows);
        for (Slot& slot : rows.back().Materials) {
            slot.MaterialId = slot.IsPositionFound ? slot.MaterialId : EMaterialId::None;
        }
    }
    return rows.back();
}

/// In the tutorial the first slot is always right, and the others are wrong while they can be.
void RigForTutorial(std::vector<Slot>& wanted, int slot, EMaterialId material) {
    // The material must be among the wanted ones, which PlaceMaterial checks before the call.
    const int rightSlot = FindBy(wanted, &Slot::MaterialId, material)->Index;
    // Changes the solution, not the guess. If A, B, C are wanted and C goes into slot 0, the order
    // becomes C, B, A. B in slot 1 would now be right, so it trades places with A. The last slot
    // has no neighbour to trade with and stays right.
    if (slot == 0) {
        std::swap(wanted[0].MaterialId, wanted[rightSlot].MaterialId);
    } else if (slot == rightSlot && slot + 1 < CountOf(wanted)) {
        std::swap(wanted[slot].MaterialId, wanted[slot + 1].MaterialId);
    }
}

void PlaceMaterial(CTurn& turn, CDeliveryNegotiationDto& game,
                   const CHitDeliveryNegotiationAssignedMaterialRecord& placed) {
    turn.At(placed.AssignedTimeIsSecs);
    // Patience that is left may be used up while the rewards can be claimed.
    Require(turn.Time() < turn.state.StandaloneMiniGames.AfterEndTime, "the season is over");
    RegainPatience(turn);
    // At full patience no recovery is under way, so the clock starts with this spend. Checked
    // after Spend, the balance would already be lower, and the time spent at full would count
    // towards the next point.
    if (IsPatienceFull(turn)) {
        game.LastPatienceRegenerationTime = turn.Time();
    }
    turn.Spend({Patience, 1}, NegotiationSource);

    std::vector<Slot>& wanted = ActiveDelivery(game).Materials;
    Delivery& row = RowInProgress(game);
    Slot& slot = RequireBy(row.Materials, &Slot::Index, placed.SlotIndex, "slot");
    Require(slot.MaterialId == EMaterialId::None, "the slot {0} is taken", slot.Index);
    // Found materials are copied into each new row, so they count as used and cannot be placed
    // again.
    Require(FindBy(wanted, &Slot::MaterialId, placed.MaterialId) &&
                !FindBy(row.Materials, &Slot::MaterialId, placed.MaterialId),
            "{0} is not at hand", placed.MaterialId);
    if (turn.state.Progress.TutorialStates.TutorialStateDeliveryNegotiation !=
        ETutorialStateDeliveryNegotiation::Done) {
        RigForTutorial(wanted, slot.Index, placed.MaterialId);
    }
    slot.MaterialId = placed.MaterialId;
    // The mark goes into the wanted delivery as well, because the next row is copied from there.
    // The tutorial swap has to be done by now, as it decides what is right.
    slot.IsPositionFound = wanted[slot.Index].IsPositionFound = wanted[slot.Index].MaterialId == placed.MaterialId;
    // True only while the row is partly filled. Must be set before the rows are cleared below,
    // since `row` refers to one of them.
    game.HasAttemptedAnyMaterial = HasEmptySlot(row);

    if (std::ranges::all_of(wanted, &Slot::IsPositionFound)) {
        turn.Give(NegotiationConfig::CompleteTierCurrency, NegotiationSource);
        game.AttemptsDuringTier.clear();
        ++game.ActiveTier;
    }
}

void PlaceMaterials(CTurn& turn, const CHitDeliveryNegotiationAttemptAddNewMaterialsRequest& request,
                    CHitDeliveryNegotiationAttemptAddNewMaterialsResponse& response) {
    CDeliveryNegotiationDto& game = NegotiationOf(turn);
    for (const auto& placed : request.Records) {
        PlaceMaterial(turn, game, placed);
    }
    game.TargetCheckSlotIndex = request.TargetCheckSlotIndex;
    // Drawn after all records, since adding a tier may move the list that PlaceMaterial refers
    // into.
    response.NewGeneratedTier = DrawAhead(turn, game);
    response.ModifiedData = turn.Changes();
}

void ReturnMaterials(CTurn& turn, const CHitDeliveryNegotiationReturnAttemptMaterialRequest& request,
                     CHitDeliveryNegotiationReturnAttemptMaterialResponse& response) {
    CDeliveryNegotiationDto& game = NegotiationOf(turn);
    RegainPatience(turn);
    for (const auto& returned : request.Records) {
        Require(returned.MaterialId != EMaterialId::None, "that is no material");
        Slot& slot =
            RequireBy(RowInProgress(game).Materials, &Slot::MaterialId, returned.MaterialId, "placed material");
        const auto& rows = game.AttemptsDuringTier;
        // A material found in the previous row was carried over, not placed and paid for in this
        // one, so it cannot be returned for a point.
        Require(rows.size() < 2 || !rows[rows.size() - 2].Materials[slot.Index].IsPositionFound,
                "{0} was found earlier", returned.MaterialId);
        slot = {.Index = slot.Index};
        // Undoes the mark in the delivery too; otherwise the next row would start with this
        // material in place.
        ActiveDelivery(game).Materials[slot.Index].IsPositionFound = false;
        turn.Give({Patience, 1}, NegotiationSource);
    }
    response.ModifiedData = turn.Changes();
}

void ServeNegotiation(CRouter& router) {
    router.On(PlaceMaterials);
    router.On(ReturnMaterials);
}

const FeatureRegistration negotiation({.name = "negotiation",
                                       .stage = EStage::Calendar,
                                       .serve = ServeNegotiation,
                                       .onConnect = FollowNegotiationSeasons,
                                       .onChanges = ReportPatience});

} // namespace

// Ends at EndTime, while PlaceMaterial accepts placements until AfterEndTime.
bool IsNegotiationRunning(const CTurn& turn) {
    const CStandaloneMiniGameDto& season = turn.state.StandaloneMiniGames;
    return season.DeliveryNegotiation && turn.Time() < season.EndTime;
}

void ActivateBooster(CTurn& turn, const CStandaloneMiniGameBooster& booster) {
    // Settles the time so far under the old rules, before the booster changes capacity or period.
    RegainPatience(turn);
    CDeliveryNegotiationDto& game = NegotiationOf(turn);
    if (auto* held = FindBy(game.ActiveBoosters, &CStandaloneMiniGameActiveBoosterDto::Id, booster.Id)) {
        // Time left is kept and an expired booster starts from now. With 600 seconds more, an end
        // at 1000 becomes 1600 if it is 400 now, and 1900 if it is 1300.
        held->FinishTime = std::max(held->FinishTime, turn.Time()) + booster.DurationInSeconds;
    } else {
        game.ActiveBoosters.push_back(
            {booster.Id, turn.Time() + booster.DurationInSeconds, booster.BonusValue, booster.OverrideValue});
    }
    if (booster.Id == EStandaloneMiniGameBooster::Capacity && IsPatienceFull(turn)) {
        game.LastPatienceRegenerationTime = turn.Time();
    }
}

} // namespace tramvik::sandbox
