#include "menus/roads/BuildRoadMenu.h"

#include "art/kit/Faces.h"
#include "city/roads/RoadBuilderUndo.h"
#include "core/audio/AudioController.h"
#include "engine/localisation/Tr.h"
#include "platform/canvas/controls/Button.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/TutorialStateCityBuilding.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/Funnels.h"
#include "ui/guidance/TutorialTextTooltip.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"

#include <utility>

namespace tramvik {

void CBuildRoadMenu::Construct(CMainMenu& menu, CRoadBuilder& builder, CMenuManagerCity& menus,
                               CPlayerDataProgressManager& progress, CTutorialTextTooltipsPool& tooltips,
                               CInputController& input) {
    mainMenu = menu;
    roadBuilder = builder;
    menuManagerCity = menus;
    progressManager = progress;
    tooltipsPool = tooltips;
    input.AddKeyListener(EInputKey::LeftMouseButton, Bind(this, &CBuildRoadMenu::OnPointer));
}

bool CBuildRoadMenu::CanBeClosedByEscape() const {
    if (progressManager->TutorialStateCityBuilding() != ETutorialStateCityBuilding::Done) {
        return false;
    }
    OnCancelButtonClick();
    return true;
}

void CBuildRoadMenu::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    ChangeBuildState(ERoadBuilderState::Building);
    mainMenu->HideButtonsAnim(true, *this);
    roadBuilder->EnableBuilder();
    inProgress = false;
}

void CBuildRoadMenu::MenuCloseStart() {
    roadBuilder->DisableBuilder();
    // A go-to closes it without any of its buttons, and the server has not heard of what was painted.
    if (!std::exchange(inProgress, true)) {
        roadBuilder->OnCancelButtonClick();
    }
    CMenuTramvikBase::MenuCloseStart();
}

void CBuildRoadMenu::MenuCloseEnd() {
    mainMenu->HideButtonsAnim(false, *this);
    roadBuilder->DisableBuilderLate();
    CMenuTramvikBase::MenuCloseEnd();
}

void CBuildRoadMenu::ChangeBuildState(ERoadBuilderState state) {
    roadBuilder->SetBuilderState(state);
    labelInfo->SetText(
        Tr(state == ERoadBuilderState::Building ? "City.BuildRoadMenu.Info" : "City.BuildRoadMenu.InfoRemove"));
    for (const CBuildRoadTab& tab : tabs) {
        tab.button->Object().Get<kit::TabFace>().SetState(tab.state == state ? kit::TabState::Selected
                                                                             : kit::TabState::Normal);
    }
}

void CBuildRoadMenu::OnTabClick(ERoadBuilderState state) {
    if (state != roadBuilder->State()) {
        CAudioController::Instance().PlayClipOnTabClick();
        ChangeBuildState(state);
    }
}

void CBuildRoadMenu::OnAcceptButtonClick() {
    if (!std::exchange(inProgress, true)) {
        CAnalytics::CityBuildingProgress(ETutorialBuildingCity::ClickAcceptBuildRoad);
        roadBuilder->OnAcceptButtonClick();
        ReturnToCatalogue();
    }
}

void CBuildRoadMenu::OnCancelButtonClick() const {
    if (!std::exchange(inProgress, true)) {
        roadBuilder->OnCancelButtonClick();
        ReturnToCatalogue();
    }
}

void CBuildRoadMenu::OnUndoButtonClick() {
    if (!inProgress) {
        roadBuilder->RoadBuilderUndo->Apply();
    }
}

void CBuildRoadMenu::ReturnToCatalogue() const {
    menuManagerCity->CloseMenu(ECityMenuId::BuildRoads);
    menuManagerCity->OpenBuildingsMenu();
}

void CBuildRoadMenu::SetTutorialState(EBuilRoadTutorialState state) {
    if (std::exchange(tutorialState, state) == state) {
        return;
    }
    for (const auto& [step, panel] : tutorialPanels) {
        panel->SetActive(step == state);
    }
    const bool isFree = state == EBuilRoadTutorialState::None;
    acceptButton->SetInteractable(state != EBuilRoadTutorialState::Building);
    cancelButton->SetInteractable(isFree);
    undoButton->SetInteractable(isFree);
    for (const CBuildRoadTab& tab : tabs) {
        tab.button->SetInteractable(isFree);
    }

    tooltipsPool->ClearAllTooltips();
    if (state == EBuilRoadTutorialState::Building) {
        ShowHand(0.8f);
    } else if (state == EBuilRoadTutorialState::Done) {
        tooltipsPool->PointAt(acceptButton->GetRectTransform());
    }
}

void CBuildRoadMenu::ShowHand(float delay) {
    tooltipsPool->AddHandTooltip(CRoadBuilderTutorial::OriginPosition, CRoadBuilderTutorial::TargetPosition, delay);
}

void CBuildRoadMenu::OnPointer(EInputKeyState state) {
    if (tutorialState != EBuilRoadTutorialState::Building) {
        return;
    }
    if (state == EInputKeyState::Down) {
        tooltipsPool->ClearAllTooltips();
    } else {
        ShowHand(0.2f);
    }
}

} // namespace tramvik
