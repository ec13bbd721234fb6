/*
 * Runs the overlay shown while a city building is placed: it passes the player's button presses to
 * the builder and shows what the builder reports back. InitData fills in the building, then
 * ChangeState moves the panels and the floating buttons between editing and viewing. Accepting,
 * cancelling and stashing an edit hand the builder a callback that returns it to the View state.
 * The tutorial state kept here blocks closing and decides when the pointing hand appears.
 */
#include "menus/placement/MenuBuildBuilding.h"

#include "art/sounds/AudioSound.h"
#include "city/GameModeControllerCity.h"
#include "city/buildings/CityBuildingBase.h"
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "core/assets/Looks.h"
#include "core/assets/ids/ImageSize.h"
#include "core/assets/ids/MenuDescriptionId.h"
#include "core/audio/AudioController.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "platform/animation/Ease.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/city/PlayerDataCityBuilding.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/CustomPlayerData.h"
#include "protocol/ids/TutorialStateCityBuilding.h"
#include "ui/guidance/TutorialTextTooltip.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/tooltips/HintButton.h"

#include <utility>

namespace tramvik {

void CMenuBuildBuildingState::ChangeState(EBuildBuildingState builderState) {
    const bool shown = builderState == state;
    // Stores the new target and compares it with the old one in a single step. A repeated state
    // returns here and leaves a running slide undisturbed.
    if (std::exchange(isActive, shown) == shown) {
        return;
    }
    // Two slides must not move the same panel at once, for instance when the state flips back
    // within 0.3 seconds.
    stateTween.Kill();
    // Needed for hiding as well, since the panel has to be active to be seen sliding out. The
    // completion handler then reads isActive and switches the object off if the panel is still
    // meant to be hidden.
    Object().SetActive(true);
    stateTween = tweens::AnchoredMoveY(GetRectTransform(), shown ? ShownY : HiddenY, 0.3f)
                     .SetEase(Ease::Linear)
                     .OnComplete(Bind(this, [this] { Object().SetActive(isActive); }));
}

void CMenuBuildBuilding::Construct(CBuildingBuilder& buildingBuilder, CGameModeControllerCity& city, CMainMenu& menu,
                                   CPlayerDataProgressManager& progress, CTutorialTextTooltipsPool& tooltips,
                                   CInputController& input) {
    builder = buildingBuilder;
    controllerCity = city;
    mainMenu = menu;
    progressManager = progress;
    tooltipsPool = tooltips;
    inputController = input;
}

// Relies on Construct having run, because it subscribes through the input controller and the
// builder.
CMenuBase& CMenuBuildBuilding::Init(CMenuManagerBase& menuManager) {
    inputController->AddKeyListener(EInputKey::LeftMouseButton, Bind(this, &CMenuBuildBuilding::OnPointer));
    builder->OnBuildingPositionChange += Bind(this, &CMenuBuildBuilding::OnBuildingMoved);
    return CMenuTramvikBase::Init(menuManager);
}

bool CMenuBuildBuilding::IsTutorialDone() const {
    return progressManager->TutorialStateCityBuilding() == ETutorialStateCityBuilding::Done;
}

// Answering yes has a side effect: the placement is cancelled before true is returned. Until the
// tutorial is done it returns false and cancels nothing.
bool CMenuBuildBuilding::CanBeClosedByEscape() const {
    if (!IsTutorialDone()) {
        return false;
    }
    Cancel();
    return true;
}

void CMenuBuildBuilding::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    mainMenu->HideButtonsAnim(true, *this);
    controllerCity->SetNameTagsEnabled(false);
}

// Undoes what MenuOpenStart did to the main menu's buttons and the name tags.
void CMenuBuildBuilding::MenuCloseStart() {
    CMenuTramvikBase::MenuCloseStart();
    // A go-to closes it without any of its buttons.
    builder->EndPlacement();
    mainMenu->HideButtonsAnim(false, *this);
    controllerCity->SetNameTagsEnabled(true);
}

// Sets isSupport, which ChangeState and ShowHelp read, so it has to come before them for each new
// request.
void CMenuBuildBuilding::InitData(const SBuildingBuilderRequest& request) {
    const ECityBuildingId id = request.Building->BuildingId();
    isSupport = CConfigStatic::CityBuildings().RequireBuilding(id).Type == ECityBuildingType::Support;
    icon->SetSprite(SpriteOf(id, EImageSize::L_or_Xl));
    label->SetText(NameOf(id));
    for (const auto& [reward, row] : rows) {
        // Clears the numbers of the previous building. Economy is passed whatever the real type,
        // so that the count reads "0" rather than blank.
        UpdateInfo(reward, 0, 0, ECityBuildingType::Economy);
    }
    floatingTab->InitData(request);
}

void CMenuBuildBuilding::ChangeState(EBuildBuildingState state) {
    const bool isEditing = state == EBuildBuildingState::Edit;
    floatingTab->SetState(isEditing);
    // Chosen anew on each change, because the same menu serves support buildings and others in
    // turn.
    hintButton->SetId(isSupport ? ECustomPlayerData::SupportBuildingHintSeen : ECustomPlayerData::CityBuildingHintSeen);
    hintButton->SetActive(isEditing);
    for (const auto& panel : statePanels) {
        panel->ChangeState(state);
    }
}

void CMenuBuildBuilding::UpdateAcceptButton(bool isValid) {
    floatingTab->UpdateAcceptButton(isValid);
}

// A count of 120 with a bonus of 15 gives "120" and "+15". For a support building the count is
// blank and "+15" stays.
void CMenuBuildBuilding::UpdateInfo(EBuildingReward reward, int count, int bonus, ECityBuildingType buildingType) {
    // Uses find because operator[] would insert a row with empty references for a reward that has
    // none. Such a reward is skipped.
    if (const auto row = rows.find(reward); row != rows.end()) {
        row->second.label->SetText(buildingType == ECityBuildingType::Support ? "" : Format("{0}", count));
        row->second.labelBonus->SetText(Format("+{0}", bonus));
    }
}

RectTransform& CMenuBuildBuilding::AcceptButtonTransform() const {
    return floatingTab->GetAcceptButtonRectTransform();
}

void CMenuBuildBuilding::AcceptEdit() {
    // The tutorial state is read now, not in the callback, since accepting the building may change
    // it by then. After a first building the callback also ends the whole placement.
    builder->AcceptEdit(Bind(this, [this, isFirst = !IsTutorialDone()] {
        ShowView();
        if (isFirst) {
            Cancel();
        }
    }));
}

void CMenuBuildBuilding::CancelEdit() {
    builder->CancelEdit(Bind(this, &CMenuBuildBuilding::ShowView));
}

void CMenuBuildBuilding::Stash() {
    builder->StashEdit(Bind(this, &CMenuBuildBuilding::ShowView));
}

void CMenuBuildBuilding::Rotate() {
    // Without an active building there is nothing to turn, and the call does nothing.
    if (const auto& building = builder->ActiveRequest().Building) {
        building->RotateBuilding(90);
    }
}

void CMenuBuildBuilding::Cancel() const {
    builder->CancelGlobal();
    PlaySound(EAudioSound::CameraBuildWhoosh);
}

// The button still receives taps while blocked, so the check belongs here.
void CMenuBuildBuilding::OnButtonClose() {
    if (!buttonClose.IsBlocked()) {
        Cancel();
    }
}

void CMenuBuildBuilding::ShowView() {
    builder->ChangeState(EBuildBuildingState::View);
}

void CMenuBuildBuilding::ShowHelp() {
    mainMenu->MenuManagerGlobal->OpenDescriptionMenu(isSupport ? EMenuDescriptionId::SupportBuilding
                                                               : EMenuDescriptionId::CityBuilding);
}

void CMenuBuildBuilding::SetTutorial(EBuildingBuilderTutorialState state) {
    tutorialState = state;
    floatingTab->SetTutorial(state);
    buttonClose.SetState(state == EBuildingBuilderTutorialState::None);
    // Hints of the previous step go first, so that leaving the tutorial with None also leaves none
    // on screen.
    tooltipsPool->ClearAllTooltips();
    if (state == EBuildingBuilderTutorialState::None) {
        return;
    }
    if (state == EBuildingBuilderTutorialState::Moving) {
        ShowHand(0.8f);
    } else {
        tooltipsPool->PointAt(AcceptButtonTransform());
    }
}

// Draws the hand from where the building stands now to the tutorial's centre. It has to be called
// again whenever the building moves, as OnBuildingMoved does.
void CMenuBuildBuilding::ShowHand(float delay) {
    if (const auto& building = builder->ActiveRequest().Building) {
        tooltipsPool->AddHandTooltip(building->TargetPosition(), CBuildingBuilderTutorial::CenterPosition, delay);
    }
}

// The hand disappears while the player presses and returns 0.2 seconds after any other key state.
void CMenuBuildBuilding::OnPointer(EInputKeyState state) {
    if (tutorialState != EBuildingBuilderTutorialState::Moving) {
        return;
    }
    if (state == EInputKeyState::Down) {
        tooltipsPool->ClearAllTooltips();
    } else {
        ShowHand(0.2f);
    }
}

void CMenuBuildBuilding::OnBuildingMoved(SInt2 /*position*/) {
    // During a press OnPointer has already cleared the hand, so the second condition keeps a drag
    // from bringing it back. A hand still showing is redrawn from the new position.
    if (tutorialState == EBuildingBuilderTutorialState::Moving && tooltipsPool->IsTutorialHandActive()) {
        tooltipsPool->ClearAllTooltips();
        ShowHand(0.2f);
    }
}

} // namespace tramvik
