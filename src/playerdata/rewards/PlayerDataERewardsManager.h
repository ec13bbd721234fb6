#pragma once

#include "platform/base/Callback.h"
#include "platform/base/Ref.h"
#include "platform/base/Trackable.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"
#include "services/analytics/AnalyticsEnums.h"

namespace tramvik {

class CGameModeManager;
class CPlayerDataManagerFacade;
class CRewardConstant;
class RectTransform;

/// A reward of the table to claim.
struct CClaimRequest {
    ERewardId RewardId{};
    Ref<RectTransform> ParticlesSource;
};

/// What a claim gave, and what the server needs to grant the same.
struct CClaimResult {
    ERewardType RewardType{};
    ERegion VehicleRegionOverride{};
    int BuildingSeed = 0;
};

/// Gives a reward of the table on the client. The caller's own request grants it on the server.
class CPlayerDataERewardsManager final : public Trackable {
public:
    using OnClaimed = Action<const CClaimResult&>;

    void Construct(CPlayerDataManagerFacade& managers, CGameModeManager& gameModes);

    /// Throws for a reward of a kind that cannot be claimed here.
    void Claim(const CClaimRequest& request, OnClaimed onComplete = {});

private:
    void ClaimConstant(const CRewardConstant& reward, RectTransform* source, const OnClaimed& onComplete);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CGameModeManager> gameModeManager;
};

} // namespace tramvik
