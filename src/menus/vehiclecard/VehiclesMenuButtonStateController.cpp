#include "menus/vehiclecard/VehiclesMenuButtonStateController.h"

#include "art/kit/Kit.h"
#include "engine/localisation/Tr.h"
#include "menus/vehiclecard/VehicleUpgradeArrow.h"
#include "menus/vehicles/VehiclesMenu.h"
#include "platform/canvas/controls/Button.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

CVehiclesMenuButtonStateController& CVehiclesMenuButtonStateController::Build(GameObject& root) {
    auto& controller = root.Add<CVehiclesMenuButtonStateController>();
    const auto button = kit::MakeButton(root, kit::Role::Navigate, {}, theme::SmallButtonHeight);
    controller.face = button;
    controller.vehicleUpgradeArrow = button.Part<CVehicleUpgradeArrow>("Arrow").At(anchor::TopRight, {10, 26});
    return controller;
}

void CVehiclesMenuButtonStateController::Init(CPlayerDataManagerFacade& facade, CMenuManagerGlobal* globalMenus) {
    playerDataVehiclesManager = facade.Vehicles;
    menuManagerGlobal = globalMenus;
    vehicleUpgradeArrow->Init(*playerDataVehiclesManager);
    if (globalMenus) {
        Object().Get<Button>().OnClick.AddListener(Bind(this, &CVehiclesMenuButtonStateController::ShowVehicleDetail));
    }
}

void CVehiclesMenuButtonStateController::SetActive(bool state) {
    Object().SetActive(state);
}

void CVehiclesMenuButtonStateController::ShowCorrectButton(EVehicleId vehicle, bool isFullyUpgraded) {
    if (!Object().IsActiveSelf()) {
        return;
    }
    currentVehicle = vehicle;
    vehicleUpgradeArrow->Set(vehicle, false);

    const auto show = [this](std::string_view key, const Picture& icon, kit::Role role) {
        face->SetCaption(Tr(key));
        face->SetIcon(icon);
        face->SetRole(role);
    };
    const auto greenIf = [](bool isPayable) { return isPayable ? kit::Role::Confirm : kit::Role::Navigate; };
    const CPlayerDataVehiclesManager& vehicles = *playerDataVehiclesManager;
    const auto owned = vehicles.GetVehicle(vehicle);
    if (owned && owned->IsBroken()) {
        show("VehicleMenu.Repair", IconRecipe{.emoji = "🔧", .tint = theme::White},
             greenIf(vehicles.CanBeRepaired(vehicle)));
    } else if (!owned || isFullyUpgraded) {
        show("General.Info", {}, kit::Role::Navigate);
    } else {
        const bool canUpgrade = vehicles.IsNotMaxedAndHaveRequirementsForUpgrade(vehicle);
        const kit::Role role = greenIf(canUpgrade || vehicles.CanBeEvolved(*owned));
        if (owned->EvolveUnlocked && !canUpgrade) {
            show("VehicleDetail.Evolution.Evolve", "⭐", role);
        } else {
            show("General.Upgrade", {}, role);
        }
    }
}

void CVehiclesMenuButtonStateController::EnableArrow(bool state) {
    vehicleUpgradeArrow->TweenArrow(state);
}

void CVehiclesMenuButtonStateController::ShowVehicleDetail() {
    if (currentVehicle != EVehicleId::None) {
        menuManagerGlobal->GetMenu<CVehiclesMenu>(EGlobalMenuId::Vehicles)->ShowVehicleDetail(currentVehicle, false);
    }
}

} // namespace tramvik
