#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/modes/GameModeData.h"
#include "platform/base/Callback.h"
#include "platform/base/Enum.h"
#include "playerdata/rewards/PlayerDataQueuedRewards.h"

namespace tramvik {

struct CValidatePurchaseResponse;

TRAMVIK_ENUM(ECrateOpeningType, int, None = 0, Vehicle = 1, Screw = 2, SpecialItem = 3, VehicleOffer = 4)
TRAMVIK_ENUM(ECrateOpeningSpin, int, None = 0, Classic = 1, MultiSpin = 2)

/// One crate that a visit may open.
struct CCrateOpeningRequest {
    ERewardId RewardId{};
    /// The currency `None` is free.
    SCurrency Price;
    /// Runs when the player starts the crate, and sends its purchase or claim.
    Action<ERegion> ClaimAction;
    bool ForAd = false;
};

/// The same crate for hard currency, for a player who lacks its price.
struct CCrateOpeningRequestHardCurrency : CCrateOpeningRequest {
    EProductId ProductId{};
    ERegion Region{};
};

/// What one visit to the crate-opening scene shows and allows. The scene advances it.
class CGameModeDataCrateOpening final : public CGameModeDataBase {
public:
    using Ptr = std::shared_ptr<CGameModeDataCrateOpening>;

    /// One crate, again and again unless `shouldEnd`.
    CGameModeDataCrateOpening(ERewardId rewardId, ERegion region, SCurrency price, Action<ERegion> claimAction,
                              bool shouldEnd, bool forAd = false);
    /// Several crates of one kind.
    CGameModeDataCrateOpening(ERegion region, std::vector<CCrateOpeningRequest> crates, bool availableLabelEnabled);
    /// Ten crates that have been drawn.
    explicit CGameModeDataCrateOpening(Nullable<CPlayerMultiSpinReward> multiSpinReward);
    /// A queued reward that is drawn when it is opened.
    explicit CGameModeDataCrateOpening(const CPlayerDataQueuedDynamicReward& dynamicReward);
    /// A queued reward that has been drawn.
    CGameModeDataCrateOpening(Nullable<CPlayerQueuedReward> queuedReward, ERegion region, Action<ERegion> claimAction);
    /// One vehicle.
    CGameModeDataCrateOpening(EVehicleId vehicleId, ERegion region, Action<ERegion> claimAction,
                              bool backButtonShowcaseEnabled);

    /// A preview: nothing can be bought or claimed.
    Ptr SetShowcaseOnly(bool variableRegion);
    Ptr SetVehicleForRealMoney(std::string offerGuid, Action<CValidatePurchaseResponse&> onPurchased);
    Ptr SetHardCurrencyRequest(CCrateOpeningRequestHardCurrency request);
    Ptr SetMultiSpin(EProductId product);
    Ptr SetTransportPassVehicleVariableRegion();
    /// For a vehicle that can be lost while it is shown, as when the season of its pass ends.
    Ptr SetVehicleCondition(Callback<bool()> isStillDue);
    Ptr SetQueuedReward(Nullable<CPlayerQueuedReward> queuedReward);
    void SetQueuedDynamicReward(const CPlayerDataQueuedDynamicReward& reward);
    /// Whether a reward that arrives from the queue gets a spin, or is shown at once.
    static bool IsSpun(const CPlayerQueuedReward& reward);
    void ChangeRegion(ERegion region) { Region = region; }

    bool HasRequests() const { return !requests.empty(); }
    /// Throws without `HasRequests`.
    const CCrateOpeningRequest& Request() const { return requests.at(requestIndex); }
    int AvailableRequests() const { return ShouldEnd ? 0 : static_cast<int>(requests.size()) - requestIndex; }
    /// A crate has been bought.
    void ProcessRequest();
    /// Its reward has been taken.
    void OnRewardClaim();
    /// False when there is a condition, and it no longer holds.
    bool IsVehicleStillDue() const;

    ECrateOpeningType GetCrateOpeningType() const;
    void ProcessRegion();
    static std::vector<SCurrency> GetCurrencyCompensation(EVehicleId vehicleId, ERegion region);

    ECrateOpeningType Type{};
    ECrateOpeningSpin SpinType = ECrateOpeningSpin::Classic;
    ERegion Region{};
    ERewardId RewardId{};
    /// Of a multi-spin.
    EProductId ProductId{};
    Nullable<CPlayerQueuedReward> PlayerQueuedReward;
    std::optional<CPlayerDataQueuedDynamicReward> PlayerDataQueuedDynamicReward;
    Nullable<CPlayerMultiSpinReward> MultiSpinReward;
    Action<ERegion> RewardClaimAction;
    /// The visit ends after the current crate.
    bool ShouldEnd = true;
    bool ShowcaseOnly = false;
    /// The player may choose the region.
    bool VariableRegion = false;
    bool BackButtonShowcaseEnabled = false;
    bool BackButtonWheelEnabled = true;
    /// The wheel shows how many crates remain.
    bool AvailableLabelEnabled = false;
    bool TransportPassVehicleVariableRegion = false;
    EVehicleId VehicleId{};
    /// In place of a vehicle that the player owns.
    std::vector<SCurrency> CurrencyCompensation;
    /// Of an offer that is bought for real money.
    std::string DynamicOfferGuid;
    Action<CValidatePurchaseResponse&> ValidatePurchaseResponseCallback;
    std::optional<CCrateOpeningRequestHardCurrency> RequestHardCurrency;

private:
    void ApplyProductRegion(EProductId product);
    void FixRegion(ERegion region);
    /// The reward is spun on the wheel at no price, and the player cannot leave before that.
    void RequireFreeSpin();

    Callback<bool()> vehicleCondition;
    std::vector<CCrateOpeningRequest> requests;
    int requestIndex = 0;
};

} // namespace tramvik
