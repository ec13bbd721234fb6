#include "tutorial/framework/TutorialPhaseBase.h"

#include "core/modes/GameModeManager.h"
#include "menus/passes/track/EventPassReward.h"
#include "menus/passes/track/TransportPassRewardsContent.h"
#include "menus/shop/ShopMenu.h"
#include "menus/shop/vehicles/VehiclesShopSegment.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "tutorial/framework/StepsEnd.h"
#include "ui/guidance/TutorialHighlight.h"
#include "ui/guidance/TutorialTextTooltip.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"

#include <algorithm>
#include <array>

namespace tramvik {

namespace {

/// Sends the advisor away when her routine ends, also if that is because its scene goes: she would stand there, or only
/// come in, with nobody to let her speak or to send her away.
CStepsEnd Visit(CMenuManagerGlobal& menus, EGlobalMenuId commentator) {
    return CStepsEnd(Bind(&menus, [&menus, commentator] { menus.CloseMenu(commentator); }));
}

Routine ReleaseInTime(Ref<CUiInputBlocker> blocker, Ref<const CInputLock> lock) {
    /// More than any trip that a lesson follows.
    constexpr float LongestHold = 60;
    co_await WaitRealSeconds(LongestHold);
    if (blocker && lock) {
        blocker->RemoveLock(*lock);
    }
}

} // namespace

CTutorialPhase::CTapsHeld::CTapsHeld(const CTutorialPhase& phase, std::string name) : lock(std::move(name)) {
    phase.host->MainMenu->InputBlocker->AddLock(lock);
    phase.host->StartRoutine(ReleaseInTime(phase.host->MainMenu->InputBlocker, lock));
}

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
    do {
        co_await WaitWhile([this] { return IsAdvisorThere(); });
        const auto isFree = std::make_shared<bool>(false);
        host->BindToOnAllMenusClosed(Unowned([isFree] { *isFree = true; }));
        co_await WaitUntil([isFree] { return *isFree; });
        // Another tutorial or a window that waited too may have come first.
    } while (IsAdvisorThere() || !host->IsScreenFree());
}

bool CTutorialPhase::IsAdvisorThere() const {
    return std::ranges::any_of(std::array{OnTheRight, OnTheLeft}, [this](EGlobalMenuId commentator) {
        return host->MenuManagerGlobal->IsMenuActiveOrInQueue(commentator);
    });
}

Routine CTutorialPhase::Say(std::string langKey, ETutorialBubblePosition bubble, EGlobalMenuId commentator) {
    auto& advisor = *host->MenuManagerGlobal->GetMenu<CUiMenuTutorialCommentator>(commentator);
    CStepsEnd visit = Visit(*host->MenuManagerGlobal, commentator);
    co_await BringIn(commentator, bubble);
    advisor.SetText(langKey, bubble);
    co_await WaitWhile([&] { return advisor.IsSpeaking(); });
    visit.Release();
}

Routine CTutorialPhase::Remark(std::string langKey, Routine steps) {
    auto& advisor = *host->MenuManagerGlobal->GetMenu<CUiMenuTutorialCommentator>(OnTheRight);
    const CStepsEnd visit = Visit(*host->MenuManagerGlobal, OnTheRight);
    co_await BringIn(OnTheRight, ETutorialBubblePosition::Top);
    advisor.SetText(langKey, ETutorialBubblePosition::Top, ETutorialSpeech::Aside);
    co_await std::move(steps);
}

Routine CTutorialPhase::BringIn(EGlobalMenuId commentator, ETutorialBubblePosition bubble) {
    const CTapsHeld coming(*this, "CommentatorComing");
    while (StateOf(commentator) != EMenuState::Opened) {
        // While she is still leaving, a new opening would be dropped.
        if (!host->MenuManagerGlobal->IsMenuActiveOrInQueue(commentator)) {
            host->MenuManagerGlobal->GetMenu<CUiMenuTutorialCommentator>(commentator)->TakePlace(bubble);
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
    host->TutorialHighlight->ShowAt(target, HoleMargin, Vec2(0), delay);
    if (host->Movement) {
        host->TutorialHighlight->HoldCamera(*host->Movement, host->GetInputLock());
    }
    host->TooltipsPool->ClearAllTooltips();
}

void CTutorialPhase::HideTutorialHighlight(float blendTime) {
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

Routine CTutorialPhase::WhileOpen(SGameMenuId id, Routine steps) {
    /// They run beside this routine, and end with it.
    const struct SSteps {
        ~SSteps() { run.Stop(); }
        RoutineHandle run;
    } lesson{host->StartRoutine(std::move(steps))};
    co_await WaitUntil(
        [&] { return lesson.run.IsDone() || StateOf(id) == EMenuState::Closing || StateOf(id) == EMenuState::Closed; });
    if (lesson.run.IsRunning()) {
        lesson.run.Stop();
        HideTutorialHighlight();
        if (IsAdvisorThere()) {
            CloseCommentator(OnTheRight);
            CloseCommentator(OnTheLeft);
        }
    }
}

Routine CTutorialPhase::PointOutTab(EGlobalMenuId id, int tab, std::string captionKey) {
    const auto& menu = *host->MenuManagerGlobal->GetMenu<CTabMenuBase>(id);
    co_await Opened(id);
    if (menu.CurrentActiveTab() != tab) {
        PointOut(menu.GetTabButton<CTabButton>(tab)->GetRectTransform(), captionKey);
        co_await WaitUntil([&] { return menu.CurrentActiveTab() == tab; });
        HideTutorialHighlight();
    }
}

Routine CTutorialPhase::ClaimFirstReward(EGlobalMenuId id, int passTab) {
    auto& menu = *host->MenuManagerGlobal->GetMenu<CTabMenuBase>(id);
    auto& track = *menu.GetTabContent<CTransportPassRewardsContent>(passTab);
    menu.SwitchTab(passTab);
    co_await Opened(id);
    const auto isClaimed = [&] {
        const CTransportPassLineData* first = track.GetDataOnTier(1);
        return !first || first->Free.ClaimedFree;
    };
    if (isClaimed()) {
        co_return;
    }
    // Whatever led the player here may have chosen another one since.
    menu.SwitchTab(passTab);
    if (!track.GetFirstFreeReward()) {
        track.ScrollTo(0);
    }
    co_await WaitUntil([&] {
        const CEventPassReward* tile = track.GetFirstFreeReward();
        return isClaimed() || (tile && tile->ClaimButtonRT().Object().IsActiveInHierarchy());
    });
    track.SetScrolling(false);
    const CStepsEnd scrollable(Bind(&track, [&track] { track.SetScrolling(true); }));
    if (const CEventPassReward* tile = track.GetFirstFreeReward(); tile && !isClaimed()) {
        // From the side, where it hides nothing of the reward.
        const float halfTile = tile->GetRectTransform().Width() / 2;
        ShowTutorialHighlight(tile->GetRectTransform());
        host->TooltipsPool->AddTextTooltip(CTutorialTextTooltip::STutorialTooltipData::Beside(-halfTile),
                                           tile->ClaimButtonRT(), 0);
        co_await WaitUntil(isClaimed);
    }
    HideTutorialHighlight();
}

Routine CTutorialPhase::BuyVehicleCrate() {
    CShopMenu& shop = *host->MenuManagerGlobal->GetMenu<CShopMenu>(EGlobalMenuId::Shop);
    const CInputLock held("TutorialCrate");
    shop.AddEscapeBlocker(held);
    shop.SwitchTab(ToUnderlying(EShopMenuTab::Vehicles));
    shop.LockManualScroll();
    const CStepsEnd scrollable(Bind(&shop, [&shop] { shop.UnlockManualScroll(); }));
    PointOut(shop.Vehicles().TutorialKeysButtonTransform());
    co_await WaitUntil([this] { return host->GameModeManager->IsLoading(); });
    HideTutorialHighlight();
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
