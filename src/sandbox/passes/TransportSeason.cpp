#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/passes/ConfigStaticTransportPass.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "platform/base/Lists.h"
#include "sandbox/passes/Passes.h"
#include "sandbox/player/Draws.h"
#include "sandbox/player/LeftRuns.h"
#include "sandbox/player/LocalDays.h"
#include "sandbox/player/Records.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/rewards/Seasons.h"
#include "sandbox/server/Feature.h"
#include "sandbox/server/Refusal.h"
#include "sandbox/server/Turn.h"
#include "sandbox/vehicles/Fleet.h"

namespace tramvik::sandbox {

namespace {

constexpr int TransportSeasonDays = 28;
constexpr ECurrency PassCurrencies[] = {ECurrency::TransportToken};

CEventPassItem DrawPassItem(const CTransportPassSpecialRewards& specials, const std::vector<CTransportPassItem>& pool,
                            int tier) {
    if (const CTransportPassSpecialReward* special = specials.Get(tier)) {
        return {{special->Rewards, special->CanBeDoubled}, true, special->ShowInCarousel};
    }
    return {DrawOne(pool)};
}

bool HoldsWhatItGives(const CTurn& turn, ERewardId reward) {
    const auto* bundle = CConfigStatic::Rewards()[reward].As<CRewardConstant>();
    if (bundle && bundle->HasVehicleReward()) {
        return FindVehicle(turn, bundle->vehicles.front().vehicleId);
    }
    return bundle && bundle->HasBuildingReward() &&
           FindBy(turn.state.City.Buildings, &CPlayerDataBuildingDto::CityBuildingId,
                  bundle->buildings.front().buildingId);
}

/// Null in a season without one.
const CTransportPassFirstPremiumReward* HeadlineReward(const CTurn& turn, int season) {
    const auto& rotation = CConfigStatic::TransportPass().FinalRewards;
    const CTransportPassFirstPremiumReward& next = rotation[(season - 1) % CountOf(rotation)];
    const bool suits =
        next.RewardId != ERewardId::None && next.UnlockLevel <= turn.Level() && !HoldsWhatItGives(turn, next.RewardId);
    return suits ? &next : nullptr;
}

CTransportPassDto NewTransportPass(CTurn& turn) {
    int& presetIndex = turn.player.events.transportPresetIndex;
    const int level = std::max(turn.Level(), CConfigStaticTransportPass::UnlockLevelTransportPass);
    const auto [content, index] = CConfigStatic::TransportPass().GetPassContents(level, presetIndex);
    presetIndex = index;

    const int season = turn.state.TransportPass.SeasonId + 1;
    const CTransportPassFirstPremiumReward* headline = HeadlineReward(turn, season);
    CTransportPassDataDto track = NewPassTrack(EBattlePassType::TransportPass, season, content->ExtraRewards);
    for (int tier = 0; tier < CConfigStaticTransportPass::TransportPassCount; ++tier) {
        AddPassTier(track, DrawPassItem(content->SpecialRewardsSet.Free, content->TransportPassItemsFree, tier),
                    tier == 0 && headline
                        ? CEventPassItem{{{headline->RewardId}}, true, true}
                        : DrawPassItem(content->SpecialRewardsSet.Premium, content->TransportPassItemsPremium, tier));
    }
    return {.SeasonId = season,
            .PassPreset = content->PassPreset,
            .FirstPremiumReward = headline ? headline->FirstPremiumRewardId : ETransportPassFirstPremiumRewardId::None,
            .Data = std::move(track)};
}

/// After a run with the clock ahead, the season that it cut short goes on, and the next one waits for its time.
template <bool AtConnect> void FollowTransportSeasons(CTurn& turn) {
    CTransportPassDto& pass = turn.state.TransportPass;
    SLeftRun<CTransportPassDto>& left = turn.player.left.transportPass;
    if (left.run.SeasonId < pass.SeasonId && CannotReturn(turn, left, left.run.SeasonEndTime)) {
        left = {};
    }
    const std::int64_t time = LatestTime(turn);
    const std::int64_t end = left.run.SeasonEndTime;
    const bool goesBack = left.run.SeasonId < pass.SeasonId &&
                          HasReturnedTo(turn, end - TransportSeasonDays * CServerData::SecondsPerDay, end);
    if (!goesBack && time < pass.SeasonEndTime) {
        return;
    }
    if (!goesBack) {
        PayOut(turn, ESeason::TransportPass);
        if (left.run.SeasonId <= pass.SeasonId) {
            left = {.run = NewTransportPass(turn)};
        }
        left.run.SeasonEndTime = LocalMidnight(turn, LocalDay(turn, time) + TransportSeasonDays);
    }
    Exchange(turn, pass, left, PassCurrencies, ESpendCurrencySource::NewTransportPassSeason);
    if (const SCurrency won{ECurrency::TransportToken, turn.Balance(ECurrency::TransportToken)};
        !AtConnect && won.Value > 0) {
        // While the clock was ahead. A running game begins each season with none.
        turn.Spend(won, ESpendCurrencySource::NewTransportPassSeason);
        QueueCurrencies(turn, {&won, 1});
    }
}

const FeatureRegistration transportSeason({.name = "transport season",
                                           .stage = EStage::Calendar,
                                           .onConnect = FollowTransportSeasons<true>,
                                           .onNewDay = FollowTransportSeasons<false>});

} // namespace

} // namespace tramvik::sandbox
