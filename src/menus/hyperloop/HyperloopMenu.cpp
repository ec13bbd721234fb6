#include "menus/hyperloop/HyperloopMenu.h"

#include "art/sounds/AudioSound.h"
#include "city/structures/HyperloopController.h"
#include "core/assets/ConfigDebug.h"
#include "core/assets/ids/MenuDescriptionId.h"
#include "core/audio/AudioController.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "menus/contracts/SkipMenu.h"
#include "menus/hyperloop/HyperloopMenuRequirements.h"
#include "menus/hyperloop/HyperloopMenuRewards.h"
#include "menus/hyperloop/HyperloopMenuScenery.h"
#include "menus/hyperloop/HyperloopMenuStateInformation.h"
#include "menus/warehouse/MenuDestroyMaterial.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/Graphic.h"
#include "platform/canvas/RectTransform.h"
#include "platform/text/Label.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/mainmenu/MainMenuButtonsLayout.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/tooltips/HintButton.h"

#include <utility>

namespace tramvik {

void CHyperloopMenu::Construct(CMenuManagerGlobal& globalMenus, CHintArrowController& arrows,
                               CHyperloopController& station, CMainMenu& menu, CPlayerDataManagerFacade& managers) {
    MenuManagerGlobal = globalMenus;
    ArrowController = arrows;
    hyperloopController = station;
    mainMenu = menu;
    PlayerDataManagerFacade = managers;
}

CMenuBase& CHyperloopMenu::Init(CMenuManagerBase& menuManager) {
    requirementsTitle->Init(*this);
    requirements->Init(*this);
    rewards->Init(*this);
    stateInformation->Init(*this);
    hintButton->AddListener(Bind(this, &CHyperloopMenu::OnInfoButtonClick));
    raycastBlocker->raycastTarget = false;
    return CMenuTramvikBase::Init(menuManager);
}

CPlayerDataHyperloopManager& CHyperloopMenu::HyperloopManager() const {
    return *PlayerDataManagerFacade->Hyperloop;
}

void CHyperloopMenu::LateUpdate() {
    if (IsActive()) {
        menuTitle->SetTitlePosition();
        businessMan->FitToScreen();
    }
}

void CHyperloopMenu::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    if (ActivateHyperloop(false, nullptr) != EHyperloopErrorState::NeedNewPlayerData) {
        ShowOrder();
    }
    HyperloopManager().OnStateChanged += Bind(this, &CHyperloopMenu::OnStateChanged);
    mainMenu->HideButtonsAnim(true, *this, EMainMenuButtons::AllExceptTopButtons);
    ShowDesignInfo();
    doorsAnimation->SetDefaultSize();
    hintButton->SetActive(true);
    raycastBlocker->raycastTarget = true;
}

void CHyperloopMenu::MenuCloseStart() {
    CMenuTramvikBase::MenuCloseStart();
    HyperloopManager().OnStateChanged -= Bind(this, &CHyperloopMenu::OnStateChanged);
    mainMenu->HideButtonsAnim(false, *this);
    hintButton->SetActive(false);
    raycastBlocker->raycastTarget = false;
}

void CHyperloopMenu::MenuCloseEnd() {
    CMenuTramvikBase::MenuCloseEnd();
    // The back key may have been quicker than the doors.
    doorsAnimation->SetDefaultSize();
    SetRewardClaimed(EClaimState::None);
    if (std::exchange(recentlyActivated, false) && hyperloopController->AnimationController) {
        hyperloopController->AnimationController->SetState(EHyperloopAnimationState::Arrive);
    }
}

void CHyperloopMenu::OnOtherMenuClosed(CMenuBase& closedMenu) {
    CMenuTramvikBase::OnOtherMenuClosed(closedMenu);
    if (!IsMenu<CMenuDestroyMaterial>(closedMenu) && !IsMenu<CSkipMenu>(closedMenu) &&
        rewardClaimed == EClaimState::None) {
        requirements->RepaintMaterials(true);
        rewards->SetRewards(true, true);
    }
}

EHyperloopErrorState CHyperloopMenu::ActivateHyperloop(bool onSpeedup,
                                                       RectTransform* particleExplosionSourceOnSpeedup) {
    const EHyperloopErrorState result =
        HyperloopManager().RequestActivateHyperloop(onSpeedup, particleExplosionSourceOnSpeedup);
    if (result == EHyperloopErrorState::NeedNewPlayerData) {
        HyperloopManager().OnActivateResponseHitWithNewData += Bind(this, &CHyperloopMenu::ShowOrder);
    }
    recentlyActivated |=
        result == EHyperloopErrorState::EverythingOk || result == EHyperloopErrorState::NeedNewPlayerData;
    return result;
}

void CHyperloopMenu::SetValidRequirements() {
    const CPlayerDataHyperloopManager& hyperloop = HyperloopManager();
    shownOrder = isOfferingCall ? hyperloop.RequirementsOfCall() : hyperloop.AnnouncedRequirements();
}

void CHyperloopMenu::ShowOrderOfCall(bool isOffered) {
    isOfferingCall = isOffered;
    ShowOrder();
}

void CHyperloopMenu::RepaintMenu(bool animate, bool animateRewardWindow) {
    requirementsTitle->Repaint();
    requirements->SetRequirements(animate);
    rewards->SetRewards(animate, animateRewardWindow);
    stateInformation->Repaint();
}

void CHyperloopMenu::ShowOrder() {
    SetValidRequirements();
    RepaintMenu(false, false);
}

void CHyperloopMenu::ShowDesignInfo() {
    const bool isShown = CConfigDebug::Instance().EnableDesignInfo;
    completedHyperloopsText->Object().SetActive(isShown);
    if (isShown) {
        completedHyperloopsText->SetText(Format("Hyperloop count: {0}\n{1}", HyperloopManager().CompletedHyperloops(),
                                                shownOrder.DebugData ? shownOrder.DebugData->ToString() : ""));
    }
}

void CHyperloopMenu::OnDispatch(bool isClaim) {
    // The manager changes its state within the call, and both this menu and the station then ask how the run ended.
    SetRewardClaimed(isClaim ? EClaimState::Claim : EClaimState::Skip);
    const auto sources =
        isClaim ? rewards->GetRewardsParticleSource() : CPlayerDataHyperloopManager::CRewardsParticleSource();
    if (HyperloopManager().RequestFinishHyperloop(sources, isClaim) == EHyperloopErrorState::EverythingOk) {
        PlaySound(EAudioSound::HYP_Button);
    } else {
        SetRewardClaimed(EClaimState::None);
    }
}

void CHyperloopMenu::SetRewardClaimed(EClaimState state) {
    rewardClaimed = state;
    hyperloopController->RewardClaimed = state == EClaimState::Claim;
    windowRaycaster->SetEnabled(state == EClaimState::None);
}

void CHyperloopMenu::OnStateChanged(EHyperloopState state) {
    if (rewardClaimed == EClaimState::None) {
        SetValidRequirements();
        RepaintMenu(true, HyperloopManager().IsHyperloopInCity());
    }
    if (state == EHyperloopState::Waiting) {
        doorsAnimation->DoCloseDoor(Bind(this, &CHyperloopMenu::OnDoorsClosed));
    }
}

void CHyperloopMenu::OnDoorsClosed() {
    QueuCloseThisMenu();
    SetRewardClaimed(EClaimState::None);
}

bool CHyperloopMenu::AllRequirementsAreMet() const {
    return requirements->AreAllRequirementsMet();
}

int CHyperloopMenu::GetRequirementsNotMet() const {
    return requirements->GetRequirementsNotMet();
}

void CHyperloopMenu::HighlightDispatchButton() {
    WhenOpen(Bind(this, [this] {
        if (HyperloopManager().IsHyperloopInCity() && !AllRequirementsAreMet()) {
            requirements->PointAtMissing(*ArrowController);
        } else {
            stateInformation->HighlightDispatchButton();
        }
    }));
}

void CHyperloopMenu::OnInfoButtonClick() {
    MenuManagerGlobal->OpenDescriptionMenu(EMenuDescriptionId::Hyperloop);
}

} // namespace tramvik
