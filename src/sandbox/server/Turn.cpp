/*
 * Carries out one request's changes to a player and works out what to tell the client about them.
 * The constructor copies the lists that will be compared, handlers then change the live state,
 * partly through `Give` and `Spend`, and `Changes` sets the two side by side. `At` moves the turn
 * to the client's date of an action, after checking it against the server's clock and the player's
 * earlier actions. Some payments also feed the story or, through `Raise`, the features' action
 * hooks.
 */
#include "sandbox/server/Turn.h"

#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMerging.h"
#include "platform/base/Lists.h"
#include "protocol/values/ServerData.h"
#include "sandbox/progress/StoryTasks.h"

#include <charconv>
#include <climits>

namespace tramvik::sandbox {

namespace {

/// The records that are new or differ. Records keep their places, so most are settled by one comparison.
template <class Record>
std::vector<Record> ChangedRecords(const std::vector<Record>& earlier, const std::vector<Record>& later) {
    // A record that sits in another place is looked up in the whole earlier list before it counts
    // as changed. From [A, B, C] to [A, C], C now stands where B was but is found, so nothing is
    // reported. Removals do not show here; `Changes` sends the full count beside several of the
    // lists.
    std::vector<Record> changed;
    for (std::size_t i = 0; i < later.size(); ++i) {
        if ((i >= earlier.size() || earlier[i] != later[i]) && !Contains(earlier, later[i])) {
            changed.push_back(later[i]);
        }
    }
    return changed;
}

// Goes by id alone: a record whose id was there before is left out even if its other fields
// differ.
template <class Record> std::vector<Record> NewRecords(const std::vector<Record>& earlier, std::vector<Record> later) {
    std::erase_if(later, [&](const Record& record) { return FindBy(earlier, &Record::Id, record.Id) != nullptr; });
    return later;
}

// Adds in 64 bits, so that the sum cannot wrap before it is capped: 2147483000 and 1000 give
// 2147483647.
int CappedSum(int held, int added) {
    return static_cast<int>(std::min<std::int64_t>(std::int64_t{held} + added, INT_MAX));
}

} // namespace

// `before` takes copies, and its values must follow the order of the fields in `SBefore`. The last
// action may lie ahead of `now`, since `At` accepts dates slightly in the future; `min` keeps that
// from narrowing the window.
CTurn::CTurn(SPlayer& player, std::int64_t now, SServerRules rules)
    : player(player), state(player.state), now(now), rules(rules), before{state.Currencies,
                                                                          state.Materials,
                                                                          state.Vehicles,
                                                                          state.Dispatchers,
                                                                          state.City.Buildings,
                                                                          state.RemainingAds,
                                                                          state.StoryProgression.ActiveTasks,
                                                                          state.Headquarters},
      earliestTime(std::min(player.account.lastActionTime, now) - CServerData::TimeValidationToleranceInSecs),
      time(now) {}

void CTurn::At(std::int64_t clientTime) {
    // `earliestTime` is fixed when the turn begins, so one record of a merged request does not
    // narrow the window for the next.
    if (clientTime < earliestTime || clientTime > now + CServerData::TimeValidationToleranceInSecs) {
        throw CRefusal(Format("it is dated {0}, but the time is {1} and the last action was at {2}", clientTime, now,
                              player.account.lastActionTime),
                       EErrorState::InvalidTimeValidation);
    }
    if (!MayGoBackTo(clientTime)) {
        throw CRefusal("the clock keeps going back", EErrorState::InvalidTimeValidation);
    }
    time = clientTime;
    // Not lowered by an older record, which would widen the next turn's window.
    player.account.lastActionTime = std::max(player.account.lastActionTime, clientTime);
}

/// Otherwise one minute, lived through again and again, would fetch and make goods without end.
bool CTurn::MayGoBackTo(std::int64_t clientTime) {
    // Each second gone back takes 60 seconds to be forgotten, and the clock is refused once more
    // than the tolerance's worth is outstanding. With `now` at 1000 and nothing outstanding, a
    // step from 1000 to 990 moves `stepsForgottenAt` to 1600; returning to 1000 is free, and a
    // second step to 990 makes it 2200.
    constexpr int SecondsToForgetOne = 60;
    SClientClock& clock = player.account.clientClock;
    // The server's own clock may have been set back with the client's.
    if (clock.latestDate > now + CServerData::TimeValidationToleranceInSecs) {
        clock = {};
    }
    // A latest date ahead of the server's clock counts as `now`: going from 1005 to 1000 when
    // `now` is 1000 is a step of 0.
    const std::int64_t step = std::min(clock.latestDate, now) - clientTime;
    clock.latestDate = clientTime;
    if (step <= 0) {
        return true;
    }
    clock.stepsForgottenAt = std::max(clock.stepsForgottenAt, now) + step * SecondsToForgetOne;
    return clock.stepsForgottenAt <= now + CServerData::TimeValidationToleranceInSecs * SecondsToForgetOne;
}

void CTurn::RequireLevel(int level) const {
    Require(Level() >= level, "it takes level {0}, not {1}", level, Level());
}

// Compares regions by their enum values, so these must follow the order of unlocking, with `None`
// lowest.
ERegion CTurn::ChosenRegion(ERegion asked) const {
    Require(asked >= ERegion::None && asked <= Region(), "{0} is locked", asked);
    return asked == ERegion::None ? Region() : asked;
}

int CTurn::RemoteValue(ERemoteConfigKey key, int fallback) const {
    int value = fallback;
    if (const auto found = player.account.remoteConfig.find(key); found != player.account.remoteConfig.end()) {
        // `from_chars` leaves `value` alone when the text does not begin with a number or the
        // number does not fit an `int`, so the fallback stands. Text after the number is ignored:
        // "12abc" gives 12.
        std::from_chars(found->second.data(), found->second.data() + found->second.size(), value);
    }
    return value;
}

int CTurn::Balance(ECurrency currency) const {
    const SCurrency* held = FindBy(state.Currencies, &SCurrency::Id, currency);
    return held ? held->Value : 0;
}

void CTurn::Give(SCurrency amount, ESpendCurrencySource source, ERewardId reward) {
    Require(amount.Value >= 0, "{0} is no gift", amount);
    if (amount.Id == ECurrency::None || amount.Value == 0) {
        return;
    }
    SCurrency& held = FindOrAdd(state.Currencies, &SCurrency::Id, amount.Id);
    held.Value = CappedSum(held.Value, amount.Value);
    // Records the full amount, even where the cap has cut the balance.
    update.AnalyticsCurrencyData.push_back({amount, source, reward});
    if (amount.Id == ECurrency::SoftCurrency) {
        AdvanceStory(*this, EStoryProgressionRequirement::GainSilverCoins, amount.Value);
    }
}

void CTurn::Spend(SCurrency price, ESpendCurrencySource source) {
    if (price.Id == ECurrency::None || price.Value == 0) {
        return;
    }
    // A negative price has to be refused, since subtracting it would raise the balance.
    Require(price.Value > 0 && Balance(price.Id) >= price.Value, "it costs {0}, and the player has {1}", price,
            Balance(price.Id));
    FindOrAdd(state.Currencies, &SCurrency::Id, price.Id).Value -= price.Value;
    update.AnalyticsCurrencyData.push_back({{price.Id, -price.Value}, source, ERewardId::None});
    if (price.Id == ECurrency::SoftKey) {
        Count(EChallengeId::SpendSilverKeys, price.Value);
    }
}

int CTurn::Stock(EMaterialId material) const {
    const CMaterialItemDto* held = FindBy(state.Materials, &CMaterialItemDto::Id, material);
    return held ? held->Amount : 0;
}

void CTurn::Give(SMaterial amount, ESpendMaterialSource source) {
    Require(amount.Value >= 0, "{0} is no gift", amount);
    if (amount.Id == EMaterialId::None || amount.Value == 0) {
        return;
    }
    CMaterialItemDto& held = FindOrAdd(state.Materials, &CMaterialItemDto::Id, amount.Id);
    held.Amount = CappedSum(held.Amount, amount.Value);
    update.AnalyticsMaterialsData.push_back({amount, source});
    if (CConfigStatic::Merging().IsTwoStarsEvolutionMaterial(amount.Id)) {
        Count(EChallengeId::GetTwoStarEvolutionItem, amount.Value);
    }
}

void CTurn::Spend(SMaterial price, ESpendMaterialSource source) {
    if (price.Id == EMaterialId::None || price.Value == 0) {
        return;
    }
    Require(price.Value > 0 && Stock(price.Id) >= price.Value, "it takes {0}, and the player has {1}", price,
            Stock(price.Id));
    // The check above has found a positive stock, so this finds the existing record and adds none.
    FindOrAdd(state.Materials, &CMaterialItemDto::Id, price.Id).Amount -= price.Value;
    update.AnalyticsMaterialsData.push_back({{price.Id, -price.Value}, source});
}

void CTurn::Count(EChallengeId action, int amount) {
    if (amount > 0) {
        Raise(&SFeature::onAction, action, amount);
    }
}

CModifiedDataDto CTurn::Changes() {
    CModifiedDataDto changes = update;
    changes.NewCurrencyVal = ChangedRecords(before.currencies, state.Currencies);
    changes.Materials = CModifiedMaterials{CountOf(state.Materials), ChangedRecords(before.materials, state.Materials)};
    changes.Vehicles = CModifiedVehicles{CountOf(state.Vehicles.Vehicles),
                                         ChangedRecords(before.vehicles.Vehicles, state.Vehicles.Vehicles)};
    changes.VehicleShardsData = ChangedRecords(before.vehicles.VehicleShards, state.Vehicles.VehicleShards);
    changes.Dispatchers = CModifiedDispatchers{CountOf(state.Dispatchers), ChangedDispatchers()};
    for (CPlayerDataBuildingDto& building : ChangedRecords(before.buildings, state.City.Buildings)) {
        changes.Buildings.push_back({CountOf(state.City.Buildings), std::move(building)});
    }
    changes.AdsComplement = ChangedRecords(before.ads, state.RemainingAds);
    changes.ModifiedIcons = NewRecords(before.headquarters.Icons, state.Headquarters.Icons);
    changes.ModifiedFrames = NewRecords(before.headquarters.Frames, state.Headquarters.Frames);
    // The active challenges go out whole, changed or not; the tasks are compared.
    changes.ModifiedModifiedTasks = {state.Challenges.ActiveChallenges,
                                     ChangedRecords(before.tasks, state.StoryProgression.ActiveTasks)};
    changes.DataToRequest.Ensure();
    // The client takes a missing record for an empty offerwall.
    changes.OfferWall = state.OfferWall;
    Raise(&SFeature::onChanges, changes);
    return changes;
}

std::vector<CDispatcherItemDto> CTurn::ChangedDispatchers() const {
    // A delivery ends on the client by itself, maybe before the answer arrives, so an update must not start it again.
    auto changed = ChangedRecords(before.dispatchers, state.Dispatchers);
    // An unchanged expiration time marks the same delivery. If a dispatcher was due at 500 and is
    // now out and due at 500, its other differences are held back; due at 800, it is on a new
    // delivery and goes out. A dispatcher that was not there before is kept too.
    std::erase_if(changed, [this](const CDispatcherItemDto& dispatcher) {
        const auto* earlier = FindBy(before.dispatchers, &CDispatcherItemDto::Id, dispatcher.Id);
        return dispatcher.Status == EDispatcherStatus::GoForContract && earlier &&
               earlier->ExpirationTime == dispatcher.ExpirationTime;
    });
    return changed;
}

} // namespace tramvik::sandbox
