#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/daily/ConfigStaticChallenges.h"
#include "config/game/ConfigStaticGame.h"
#include "config/story/StoryProgressionTask.h"
#include "platform/base/Lists.h"
#include "protocol/challenges/ChallengeHits.h"
#include "protocol/values/ServerData.h"
#include "sandbox/ads/AdAllowances.h"
#include "sandbox/city/CityEconomy.h"
#include "sandbox/events/LiveEvents.h"
#include "sandbox/player/Draws.h"
#include "sandbox/player/Records.h"
#include "sandbox/progress/StoryTasks.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/rewards/Seasons.h"
#include "sandbox/server/Feature.h"
#include "sandbox/server/Refusal.h"
#include "sandbox/server/Turn.h"
#include "sandbox/vehicles/Fleet.h"

namespace tramvik::sandbox {

namespace {

using Dailies = CConfigStaticChallenges;

constexpr SCurrency PickaxesPerChallenge{ECurrency::MiniGameMiningPickaxe, 6};
constexpr SCurrency HammersPerChallenge{ECurrency::MiniGameSafesHammer, 3};

bool HoldsChallenge(const CTurn& turn, EChallengeType type, EChallengeId id) {
    return std::ranges::any_of(turn.state.Challenges.ActiveChallenges,
                               [&](const auto& held) { return held.Type == type && held.Id == id; });
}

void AddDaily(CTurn& turn, EChallengeId id, int target, std::vector<SCurrency> rewards) {
    turn.state.Challenges.ActiveChallenges.push_back({.Id = id,
                                                      .Type = EChallengeType::Daily,
                                                      .Guid = CServerData::GetUidShort(),
                                                      .TargetProgressPoints = target,
                                                      .Rewards = std::move(rewards)});
}

bool IsOpenTo(const CTurn& turn, EChallengeId id, int level) {
    // A perfect fleet or city leaves nothing to do for some.
    if ((id == EChallengeId::EvolveVehicle && !HasStarsToEarn(turn)) ||
        (id == EChallengeId::UpgradeAnyVehicle && std::ranges::all_of(turn.state.Vehicles.Vehicles, IsFullyUpgraded)) ||
        (id == EChallengeId::UpgradeAnyEconomyOrSupportBuilding && !HasHomesToUpgrade(turn))) {
        return false;
    }
    return Dailies::IsChallengeValidForLevel(id, level);
}

bool IsComplete(const CChallengeDto& challenge) {
    return challenge.ProgressPoints >= challenge.TargetProgressPoints;
}

/// What the player has met today and not claimed pays when the day ends.
void PayOutDailies(CTurn& turn) {
    std::vector<SCurrency> owed;
    int met = 0;
    for (CChallengeDto& challenge : turn.state.Challenges.ActiveChallenges) {
        if (challenge.Type != EChallengeType::Daily || challenge.IsClaimed) {
            continue;
        }
        // It comes last.
        challenge.ProgressPoints += challenge.Id == EChallengeId::CompleteAnyDailyChallenge ? met : 0;
        if (IsComplete(challenge)) {
            ++met;
            owed.insert(owed.end(), challenge.Rewards.begin(), challenge.Rewards.end());
        }
    }
    if (!owed.empty()) {
        QueueCurrencies(turn, owed);
    }
}

/// A player below the level of the challenges gets its set, to have one on reaching it.
void DrawDailies(CTurn& turn) {
    PayOutDailies(turn);
    std::erase_if(turn.state.Challenges.ActiveChallenges,
                  [](const auto& held) { return held.Type == EChallengeType::Daily; });
    const int level = std::max(turn.SeenLevel(), Dailies::UnlockLevelChallenges);
    std::vector<const CChallengesBase*> pool = CConfigStatic::Challenges().GetChallenges(EChallengeType::Daily);
    std::erase_if(pool, [&](const CChallengesBase* row) {
        const SMinMax levels = row->playerLevelRange;
        return level < levels.min || (levels.max != -1 && level >= levels.max) || !IsOpenTo(turn, row->id, level) ||
               (row->id == EChallengeId::CompleteEventChallenges && !IsEventRunning(turn));
    });

    std::vector<const CChallengesBase*> drawn;
    while (CountOf(drawn) < Dailies::DailyChallengesCount && !pool.empty()) {
        const auto* fixed = FindBy(pool, &CChallengesBase::isAlwaysIncluded, true);
        const CChallengesBase* row = fixed ? *fixed : DrawWeighted(pool, &CChallengesBase::GenerationPriority);
        drawn.push_back(row);
        std::erase_if(pool, [&](const CChallengesBase* other) { return other->id == row->id; });
    }
    // The client lists them as they come, the highest first.
    std::ranges::stable_sort(drawn, std::greater(), &CChallengesBase::frontendOrder);
    for (const CChallengesBase* row : drawn) {
        AddDaily(turn, row->id, row->progressPoints.Value(), {row->reward});
    }
    // Its card has room for one reward, so the two take turns.
    const bool paysKeys = turn.SeenLevel() >= CConfigStaticGame::SpecialItemsUnlockLevel &&
                          CServerData::EpochDays(turn.Time(), 0) % 2 == 0;
    AddDaily(turn, EChallengeId::CompleteAnyDailyChallenge, CountOf(drawn),
             {paysKeys ? SCurrency{ECurrency::HardKey, Dailies::SpecialChallengeHardKeyReward}
                       : SCurrency{ECurrency::SoftCurrency, Dailies::SpecialChallengeSoftCurrencyReward}});
}

const CConfigStaticLiveEvent& EventOf(const CTurn& turn) {
    return RequireRow(CConfigStatic::LiveEvents().GetEventConfig(turn.state.LiveEvents.LiveEventId),
                      turn.state.LiveEvents.LiveEventId);
}

/// They get harder with the number completed. Prefers one that the player does not hold.
const CEventChallengeData& NextEventChallenge(CTurn& turn) {
    const int completed = turn.state.Challenges.DesignInfo.Ensure().CompletedEventChallenges;
    const auto& categories = EventOf(turn).AllEventChallenges;
    const auto category = std::find_if(categories.begin(), categories.end() - 1,
                                       [&](const auto& each) { return each.CompletedTasksRange.Contains(completed); });
    for (int tries = category->ChallengesCount(); tries > 0; --tries) {
        const CEventChallengeData& next = category->GetNext(turn.player.events.eventChallengesSet++);
        if (IsOpenTo(turn, next.ChallengeId, turn.SeenLevel()) &&
            !HoldsChallenge(turn, EChallengeType::Event, next.ChallengeId)) {
            return next;
        }
    }
    return EventOf(turn).FirstPremiumChallenge;
}

/// A later one, too, is open from the start: the client counts what the player does before it has heard of it.
void AddEventChallenge(CTurn& turn, const CEventChallengeData& row, bool isPremium) {
    std::vector<SCurrency> rewards{
        {ECurrency::EventToken, CConfigStaticLiveEvents::GetEventChallengeReward(row.Difficulty)}};
    if (const auto& game = EventOf(turn).MiniGame) {
        rewards.push_back(game->Type == EMiniGame::Mining ? PickaxesPerChallenge : HammersPerChallenge);
    }
    turn.state.Challenges.ActiveChallenges.push_back({.Id = row.ChallengeId,
                                                      .Type = EChallengeType::Event,
                                                      .Difficulty = row.Difficulty,
                                                      .Guid = CServerData::GetUidShort(),
                                                      .TargetProgressPoints = row.TargetProgressPoints.Value(),
                                                      .IsPremiumOnly = isPremium,
                                                      .UnlockTime = turn.state.LiveEvents.EventUnlockTime,
                                                      .Rewards = std::move(rewards)});
}

void ReplaceEventChallenge(CTurn& turn, const CChallengeDto gone) {
    if (IsEventRunning(turn)) {
        AddEventChallenge(turn, NextEventChallenge(turn), gone.IsPremiumOnly);
    }
    std::erase_if(turn.state.Challenges.ActiveChallenges, [&](const auto& held) { return held.Guid == gone.Guid; });
}

void Claim(CTurn& turn, CChallengeDto& challenge) {
    challenge.IsClaimed = true;
    for (const SCurrency& reward : challenge.Rewards) {
        turn.Give(reward, ESpendCurrencySource::Challenges);
    }
    if (challenge.Type == EChallengeType::Event) {
        turn.Count(EChallengeId::CompleteEventChallenges);
        ++turn.state.Challenges.DesignInfo.Ensure().CompletedEventChallenges;
    }
}

/// What the player has met before the event locked pays though it was not claimed. The tokens may reach one more reward
/// of the pass.
void PayOutEventChallenges(CTurn& turn) {
    for (CChallengeDto& challenge : turn.state.Challenges.ActiveChallenges) {
        if (challenge.Type == EChallengeType::Event && IsComplete(challenge) && !challenge.IsClaimed) {
            Claim(turn, challenge);
        }
    }
}

void SetEventChallenges(CTurn& turn) {
    const CPlayerDataLiveEventsDto& event = turn.state.LiveEvents;
    if (event.LiveEventId == ELiveEvent::None) {
        return;
    }
    if (turn.player.events.eventChallengesSet == 0) {
        AddEventChallenge(turn, EventOf(turn).FirstPremiumChallenge, true);
        for (int i = 1; i < EventOf(turn).ChallengesCount; ++i) {
            AddEventChallenge(turn, NextEventChallenge(turn), false);
        }
    }
    if (turn.now >= event.EventLockTime) {
        PayOutEventChallenges(turn);
        return;
    }
    // The clock had been ahead, and the event over.
    for (const CChallengeDto& challenge : std::vector(turn.state.Challenges.ActiveChallenges)) {
        if (challenge.Type == EChallengeType::Event && challenge.IsClaimed) {
            ReplaceEventChallenge(turn, challenge);
        }
    }
}

bool CountsNow(const CTurn& turn, const CChallengeDto& challenge) {
    const bool isEvent = challenge.Type == EChallengeType::Event;
    const auto& pass = isEvent ? turn.state.LiveEvents.TransportPassData : turn.state.TransportPass.Data;
    return challenge.UnlockTime <= turn.Time() && (!isEvent || IsEventRunning(turn)) &&
           (!challenge.IsPremiumOnly || pass->PremiumEnabled);
}

void CountForChallenges(CTurn& turn, EChallengeId action, int amount) {
    if (turn.Level() < Dailies::UnlockLevelChallenges) {
        return;
    }
    for (CChallengeDto& challenge : turn.state.Challenges.ActiveChallenges) {
        if (challenge.Id == action && CountsNow(turn, challenge)) {
            challenge.ProgressPoints += std::min(amount, challenge.TargetProgressPoints - challenge.ProgressPoints);
        }
    }
}

void ClaimChallenge(CTurn& turn, const CClaimChallengeRequest& request, CClaimChallengeResponse& response) {
    auto& challenges = turn.state.Challenges.ActiveChallenges;
    CChallengeDto& challenge = RequireBy(challenges, &CChallengeDto::Guid, request.Guid, "challenge");
    Require(IsComplete(challenge) && !challenge.IsClaimed, "the challenge {0} cannot be claimed", challenge.Id);
    Claim(turn, challenge);
    if (challenge.Type == EChallengeType::Daily) {
        AdvanceStory(turn, EStoryProgressionRequirement::CompleteDailyChallenge);
        turn.Count(EChallengeId::CompleteAnyDailyChallenge);
        if (std::ranges::all_of(
                challenges, [](const auto& each) { return each.Type != EChallengeType::Daily || IsComplete(each); })) {
            turn.Count(EChallengeId::CompleteAllDailyChallenges);
        }
    } else if (challenge.Type == EChallengeType::Event) {
        ReplaceEventChallenge(turn, challenge);
    }
    response.DesignInfo = turn.state.Challenges.DesignInfo;
    response.NewData = turn.Changes();
}

void DiscardChallenge(CTurn& turn, const CHitDiscardChallengeRequest& request, CHitDiscardChallengeResponse& response) {
    const CChallengeDto challenge =
        RequireBy(turn.state.Challenges.ActiveChallenges, &CChallengeDto::Guid, request.Guid, "challenge");
    Require(challenge.Type == EChallengeType::Event, "only an event's challenge can be discarded");
    std::int64_t& nextFree = turn.state.LiveEvents.NextAvailableChallengeDiscardTime;
    if (request.UseAd) {
        PayWithAd(turn, EAdType::EventChallengeDiscard);
    } else if (request.UseHardCurrency) {
        turn.SpendHard(CConfigStaticLiveEvents::DiscardHardCurrencyPrice, ESpendCurrencySource::EventChallengeDiscard);
    } else {
        Require(turn.Time() >= nextFree, "the free discard is cooling down");
        nextFree = turn.Time() + CConfigStaticLiveEvents::CooldownOfEventChallengeDiscard;
    }
    ReplaceEventChallenge(turn, challenge);
    response.NextAvailableChallengeDiscardTime = nextFree;
    response.NewData = turn.Changes();
}

void ServeChallenges(CRouter& router) {
    router.On(ClaimChallenge);
    router.On(DiscardChallenge);
}

const FeatureRegistration challenges({.name = "challenges",
                                      .serve = ServeChallenges,
                                      .onConnect = SetEventChallenges,
                                      .onNewDay = DrawDailies,
                                      .onAction = CountForChallenges,
                                      .onSeasonEnd = [](CTurn& turn, ESeason ended, std::vector<SGrant>&) {
                                          if (ended == ESeason::LiveEvent) {
                                              PayOutEventChallenges(turn);
                                          }
                                      }});

} // namespace

} // namespace tramvik::sandbox
