/*
 * Plays through days with and without weekend bonuses and checks that a bonus neither changes the
 * reward of a contract already begun nor leaves older waits longer than new ones. The fixture
 * holds the state from the last start, and its helpers read that, not the server. PlayTomorrow
 * takes the next day's beginning from this state, moves the clock there and replaces the state, so
 * the tests step from day to day until the weekend they need.
 */
#include <gtest/gtest.h>

#include "config/ConfigStatic.h"
#include "config/bonuses/ConfigStaticBoosters.h"
#include "config/logistics/ConfigStaticHyperloop.h"
#include "platform/base/Lists.h"
#include "protocol/contracts/ContractHits.h"
#include "sandbox/player/Records.h"
#include "support/sandbox/WireClient.h"

namespace tramvik::sandbox {

namespace {

/// Plays from day to day, a minute after midnight.
class SandboxWeekends : public testing::Test, protected SandboxRig {
protected:
    using enum EWeekendEventBonus;

    SandboxWeekends() { state = client.Connect(ELikeABossPreset::PlayerLevel50); }

    void PlayTomorrow() {
        // The refresh time comes from the last start, so this goes to the next day even if the
        // clock was moved within the current one.
        server.Clock().Set(state.DayRefreshTime + 60);
        state = client.Connect();
    }

    bool HasBonus(EWeekendEventBonus bonus) const {
        const CWeekendMiniEventDto& weekend = state.WeekendMiniEvent;
        // The list of bonuses is not enough, because the state may already hold a weekend that is
        // yet to begin. Both the first and the last second belong to it.
        return weekend.StartTime <= client.Now() && client.Now() <= weekend.EndTime &&
               Contains(weekend.ActiveBonuses, bonus);
    }

    /// As the game shows it, which adds the bonus of a running weekend.
    int ShownXp(const std::string& contractId) const {
        // The contract has to exist, as the result is dereferenced. A reward of 50 is shown as 100
        // while the bonus runs.
        return FindBy(state.Contracts.Contracts, &CContractItemDto::Id, contractId)->Rewards.Xp *
               (HasBonus(MoreXp) ? 2 : 1);
    }

    CTransportUserInfoDto state;
};

} // namespace

TEST_F(SandboxWeekends, ContractsThatHaveReceivedGoodsKeepTheExperienceThatTheyShowed) {
    while (!HasBonus(MoreXp)) {
        PlayTomorrow();
    }
    // The ids are copied, because PlayTomorrow replaces the state that the contracts are in. The
    // references below point into this list, which must not change after they are taken.
    std::vector<std::string> casual;
    for (const CContractItemDto& contract : state.Contracts.Contracts) {
        if (contract.Type == EContractType::Casual) {
            casual.push_back(contract.Id);
        }
    }
    const std::string& delivered = casual.at(0);
    const std::string& begun = casual.at(1);
    const std::string& untouched = casual.at(2);
    const std::map<std::string, int> shown{
        {delivered, ShownXp(delivered)}, {begun, ShownXp(begun)}, {untouched, ShownXp(untouched)}};
    server.Arrange([&](SPlayer& player) {
        auto& contracts = player.state.Contracts.Contracts;
        // One contract has received all its goods and one a single unit. The third is left alone
        // for comparison.
        FindBy(contracts, &CContractItemDto::Id, delivered)->RemainingMaterialAmount = 0;
        --FindBy(contracts, &CContractItemDto::Id, begun)->RemainingMaterialAmount;
    });

    // Until after the next such weekend.
    for (int day = 0; day < 30; ++day) {
        PlayTomorrow();
        SCOPED_TRACE(day);
        // If 100 was shown for a reward of 50, the stored reward has to be 100 on ordinary days
        // and 50 in the next such weekend, so that the player sees 100 throughout.
        EXPECT_EQ(ShownXp(delivered), shown.at(delivered));
        EXPECT_EQ(ShownXp(begun), shown.at(begun));
        // Without goods the contract follows the calendar: 100 while the bonus runs, 50 otherwise.
        EXPECT_EQ(ShownXp(untouched), shown.at(untouched) / (HasBonus(MoreXp) ? 1 : 2));
    }
    const CHitCollectContractResponse paid = client.Send(CHitCollectContractRequest(delivered, std::nullopt));
    // What is paid has to be what was shown, too, whatever day the 30 steps have ended on.
    EXPECT_EQ(paid.PlayerProgress->Xp, state.Progress.Xp + shown.at(delivered));
}

TEST_F(SandboxWeekends, WhatBeganBeforeWaitsNoLongerThanWhatBeginsNow) {
    // True on the day before a weekend with faster discards, when the weekend begins at the very
    // next refresh.
    const auto isTomorrow = [&] {
        const CWeekendMiniEventDto& weekend = state.WeekendMiniEvent;
        return weekend.StartTime == state.DayRefreshTime && Contains(weekend.ActiveBonuses, FasterDiscard);
    };
    while (!isTomorrow()) {
        PlayTomorrow();
    }
    // A minute before the weekend, so that the waits below begin at their ordinary length.
    server.Clock().Set(state.DayRefreshTime - 60);
    state = client.Connect();
    const auto discard = [&](bool forVideo) {
        const CTransportUserInfoDto now = State();
        client.Send(CHitDiscardContractRequest(
            FindBy(now.Contracts.Contracts, &CContractItemDto::Type, EContractType::Casual)->Id, forVideo, false));
    };
    // One discard is free and one is for a video. They have separate waits, and both are checked
    // below.
    discard(false);
    discard(true);
    constexpr int StaysInCity = 3600;
    server.Arrange([&](SPlayer& player) {
        player.state.Hyperloop.ExpirationTime = client.Now() + StaysInCity;
        // The wait for the next visit counts from the departure, so it is the stay plus the
        // ordinary cooldown.
        player.state.Hyperloop.NextAvailableTime =
            client.Now() + StaysInCity + CConfigStaticHyperloop::HyperloopCooldownInSecs;
    });
    client.Connect();

    // The state is still the one from a minute before midnight, so this goes to the first minute
    // of the weekend.
    PlayTomorrow();
    const auto shortest = [](EWeekendEventBonus bonus) {
        return CConfigStatic::Boosters().GetBonus<int>(bonus)->Value;
    };
    // Pairs of the time when a wait ends and the latest it may end, which is the bonus length
    // counted from now or, for the hyperloop, from its departure.
    const std::pair<std::int64_t, std::int64_t> waits[] = {
        {state.Contracts.NextDiscardTime, client.Now() + shortest(FasterDiscard)},
        {FindBy(state.RemainingAds, &CRemainingAdDto::AdType, EAdType::DiscardContract)->NextUseTime,
         client.Now() + shortest(FasterDiscard)},
        {state.Hyperloop.NextAvailableTime, state.Hyperloop.ExpirationTime + shortest(ReducedHyperloop)}};
    for (const auto& [end, latest] : waits) {
        // The wait has to be shortened, not dropped, so its end is still to come.
        EXPECT_GT(end, client.Now());
        EXPECT_LE(end, latest);
    }
}

} // namespace tramvik::sandbox
