#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/passes/ConfigStaticTransportPass.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "platform/base/Lists.h"
#include "sandbox/city/CityEconomy.h"
#include "sandbox/passes/Passes.h"
#include "sandbox/player/Draws.h"
#include "sandbox/player/Records.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/rewards/SeasonCalendar.h"
#include "sandbox/server/Feature.h"
#include "sandbox/server/Refusal.h"
#include "sandbox/server/Turn.h"
#include "sandbox/vehicles/Fleet.h"

namespace tramvik::sandbox {

namespace {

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

    const int season = NextSeasonId(turn.state.TransportPass, turn.player.left.transportPass);
    const CTransportPassFirstPremiumReward* headline = HeadlineReward(turn, season);
    CTransportPassDataDto track = NewPassTrack(EBattlePassType::TransportPass, season, content->ExtraRewards);
    for (int tier = 0; tier < CConfigStaticTransportPass::TransportPassCount; ++tier) {
        AddPassTier(track, DrawPassItem(content->SpecialRewardsSet.Free, content->TransportPassItemsFree, tier),
                    tier == 0 && headline
                        ? CEventPassItem{{{headline->RewardId}}, true, true}
                        : DrawPassItem(content->SpecialRewardsSet.Premium, content->TransportPassItemsPremium, tier));
    }
    return {.SeasonId = season,
            .SeasonEndTime = turn.now,
            .PassPreset = content->PassPreset,
            .FirstPremiumReward = headline ? headline->FirstPremiumRewardId : ETransportPassFirstPremiumRewardId::None,
            .Data = std::move(track)};
}

void PayOutPass(CTurn& turn) {
    // The taxes that wait keep its bonus.
    RefreshCityHall(turn);
    PayOut(turn, ESeason::TransportPass);
}

constexpr SSeasonRules<CTransportPassDto> Seasons{
    .days = 28,
    .currencies = {PassCurrencies, ESpendCurrencySource::NewTransportPassSeason},
    .payOut = PayOutPass,
    .end = [](const CTransportPassDto& pass) { return pass.SeasonEndTime; },
    .move = [](CTransportPassDto& pass, std::int64_t seconds) { pass.SeasonEndTime += seconds; },
    .next = NewTransportPass,
};

void FollowTransportSeasons(CTurn& turn) {
    CSeasonCalendar(turn, Seasons, turn.state.TransportPass, turn.player.left.transportPass).Follow();
}

/// A running game begins each season without tokens. Those that a clock ahead has left for it come as a reward.
void FollowInRunningGame(CTurn& turn) {
    const int season = turn.state.TransportPass.SeasonId;
    FollowTransportSeasons(turn);
    const SCurrency won{ECurrency::TransportToken, turn.Balance(ECurrency::TransportToken)};
    if (turn.state.TransportPass.SeasonId != season && won.Value > 0) {
        turn.Spend(won, ESpendCurrencySource::NewTransportPassSeason);
        QueueCurrencies(turn, {&won, 1});
    }
}

const FeatureRegistration transportSeason({.name = "transport season",
                                           .stage = EStage::Calendar,
                                           .onConnect = FollowTransportSeasons,
                                           .onNewDay = FollowInRunningGame});

} // namespace

} // namespace tramvik::sandbox
