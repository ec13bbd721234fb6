#pragma once

#include "tutorial/main/TutorialPhaseWorld.h"

namespace tramvik {

/// The very first steps: after the intro the player sends a lorry to clear a blocked road, and claims the reward.
class CTutorialPhaseWorld1 final : public CTutorialPhaseWorld {
public:
    explicit CTutorialPhaseWorld1(CTutorialControllerWorld& owner);

    void GoRepairRoad() { Guide(RepairRoad()); }
    void ClaimFirstDispatcher() { Guide(ClaimReward()); }

private:
    Routine RepairRoad();
    bool HasSentVehicle() const;
    Routine SendVehicle();
    Routine ClaimReward();
    Routine PointAtReward();
    void TryMoveCameraToInitialPosition(EGameMode mode);
};

} // namespace tramvik
