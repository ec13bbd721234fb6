#pragma once

#include "tutorial/framework/TutorialPhaseBase.h"

#include <memory>

namespace tramvik {

class CVehicleTutorialPhase;

/// Teaches to upgrade vehicles, on whichever map the player reaches its level. Each map has one.
class CTutorialControllerUpgradeVehicle final : public CTutorialControllerBase {
public:
    explicit CTutorialControllerUpgradeVehicle(EGameMode servedMode);
    ~CTutorialControllerUpgradeVehicle() override;

    void Initialize() override;
    void ProcessTutorialState(bool isInitialSet) override;

private:
    static constexpr int UnlockLevel = 4;

    EGameMode gameMode;
    std::unique_ptr<CVehicleTutorialPhase> tutorialPhase;
};

class CVehicleTutorialPhase final : public CTutorialPhaseBase<CTutorialControllerUpgradeVehicle> {
public:
    using CTutorialPhaseBase::CTutorialPhaseBase;

    void BindToStart();

private:
    Routine Teach();
    Routine ChooseVehicle();
    Routine SpendScrews();
    int AffordableUpgrades() const;
};

} // namespace tramvik
