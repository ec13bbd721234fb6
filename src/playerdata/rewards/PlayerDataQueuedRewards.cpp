/*
 * Keeps the client's copy of the reward queue in step with the server's answers, which may arrive
 * after the player has already acted. Guids of rewards taken locally are remembered in a list, and
 * each sync consults it so that an older answer does not bring a taken reward back. Take adds a
 * guid, and SyncAfterSeen removes it once the reward has been seen.
 */
#include "playerdata/rewards/PlayerDataQueuedRewards.h"

#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "platform/base/Lists.h"

namespace tramvik {

void CPlayerVehicleReward::RefreshValues(EVehicleId vehicle) {
    Vehicle = vehicle;
    // None has no vehicle to look up, so it gets 0 and skips the lookup.
    Reliability =
        vehicle == EVehicleId::None ? 0 : CConfigStatic::Vehicles().RequireVehicle(vehicle).InitialReliability;
}

CPlayerQueuedReward::CPlayerQueuedReward(const CPlayerQueuedRewardDto& dto)
    : CurrencyRewards(dto.CurrencyRewards), DispatchersRewards(dto.DispatchersRewards),
      CurrencyCompensation(dto.CurrencyCompensation),
      VehicleReward(dto.Vehicle ? dto.Vehicle->Vehicle : EVehicleId::None), RewardVisual(dto.RewardVisual),
      Region(dto.Region), ScrewSize(dto.ScrewSize), SourceReward(dto.SourceReward), SourceProduct(dto.SourceProduct),
      Guid(dto.Guid) {
    for (const CPlayerSpecialItemRewardDto& item : dto.SpecialItems) {
        SpecialItems.push_back(CSpecialItem::FromDto(item));
    }
}

CPlayerMultiSpinReward::CPlayerMultiSpinReward(const CMultiCrateRewardDto& dto)
    : SourceReward(dto.SourceReward), Region(dto.Region), Currencies(dto.Currencies), SpecialItems(dto.Materials) {
    for (const CVehicleRewardDto& vehicle : dto.Vehicles) {
        Vehicles.emplace_back(vehicle.Vehicle);
    }
}

// The multi-spin reward is read here alone; Sync does not touch it.
CPlayerDataQueuedRewards::CPlayerDataQueuedRewards(const CPlayerQueuedRewardsDto& dto) {
    if (dto.MultiCrateReward) {
        MultiSpinReward = CPlayerMultiSpinReward(*dto.MultiCrateReward);
    }
    Sync(dto);
}

void CPlayerDataQueuedRewards::Sync(const CPlayerQueuedRewardsDto& dto) {
    // The answer may be older than the player's claim of this very reward.
    if (dto.QueuedReward && !IsHead(dto.QueuedReward->Guid)) {
        // A head with the same guid is kept as it is, and so is the present head if the answer has
        // none.
        QueuedReward = CPlayerQueuedReward(*dto.QueuedReward);
        // The new object knows nothing of an earlier Take, so the flag is restored from the list.
        QueuedReward->IsConfirmed = Contains(taken, QueuedReward->Guid);
    }
    SyncWaiting(dto);
}

void CPlayerDataQueuedRewards::SyncAfterSeen(const CPlayerQueuedRewardsDto& dto, const std::string& seen) {
    ForgetTaken(seen);
    // Another may have come before it meanwhile.
    if (IsHead(seen)) {
        QueuedReward = nullptr;
    }
    SyncWaiting(dto);
}

// RewardsInQueue is left as it is, because AreAllTaken compares it with the list of taken guids.
void CPlayerDataQueuedRewards::Take(const std::string& guid) {
    taken.push_back(guid);
    std::erase_if(DynamicRewards, [&](const auto& reward) { return reward.Guid == guid; });
    if (IsHead(guid)) {
        QueuedReward->IsConfirmed = true;
    }
}

void CPlayerDataQueuedRewards::ForgetTaken(const std::string& guid) {
    std::erase(taken, guid);
}

// With A and B in the queue and just A taken this is false, and taking B makes it true. An empty
// queue counts as all taken.
bool CPlayerDataQueuedRewards::AreAllTaken() const {
    return DynamicRewards.empty() &&
           std::ranges::all_of(RewardsInQueue, [this](const std::string& guid) { return Contains(taken, guid); });
}

void CPlayerDataQueuedRewards::SyncWaiting(const CPlayerQueuedRewardsDto& dto) {
    RewardsInQueue = dto.RewardsInQueue;
    DynamicRewards.clear();
    for (const CPlayerQueuedRewardDynamicDto& reward : dto.DynamicRewardsInQueue) {
        // Without this test, an answer sent before the claim would offer a dynamic reward again
        // after Take had removed it.
        if (!Contains(taken, reward.Guid)) {
            DynamicRewards.push_back({reward.SourceReward, reward.SourceProduct, reward.OverrideRegion, reward.Guid});
        }
    }
}

} // namespace tramvik
