/*
 * Declares the controller that watches for the crate opening scene and the phase that guides the
 * player in it. The controller holds the scene references, set through Construct, and the phase
 * reaches them through its controller.
 */
#pragma once

#include "tutorial/framework/TutorialPhaseBase.h"

#include <memory>

namespace tramvik {

class CCrateOpeningManager;
class CMenuManagerCrateOpening;
class CMenuWheelVehicle;
class CTutorialControllerCrateOpeningRegion2OpeningPhase;

/// In the scene of the crate that `CTutorialControllerRegion2Opening` has led to: chooses the second region.
class CTutorialControllerCrateOpeningRegion2Opening final : public CTutorialControllerBase {
public:
    CTutorialControllerCrateOpeningRegion2Opening();
    // Not defaulted in the class, because the phase is still an incomplete type there.
    ~CTutorialControllerCrateOpeningRegion2Opening() override;

    void Construct(CMenuManagerCrateOpening& crateMenus, CCrateOpeningManager& stage);
    void Initialize() override;
    void ProcessTutorialState(bool isInitialSet) override;

    Ref<CMenuManagerCrateOpening> MenuManagerCrateOpening;
    Ref<CCrateOpeningManager> CrateOpeningManager;

private:
    std::unique_ptr<CTutorialControllerCrateOpeningRegion2OpeningPhase> tutorialPhase;
};

class CTutorialControllerCrateOpeningRegion2OpeningPhase final
    : public CTutorialPhaseBase<CTutorialControllerCrateOpeningRegion2Opening> {
public:
    using CTutorialPhaseBase::CTutorialPhaseBase;

    // Has no guard of its own against a second start; ProcessTutorialState checks the conditions
    // before it calls this.
    void Start() { Guide(LeadToVehicle()); }

private:
    Routine LeadToVehicle();
    Routine ChooseRegion();
    Routine OpenCrate();
    CMenuWheelVehicle& Wheel() const;
};

} // namespace tramvik
