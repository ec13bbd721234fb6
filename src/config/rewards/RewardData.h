#pragma once

#include "config/materials/ConfigStaticSpecialItem.h"
#include "config/rewards/CurrencyReward.h"
#include "protocol/ids/CompanyIcon.h"
#include "protocol/ids/CompanyIconFrame.h"
#include "protocol/ids/Dispatcher.h"
#include "protocol/ids/LiveEvent.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/RewardVisualId.h"
#include "protocol/ids/VehicleId.h"

#include <vector>

namespace tramvik {

enum class ECityBuildingId : int;

/// A row of the reward table: a CRewardConstant or one of the CRewardGenerated crates.
class CRewardDataBase {
public:
    virtual ~CRewardDataBase() = default;

    /// The row as one of its kinds, or null when it is of another.
    template <class TKind> const TKind* As() const { return dynamic_cast<const TKind*>(this); }

    ERewardId rewardId;
    ERewardVisualId rewardVisual;
    /// False when the reward waits in the queue for the player.
    bool isAutoClaim;

protected:
    CRewardDataBase(ERewardId id, ERewardVisualId visual, bool isAutoClaim)
        : rewardId(id), rewardVisual(visual), isAutoClaim(isAutoClaim) {}
};

struct CDispatcherReward {
    static constexpr int Permanent = -1;

    EDispatcher dispatcherId = EDispatcher::None;
    int durationInMinutes = Permanent;
};

struct CRewardVehicle {
    EVehicleId vehicleId = EVehicleId::None;
};

struct CRewardBuilding {
    ECityBuildingId buildingId{};
};

struct CRewardFrame {
    ECompanyIconFrame frameId = ECompanyIconFrame::None;
};

struct CRewardIcon {
    ECompanyIcon iconId = ECompanyIcon::None;
};

/// A fixed bundle.
class CRewardConstant final : public CRewardDataBase {
public:
    CRewardConstant(ERewardId id, ERewardVisualId visual, bool isAutoClaim)
        : CRewardDataBase(id, visual, isAutoClaim) {}

    bool HasCurrencyReward() const { return !reward.empty(); }
    bool HasBuildingReward() const { return !buildings.empty(); }
    bool HasVehicleReward() const { return !vehicles.empty(); }
    bool HaveFrameReward() const { return !frames.empty(); }

    std::vector<SCurrencyReward> reward;
    std::vector<CDispatcherReward> dispatchers;
    std::vector<CRewardBuilding> buildings;
    std::vector<CRewardVehicle> vehicles;
    std::vector<CSpecialItem> specialItems;
    std::vector<CRewardFrame> frames;
    std::vector<CRewardIcon> icons;
};

struct CRarityBasedReward {
    ERarity rarity = ERarity::None;
    int priority = 0; ///< its weight
};

struct SGeneratedRarity {
    ERarity rarity = ERarity::None;
    double dropChance = 0.0;
};

/// A crate whose content the server draws by rarity. It always waits for the player to open it.
class CRewardGenerated : public CRewardDataBase {
public:
    /// Ascending by rarity. The chances add up to 1 only within float precision.
    std::vector<SGeneratedRarity> sortedRarities;

protected:
    CRewardGenerated(ERewardId id, const std::vector<CRarityBasedReward>& rarityChances);
};

class CRewardGeneratedScrew final : public CRewardGenerated {
public:
    CRewardGeneratedScrew(ERewardId id, const std::vector<CRarityBasedReward>& rarityChances)
        : CRewardGenerated(id, rarityChances) {}
};

class CRewardGeneratedSpecialItem final : public CRewardGenerated {
public:
    CRewardGeneratedSpecialItem(ERewardId id, const std::vector<CRarityBasedReward>& rarityChances)
        : CRewardGenerated(id, rarityChances) {}
};

class CRewardGeneratedVehicle final : public CRewardGenerated {
public:
    CRewardGeneratedVehicle(ERewardId id, const std::vector<CRarityBasedReward>& rarityChances, ELiveEvent eventId)
        : CRewardGenerated(id, rarityChances), EventId(eventId) {}

    /// The event whose vehicles the crate holds; None for the ordinary vehicles.
    ELiveEvent EventId;
};

} // namespace tramvik
