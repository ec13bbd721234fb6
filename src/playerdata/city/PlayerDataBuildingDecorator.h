#pragma once

#include "config/buildings/CityBuildingType.h"
#include "engine/events/Event.h"
#include "engine/timers/Timer.h"
#include "platform/base/Ref.h"
#include "platform/base/Vector.h"
#include "protocol/ids/BuildingReward.h"
#include <memory>

namespace tramvik {

enum class ECityBuildingId : int;
class CPlayerDataCityBuilding;
class CPlayerDataCityManager;
struct CConfigStaticCityBuildingItem;

/// One building of the city at run time: its record, its catalogue row and the timer of its upgrade.
class CPlayerDataBuildingDecorator final : public Trackable,
                                           public std::enable_shared_from_this<CPlayerDataBuildingDecorator> {
public:
    CPlayerDataBuildingDecorator(std::shared_ptr<CPlayerDataCityBuilding> building, CTimer& upgradeTimer,
                                 CPlayerDataCityManager& cityManager);

    /// Of this copy.
    int Uid() const;
    ECityBuildingId Id() const;
    ECityBuildingType Type() const;
    int Level() const;
    const CConfigStaticCityBuildingItem& ServerCfg() const { return serverCfg; }
    /// The value of an effect at the current level; 0 when the building lacks it.
    int GetRewardValue(EBuildingReward reward) const;
    bool HasReward(EBuildingReward reward) const;

    bool IsUpgradeRunning() const;
    bool IsReadyForLevelUp() const;
    /// Whatever it would cost.
    bool CanBeUpgraded() const;
    /// Transport hubs always are.
    bool IsConnectedToHighway() const;
    bool IsMaxedOut() const;
    bool IsInStash() const;
    /// Negative without an upgrade.
    std::int64_t BuildingUpgradeSecondsLeft() const;
    /// The level that the next upgrade in the menus leads to.
    int ActiveLevelOnFrontend() const;
    Vec3 CenteredPos() const;

    /// Below one second the upgrade ends at once.
    void StartUpgrade(int durationInSecs);
    void DoLevelUp();
    void Dispose();

    const std::shared_ptr<CPlayerDataCityBuilding> Building;
    /// The building's own level while nothing waits to be claimed.
    int LevelToClaim = 0;
    /// An upgrade started, was sped up or ran out.
    CEvent<CPlayerDataBuildingDecorator&> OnUpgradeStatusChanged;

private:
    std::int64_t UpgradeCompleteTime() const;
    void TryStartUpgrade();
    void StopTimer();
    void FinishUpgrade();

    Ref<CTimer> timer;
    Ref<CPlayerDataCityManager> manager;
    const CConfigStaticCityBuildingItem& serverCfg;
    TimerId runningTimer = TimerId::None;
};

} // namespace tramvik
