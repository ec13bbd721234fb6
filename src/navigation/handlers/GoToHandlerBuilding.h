#pragma once

#include "config/buildings/ConfigStaticCityBuildings.h"
#include "navigation/handlers/GoToHandlerFactoryBuildings.h"
#include "navigation/handlers/GoToHandlerWorkshop.h"

namespace tramvik {

/// Where a request ends when the player has not built what it asks for.
class CBuildingsMenuFallback {
public:
    /// The tab that sells buildings of a type.
    static EBuildingsMenuTab TabOf(ECityBuildingType type);
    /// Opens the catalogue with the building pulsed, once the global menus have gone.
    static void TryPulseBuildingInBuildingsMenu(CGoToController& controller, EBuildingsMenuTab buildingsTab,
                                                ECityBuildingId buildingId);
};

/// Finds the building that a request describes, and leads to it, or else to the catalogue.
class CGoToHandlerBuilding final : public CGoToHandler<CGoToBuilding> {
public:
    explicit CGoToHandlerBuilding(CGoToController& controller)
        : CGoToHandler(controller), workshop(controller), factoryBuildings(controller) {}

private:
    using BuildingPtr = std::shared_ptr<CPlayerDataBuildingDecorator>;
    using BuildingTypes = std::vector<ECityBuildingType>;

    void Process(const RequestPtr& request) override;
    void ProcessInCity(const RequestPtr& request);
    void ProcessBuildingWithMail(const RequestPtr& request);
    void ProcessEconomyOrSupportBuildingUpgrade();
    void ProcessVehicleBuilding();
    void ProcessHyperloop();
    void ProcessBasicBuilding(const RequestPtr& request);
    void ProcessBuildingWithMissingMaterial();
    void ProcessRecyclationCenter();
    void ProcessBuildingsMenu(const CGoToBuilding& request);
    void ShowCityDescription();

    /// Only reports when there is no building.
    void GoToBuilding(const BuildingPtr& building, bool openBuildingMenu = true, BuildingTypes types = {});
    Routine OnGoToBuildingOrBuildingsMenu(BuildingPtr building, bool openBuildingMenu, BuildingTypes types);
    Routine OnGoToBuildingMenu(EBuildingsMenuTab tab, ECityBuildingId buildingToPulse, BuildingTypes typesToPulse);
    Routine GoToHyperloop();
    /// Reports either way.
    Routine OpenBuildingUpgradeMenu(BuildingPtr building);
    Routine PointAtMissingMaterial(BuildingPtr building);

    CGoToHandlerWorkshop workshop;
    CGoToHandlerFactoryBuildings factoryBuildings;
};

} // namespace tramvik
