#include "playerdata/passes/PassRewardsAdapterBase.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/passes/ConfigStaticBattlePassBonus.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/logging/Debug.h"
#include "platform/base/Lists.h"
#include "platform/base/Random.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "protocol/passes/PassHits.h"

namespace tramvik {

namespace {

using PassItem = CPlayerDataTransportPass::CTransportPassItem;

/// Whether an unclaimed row up to and including `lastTier` matches.
bool AnyOpenRow(const PassItems& rows, int lastTier, FunctionRef<bool(const PassItem&)> matches) {
    const auto reached = std::span(rows).first(std::min(lastTier + 1, CountOf(rows)));
    return std::ranges::any_of(
        reached, [&](const auto& row) { return !row->IsClaimedFree && !row->IsClaimedAd && matches(*row); });
}

} // namespace

CPassRewardsAdapterBase* CPassRewardsAdapterBase::Find(const CPlayerDataManagerFacade& player, EBattlePassType type) {
    switch (type) {
    case EBattlePassType::TransportPass:
        return player.TransportPass.Get();
    case EBattlePassType::EventPass:
        return player.LiveEvents.Get();
    case EBattlePassType::LeaguePass:
        return player.League.Get();
    case EBattlePassType::StandaloneMiniGamePass:
        return &player.StandaloneMiniGames->Pass;
    default:
        return nullptr;
    }
}

int CPassRewardsAdapterBase::Points() const {
    return facade->Currency->GetCurrencyAmount(GetTokensType());
}

CEvent<int, RectTransform*>& CPassRewardsAdapterBase::OnPassPointsChanged() {
    return facade->Currency->OnChangeSpecific[GetTokensType()];
}

bool CPassRewardsAdapterBase::SellsTiers() const {
    return TierUnlockHardCurrencyPrice() > 0 && CBaseGameShortcut::EpochTime() < PassEndTime();
}

int CPassRewardsAdapterBase::RewardsReady() const {
    const int reached = GetCurrentTierIndex() + 1;
    const auto countOpen = [&](const PassItems& rows) {
        const auto open = std::ranges::count(std::span(rows).first(std::min(reached, CountOf(rows))), false,
                                             &PassItem::IsClaimedFree);
        return static_cast<int>(open);
    };
    const int extras = TierCount() == 0 ? 0 : std::max(reached - TierCount() - GetClaimedExtraRewards(), 0);
    return countOpen(GetFreeRewards()) + (IsPremiumEnabled() ? countOpen(GetPremiumRewards()) : 0) + extras;
}

bool CPassRewardsAdapterBase::HasFreeRewardThatCanBeDoubledReady() const {
    return AnyOpenRow(GetFreeRewards(), GetCurrentTierIndex(true),
                      [](const PassItem& row) { return row.CanBeDoubled; });
}

bool CPassRewardsAdapterBase::CanClaimRewards(std::span<const ERewardId> rewards) const {
    const int tier = GetCurrentTierIndex(true);
    const auto holdsOne = [&](const PassItem& row) {
        return std::ranges::any_of(rewards, [&](ERewardId reward) { return Contains(row.Rewards, reward); });
    };
    return AnyOpenRow(GetFreeRewards(), tier, holdsOne) ||
           (IsPremiumEnabled() && AnyOpenRow(GetPremiumRewards(), tier, holdsOne));
}

bool CPassRewardsAdapterBase::HasRow(std::string_view guid) const {
    const auto isWanted = [&](const auto& row) { return row->Guid == guid; };
    return std::ranges::any_of(GetFreeRewards(), isWanted) || std::ranges::any_of(GetPremiumRewards(), isWanted);
}

int CPassRewardsAdapterBase::GetCurrentTierIndex(bool ignoreExtraRewardTiers) const {
    return Ladder().TierIndex(Points(), ignoreExtraRewardTiers);
}

bool CPassRewardsAdapterBase::HasReachedEnd() const {
    return TierCount() > 0 && highestUnlockedTierIndex >= TierCount() - 1;
}

void CPassRewardsAdapterBase::OnClaimResponse(const Nullable<CTransportPassItemDto>& modifiedItem) {
    if (!modifiedItem) {
        return;
    }
    for (const PassItems* rows : {&GetFreeRewards(), &GetPremiumRewards()}) {
        if (const auto row = FindItem(*rows, [&](const PassItem& item) { return item.Guid == modifiedItem->Guid; })) {
            row->Replace(*modifiedItem);
            return;
        }
    }
    CDebug::LogError(Format("The server changed the row {0}, which is not in the {1}; the change is passed over",
                            modifiedItem->Guid, PassType()));
}

ERewardId CPassRewardsAdapterBase::GetMainPremiumReward() const {
    if (GetPremiumRewards().empty()) {
        return ERewardId::None;
    }
    const auto featured = FindLastItem(GetPremiumRewards(), [](const PassItem& row) { return row.ShowInCarousel; });
    return (featured ? *featured : *GetPremiumRewards().at(0)).Rewards.at(0);
}

bool CPassRewardsAdapterBase::IsCompleted(bool includeExtra) const {
    return std::ranges::all_of(GetFreeRewards(), &PassItem::IsClaimedFree) &&
           std::ranges::all_of(GetPremiumRewards(), &PassItem::IsClaimedFree) &&
           (!includeExtra || GetClaimedExtraRewards() == ExtraRewardsCount());
}

void CPassRewardsAdapterBase::ClaimRow(int index, bool isFree, bool isDouble, ERegion region, RectTransform* source) {
    const auto row = (isFree ? GetFreeRewards() : GetPremiumRewards()).at(static_cast<size_t>(index));
    const ERewardId reward = row->Rewards.at(0);
    int seed = -1;
    if (const auto* bundle = CConfigStatic::Rewards()[reward].As<CRewardConstant>()) {
        GiveAhead(*bundle, isDouble ? 2 : 1, source);
        if (bundle->HasBuildingReward()) {
            seed = SharedRandom::Range(0, std::numeric_limits<int>::max());
            facade->City->AddBuilding(bundle->buildings.front().buildingId, seed, source);
        }
    }
    AnalyticsClaimReward(reward, index + 1, isFree);
    if (row->CanBeDoubled) {
        AnalyticsRewardedOrNo(isDouble);
    }
    ClaimReward({row->Guid, isFree, isDouble, region, seed}, {});
    row->SetClaimed(isDouble);
    OnClaimMarked();
    OnChange.Invoke();
}

void CPassRewardsAdapterBase::ClaimExtraTier(ERegion region, RectTransform* source, Action<> onAnswer) {
    const int next = std::min(GetClaimedExtraRewards(), ExtraRewardsCount() - 1);
    const ERewardId reward = ExtraRewards().at(static_cast<size_t>(next));
    if (const auto* bundle = CConfigStatic::Rewards()[reward].As<CRewardConstant>()) {
        GiveAhead(*bundle, 1, source);
    }
    ++Track().ClaimedExtraRewardsCount.LocalValue;
    OnClaimMarked();
    OnChange.Invoke();
    const auto onClaimed = [this, onAnswer] {
        Track().ClaimedExtraRewardsCount.UpdateValue(GetClaimedExtraRewards(), EPlayerDataType::Remote);
        onAnswer();
    };
    ClaimReward({.region = region}, Bind(&*facade, onClaimed));
}

void CPassRewardsAdapterBase::GiveAhead(const CRewardConstant& bundle, int times, RectTransform* source) {
    if (bundle.HasCurrencyReward()) {
        SCurrency gain = bundle.reward.front().GetModifiedCurrency(facade->Progress->HighestUnlockedRegion(), false);
        gain.Value *= times;
        facade->Currency->AddCurrencyAmount(gain, source);
    }
    if (bundle.HasVehicleReward()) {
        facade->QueuedRewards->SetVehicleShown(bundle.vehicles.front().vehicleId);
    }
}

void CPassRewardsAdapterBase::GrantPremium(bool extra, RectTransform* source) {
    if (const ECurrency tokens = GetTokensType(); extra && tokens != ECurrency::None) {
        facade->Currency->AddCurrencyAmount(tokens, PremiumBonusTokens(), source);
    }
    SetPremiumBought(true, EPlayerDataType::Local, extra);
}

int CPassRewardsAdapterBase::PremiumWarehouseSpace() const {
    return CConfigStaticBattlePassBonus::GetBonus(PassType());
}

int CPassRewardsAdapterBase::PremiumRowsOnSale(bool extra) const {
    const int rows = CountOf(GetPremiumRewards());
    if (!IsEventOver() || rows == 0) {
        return rows;
    }
    const int points = Points() + (extra ? PremiumBonusTokens() : 0);
    return std::min(Ladder().TierIndex(points, true) + 1, rows);
}

std::string CPassRewardsAdapterBase::PriceInfo() const {
    return Track().Price ? Track().Price->AnalyticsId : "None";
}

EProductId CPassRewardsAdapterBase::BasePriceOr(EProductId fallback) const {
    return Track().Price ? Track().Price->BasePrice : fallback;
}

EProductId CPassRewardsAdapterBase::ExtraPriceOr(EProductId fallback) const {
    return Track().Price ? Track().Price->ExtraPrice : fallback;
}

bool CPassRewardsAdapterBase::WritePremium(bool state, EPlayerDataType dataType, bool extra) {
    const bool isLocalChange = dataType == EPlayerDataType::Local && IsPremiumEnabled() != state;
    Track().PremiumEnabled.UpdateValue(state, dataType);
    Track().PremiumWithBonusEnabled.UpdateValue(extra, dataType);
    return isLocalChange;
}

void CPassRewardsAdapterBase::BuyMissingTokens(RectTransform* particlesSource) {
    const int missing = TokensToNextTier();
    facade->Currency->SpendCurrency(ECurrency::HardCurrency, TierUnlockHardCurrencyPrice(), particlesSource);
    facade->Currency->AddCurrencyAmount(GetTokensType(), missing, particlesSource);
}

void CPassRewardsAdapterBase::FollowTierAndCountCompletion() {
    const int tier = GetCurrentTierIndex();
    if (tier == highestUnlockedTierIndex) {
        return;
    }
    const bool hadReachedEnd = HasReachedEnd();
    highestUnlockedTierIndex = tier;
    if (!hadReachedEnd && HasReachedEnd()) {
        facade->Progress->IncrementCompletedTransportPasses();
        if (IsPremiumEnabled()) {
            facade->Progress->IncrementCompletedPremiumTransportPasses();
        }
    }
    OnChange.Invoke();
}

void CPassRewardsAdapterBase::ApplyClaim(const Nullable<CTransportPassItemDto>& modifiedItem,
                                         CHitPurchaseResponseBase& response) {
    OnClaimResponse(modifiedItem);
    facade->QueuedRewards->HandlePurchase(response, true);
}

} // namespace tramvik
