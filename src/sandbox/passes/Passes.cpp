#include "sandbox/passes/Passes.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "config/minigames/ConfigStaticStandaloneMiniGames.h"
#include "config/passes/ConfigStaticTransportPass.h"
#include "config/passes/PassLadder.h"
#include "platform/base/Lists.h"
#include "protocol/league/LeagueDto.h"
#include "protocol/passes/PassHits.h"
#include "protocol/values/ServerData.h"
#include "sandbox/ads/AdAllowances.h"
#include "sandbox/player/Records.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/rewards/Seasons.h"
#include "sandbox/server/Feature.h"
#include "sandbox/server/Refusal.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

namespace {

constexpr int DefaultTransportBonusTokens = 2000;

struct SPassKind {
    EBattlePassType type;
    ESeason season;
    EProductId premium;
    EProductId withBonus;
    ECurrency tokens;
    ESpendCurrencySource rewardSource;
    ESpendCurrencySource skipSource;
};

// clang-format off
constexpr SPassKind PassKinds[] = {
    {EBattlePassType::TransportPass,          ESeason::TransportPass, EProductId::TransportPassPremium,          EProductId::TransportPassPremiumWithBonus,          ECurrency::TransportToken,          ESpendCurrencySource::TransportPass,      ESpendCurrencySource::TierUnlock},
    {EBattlePassType::EventPass,              ESeason::LiveEvent,     EProductId::EventPassPremium,              EProductId::EventPassPremiumWithBonus,              ECurrency::EventToken,              ESpendCurrencySource::EventPass,          ESpendCurrencySource::EventTierUnlock},
    {EBattlePassType::LeaguePass,             ESeason::LeaguePass,    EProductId::LeaguePassPremium,             EProductId::LeaguePassPremiumWithBonus,             ECurrency::None,                    ESpendCurrencySource::LeaguePass,         ESpendCurrencySource::LeaguePassTierUnlock},
    {EBattlePassType::StandaloneMiniGamePass, ESeason::Negotiation,   EProductId::StandaloneMiniGamePassPremium, EProductId::StandaloneMiniGamePassPremiumWithBonus, ECurrency::StandaloneMiniGameToken, ESpendCurrencySource::StandaloneMiniGame, ESpendCurrencySource::None},
};
// clang-format on

/// One of the player's passes, as it stands.
struct SPass {
    const SPassKind& kind;
    CTransportPassDataDto& track;
    SPassLadder ladder;
    int points;
    int bonusTokens;
};

/// When the pass's rewards can no longer be claimed.
std::int64_t EndOf(const CTransportUserInfoDto& state, EBattlePassType type) {
    switch (type) {
    case EBattlePassType::TransportPass:
        return state.TransportPass.SeasonEndTime;
    case EBattlePassType::LeaguePass:
        return state.League->LeaguePass->ExpirationTime;
    case EBattlePassType::EventPass:
        return state.LiveEvents.EventEndTime;
    default:
        return state.StandaloneMiniGames.AfterEndTime;
    }
}

/// Empty while the player has no such pass.
std::optional<SPass> FindPass(CTurn& turn, EBattlePassType type) {
    const SPassKind& kind = *FindBy(PassKinds, &SPassKind::type, type);
    const CTransportUserInfoDto& state = turn.state;
    const int tokens = turn.Balance(kind.tokens);
    if (const auto& track = state.TransportPass.Data; type == EBattlePassType::TransportPass && track) {
        return SPass{kind, *track, SPassLadder::OfTransportPass(CountOf(track->FreeItems)), tokens,
                     turn.RemoteValue(ERemoteConfigKey::TransportPassExtraTokens, DefaultTransportBonusTokens)};
    }
    if (const auto& track = state.LiveEvents.TransportPassData; type == EBattlePassType::EventPass && track) {
        return SPass{kind, *track, SPassLadder::OfEventPass(CountOf(track->FreeItems), CountOf(track->ExtraRewards)),
                     tokens, CConfigStaticLiveEvents::PremiumExtraTokens};
    }
    if (type == EBattlePassType::LeaguePass && state.League && state.League->LeaguePass &&
        state.League->LeaguePass->PassData) {
        const CLeaguePassDto& pass = *state.League->LeaguePass;
        return SPass{kind, *pass.PassData,
                     SPassLadder::OfLeaguePass(CountOf(pass.PassData->FreeItems), pass.LeagueFromWhichIsGenerated),
                     pass.LeaguePoints, 0};
    }
    if (const auto& track = state.StandaloneMiniGames.PassData;
        type == EBattlePassType::StandaloneMiniGamePass && track) {
        const auto& config = CConfigStatic::StandaloneMiniGames().GetPass(state.StandaloneMiniGames.MiniGameId);
        return SPass{kind, *track, SPassLadder::OfMiniGamePass(CountOf(track->FreeItems), config), tokens,
                     config.PremiumExtraTokens};
    }
    return std::nullopt;
}

SPass RequirePass(CTurn& turn, EBattlePassType type) {
    const std::optional<SPass> pass = FindPass(turn, type);
    Require(pass.has_value(), "the player has no {0}", type);
    if (type == EBattlePassType::TransportPass) {
        turn.RequireLevel(CConfigStaticTransportPass::UnlockLevelTransportPass);
    }
    return *pass;
}

void ClaimExtraTier(CTurn& turn, const SPass& pass, ERegion region) {
    const int index = pass.track.ClaimedExtraRewardsCount++;
    Require(index < CountOf(pass.track.ExtraRewards) && pass.ladder.TierIndex(pass.points) >= pass.ladder.Tiers + index,
            "the extra tier {0} is not reached", index);
    GrantClaimed(turn, {pass.track.ExtraRewards[index], pass.kind.rewardSource, region});
}

CTransportPassItemDto ClaimRow(CTurn& turn, const SPass& pass, const std::string& guid, const auto& request) {
    Require(request.IsFree || pass.track.PremiumEnabled, "the pass is not premium");
    auto& rows = request.IsFree ? pass.track.FreeItems : pass.track.PremiumItems;
    CTransportPassItemDto& row = RequireBy(rows, &CTransportPassItemDto::Guid, guid, "row");
    Require(&row - rows.data() <= pass.ladder.TierIndex(pass.points, true), "the row's tier is not reached");
    Require(!row.IsFreeRewardClaimed, "the row is claimed");
    Require(!request.IsDouble || row.CanBeDoubled, "the row cannot be doubled");
    row.IsFreeRewardClaimed = true;
    row.IsDoubleRewardClaimed = request.IsDouble;

    const SGrant main{.reward = row.Rewards.at(0),
                      .source = pass.kind.rewardSource,
                      .region = request.OverrideRegion,
                      .buildingSeed = request.RewardGenerationSeed};
    if (request.IsDouble) {
        SpendSkipItIfHeld(turn);
        GrantClaimed(turn, main);
    }
    GrantClaimed(turn, main);
    // The client adds only the first by itself.
    for (const ERewardId reward : std::span(row.Rewards).subspan(1)) {
        Queue(turn, {reward, pass.kind.rewardSource, request.OverrideRegion});
    }
    return row;
}

template <class Request, EBattlePassType Type, std::optional<std::string> Request::* Guid>
void ClaimPassReward(CTurn& turn, const Request& request, typename Request::Response& response) {
    if constexpr (Type == EBattlePassType::EventPass) {
        Require(request.EventId == turn.state.LiveEvents.LiveEventId, "{0} does not run", request.EventId);
    }
    const SPass pass = RequirePass(turn, Type);
    if (request.IsExtraRewardRequest) {
        ClaimExtraTier(turn, pass, request.OverrideRegion);
    } else {
        response.ModifiedItem = ClaimRow(turn, pass, (request.*Guid).value_or(""), request);
    }
    if (Type == EBattlePassType::TransportPass) {
        turn.Count(EChallengeId::ClaimTransportPassReward);
    }
    AnswerPurchase(turn, response);
}

template <class Request, EBattlePassType Type>
void SkipTier(CTurn& turn, const Request&, typename Request::Response& response) {
    const SPass pass = RequirePass(turn, Type);
    Require(pass.ladder.TierIndex(pass.points) < pass.ladder.Tiers - 1 + pass.ladder.ExtraTiers, "no tier is left");
    turn.SpendHard(pass.ladder.SkipPrice(pass.points), pass.kind.skipSource);
    const int missing = pass.ladder.PointsToNextTier(pass.points);
    if constexpr (Type == EBattlePassType::LeaguePass) {
        Require(turn.Time() < turn.state.League->LeagueLockTime, "the league is locked");
        response.NewLeaguePointsValue = turn.state.League->LeaguePass->LeaguePoints += missing;
    } else {
        turn.Give({pass.kind.tokens, missing}, pass.kind.skipSource);
    }
    response.ModifiedData = turn.Changes();
}

/// Company icons and frames unlock by these counts.
void CountCompletedPasses(CTurn& turn, CModifiedDataDto&) {
    for (const EBattlePassType type : {EBattlePassType::TransportPass, EBattlePassType::StandaloneMiniGamePass}) {
        const std::optional<SPass> pass = FindPass(turn, type);
        if (!pass || pass->ladder.TierIndex(pass->points) < pass->ladder.Tiers - 1) {
            continue;
        }
        const int season = pass->track.SeasonId;
        if (std::exchange(turn.player.events.completedSeason[type], season) != season) {
            ++turn.state.Progress.CompletedTransportPasses;
        }
        if (pass->track.PremiumEnabled &&
            std::exchange(turn.player.events.completedPremiumSeason[type], season) != season) {
            ++turn.state.Progress.CompletedPremiumTransportPasses;
        }
    }
}

void ClaimReachedRewards(CTurn& turn, ESeason ended, std::vector<SGrant>& won) {
    const SPassKind* kind = FindBy(PassKinds, &SPassKind::season, ended);
    const std::optional<SPass> pass = kind ? FindPass(turn, kind->type) : std::nullopt;
    if (!pass ||
        (ended == ESeason::TransportPass && turn.Level() < CConfigStaticTransportPass::UnlockLevelTransportPass)) {
        return;
    }
    const auto claimRow = [&](std::vector<CTransportPassItemDto>& row) {
        const int reached = std::min(pass->ladder.TierIndex(pass->points, true) + 1, CountOf(row));
        for (CTransportPassItemDto& tier : std::span(row).first(reached)) {
            if (!std::exchange(tier.IsFreeRewardClaimed, true)) {
                for (const ERewardId reward : tier.Rewards) {
                    won.push_back({reward, kind->rewardSource});
                }
            }
        }
    };
    claimRow(pass->track.FreeItems);
    if (pass->track.PremiumEnabled) {
        claimRow(pass->track.PremiumItems);
    }
    const int extraTiers =
        std::min(pass->ladder.TierIndex(pass->points) + 1 - pass->ladder.Tiers, CountOf(pass->track.ExtraRewards));
    while (pass->track.ClaimedExtraRewardsCount < extraTiers) {
        won.push_back({pass->track.ExtraRewards[pass->track.ClaimedExtraRewardsCount++], kind->rewardSource});
    }
}

void ServePasses(CRouter& router) {
    using enum EBattlePassType;
    using Transport = CClaimTransportPassRewardRequest;
    using Event = CHitClaimEventTransportPassRequest;
    using League = CHitClaimLeagueTransportPassRequest;
    using MiniGame = CHitClaimStandaloneMiniGamePassRequest;
    router.On(ClaimPassReward<Transport, TransportPass, &Transport::Guid>);
    router.On(ClaimPassReward<Event, EventPass, &Event::RewardGuid>);
    router.On(ClaimPassReward<League, LeaguePass, &League::RewardGuid>);
    router.On(ClaimPassReward<MiniGame, StandaloneMiniGamePass, &MiniGame::RewardGuid>);
    router.On(SkipTier<CTransportPassUnlockTierRequest, TransportPass>);
    router.On(SkipTier<CHitEventPassUnlockTierRequest, EventPass>);
    router.On(SkipTier<CHitLeaguePassUnlockTierRequest, LeaguePass>);
}

const FeatureRegistration passes(
    {.name = "passes", .serve = ServePasses, .onSeasonEnd = ClaimReachedRewards, .onChanges = CountCompletedPasses});

CTransportPassItemDto NewPassRow(const CEventPassItem& item) {
    return {.Guid = CServerData::GetUidShort(),
            .Rewards = item.Rewards,
            .CanBeDoubled = item.CanBeDoubled,
            .ShowInCarousel = item.ShowInPreview,
            .IsSpecialReward = item.IsSpecialReward};
}

} // namespace

CTransportPassDataDto NewPassTrack(EBattlePassType type, int seasonId, std::vector<ERewardId> extraRewards) {
    const SPassKind& kind = *FindBy(PassKinds, &SPassKind::type, type);
    return {.ExtraRewards = std::move(extraRewards),
            .SeasonId = seasonId,
            .Price = CBattlePassPriceDto{type, kind.premium, kind.withBonus, "Default"}};
}

void AddPassTier(CTransportPassDataDto& track, const CEventPassItem& free, const CEventPassItem& premium) {
    track.FreeItems.push_back(NewPassRow(free));
    track.PremiumItems.push_back(NewPassRow(premium));
}

std::optional<CPremiumPassDataDto> BuyPass(CTurn& turn, EProductId product) {
    for (const SPassKind& kind : PassKinds) {
        const std::optional<SPass> pass = FindPass(turn, kind.type);
        if (!pass || (product != pass->track.Price->BasicPass && product != pass->track.Price->ExtraPass)) {
            continue;
        }
        // The player may have been in the store's dialog when it ended.
        Require(turn.Time() < EndOf(turn.state, kind.type), "the pass has ended");
        if (kind.type == EBattlePassType::TransportPass) {
            turn.RequireLevel(CConfigStaticTransportPass::UnlockLevelTransportPass);
        }
        Require(!pass->track.PremiumEnabled, "the pass is premium");
        pass->track.PremiumEnabled = true;
        pass->track.PremiumWithBonusEnabled = product == pass->track.Price->ExtraPass;
        if (pass->track.PremiumWithBonusEnabled) {
            turn.Give({kind.tokens, pass->bonusTokens}, kind.rewardSource);
        }
        return CPremiumPassDataDto{kind.type, true, pass->track.PremiumWithBonusEnabled};
    }
    return std::nullopt;
}

} // namespace tramvik::sandbox
