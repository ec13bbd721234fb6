#pragma once

#include "tutorial/framework/TutorialPhaseBase.h"

#include <memory>

namespace tramvik {

class CCargoTerminalMaterialsMenu;
class CCargoTerminalSelectVehiclesMenu;
class CCityCargoTerminalController;
class CMenuManagerCity;
class CSmartArrowsControllerCity;
class CTutorialPhaseCargoTerminal;

/// Shows the cargo terminal to a player who reaches its level, with a vehicle that already works there.
class CTutorialControllerCargoTerminal final : public CTutorialControllerBase {
public:
    CTutorialControllerCargoTerminal();
    ~CTutorialControllerCargoTerminal() override;

    void Construct(CCityCargoTerminalController& terminal, CMenuManagerCity& cityMenus,
                   CSmartArrowsControllerCity& smartArrows, CMovement& cameraMovement);
    void Initialize() override;
    /// Later than the initial set, a new level has opened the terminal.
    void ProcessTutorialState(bool isInitialSet) override;

    Ref<CCityCargoTerminalController> CargoTerminal;
    Ref<CMenuManagerCity> MenuManagerCity;
    Ref<CSmartArrowsControllerCity> SmartArrows;

private:
    std::unique_ptr<CTutorialPhaseCargoTerminal> cargoTerminalPhase;
};

class CTutorialPhaseCargoTerminal final : public CTutorialPhaseBase<CTutorialControllerCargoTerminal> {
public:
    using CTutorialPhaseBase::CTutorialPhaseBase;

    /// `interrupts` closes what is open once the new level has been seen.
    void BindToStart(bool interrupts);

private:
    Routine Teach(bool interrupts);
    Routine OpenTerminal();
    Routine ExplainMaterials();
    Routine ExplainVehicles();
    CCargoTerminalMaterialsMenu& MaterialsMenu() const;
    CCargoTerminalSelectVehiclesMenu& VehiclesMenu() const;
};

} // namespace tramvik
