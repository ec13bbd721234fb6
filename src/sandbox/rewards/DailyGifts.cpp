/*
 * Serves the gifts that come with the days: welcome rewards, login rewards and the lucky wheel.
 * Connecting sets starting values for the first two, and each new day gives the wheel a new seed
 * and sets its spins back to zero. Both claims compare the player's local time with a stored
 * record, move the record on and then grant. The wheel's contents are not stored but generated
 * again from the seed, so the seed must stay the same between the spins of a day.
 */
#include <algorithm>
#include <climits>

#include "config/ConfigStatic.h"
#include "config/daily/ConfigStaticDailyLoginRewards.h"
#include "config/daily/ConfigStaticDailyRewards.h"
#include "config/daily/ConfigStaticLuckyWheel.h"
#include "config/game/ConfigStaticGame.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "platform/base/Lists.h"
#include "platform/base/Random.h"
#include "protocol/rewards/PeriodicRewardHits.h"
#include "sandbox/ads/AdAllowances.h"
#include "sandbox/contracts/ContractBoard.h"
#include "sandbox/player/LocalDays.h"
#include "sandbox/player/Records.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/server/Feature.h"
#include "sandbox/server/Refusal.h"
#include "sandbox/server/Turn.h"
#include "sandbox/vehicles/Fleet.h"

namespace tramvik::sandbox {

namespace {

void StartDailyGifts(CTurn& turn) {
    if (CDailyRewardsDto& welcome = turn.state.DailyRewards; welcome.LastAvailableClaimDay == 0) {
        // A claim reads the reward at ClaimedDay + 1, so -1 makes the first claim start at 0.
        welcome.ClaimedDay = -1;
    }
    if (CDailyLoginRewardsDto& login = turn.state.DailyLoginRewards; login.TimeToClaimNextReward == 0) {
        // Today's midnight has already passed, so the first login reward need not wait for another
        // day.
        login.TimeToClaimNextReward = LocalMidnight(turn, LocalDay(turn, turn.now));
    }
}

void ClaimWelcomeReward(CTurn& turn, const CClaimDailyRewardRequest& request, CClaimDailyRewardResponse& response) {
    CDailyRewardsDto& welcome = turn.state.DailyRewards;
    const int today = LocalDay(turn, turn.Time());
    const ERewardId reward = CConfigStatic::DailyRewards().GetDailyReward(welcome.ClaimedDay + 1);
    // One claim for each local day: after a claim on day 100, another on day 100 is refused and
    // one on 101 passes. A None reward ends the series.
    Require(reward != ERewardId::None && today > welcome.LastAvailableClaimDay &&
                IsStoryFinished(turn, EStoryContract::Region1_WaterPurifierUpgrade),
            "no welcome reward waits");
    // The index grows by claims and not by days, so a player who stays away for a week misses no
    // reward.
    welcome = {welcome.ClaimedDay + 1, today};

    const CRewardConstant& gift = *CConfigStatic::Rewards()[reward].As<CRewardConstant>();
    // Only the first vehicle and the first building of the gift are looked at.
    const bool isOwned =
        (gift.HasVehicleReward() && FindVehicle(turn, gift.vehicles.front().vehicleId)) ||
        (gift.HasBuildingReward() &&
         FindBy(turn.state.City.Buildings, &CPlayerDataBuildingDto::CityBuildingId, gift.buildings.front().buildingId));
    // A gift that the player owns is passed over without a substitute, but the day stays claimed,
    // so the next one can follow tomorrow.
    if (!isOwned) {
        GrantAtOnce(turn, {.reward = reward,
                           .source = ESpendCurrencySource::DailyRewards,
                           .region = request.OverrideRegion,
                           .buildingSeed = request.RewardGuidSeed});
    }
    response.DailyRewardsData = welcome;
    AnswerPurchase(turn, response);
}

void ClaimLoginReward(CTurn& turn, const CHitClaimDailyLoginRewardRequest& request,
                      CHitClaimDailyLoginRewardResponse& response) {
    constexpr auto Source = ESpendCurrencySource::DailyLoginRewards;
    CDailyLoginRewardsDto& login = turn.state.DailyLoginRewards;
    Require(turn.Region() > ERegion::Region1 && turn.Time() >= login.TimeToClaimNextReward, "no login reward waits");
    // Waits for the next local midnight and not for 24 hours: after a claim at 23:50 the next is
    // ready ten minutes later. The raised ClaimedDay also picks the reward below, so from 6 it is
    // reward 7 that is given.
    login = {login.ClaimedDay + 1, LocalMidnight(turn, LocalDay(turn, turn.Time()) + 1)};

    const CDailyLoginReward reward = CConfigStatic::DailyLoginRewards().GetReward(login.ClaimedDay);
    // Without a reward id the entry is a plain currency, which is adjusted to the player's region.
    if (reward.RewardId == ERewardId::None) {
        turn.Give(CConfigStatic::Regions().GetModifiedCurrency(reward.Currency, turn.Region(), false), Source);
    } else {
        GrantAtOnce(turn, {.reward = reward.RewardId,
                           .source = Source,
                           .region = request.OverrideRegion,
                           .buildingSeed = request.GuidGenerationSeed});
    }
    response.DailyLoginRewards = login;
    AnswerPurchase(turn, response);
}

/// Whether the wheel shows a reward that it never stops at, or one that the player is not yet shown.
bool ShowsInVain(const CTurn& turn, int seed) {
    const auto wheel = CConfigStatic::LuckyWheel().GenerateWheel(
        {.Seed = seed, .MaxDailySpins = CConfigStaticLuckyWheel::GetVariant(0).MaxDailySpins});
    const auto isInVain = [&](const CConfigLuckyWheelReward* reward) {
        return reward->IsBlocked || (reward->Currency == ECurrency::HardKey &&
                                     turn.SeenLevel() < CConfigStaticGame::SpecialItemsUnlockLevel);
    };
    // The swap items are checked as well, so a seed is turned down for them just as for the items
    // on the wheel.
    return std::ranges::any_of(wheel.GetItems(), isInVain) || std::ranges::any_of(wheel.GetSwapItems(), isInVain);
}

/// The lucky first spins are there until the player has tried the wheel.
void SeedLuckyWheel(CTurn& turn) {
    CLuckyWheelDataDto& wheel = turn.state.LuckyWheel;
    // Has to be read before the wheel is overwritten. Seed 0 marks a wheel never seeded, which the
    // range below cannot produce. Unused perfect spins are renewed each day, but after a single
    // spin the next day's wheel has none.
    const bool isUntried = wheel.Seed == 0 || (wheel.PerfectSpins > 0 && wheel.ExecutedSpins == 0);
    int seed = 0;
    do {
        seed = SharedRandom::Range(1, INT_MAX);
    } while (ShowsInVain(turn, seed));
    wheel = {seed, 0, isUntried ? CConfigStaticLuckyWheel::FirstPerfectSpinCount : 0};
}

void SpinLuckyWheel(CTurn& turn, const CClaimLuckyWheelRequest& request, CClaimLuckyWheelResponse& response) {
    using Wheel = CConfigStaticLuckyWheel;
    turn.RequireLevel(Wheel::UnlockLevel);
    CLuckyWheelDataDto& wheel = turn.state.LuckyWheel;
    const int dailySpins = Wheel::GetVariant(0).MaxDailySpins;
    // StartSpin must equal the spins already made, so a repeated request is refused and wins
    // nothing twice. With 5 spins a day and 3 made, at most 2 more pass. Subtracting here, and not
    // adding to SpinsCount, keeps a huge count from overflowing.
    Require(request.MaxDailySpins == dailySpins && request.StartSpin == wheel.ExecutedSpins && request.SpinsCount > 0 &&
                request.SpinsCount <= dailySpins - wheel.ExecutedSpins,
            "those spins are not the next");
    // Spins are numbered from 0 through the day, and those below FreeSpins cost nothing. With one
    // free spin, a request for 3 from the start pays for spins 1 and 2; a request that starts at 2
    // pays for all of its spins.
    for (int spin = std::max(request.StartSpin, Wheel::FreeSpins); spin < request.StartSpin + request.SpinsCount;
         ++spin) {
        SpendSkipItIfHeld(turn);
    }
    const auto preset = CConfigStatic::LuckyWheel().GenerateWheel({wheel.Seed, dailySpins, wheel.PerfectSpins});
    for (const SCurrency& won : Wheel::ComputeRewards(preset, request.StartSpin, request.SpinsCount, turn.Region())) {
        turn.Give(won, ESpendCurrencySource::LuckyWheel);
    }
    wheel.ExecutedSpins += request.SpinsCount;
    turn.Count(EChallengeId::SpinOneLuckyWheel, request.SpinsCount);
    // The check above caps the total, so only the request with the day's last spin gets here.
    if (wheel.ExecutedSpins == dailySpins) {
        turn.Count(EChallengeId::SpinWholeLuckyWheel);
    }
    response.WheelDataDto = wheel;
    response.ModifiedData = turn.Changes();
}

void ServeDailyGifts(CRouter& router) {
    router.On(ClaimWelcomeReward);
    router.On(ClaimLoginReward);
    router.On(SpinLuckyWheel);
}

const FeatureRegistration dailyGifts(
    {.name = "daily gifts", .serve = ServeDailyGifts, .onConnect = StartDailyGifts, .onNewDay = SeedLuckyWheel});

} // namespace

} // namespace tramvik::sandbox
