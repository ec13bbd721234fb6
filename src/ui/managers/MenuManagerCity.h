#pragma once

#include "core/modes/GameModeData.h"
#include "protocol/ids/FactoryBuildingId.h"
#include "ui/managers/MenuManagerTramvik.h"
#include "ui/managers/MenuTabIds.h"

namespace tramvik {

class CCargoTerminalSlotDecorator;
class CUiMenuFactory;
struct SCargoMaterialSlot;
enum class ECompanyVisualChange : int;
enum class EDailyLoginOpenSource : int;

/// The menus of the city.
class CMenuManagerCity final : public CMenuManagerTramvik {
public:
    CMenuManagerCity() : CMenuManagerTramvik(EMenuSet::City) {}
    static CMenuManagerCity& Build(GameObject& root);

    void Initialize() override;
    void Init() override;
    EGameMode GetParentGameMode() const override { return EGameMode::City; }
    void OpenPopup(SMenuId popupId, std::optional<int> strategy = {}) override;

    /// The action receives the `CMenuBuildingDetail`.
    void OpenBuildingUpgradeMenu(int buildingUid, bool activatePreviouslySelectedTab = false,
                                 Action<CMenuBase&> onOpen = {});
    void OpenCityHallMenu();
    void OpenHeadquartersMenu();
    void OpenWorkshopMenu(int buildingUid, bool forceOpenWorkshopTab);
    void OpenBuildingsMenu(EBuildingsMenuTab tab = EBuildingsMenuTab::None);
    void OpenBuildBuildingMenu();
    void OpenBuildRoadsMenu();
    void OpenBuildingComplete();
    void OpenBuyLandDialog(int landId);
    /// For the logo or for its frame, over the menu that is open.
    void OpenCompanyVisualsMenu(ECompanyVisualChange kind);

    void OpenFactoryMenu(EFactoryBuildingId factory, EFactoryOpenSource openSource);
    void OpenFactoryMenu(EFactoryBuildingId factory, bool pulseBuySlot, bool pulseAnyMaterialsFinishedOrToMake,
                         EFactoryOpenSource openSource);
    void OpenFactoryMenu(EFactoryBuildingId factory, EMaterialId highlightMaterial, EFactoryOpenSource openSource);
    /// `then` runs once the menu has been given the factory, whether it is open already or about to open.
    void ShowFactory(EFactoryBuildingId factory, EFactoryOpenSource openSource, Action<CUiMenuFactory&> then);

    void OpenCargoTerminalMenu();
    void OpenCargoTerminalMenuWithFocusOnMaterial(EMaterialId material);
    void OpenCargoTerminalAssignVehicleMenu(const SCargoMaterialSlot& materialSlotData,
                                            std::shared_ptr<CCargoTerminalSlotDecorator> materialSlot,
                                            Action<> onAssigned);
    void OpenCargoTerminalUnassignVehicleMenu(const SCargoMaterialSlot& sourceMaterialSlot, Action<> onUnassigned);
    void OpenCargoTerminalSelectVehiclesMenu(EMaterialId targetMaterial);
    void OpenCargoTerminalSelectVehiclesMenuWithTargetVehicle(EMaterialId targetMaterial, EVehicleId vehicle);

    /// Until the lesson about building is over, which comes first for whoever has its level.
    bool IsFactoryMenuHeldByTutorial() const;

    void OpenHyperloopMenu();
    /// Tabs count from 1; 0 keeps the last one.
    void OpenTradeCenter(int tabId = 0);
    void OpenDailyRewards(EDailyLoginOpenSource source);

private:
    void OpenBuildingUpgradeMenuInternal(ECityBuildingId building);
};

} // namespace tramvik
