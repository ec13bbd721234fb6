/*
 * Flattens a player's state into named amounts, so that two moments can be compared without
 * knowing what each amount means. FindKeepsakes fills the map through helpers for goods, passes
 * and paid times. SpentBetween takes two such maps and gives what went down, and FindLoss uses
 * that as the allowance when it compares two others. A name that is absent counts as 0 throughout,
 * so something that vanishes shows up as a loss.
 */
#include "support/app/Keepsakes.h"

#include "platform/base/Format.h"
#include "platform/base/Lists.h"
#include "sandbox/player/Player.h"

#include <limits>

namespace tramvik {

namespace {

/// But for the first one, which takes no points: should its pass begin again, it is a second gift.
int ClaimedTiersOf(const CTransportPassDataDto& track) {
    // Extra rewards and both rows are added up, then one is taken off: 2 extras, 3 free and 1
    // premium make 5. With nothing claimed the result stays 0 instead of -1.
    int claimed = track.ClaimedExtraRewardsCount;
    for (const auto* row : {&track.FreeItems, &track.PremiumItems}) {
        claimed += static_cast<int>(std::ranges::count_if(*row, &CTransportPassItemDto::IsFreeRewardClaimed));
    }
    return std::max(claimed - 1, 0);
}

void AddPasses(Amounts& found, const CTransportUserInfoDto& state) {
    const auto add = [&](std::string_view name, const Nullable<CTransportPassDataDto>& track) {
        if (track) {
            // The two flags are added, so that losing either of them makes the amount smaller.
            found[Format("premium {0}", name)] = track->PremiumEnabled + track->PremiumWithBonusEnabled;
            found[Format("claimed tiers of {0}", name)] = ClaimedTiersOf(*track);
        }
    };
    add("transport pass", state.TransportPass.Data);
    add("event pass", state.LiveEvents.TransportPassData);
    add("deals pass", state.StandaloneMiniGames.PassData);
    if (state.League) {
        // Stored as the enum's number, so a move to a league with a smaller number reads as a
        // loss.
        found["league"] = ToUnderlying(state.League->CurrentLeague);
        found["league points"] = state.League->LeaguePoints;
        add("league pass", state.League->LeaguePass->PassData);
        found["league pass points"] = state.League->LeaguePass->LeaguePoints;
    }
    found["weekend points"] = state.WeekendMiniEvent.LeaderboardPoints;
    if (state.StandaloneMiniGames.DeliveryNegotiation) {
        found["tier of the deals"] = state.StandaloneMiniGames.DeliveryNegotiation->ActiveTier;
    }
}

/// Whoever was hired and whatever was switched on until some time, as that time.
void AddPaidTimes(Amounts& found, const CTransportUserInfoDto& state, std::int64_t time) {
    // Stands for a negative end, which means no end at all. As the largest int it cannot be
    // exceeded, so a change to any dated end reads as a loss.
    constexpr int ForGood = std::numeric_limits<int>::max();
    constexpr int Hour = 3600;
    const auto add = [&](const std::string& id, std::int64_t end) {
        // The hour itself does not count: with a time of 1000000, an end of 1003600 is left out
        // and 1003601 is kept.
        if (end < 0 || end > time + Hour) {
            found["end of " + id] = end < 0 ? ForGood : static_cast<int>(end);
        }
    };
    for (const CDispatcherItemDto& dispatcher : state.Dispatchers) {
        add(EnumName(dispatcher.Id), dispatcher.ExpirationTime);
    }
    if (state.StandaloneMiniGames.DeliveryNegotiation) {
        for (const auto& booster : state.StandaloneMiniGames.DeliveryNegotiation->ActiveBoosters) {
            add(EnumName(booster.Id), booster.FinishTime);
        }
    }
}

/// What an event has left over goes with the next one.
bool IsLeftOver(ECurrency currency, const CTransportUserInfoDto& state) {
    // Event currencies are recognised by their enum name, so a new one must begin with "MiniGame"
    // or be added here. They count as long as an event is running.
    const std::string name = EnumName(currency);
    const bool isForEvent = currency == ECurrency::EventToken || name.starts_with("MiniGame");
    return isForEvent && state.LiveEvents.LiveEventId == ELiveEvent::None;
}

void AddGoods(Amounts& found, const CTransportUserInfoDto& state) {
    for (const SCurrency& balance : state.Currencies) {
        if (!IsLeftOver(balance.Id, state)) {
            // Added rather than set, so that several entries with one id are summed.
            found[EnumName(balance.Id)] += balance.Value;
        }
    }
    for (const CMaterialItemDto& stock : state.Materials) {
        found[EnumName(stock.Id)] += stock.Amount;
    }
    for (const CContractItemDto& contract : state.Contracts.Contracts) {
        // Counts what has been delivered: 50 at first and 20 remaining give 30. An untouched
        // contract gets no entry.
        if (contract.RemainingMaterialAmount < contract.InitialMaterialAmount) {
            found[Format("goods at contract {0}", contract.Id)] =
                contract.InitialMaterialAmount - contract.RemainingMaterialAmount;
        }
    }
    for (const CFactoryItemDto& factory : state.Factories) {
        // Queued and finished units are counted together, so a unit that is completed in between
        // does not look lost.
        found[Format("units in {0}", factory.Factory)] =
            CountOf(factory.MaterialsInQueue) + CountOf(factory.MaterialsInFinalState);
    }
}

int AmountIn(const Amounts& amounts, const std::string& name) {
    const auto found = amounts.find(name);
    return found == amounts.end() ? 0 : found->second;
}

} // namespace

// One left run with an end other than 0 is enough.
bool HasSeasonBeforeItsTime(const sandbox::SPlayer& player) {
    const sandbox::SLeftRuns& left = player.left;
    return left.transportPass.fullEnd != 0 || left.leaguePass.fullEnd != 0 || left.miniGame.fullEnd != 0;
}

// Currencies, materials and vehicles use their bare enum names as keys in one map, so a name must
// not occur in two of these enums.
Amounts FindKeepsakes(const sandbox::SPlayer& player, std::int64_t time) {
    const CTransportUserInfoDto& state = player.state;
    Amounts found{
        {"level", state.Progress.Level},
        {"plots", CountOf(state.OwnedLandForSale)},
        {"buildings", CountOf(state.City.Buildings)},
        {"merges", CountOf(state.EvolutionMerge.RunningMerges)},
    };
    AddGoods(found, state);
    AddPasses(found, state);
    AddPaidTimes(found, state, time);
    for (const CVehicleItemDto& vehicle : state.Vehicles.Vehicles) {
        // A vehicle that is not owned is entered as 0, so losing one reads as a drop from its
        // capacity.
        found[EnumName(vehicle.Id)] = vehicle.IsOwned ? vehicle.CurrentCapacity : 0;
    }
    for (const CMessageDto& letter : state.MessagesData.Messages) {
        // Adds 1 for an unclaimed letter with rewards, else 0.
        found["letters with gifts"] += !letter.IsClaimed && !letter.Reward.Rewards.empty();
    }
    for (const CChallengeDto& challenge : state.Challenges.ActiveChallenges) {
        // The end of an event pays for those that are met.
        if (challenge.Type == EChallengeType::Event && challenge.ProgressPoints < challenge.TargetProgressPoints) {
            // An event challenge at 30 of 50 is kept as 30; at 50 of 50 it gets no entry.
            found["challenge " + challenge.Guid] = challenge.ProgressPoints;
        }
    }
    return found;
}

// From 100 to 70 gives 30, from 100 to 120 gives 0. Names found only in the later amounts are
// ignored, as nothing of them was there to spend.
Amounts SpentBetween(const Amounts& earlier, const Amounts& later) {
    Amounts spent;
    for (const auto& [name, amount] : earlier) {
        spent[name] = std::max(amount - AmountIn(later, name), 0);
    }
    return spent;
}

// With 100 before and 30 spent, 70 after is no loss, but 69 is reported as "69 of 100 left": the
// message shows the amount before, without taking off what was spent.
std::string FindLoss(const Amounts& before, const Amounts& after, const Amounts& spent) {
    std::vector<std::string> lost;
    for (const auto& [name, amount] : before) {
        if (AmountIn(after, name) < amount - AmountIn(spent, name)) {
            lost.push_back(Format("{0} ({1} of {2} left)", name, AmountIn(after, name), amount));
        }
    }
    return Join(", ", lost);
}

} // namespace tramvik
