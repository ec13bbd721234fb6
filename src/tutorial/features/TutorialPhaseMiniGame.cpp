/*
 * Runs the lesson shared by the live event's mini-games: claim tools, use them, look at the
 * rewards. Texts come from Lesson(), and progress is an ordered step that lets a reopened menu
 * resume near where the player left. Teach rechecks the player's data beside the step, because the
 * step alone may not match it.
 */
#include "tutorial/features/TutorialPhaseMiniGame.h"

#include "menus/liveevent/MenuLiveEvent.h"
#include "menus/liveevent/minigame/MenuLiveEventMiniGameBase.h"
#include "menus/liveevent/minigame/MenuLiveEventMiniGameContent.h"
#include "menus/liveevent/track/MenuMiniGameRewards.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

void CTutorialPhaseMiniGame::BindToStart() {
    if (Step() < EStep::Done && !IsGuiding()) {
        Menu().DoNotPopUpPremium();
        Guide(WhileOpen(EGlobalMenuId::LiveEvent, Teach()));
    }
}

// Progress only moves forward. A player at ShowRewards who passes through Teach again keeps that
// step when Advance(UseTools) is called.
void CTutorialPhaseMiniGame::Advance(EStep step) {
    if (Step() < step) {
        SetStep(step);
    }
}

Routine CTutorialPhaseMiniGame::Teach() {
    // The second test catches a step already at UseTools while the first reward is still
    // unclaimed; the claim is then taught again.
    if (Step() < EStep::UseTools || !HasClaimedTools()) {
        Advance(EStep::ClaimTools);
        co_await ClaimFirstReward(EGlobalMenuId::LiveEvent, ToUnderlying(EMenuLiveEventTab::Rewards));
        Advance(EStep::UseTools);
    }
    co_await PointOutTab(EGlobalMenuId::LiveEvent, ToUnderlying(EMenuLiveEventTab::MiniGame), Lesson().openGame);
    if (!HasUsedTools()) {
        ShowTutorialHighlight(Tools());
        co_await Say(Lesson().tools);
        CloseCommentator();
    }
    co_await UseTools();
    Advance(EStep::ShowRewards);
    co_await ShowRewards();
    Advance(EStep::Done);
}

bool CTutorialPhaseMiniGame::HasClaimedTools() const {
    const PassItems& rewards = controller->PlayerData->LiveEvents->GetFreeRewards();
    // An empty list counts as claimed, which also keeps front() from being called on it. Either
    // way of claiming is enough.
    return rewards.empty() || rewards.front()->IsClaimedFree || rewards.front()->IsClaimedAd;
}

Routine CTutorialPhaseMiniGame::ShowRewards() {
    // On the left, since the prizes are on the right.
    ShowTutorialHighlight(Prize());
    co_await Say(Lesson().prize, ETutorialBubblePosition::Bottom, OnTheLeft);
    HideTutorialHighlight();
    co_await Say(Lesson().rewards, ETutorialBubblePosition::Bottom, OnTheLeft);
    CloseCommentator(OnTheLeft);
    PointOut(Screen().RewardsButtonRectTransform());
    co_await Opened(EGlobalMenuId::LiveEventMiniGameRewards);
    HideTutorialHighlight();
    co_await RunAlongRewards();
    controller->MenuManagerGlobal->OpenDescriptionMenu(Lesson().description);
}

Routine CTutorialPhaseMiniGame::RunAlongRewards() {
    constexpr float LookAtTheLast = 1;
    // Held as a local, so taps stay held until the routine ends, including the last look.
    const CTapsHeld running(*this, "TutorialMiniGameRewards");
    auto& menu = *controller->MenuManagerGlobal->GetMenu<CMenuMiniGameRewards>(EGlobalMenuId::LiveEventMiniGameRewards);
    // Shared with the callbacks on the heap, because the scroll may still call them after this
    // coroutine has been destroyed, when a reference to a local would dangle.
    const auto hasArrived = std::make_shared<bool>(false);
    const auto arrive = [hasArrived] { *hasArrived = true; };
    menu.ResetContentPosition();
    // The automatic wave is off while the tutorial's own wave runs, and comes back only after the
    // scroll has reported its end.
    menu.SetEnableAutoWaveRewardsAnimation(false);
    menu.StartCustomTutorialWaveAnimation();
    menu.ScrollFromStartToEnd(Unowned(arrive), Unowned(arrive));
    co_await WaitUntil([=] { return *hasArrived; });
    menu.SetEnableAutoWaveRewardsAnimation(true);
    co_await WaitRealSeconds(LookAtTheLast);
}

CMenuLiveEvent& CTutorialPhaseMiniGame::Menu() const {
    return *controller->MenuManagerGlobal->GetMenu<CMenuLiveEvent>(EGlobalMenuId::LiveEvent);
}

CMenuLiveEventMiniGameBase& CTutorialPhaseMiniGame::Screen() const {
    return *Menu()
                .GetTabContent<CMenuLiveEventMiniGameContent>(ToUnderlying(EMenuLiveEventTab::MiniGame))
                ->GetMiniGame<CMenuLiveEventMiniGameBase>();
}

} // namespace tramvik
