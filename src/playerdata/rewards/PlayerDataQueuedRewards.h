#pragma once

#include <string>
#include <vector>

#include "config/materials/ConfigStaticSpecialItem.h"
#include "platform/json/Nullable.h"
#include "protocol/ids/ProductId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/RewardVisualId.h"
#include "protocol/ids/ScrewSize.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/rewards/PlayerQueuedRewardsDto.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"

namespace tramvik {

/// A vehicle that a reward gives.
struct CPlayerVehicleReward {
    explicit CPlayerVehicleReward(EVehicleId vehicle = EVehicleId::None) { RefreshValues(vehicle); }

    void RefreshValues(EVehicleId vehicle);

    EVehicleId Vehicle{};
    float Reliability = 0;
};

/// The reward at the head of the queue, with its contents.
struct CPlayerQueuedReward {
    explicit CPlayerQueuedReward(const CPlayerQueuedRewardDto& dto);

    std::vector<SCurrency> CurrencyRewards;
    std::vector<CPlayerDispatcherRewardDto> DispatchersRewards;
    std::vector<SCurrency> CurrencyCompensation;
    CPlayerVehicleReward VehicleReward;
    ERewardVisualId RewardVisual;
    ERegion Region;
    EScrewSize ScrewSize;
    ERewardId SourceReward;
    EProductId SourceProduct;
    std::vector<CSpecialItem> SpecialItems;
    std::string Guid;
    bool IsConfirmed = false;
};

/// The contents of ten crates bought together.
struct CPlayerMultiSpinReward {
    explicit CPlayerMultiSpinReward(const CMultiCrateRewardDto& dto);

    ERewardId SourceReward;
    ERegion Region;
    std::vector<CPlayerVehicleReward> Vehicles;
    std::vector<SCurrency> Currencies;
    std::vector<SMaterial> SpecialItems;
};

/// A queued reward whose contents are drawn when it is opened.
struct CPlayerDataQueuedDynamicReward {
    ERewardId SourceReward{};
    EProductId SourceProduct{};
    ERegion OverrideRegion{};
    std::string Guid;
};

/// The rewards that the server holds until the player has seen them. The consistency walk passes it by.
class CPlayerDataQueuedRewards {
public:
    explicit CPlayerDataQueuedRewards(const CPlayerQueuedRewardsDto& dto);

    /// Takes a queue's ids and dynamic rewards, and its head if it has one.
    void Sync(const CPlayerQueuedRewardsDto& dto);
    /// Takes the queue that is left once the reward with that id has been seen.
    void SyncAfterSeen(const CPlayerQueuedRewardsDto& dto, const std::string& seen);

    /// For a reward that the player claims or opens: answers that still name it do not bring it back.
    void Take(const std::string& guid);
    /// Once the server has answered that.
    void ForgetTaken(const std::string& guid);
    /// The queue keeps those until the server has answered.
    bool AreAllTaken() const;

    Nullable<CPlayerMultiSpinReward> MultiSpinReward;
    Nullable<CPlayerQueuedReward> QueuedReward;
    std::vector<std::string> RewardsInQueue;
    std::vector<CPlayerDataQueuedDynamicReward> DynamicRewards;

private:
    bool IsHead(const std::string& guid) const { return QueuedReward && QueuedReward->Guid == guid; }
    void SyncWaiting(const CPlayerQueuedRewardsDto& dto);

    std::vector<std::string> taken;
};

} // namespace tramvik
