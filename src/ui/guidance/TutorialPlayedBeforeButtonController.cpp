#include "ui/guidance/TutorialPlayedBeforeButtonController.h"

#include "art/kit/Kit.h"
#include "core/auth/AuthToken.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/guidance/TutorialHighlight.h"
#include "ui/hud/mainmenu/MenuUnderlay.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/menubase/ScreenLayer.h"
#include "ui/widgets/buttons/UiButtonSound.h"

namespace tramvik {

CTutorialPlayedBeforeButtonController& CTutorialPlayedBeforeButtonController::Build(GameObject& root) {
    MakeScreenLayer(root, canvasOrder::TutorialPointers);
    auto& controller = root.Add<CTutorialPlayedBeforeButtonController>();
    const auto button = kit::Button(root, "PlayedBefore", kit::Role::Navigate, "Tutorial.PlayedBefore");
    button.At(anchor::TopRight, {-192, -136}).Hidden().Add<CUiButtonSound>();
    button.Get<Button>().OnClick.AddListener(
        Bind(&controller, [&controller] { controller.menuManagerGlobal->OpenMenu(EGlobalMenuId::ServiceLogin); }));
    controller.buttonInstance = button;
    controller.canvasGroup = button.Add<CanvasGroup>();
    return controller;
}

void CTutorialPlayedBeforeButtonController::Construct(CPlayerDataProgressManager& progress,
                                                      CMenuManagerWorld& worldMenus, CMenuManagerGlobal& globalMenus,
                                                      CTutorialHighlight& highlight, CMenuUnderlay& underlay) {
    tutorialHighlight = highlight;
    menuUnderlay = underlay;
    playerDataProgressManager = progress;
    menuManagerGlobal = globalMenus;
    progress.OnTutorialStateChanged +=
        Bind(this, &CTutorialPlayedBeforeButtonController::UpdatePlayedBeforeButtonStatus);
    worldMenus.OnMenuOpenStartCallback += Bind(this, &CTutorialPlayedBeforeButtonController::OnAnyMenuOpenStart);
}

/// It can be tapped wherever no window is open, but does not outshine what the tutorial points out.
void CTutorialPlayedBeforeButtonController::LateUpdate() {
    constexpr float BesideHighlight = 0.4f;
    canvasGroup->SetShown(!menuUnderlay->IsActive());
    if (tutorialHighlight->IsActive()) {
        canvasGroup->SetAlpha(BesideHighlight * canvasGroup->Alpha());
    }
}

void CTutorialPlayedBeforeButtonController::CreatePlayedBeforeButton() {
    buttonInstance->SetActive(menuManagerGlobal->HasMenu(EGlobalMenuId::ServiceLogin));
    UpdatePlayedBeforeButtonStatus();
}

void CTutorialPlayedBeforeButtonController::UpdatePlayedBeforeButtonStatus() {
    if (playerDataProgressManager->TutorialState() > ETutorialState::None || CAuthToken().IsAuthorizedByAnyService()) {
        buttonInstance->SetActive(false);
    }
}

void CTutorialPlayedBeforeButtonController::OnAnyMenuOpenStart(CMenuBase& menu) {
    if (!CMenuTramvikBase::IsMenu(menu, EWorldMenuId::Materials)) {
        buttonInstance->SetActive(false);
    }
}

} // namespace tramvik
