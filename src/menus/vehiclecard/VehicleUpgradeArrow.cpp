#include "menus/vehiclecard/VehicleUpgradeArrow.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/Image.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "ui/widgets/effects/TweenExtensions.h"

namespace tramvik {

CVehicleUpgradeArrow& CVehicleUpgradeArrow::Build(GameObject& root) {
    auto& arrow = root.Add<CVehicleUpgradeArrow>();
    const auto disc = kit::Node(root).Size(40, 40).Box("Disc").Paint(theme::White, theme::Round);
    arrow.upgradeArrowImage = disc.Box("Face").Fill(Padding::All(3)).Paint(theme::White, theme::Round);
    disc.Icon("Icon", 24, Symbol::Up).Tint(theme::White);
    arrow.upgradeArrowTweener = disc.Add<CTweener>(tweenAssets::Pulse(), false);
    return arrow;
}

void CVehicleUpgradeArrow::Init(CPlayerDataVehiclesManager& vehicles) {
    playerDataVehiclesManager = vehicles;
}

void CVehicleUpgradeArrow::Set(EVehicleId vehicleId, bool showWhenBroken) {
    const auto vehicle = playerDataVehiclesManager->GetVehicle(vehicleId);
    const bool isShown = vehicle && (showWhenBroken || !vehicle->IsBroken()) && !vehicle->EvolveUnlocked;
    const bool isPayable = isShown && !vehicle->IsBroken() &&
                           playerDataVehiclesManager->IsNotMaxedAndHaveRequirementsForUpgrade(vehicleId);
    Object().SetActive(isShown);
    upgradeArrowImage->SetColor(isPayable ? theme::Confirm : theme::Disabled);
    TweenArrow(isPayable);
}

void CVehicleUpgradeArrow::TweenArrow(bool state) {
    CTweenerExtensions::TweenOrStopCarefully(*upgradeArrowTweener, state);
}

} // namespace tramvik
