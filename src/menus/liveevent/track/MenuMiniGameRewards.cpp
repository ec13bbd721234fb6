#include "menus/liveevent/track/MenuMiniGameRewards.h"

#include "art/kit/Kit.h"
#include "engine/timers/Routines.h"
#include "menus/liveevent/EventWindow.h"
#include "menus/liveevent/track/MiniGameRewardsAnimationsWaveController.h"
#include "menus/liveevent/track/MiniGameRewardsWrapper.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/liveevents/LiveEventGraphicsSwapper.h"

namespace tramvik {

const CMenuRegistration miniGameRewardsMenu(EGlobalMenuId::LiveEventMiniGameRewards,
                                            Template<CMenuMiniGameRewards>("MiniGameRewards",
                                                                           &CMenuMiniGameRewards::Build));

CMenuMiniGameRewards& CMenuMiniGameRewards::Build(GameObject& root) {
    auto& menu = root.Add<CMenuMiniGameRewards>();
    const auto window = kit::Window(root, "LiveEvent.MiniGameRewards.Title");
    menu.UseWindow(window);
    DressForLiveEvent(window.header);
    // The header covers the upper corners.
    const auto ground =
        window.frame["Panel"].Box("Ground").Fill({.top = -theme::WindowCorner}).Clip(theme::WindowCorner);
    const auto background = ground.Icon("Background", 0).Fill();
    background.Get<Image>().SetPreserveAspect(false);
    background.Add<CLiveEventSprite>(ELiveEventGraphicsPlacement::SpecialRewardBg).obeyUnlockTime = false;
    menu.rewards = window.body.Pad(0).Box("Stage").Grow().Part<CMiniGameRewardsWrapper>("Rewards").Fill();
    return menu;
}

CMenuBase& CMenuMiniGameRewards::Init(CMenuManagerBase& menuManager) {
    rewards->Init(*this);
    return CMenuTramvikBase::Init(menuManager);
}

void CMenuMiniGameRewards::MenuOpenStart() {
    const EParade parade = std::exchange(nextParade, EParade::None);
    hasOpenedByPremiumPassMenu = parade == EParade::FromPassMenu;
    countTimesOpenedByPremiumPassMenu += hasOpenedByPremiumPassMenu ? 1 : 0;
    CMenuTramvikBase::MenuOpenStart();
    rewards->Repaint();
    if (parade != EParade::None) {
        StartParade();
    }
}

void CMenuMiniGameRewards::PrepareParade(EParade parade) {
    nextParade = parade;
    if (parade == EParade::FromChallenges || countTimesOpenedByPremiumPassMenu == 0) {
        ResetContentPosition();
    }
}

void CMenuMiniGameRewards::StartParade() {
    SetEnableAutoWaveRewardsAnimation(false);
    StartCustomTutorialWaveAnimation();
    const auto onRunEnd = [this] { SetEnableAutoWaveRewardsAnimation(true); };
    ScrollFromStartToEnd(Bind(this, onRunEnd), Bind(this, &CMenuMiniGameRewards::ScrollToEndContentImmediate));
}

void CMenuMiniGameRewards::ScrollFromStartToEnd(Action<> onComplete, Action<> onScrollFailed) {
    constexpr float SecondsPerReward = 0.18f;
    constexpr float Delay = 0.2f;
    if (!rewards->CanUseAutoScroll()) {
        return onScrollFailed();
    }
    const auto run = [this, onComplete, onScrollFailed] {
        const float duration = static_cast<float>(rewards->CountItems()) * SecondsPerReward;
        rewards->ScrollToLastTier(onComplete, duration, onScrollFailed);
    };
    CTimerExtensionsForComponent::Timer(*rewards, Bind(this, run), Delay);
}

void CMenuMiniGameRewards::ScrollToEndContentImmediate() {
    rewards->ScrollToEndImmediate();
}

void CMenuMiniGameRewards::ScrollToLastUnlockReward() {
    rewards->ScrollToLastUnlockReward();
}

void CMenuMiniGameRewards::ResetContentPosition() {
    rewards->ResetContentPosition();
}

void CMenuMiniGameRewards::SetEnableAutoWaveRewardsAnimation(bool isEnabled) {
    if (isEnabled) {
        rewards->Wave().StartAnimationProgress();
    } else {
        rewards->Wave().StopAnimationProgress();
    }
}

void CMenuMiniGameRewards::StartCustomTutorialWaveAnimation() {
    constexpr float StartDelay = 0.2f;
    rewards->Wave().StartCustomTutorialWaveAnimation(StartDelay);
}

} // namespace tramvik
