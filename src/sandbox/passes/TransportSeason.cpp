#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/passes/ConfigStaticTransportPass.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "platform/base/Lists.h"
#include "sandbox/passes/Passes.h"
#include "sandbox/player/Draws.h"
#include "sandbox/player/LocalDays.h"
#include "sandbox/player/Records.h"
#include "sandbox/server/Feature.h"
#include "sandbox/server/Refusal.h"
#include "sandbox/server/Turn.h"
#include "sandbox/vehicles/Fleet.h"

namespace tramvik::sandbox {

namespace {

constexpr int TransportSeasonDays = 28;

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

void StartTransportSeasonIfDue(CTurn& turn) {
    CTransportPassDto& pass = turn.state.TransportPass;
    if (LatestTime(turn) < pass.SeasonEndTime) {
        return;
    }
    int& presetIndex = turn.player.events.transportPresetIndex;
    const int level = std::max(turn.Level(), CConfigStaticTransportPass::UnlockLevelTransportPass);
    const auto [content, index] = CConfigStatic::TransportPass().GetPassContents(level, presetIndex);
    presetIndex = index;

    const int season = pass.SeasonId + 1;
    const CTransportPassFirstPremiumReward* headline = HeadlineReward(turn, season);
    CTransportPassDataDto track = NewPassTrack(EBattlePassType::TransportPass, season, content->ExtraRewards);
    for (int tier = 0; tier < CConfigStaticTransportPass::TransportPassCount; ++tier) {
        AddPassTier(track, DrawPassItem(content->SpecialRewardsSet.Free, content->TransportPassItemsFree, tier),
                    tier == 0 && headline
                        ? CEventPassItem{{{headline->RewardId}}, true, true}
                        : DrawPassItem(content->SpecialRewardsSet.Premium, content->TransportPassItemsPremium, tier));
    }
    pass = {season, LocalMidnight(turn, LocalDay(turn, LatestTime(turn)) + TransportSeasonDays), content->PassPreset,
            headline ? headline->FirstPremiumRewardId : ETransportPassFirstPremiumRewardId::None, std::move(track)};
    turn.Spend({ECurrency::TransportToken, turn.Balance(ECurrency::TransportToken)},
               ESpendCurrencySource::NewTransportPassSeason);
}

const FeatureRegistration transportSeason({.name = "transport season",
                                           .stage = EStage::Calendar,
                                           .onConnect = StartTransportSeasonIfDue,
                                           .onNewDay = StartTransportSeasonIfDue});

} // namespace

} // namespace tramvik::sandbox
