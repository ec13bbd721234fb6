#include "menus/liveevent/minigame/UiMiniGameRewardsButton.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "ui/widgets/effects/MultiImage.h"

namespace tramvik {

CUiMiniGameRewardsButton& CUiMiniGameRewardsButton::Build(GameObject& root) {
    auto& button = root.Add<CUiMiniGameRewardsButton>();
    const auto face = kit::Node(root).Size(112, 112).Paint(theme::Card, theme::ButtonCorner).Tappable();
    button.buttonImage = face.Icon("Chest", theme::IconLarge)
                             .At(anchor::Center)
                             .Add<CMultiImage>(std::vector{IconSprite("🧰"), IconSprite("🎁")});
    button.uiMarker = CUiMarkerWrapperPredefined(face, EUiMarkerType::Critical, EUiMarkerTextType::Number);
    button.availableRewardsTween = face.Add<CTweener>(tweenAssets::Pulse(), false);
    return button;
}

void CUiMiniGameRewardsButton::Init(CPlayerDataManagerFacade& facade, CUiMarkerManager& markers,
                                    const Action<>& onClick) {
    playerDataManagerFacade = facade;
    markerManager = markers;
    Object().Get<Button>().OnClick.AddListener(onClick);
}

void CUiMiniGameRewardsButton::Refresh() {
    availableRewardsTween->Stop();
    const int count = playerDataManagerFacade->LiveEvents->MiniGameMediator.GetActiveMiniGame()->GetRewardsToClaim();
    TryPulse(count);
    lastCountAvailableRewards = count;
    uiMarker.Set(*markerManager, count);
    buttonImage->SetImage(std::min(count, 1));
}

void CUiMiniGameRewardsButton::TryPulse(int count) {
    constexpr float Swell = 1.5f;
    if (count > lastCountAvailableRewards) {
        doublePulseTween.Kill();
        GetTransform().SetLocalScale(1);
        doublePulseTween = tweens::Scale(GetTransform(), Swell, 0.2f)
                               .SetLoops(4, LoopType::Yoyo)
                               .SetEase(Ease::InOutSine)
                               .OnComplete(Bind(this, &CUiMiniGameRewardsButton::OnDoublePulseEnd));
    } else if (count > 0 && !doublePulseTween.IsActive()) {
        availableRewardsTween->Tween();
    }
}

void CUiMiniGameRewardsButton::OnDoublePulseEnd() {
    GetTransform().SetLocalScale(1);
    if (isActiveContent) {
        availableRewardsTween->Tween();
    }
}

void CUiMiniGameRewardsButton::OnMenuOpenEnd() {
    isActiveContent = true;
    Refresh();
}

void CUiMiniGameRewardsButton::OnMenuCloseStart() {
    uiMarker.Recycle();
    isActiveContent = false;
    doublePulseTween.Complete();
    availableRewardsTween->Stop();
}

} // namespace tramvik
