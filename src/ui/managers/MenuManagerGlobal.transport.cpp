#include "ui/managers/MenuManagerGlobal.h"
#include "protocol/ids/CityBuildingId.h"
#include "ui/managers/MenuIds.h"

#include "art/sounds/AudioSound.h"
#include "config/contracts/ConfigStaticContracts.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/localisation/Tr.h"
#include "menus/container/ContainerMenu.h"
#include "menus/contracts/ContractsMenu.h"
#include "menus/contracts/SkipMenu.h"
#include "menus/follow/MenuFollowVehicle.h"
#include "menus/needmore/NeedMoreResourcesMenu.h"
#include "menus/vehicledetail/VehicleEvolutionMenu.h"
#include "menus/vehicledetail/VehicleRepairMenu.h"
#include "menus/vehicles/VehiclesMenu.h"
#include "menus/warehouse/WarehouseMenu.h"
#include "menus/warehouse/WarehouseUpgradeDialog.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/hyperloop/PlayerDataHyperloopManager.h"
#include "ui/goto/GoToData.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/widgets/tabs/TabMenuBase.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CMenuManagerGlobal::OpenContractsMenu(EContractType contractTypeTab, bool moveToTheStartOfContracts) {
    const int tabIndex = ToUnderlying(contractTypeTab) - 1;
    auto* menu = GetMenu<CContractsMenu>(EGlobalMenuId::Contracts);
    if (!IsMenuActive(EGlobalMenuId::Contracts)) {
        OpenOnTab(EGlobalMenuId::Contracts, ECurrent::Close, tabIndex);
    } else if (contractTypeTab != EContractType::None) {
        menu->SwitchTab(tabIndex);
    }
    if (moveToTheStartOfContracts) {
        menu->SetTabToShowBeginningOfContracts();
    }
}

void CMenuManagerGlobal::OpenContractDiscardMenu(const std::string& contractId) {
    const CPlayerDataContractsManager& contracts = *playerDataFacade->Contracts;
    SSkipMenuInputData input{contracts.IsNextDiscardFree(),          contracts.GetRemainingTimeUntilFreeDiscard(),
                             "ContractSkipMenu.AreYouSure",          "SkipMenu.UpperTextContractSkip",
                             "ConfirmHardCurrency.Contract.Speedup", EAdType::DiscardContract,
                             ERewardedVideoSource::DiscardContract,  CConfigStaticContracts::DiscardContractPrice};
    if (const auto contract = contracts.GetContract(contractId, true);
        contract && contract->Contract->HasReceivedGoods()) {
        input.Loss = Tr("ContractSkipMenu.DeliveredGoods",
                        contract->InitialMaterialAmount() - contract->RemainingMaterialAmount(),
                        NameOf(contract->MaterialToTransport()));
    }
    OpenSkipMenu(input, Bind(this, [this, contractId](const SSkipMenuResult& result) {
                     PlaySound(EAudioSound::Discard);
                     playerDataFacade->Contracts->RequestContractSkip(contractId, result.AdUsed, result.HcUsed,
                                                                      result.HcParticleSource.Get());
                 }));
}

void CMenuManagerGlobal::OpenHyperloopSkipMenu(Action<const SSkipMenuResult&> onResult) {
    const std::int64_t wait = playerDataFacade->Hyperloop->GetWait();
    OpenSkipMenu({.FreeDiscardLanguageKey = "Dialog.Hyperloop.Cancel",
                  .EndTime = playerDataFacade->Hyperloop->ExpirationTime(),
                  .Loss = Tr("Dialog.Hyperloop.Wait", CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(wait))},
                 std::move(onResult));
}

void CMenuManagerGlobal::OpenSkipMenu(const SSkipMenuInputData& input, Action<const SSkipMenuResult&> onResult) {
    Open<CSkipMenu>(EGlobalMenuId::SkipMenu, ECurrent::Keep,
                    Unowned([=](CSkipMenu& menu) { menu.Set(input, onResult); }));
}

void CMenuManagerGlobal::OpenDispatchersMenu() {
    Open(EGlobalMenuId::Dispatchers, ECurrent::Close);
}

void CMenuManagerGlobal::OpenVehiclesMenu(ERegion regionTab) {
    Open<CVehiclesMenu>(EGlobalMenuId::Vehicles, ECurrent::Close,
                        Unowned([=](CVehiclesMenu& menu) { menu.OverrideTabRegion(regionTab); }));
}

void CMenuManagerGlobal::OpenVehicleRepairMenu(EVehicleId vehicle) {
    Open<CVehicleRepairMenu>(EGlobalMenuId::VehicleRepair, ECurrent::Keep,
                             Unowned([=](CVehicleRepairMenu& menu) { menu.Set(vehicle); }));
}

void CMenuManagerGlobal::OpenEvolutionMenu(EVehicleId vehicle) {
    Open<CVehicleEvolutionMenu>(EGlobalMenuId::VehicleEvolution, ECurrent::Keep,
                                Unowned([=](CVehicleEvolutionMenu& menu) { menu.Set(vehicle); }));
}

void CMenuManagerGlobal::OpenFollowVehicle(EVehicleId vehicle) {
    if (IsMenuActive(EGlobalMenuId::FollowVehicle)) {
        GetMenu<CMenuFollowVehicle>(EGlobalMenuId::FollowVehicle)->UpdateData(vehicle);
        return;
    }
    for (const Ref<CMenuManagerTramvik>& manager : std::vector(menuManagers)) {
        manager->CloseAllMenus();
    }
    Open<CMenuFollowVehicle>(EGlobalMenuId::FollowVehicle, ECurrent::Close,
                             Unowned([vehicle](CMenuFollowVehicle& menu) { menu.UpdateData(vehicle); }));
}

void CMenuManagerGlobal::CloseFollowVehicleMenu() {
    CloseMenuIfActive(EGlobalMenuId::FollowVehicle);
}

void CMenuManagerGlobal::OpenContinentsMenu() {
    Open(EGlobalMenuId::Continents, ECurrent::Close);
}

void CMenuManagerGlobal::OpenMaterialMenu() {
    if (mainMenu->MenuManagerWorld) {
        mainMenu->MenuManagerWorld->OpenMaterialMenu();
    }
}

void CMenuManagerGlobal::OpenWarehouseMenu(bool pulseDestroyButtons) {
    const auto warehouse = playerDataFacade->City->GetBuilding(ECityBuildingId::Warehouse);
    if (warehouse && !warehouse->IsConnectedToHighway()) {
        PlaySound(EAudioSound::Block);
        CUiSimpleTooltip::Shared().ShowLocalized("Building.Warehouse.HighwayError");
        return;
    }
    CloseMenu(EGlobalMenuId::Shop);
    if (!IsMenuActive(EGlobalMenuId::Warehouse)) {
        Open<CWarehouseMenu>(EGlobalMenuId::Warehouse, ECurrent::Keep, Unowned([=](CWarehouseMenu& menu) {
                                 if (pulseDestroyButtons) {
                                     menu.PulseDestroyButtons();
                                 }
                             }));
    }
}

void CMenuManagerGlobal::OpenWarehouseUpgradeMenu(bool highlightButton) {
    OpenWarehouseMenu(false);
    Open<CWarehouseUpgradeDialog>(EGlobalMenuId::WarehouseUpgrade, ECurrent::Keep,
                                  Unowned([=](CWarehouseUpgradeDialog& dialog) {
                                      if (highlightButton) {
                                          dialog.HighlightUpgradeButton();
                                      }
                                  }));
}

void CMenuManagerGlobal::CloseWarehouseMenu() {
    if (IsMenuActive(EGlobalMenuId::Warehouse)) {
        CloseMenu(EGlobalMenuId::DestroyMaterial);
    }
    CloseMenu(EGlobalMenuId::WarehouseUpgrade);
    CloseMenu(EGlobalMenuId::Warehouse);
}

void CMenuManagerGlobal::OpenNeedMoreResources(EMaterialId material, int amount, const CGoToSource& goToSource,
                                               Action<> onMoveToOtherScene, int totalAmount) {
    const auto fill = [=](CNeedMoreResourcesMenu& menu) {
        menu.SetMenuData({material, amount, goToSource, onMoveToOtherScene}, totalAmount);
    };
    Open<CNeedMoreResourcesMenu>(EGlobalMenuId::NeedMoreResources, ECurrent::Keep, Unowned(fill));
}

bool CMenuManagerGlobal::OpenContainerMenu(CWasteContainerObject& container) {
    if (!GetMenu<CContainerMenu>(EGlobalMenuId::ContainerReward)->TrySetRewardForMenuToOpen(container)) {
        return false;
    }
    Open(EGlobalMenuId::ContainerReward, ECurrent::Close);
    return true;
}

} // namespace tramvik
