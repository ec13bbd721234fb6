#include "tutorial/features/TutorialPhaseMiniGame.h"

#include "menus/liveevent/LiveEventRewardsContent.h"
#include "menus/liveevent/LiveEventTabButton.h"
#include "menus/liveevent/MenuLiveEvent.h"
#include "menus/liveevent/minigame/MenuLiveEventMiniGameBase.h"
#include "menus/liveevent/minigame/MenuLiveEventMiniGameContent.h"
#include "menus/liveevent/track/MenuMiniGameRewards.h"
#include "menus/passes/track/EventPassReward.h"
#include "ui/guidance/TutorialTextTooltip.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

namespace {

/// While it lives, the track of the pass stays where it is.
class CPassScrollPause final {
public:
    explicit CPassScrollPause(CTransportPassRewardsContent& paused) : track(paused) { track->SetScrolling(false); }
    ~CPassScrollPause() {
        if (track) {
            track->SetScrolling(true);
        }
    }
    CPassScrollPause(const CPassScrollPause&) = delete;
    CPassScrollPause& operator=(const CPassScrollPause&) = delete;

private:
    Ref<CTransportPassRewardsContent> track;
};

} // namespace

void CTutorialPhaseMiniGame::BindToStart() {
    if (Step() < EStep::Done && !IsGuiding()) {
        Menu().DoNotPopUpPremium();
        Guide(WhileOpen(EGlobalMenuId::LiveEvent, Teach()));
    }
}

void CTutorialPhaseMiniGame::Advance(EStep step) {
    if (Step() < step) {
        SetStep(step);
    }
}

Routine CTutorialPhaseMiniGame::Teach() {
    if (Step() < EStep::UseTools) {
        Advance(EStep::ClaimTools);
        co_await ClaimTools();
        Advance(EStep::UseTools);
    }
    co_await OpenGame();
    if (Step() == EStep::UseTools) {
        if (!HasUsedTools()) {
            ShowTutorialHighlight(Tools());
            co_await Say(Lesson().tools);
            CloseCommentator();
        }
        co_await UseTools();
        Advance(EStep::ShowRewards);
    }
    co_await ShowRewards();
    Advance(EStep::Done);
}

Routine CTutorialPhaseMiniGame::ClaimTools() {
    Menu().SwitchTab(ToUnderlying(EMenuLiveEventTab::Rewards));
    co_await Opened(EGlobalMenuId::LiveEvent);
    CLiveEventRewardsContent& track = Menu().GetRewardsTab();
    const auto isClaimed = [&] {
        const CTransportPassLineData* first = track.GetDataOnTier(1);
        return !first || first->Free.ClaimedFree;
    };
    if (isClaimed()) {
        co_return;
    }
    if (!track.GetFirstFreeReward()) {
        track.ScrollTo(0);
    }
    co_await WaitUntil([&] {
        const CEventPassReward* tile = track.GetFirstFreeReward();
        return isClaimed() || (tile && tile->ClaimButtonRT().Object().IsActiveInHierarchy());
    });
    const CPassScrollPause pause(track);
    if (const CEventPassReward* tile = track.GetFirstFreeReward(); tile && !isClaimed()) {
        // From the side, where it hides nothing of the reward.
        constexpr float ArrowReach = 70;
        constexpr float ToTheRight = 90;
        const float halfTile = tile->GetRectTransform().Width() / 2;
        ShowTutorialHighlight(tile->GetRectTransform());
        controller->TooltipsPool->AddTextTooltip({{}, false, {}, {-halfTile - ArrowReach, 0}, ToTheRight},
                                                 tile->ClaimButtonRT(), 0);
        co_await WaitUntil(isClaimed);
    }
    HideTutorialHighlight();
}

Routine CTutorialPhaseMiniGame::OpenGame() {
    co_await Opened(EGlobalMenuId::LiveEvent);
    const auto isOpen = [this] { return Menu().CurrentActiveTab() == ToUnderlying(EMenuLiveEventTab::MiniGame); };
    if (!isOpen()) {
        PointOut(Menu().GetMiniGameTabButton().GetRectTransform(), Lesson().openGame);
        co_await WaitUntil(isOpen);
        HideTutorialHighlight();
    }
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
    const CInputLock running("TutorialMiniGameRewards");
    controller->MainMenu->InputBlocker->AddLock(running);
    auto& menu = *controller->MenuManagerGlobal->GetMenu<CMenuMiniGameRewards>(EGlobalMenuId::LiveEventMiniGameRewards);
    const auto hasArrived = std::make_shared<bool>(false);
    const auto arrive = [hasArrived] { *hasArrived = true; };
    menu.ResetContentPosition();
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
