#pragma once

#include "platform/base/Ref.h"
#include "platform/json/Nullable.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include <cstdint>
#include <string>

namespace tramvik {

class CAdsManagerFacade;
class CGameModeManager;
class CModifiedDataHandler;
class CPlayerDataManagerFacade;
class CPlayerDataWasteContainers;
class CWasteContainerItem;
class RectTransform;
struct CWasteContainersDto;

/// The day's waste containers, which an advert opens.
class CPlayerDataWasteContainersManager final : public CPlayerDataManagerBase<CPlayerDataWasteContainers> {
public:
    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler, CGameModeManager& gameModes,
                   CAdsManagerFacade& ads);
    void Initialize() override;

    int ContainersLeft() const;
    int ContainerIndexCurrent() const { return ContainersClaimedOrDiscarded; }
    bool AllContainersActiveOrClaimed() const { return ContainersLeft() == 0; }
    bool MeetsCriteriaToSpawnContainer() const;
    bool IsAdForWasteContainerAvailable() const;
    /// Empty after the day's last container.
    Nullable<CWasteContainerItem> GetCurrentReward() const;
    /// -1 without containers.
    std::int64_t GetLastClaimTime() const;
    bool IsAnyContainerClaimedLastHour() const;

    /// Counts the container's opening towards a challenge.
    void RequestOpenMenu();
    void AddActiveContainers(int amount) { ContainersActive += amount; }
    /// Holds the consistency check back while the advert plays, until `RequestClaimReward`.
    void OnClaimRewardStart();
    /// Lets the check go on when no claim follows.
    void OnClaimRewardAborted();
    /// The advert has been watched. `ClaimEarnedReward` pays, at the latest before the game is left.
    void EarnReward(std::string analyticsSpawnPositionName) { earnedAt = std::move(analyticsSpawnPositionName); }
    bool IsRewardEarned() const { return earnedAt.has_value(); }
    void ClaimEarnedReward(RectTransform* particlesSource = nullptr);
    void RequestClaimReward(bool isSkipped, RectTransform* particlesSource, std::string analyticsSpawnPositionName);
    void SyncData(const CWasteContainersDto& containersDto);
    void OnContainersReset();

    int ContainersClaimedOrDiscarded = 0;
    /// Placed by the spawner, and still there. One may be claimed after midnight has taken it away.
    int ContainersActive = 0;

private:
    void CountClaimedContainers();
    void GrantReward(const CWasteContainerItem& container, RectTransform* particlesSource);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CModifiedDataHandler> modifiedDataHandler;
    Ref<CGameModeManager> gameModeManager;
    Ref<CAdsManagerFacade> adsManager;
    /// The place of the container that is paid for, but not claimed yet.
    std::optional<std::string> earnedAt;
};

} // namespace tramvik
