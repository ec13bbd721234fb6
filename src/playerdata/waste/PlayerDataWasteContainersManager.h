#pragma once

#include "platform/base/Ref.h"
#include "platform/json/Nullable.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include <cstdint>
#include <string>

namespace tramvik {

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

    void Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler, CGameModeManager& gameModes);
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
};

} // namespace tramvik
