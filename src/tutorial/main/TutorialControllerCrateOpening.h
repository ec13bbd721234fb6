#pragma once

#include "tutorial/framework/TutorialPhaseBase.h"

namespace tramvik {

class CCrateOpeningManager;
class CMenuManagerCrateOpening;

/// Points at the buttons that open and leave the two crates of the main tutorial.
class CTutorialControllerCrateOpening final : public CTutorialControllerBase {
public:
    CTutorialControllerCrateOpening() : CTutorialControllerBase("CrateOpening") {}

    void Construct(CMenuManagerCrateOpening& crateMenus, CCrateOpeningManager& stage);
    void Initialize() override;
    void ProcessTutorialState(bool isInitialSet) override;

private:
    Routine PointAtButtons();

    Ref<CMenuManagerCrateOpening> managerCrateOpening;
    Ref<CCrateOpeningManager> crateOpeningManager;
};

} // namespace tramvik
