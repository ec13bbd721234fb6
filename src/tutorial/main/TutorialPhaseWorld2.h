#pragma once

#include "tutorial/main/TutorialPhaseWorld.h"

namespace tramvik {

/// Teaches materials: coal from the mine, through the warehouse, to the second contract.
class CTutorialPhaseWorld2 final : public CTutorialPhaseWorld {
public:
    using CTutorialPhaseWorld::CTutorialPhaseWorld;

    /// Later when the first contract was claimed just now, whose site still comes to life.
    void GoForCoal(bool isInitialSet) { Guide(FetchCoal(isInitialSet ? 0.5f : 6.5f)); }
    void WaitForCoal() { Guide(CollectCoal()); }
    void SendCoalToContract() { Guide(DeliverCoal()); }
    void ProcessWaterPurifierClaim() { Guide(ClaimReward()); }

private:
    Routine FetchCoal(float delay);
    Routine SendForCoal();
    Routine CollectCoal();
    Routine CollectFromRow();
    Routine DeliverCoal();
    Routine ClaimReward();
    std::shared_ptr<Dispatcher> CoalTrip() const;
};

} // namespace tramvik
