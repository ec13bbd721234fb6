#pragma once

#include "playerdata/progress/PlayerDataProgressManager.h"
#include "tutorial/main/TutorialContractNavigation.h"
#include "tutorial/main/TutorialPhaseWorld.h"

namespace tramvik {

/// Teaches keys and vehicle crates after the first level-up and again a level later, and then leads through the next
/// contracts.
class CTutorialPhaseWorld3 final : public CTutorialPhaseWorld {
public:
    explicit CTutorialPhaseWorld3(CTutorialControllerWorld& owner);

    void ProcessLevelUp() { Guide(AwaitLevelUp()); }
    void HighlightKeys(ETutorialVehicleCrateState crate) { Guide(OpenCrate(crate)); }
    void OnSeenLevelChanged(int level);
    /// For a level that was reached before the world was entered.
    void TryStartSecondCrate();
    void WaitForLevelUp();

private:
    static constexpr int SecondTutorialCrateLevel = 3;

    Routine AwaitLevelUp();
    Routine OpenCrate(ETutorialVehicleCrateState crate);
    Routine LeadToShop();
    /// The keys are there, and no crate waits already.
    bool CanOpenCrate() const;

    CTutorialContractNavigation navigation;
};

} // namespace tramvik
