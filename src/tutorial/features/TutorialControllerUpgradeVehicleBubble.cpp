/*
 * Builds the small bubble that stands beside the upgrade button and shows how many upgrades can
 * still be paid. It holds no logic of its own: CVehicleTutorialPhase opens it, feeds it position
 * and count every frame, and closes it.
 */
#include "tutorial/features/TutorialControllerUpgradeVehicleBubble.h"

#include "art/kit/Kit.h"
#include "core/scenes/CanvasOrder.h"
#include "engine/menus/transitions/MenuStrategyCanvasGroup.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/base/Format.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/menubase/ScreenLayer.h"

namespace tramvik {

namespace {

// A namespace-scope object, so the menu is registered during static initialisation, before anyone
// can open it by its id.
const CMenuRegistration upgradeCountBubble(
    EGlobalMenuId::VehicleTutorialBubble,
    Template<CTutorialControllerUpgradeVehicleBubble>("UpgradeCount", &CTutorialControllerUpgradeVehicleBubble::Build));

} // namespace

CTutorialControllerUpgradeVehicleBubble& CTutorialControllerUpgradeVehicleBubble::Build(GameObject& root) {
    // Over the highlight, whose hole lets the taps through to the button.
    MakeScreenLayer(root, canvasOrder::TutorialPointers);
    auto& menu = root.Add<CTutorialControllerUpgradeVehicleBubble>();
    // The layer lies above the button, and without this it would catch the taps meant for it.
    root.Add<CanvasGroup>().SetBlocksRaycasts(false);
    // A point without size at the centre, which the setter below moves; the bubble hangs from it
    // by its left side.
    const auto place = kit::Node(root).Box("Place").Size(0, 0).At(anchor::Center);
    const auto bubble = kit::Bubble(place, "Bubble", anchor::Left);
    bubble.Add<CTweener>(tweenAssets::Bob());
    menu.countText = bubble.Label("Count", theme::Title);
    menu.upgradeBubbleWrapper = place;
    return menu;
}

void CTutorialControllerUpgradeVehicleBubble::SetUpgradeButtonPosition(RectTransform& button) {
    // Converted into this menu's space, as the button belongs to another one. An area from x 100
    // to 300 and y 40 to 100 puts the bubble's left side at (300, 70).
    const Rect area = button.RectIn(GetTransform());
    upgradeBubbleWrapper->SetAnchoredPosition({area.XMax(), area.Center().y});
}

void CTutorialControllerUpgradeVehicleBubble::SetRemainingUpgradesCount(int count) {
    countText->SetText(Format("{0}x", count));
}

} // namespace tramvik
