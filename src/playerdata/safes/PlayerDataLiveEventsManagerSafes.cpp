#include "playerdata/safes/PlayerDataLiveEventsManagerSafes.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "config/minigames/MiniGameSafeRules.h"
#include "core/requests/ServerHits.h"
#include "engine/logging/Debug.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/facade/SendAndSync.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsMiniGame.h"
#include "playerdata/rewards/PlayerDataERewardsManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "protocol/minigames/SafesHits.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

CPlayerDataLiveEventsManagerSafes::CPlayerDataLiveEventsManagerSafes(
    std::shared_ptr<CPlayerDataLiveEventsMiniGame> miniGame, CPlayerDataManagerMiniGameMediator& owner)
    : data(std::move(miniGame)), mediator(owner) {
    SetActiveSafeTier();
}

void CPlayerDataLiveEventsManagerSafes::Cleanup() {
    OnCellDiscovered.RemoveAllListeners();
    OnRewardClaim.RemoveAllListeners();
}

const CConfigStaticLiveEventMiniGameSafes* CPlayerDataLiveEventsManagerSafes::GetServerConfig() const {
    const ELiveEvent event = mediator->PlayerDataFacade->LiveEvents->ActiveLiveEvent();
    return CConfigStatic::LiveEvents().GetEventMiniGameConfig<CConfigStaticLiveEventMiniGameSafes>(event);
}

Nullable<CPlayerDataSafeTier> CPlayerDataLiveEventsManagerSafes::GetSafe(int tier) const {
    return data->GetSafe(tier);
}

const ItemList<CPlayerDataSafeTier>& CPlayerDataLiveEventsManagerSafes::GetAllSafes() const {
    return data->Safes;
}

ERewardId CPlayerDataLiveEventsManagerSafes::GetRewardId(int index) const {
    const auto* config = GetServerConfig();
    return config ? config->Rewards.GetReward(mediator->PlayerDataFacade->LiveEvents->EventOrderIndex(), index)
                  : ERewardId::None;
}

bool CPlayerDataLiveEventsManagerSafes::IsMiniGameComplete() const {
    return std::ranges::all_of(data->Safes, &CPlayerDataSafeTier::IsCompleted);
}

bool CPlayerDataLiveEventsManagerSafes::IsCurrentSafeSolved() const {
    const auto* config = GetServerConfig();
    const auto isKeyPart = [](const auto& cell) {
        return cell->Part != EMiniGameSafeItemPart::None && safes::IsKey(cell->Item);
    };
    return config &&
           std::ranges::count_if(ActiveTier->Cells(), isKeyPart) == config->GetSafe(ActiveTier->Tier).KeyPartsCount();
}

bool CPlayerDataLiveEventsManagerSafes::HaveHammerCurrency() const {
    return mediator->PlayerDataFacade->Currency->HaveCurrency({ECurrency::MiniGameSafesHammer, 1});
}

int CPlayerDataLiveEventsManagerSafes::GetRewardsToClaim() const {
    return static_cast<int>(std::ranges::count_if(data->Safes, &CPlayerDataSafeTier::CanBeClaimed));
}

std::optional<SMiniGameSafeBox> CPlayerDataLiveEventsManagerSafes::GetBoxAtPosition(int safeTier,
                                                                                    SInt2 position) const {
    const auto cell = GetSafe(safeTier)->GetCell(position);
    return cell ? std::optional(cell->SafeBox) : std::nullopt;
}

CStaticCfgItemWrapper CPlayerDataLiveEventsManagerSafes::GetStaticDataFromPosition(SInt2 position) const {
    const auto cell = ActiveTier->GetCell(position);
    return {{cell->Item, cell->RewardId}, safes::ItemSize(cell->Item)};
}

bool CPlayerDataLiveEventsManagerSafes::IsSpecialItemUsed(SInt2 itemPosition, std::optional<int> tierNumber) const {
    return (tierNumber ? GetSafe(*tierNumber) : ActiveTier)->GetCell(itemPosition)->IsUsed;
}

void CPlayerDataLiveEventsManagerSafes::RequestUseHammer(const Hit& discoveredCell) {
    if (!AreAllStanding({&discoveredCell, 1})) {
        return;
    }
    if (!HaveHammerCurrency()) {
        CDebug::LogError("The safe stays as it is: the player has no hammer");
        return;
    }
    const SCurrency hammer{ECurrency::MiniGameSafesHammer, 1};
    Discover(discoveredCell, hammer);
    TryCompleteActiveSafe();
    // Whoever hears of it must know already whether there is any use for more.
    mediator->PlayerDataFacade->Currency->SpendCurrency(hammer);
    OnCellDiscovered.Invoke();
}

void CPlayerDataLiveEventsManagerSafes::RequestUseBooster(ECurrency currency, std::span<const Hit> cells) {
    const SCurrency booster{currency, 1};
    if (!mediator->PlayerDataFacade->Currency->HaveCurrency(booster)) {
        CDebug::LogError(Format("The player does not have {0} to use", booster));
        return;
    }
    if (cells.empty() || !AreAllStanding(cells)) {
        return;
    }
    for (const Hit& hit : cells) {
        Discover(hit, &hit == &cells.front() ? booster : SCurrency());
        OnCellDiscovered.Invoke();
    }
    CAnalytics::MiniGameSafesBoosterUse(ActiveTier->Tier, currency);
    TryCompleteActiveSafe();
    mediator->PlayerDataFacade->Currency->SpendCurrency(booster);
}

void CPlayerDataLiveEventsManagerSafes::RequestUseBomb(SInt2 bombPosition, std::span<const Hit> adjacentPositions) {
    const auto bomb = ActiveTier->GetCell(bombPosition);
    bomb->IsUsed = true;
    std::vector affected{bomb->ToDto(ActiveTier->Tier)};
    for (const Hit& hit : adjacentPositions) {
        CPlayerDataSafesCell& cell = ActiveTier->SetCell(hit);
        cell.SafeBox.Durability = EMiniGameSafeBoxDurability::Destroyed;
        affected.push_back(cell.ToDto(ActiveTier->Tier));
    }
    SendAndSync(*mediator->ModifiedDataHandler, CHitUseSafeBombRequest(std::move(affected)));
    TryCompleteActiveSafe();
}

void CPlayerDataLiveEventsManagerSafes::RequestClaimRewardSpecial(SInt2 rewardPosition, RectTransform* particleSource) {
    const auto cell = ActiveTier->GetCell(rewardPosition);
    if (!cell || cell->RewardId == ERewardId::None) {
        CDebug::LogError(Format("The cell {0} of the safe holds no reward to claim", rewardPosition));
        return;
    }
    cell->IsUsed = true;
    const auto onGranted = [this, record = cell->ToDto(ActiveTier->Tier)] {
        SendAndSync(*mediator->ModifiedDataHandler, CHitClaimSafeCellRewardRequest(record));
    };
    mediator->RewardsManager->Claim({cell->RewardId, particleSource}, Bind(this, onGranted));
}

void CPlayerDataLiveEventsManagerSafes::RequestClaimRewardOnSafeComplete(int tier, RectTransform* particleSource) {
    if (GetSafe(tier)->IsClaimed) {
        CDebug::LogError(Format("The reward of safe {0} is not paid again: it has been claimed", tier));
        return;
    }
    const auto onGranted = [this, tier](const CClaimResult& result) {
        GetSafe(tier)->IsClaimed = true;
        OnRewardClaim.Invoke();
        CPlayerDataQueuedRewardsManager& rewards = *mediator->PlayerDataFacade->QueuedRewards;
        const auto onAnswer = [&rewards, tier](CHitPurchaseResponseBase& response) {
            rewards.HandlePurchase(response, true);
            CAnalytics::MiniGameSafesRewardClaim(tier);
        };
        CServerHitsExtensions::SendHit(CHitClaimSafeTierRewardRequest(tier, result.VehicleRegionOverride),
                                       Bind(&rewards, onAnswer));
    };
    mediator->RewardsManager->Claim({GetRewardId(tier - 1), particleSource}, Bind(this, onGranted));
}

void CPlayerDataLiveEventsManagerSafes::SetActiveSafeTier() {
    ActiveTier = data->Safes.empty() ? nullptr : data->Safes.back();
    for (const auto& safe : data->Safes) {
        if (!safe->IsCompleted && safe->Tier < ActiveTier->Tier) {
            ActiveTier = safe;
        }
    }
}

bool CPlayerDataLiveEventsManagerSafes::AreAllStanding(std::span<const Hit> cells) const {
    const auto fallen =
        std::ranges::find_if(cells, [&](const Hit& hit) { return ActiveTier->IsCellDestroyed(hit.Position); });
    if (fallen != cells.end()) {
        CDebug::LogError(Format("The tool is not used: the safe's box at {0} is open already", fallen->Position));
    }
    return fallen == cells.end();
}

void CPlayerDataLiveEventsManagerSafes::Discover(const Hit& hit, SCurrency usedBooster) {
    const CPlayerDataSafesCell& cell = ActiveTier->SetCell(hit);
    if (ActiveTier->Cells().size() == 1 && safes::IsDestroyed(cell.SafeBox)) {
        CAnalytics::MiniGameSafesFirstBoxDestroy(ActiveTier->Tier);
    }
    if (hit.BoxState.Type != EMiniGameSafeBoxType::Wooden) {
        CAnalytics::MiniGameSafesHitSpecialBox(ActiveTier->Tier, hit.BoxState.Type, hit.BoxState.Durability);
    }
    SendAndSync(*mediator->ModifiedDataHandler,
                CHitDiscoverSafesMiniGameCellRequest(cell.ToDto(ActiveTier->Tier), usedBooster));
}

void CPlayerDataLiveEventsManagerSafes::TryCompleteActiveSafe() {
    if (ActiveTier->IsCompleted || !IsCurrentSafeSolved()) {
        return;
    }
    ActiveTier->IsCompleted = true;
    const auto onAnswer = [solved = ActiveTier] {
        int hammers = 0;
        for (const auto& cell : solved->Cells()) {
            hammers += ToUnderlying(safes::MaxDurability(cell->SafeBox.Type)) + 1;
        }
        CAnalytics::MiniGameSafesRewardReady(solved->Tier, hammers);
    };
    CServerHitsExtensions::SendHit(CHitMarkSafeAsCompletedRequest(ActiveTier->Tier), Bind(this, onAnswer));
    SetActiveSafeTier();
}

} // namespace tramvik
