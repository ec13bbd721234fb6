/*
 * Builds a screen layer with a single back button and, on a click, asks the game mode manager for
 * the previous mode. Build makes the button and stores it, Construct supplies the mode manager,
 * and Init connects the two, so Init has to come last.
 */
#include "ui/managers/MenuManagerVehicleLive.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "core/modes/GameModeManager.h"
#include "platform/canvas/controls/Button.h"
#include "ui/menubase/ScreenLayer.h"
#include "ui/widgets/buttons/UiButtonSound.h"

namespace tramvik {

CMenuManagerVehicleLive& CMenuManagerVehicleLive::Build(GameObject& root) {
    MakeScreenLayer(root, canvasOrder::ModeMenus);
    auto& manager = root.Add<CMenuManagerVehicleLive>();
    const auto back = kit::Button(root, "Back", kit::Role::Navigate, "Generic.Back").Width(260);
    back.At(anchor::BottomLeft, Vec2(theme::GapHuge)).Get<kit::ButtonFace>().SetIcon(Symbol::Left);
    back.Add<CUiButtonSound>();
    manager.goBackToCity = back;
    return manager;
}

void CMenuManagerVehicleLive::Construct(CGameModeManager& modes) {
    gameModeManager = modes;
}

void CMenuManagerVehicleLive::Init() {
    // Needs the button that Build stored.
    goBackToCity->OnClick.AddListener(Bind(this, &CMenuManagerVehicleLive::BackToPreviousScene));
    CMenuManagerBase::Init();
}

void CMenuManagerVehicleLive::Dispose() {
    // Names the same object and method as in Init, so that it is this listener that goes.
    goBackToCity->OnClick.RemoveListener(Bind(this, &CMenuManagerVehicleLive::BackToPreviousScene));
}

void CMenuManagerVehicleLive::BackToPreviousScene() {
    gameModeManager->LoadPreviousGameMode();
}

} // namespace tramvik
