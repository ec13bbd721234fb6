#include "tutorial/framework/TutorialPhaseBase.h"

#include "core/camera/Movement.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/guidance/TutorialHighlight.h"
#include "ui/guidance/TutorialTextTooltip.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"

namespace tramvik {

void CTutorialPhase::Guide(Routine steps) {
    StopGuiding();
    // Steps that end at once may already have started the next, whose handle must stay.
    if (const RoutineHandle started = host->StartRoutine(std::move(steps))) {
        guidance = started;
    }
}

void CTutorialPhase::StopGuiding() {
    guidance.Stop();
    guidance = {};
}

Routine CTutorialPhase::ScreenIsFree() {
    const auto isFree = std::make_shared<bool>(false);
    host->BindToOnAllMenusClosed(Unowned([isFree] { *isFree = true; }));
    co_await WaitUntil([isFree] { return *isFree; });
}

Routine CTutorialPhase::Say(std::string langKey, ETutorialBubblePosition bubble, EGlobalMenuId commentator) {
    auto& advisor = *host->MenuManagerGlobal->GetMenu<CUiMenuTutorialCommentator>(commentator);
    co_await BringIn(commentator);
    advisor.SetText(langKey, bubble);
    co_await WaitWhile([&] { return advisor.IsSpeaking(); });
}

Routine CTutorialPhase::BringIn(EGlobalMenuId commentator) {
    const CInputLock coming("CommentatorComing");
    host->MainMenu->InputBlocker->AddLock(coming);
    while (StateOf(commentator) != EMenuState::Opened) {
        // While she is still leaving, a new opening would be dropped.
        if (!host->MenuManagerGlobal->IsMenuActiveOrInQueue(commentator)) {
            host->MenuManagerGlobal->OpenMenu(commentator);
        }
        co_await WaitFrame();
    }
}

void CTutorialPhase::CloseCommentator(EGlobalMenuId commentator) {
    host->MenuManagerGlobal->CloseMenu(commentator);
    host->TooltipsPool->ClearAllTooltips();
}

void CTutorialPhase::ShowTutorialHighlight(RectTransform& target, float delay) {
    constexpr Vec2 HoleMargin{24};
    if (host->Movement) {
        host->Movement->AddInputLock(host->GetInputLock());
    }
    host->TutorialHighlight->ShowAt(target, HoleMargin, Vec2(0), delay);
    host->TooltipsPool->ClearAllTooltips();
}

void CTutorialPhase::HideTutorialHighlight(float blendTime) {
    if (host->Movement) {
        host->Movement->RemoveInputLock(host->GetInputLock());
    }
    host->TutorialHighlight->Disable(blendTime);
    host->TooltipsPool->ClearAllTooltips();
}

void CTutorialPhase::PointOut(RectTransform& target, std::string_view captionKey, float delay) {
    ShowTutorialHighlight(target, delay);
    host->TooltipsPool->PointAt(target, std::string(captionKey), delay);
}

EMenuState CTutorialPhase::StateOf(SGameMenuId id) const {
    const CMainMenu& menus = *host->MainMenu;
    const CMenuManagerBase* manager = menus.MenuManagerGlobal.Get();
    if (id.set == EMenuSet::World) {
        manager = menus.MenuManagerWorld.Get();
    } else if (id.set == EMenuSet::City) {
        manager = menus.MenuManagerCity.Get();
    }
    const auto* menu = manager ? manager->GetExistingMenu<CMenuBase>(id.id) : nullptr;
    return menu ? menu->MenuState() : EMenuState::Closed;
}

void CTutorialPhase::SetTutorialState(ETutorialState state) {
    host->PlayerData->Progress->SetTutorialState(state);
}

void CTutorialPhase::SetTutorialState(ETutorialStateVehicleUpgrade state) {
    host->PlayerData->Progress->SetTutorialStateStateVehicleUpgrade(state);
}

bool CTutorialPhase::IsAnyDispatcherDone() const {
    return host->PlayerData->Dispatchers->DispatchersToCollectCount() > 0;
}

} // namespace tramvik
