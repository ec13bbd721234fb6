#include "menus/challenges/TransportPassMenuChallengesItem.h"

#include "core/assets/Resources.h"
#include "core/assets/configs/ConfigEvents.h"
#include "engine/localisation/Tr.h"
#include "menus/challenges/ChallengeBars.h"
#include "menus/challenges/ChallengeTimers.h"
#include "menus/challenges/TransportPassMenuChallenges.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/Time.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

void CTransportPassMenuChallengesItem::Init(CTransportPassMenuChallenges& menu) {
    parentMenu = menu;
    lockAnim->Init(*this);
    claimBar->Init(menu, *this);
}

void CTransportPassMenuChallengesItem::Repaint(float posX, const std::string& challengeGuid) {
    challengeData = parentMenu->PlayerDataChallengesManager().GetChallenge(challengeGuid);
    Object().SetName(EnumName(challengeData->Data->Id));
    GetRectTransform().SetAnchoredPosition({posX + LeftPadding, GetRectTransform().AnchoredPosition().y});
    Repaint();
}

void CTransportPassMenuChallengesItem::Repaint() {
    const EChallengeId id = challengeData->Data->Id;
    if (const CConfigChallenge* look = CResources::Instance().Challenges.GetConfig(id)) {
        bgIcon->SetSprite(look->BgSprite());
        bgImage->SetColor(look->bgImageColor.WithAlpha(bgImage->GetColor().a));
    }
    labelText->SetText(Tr(Format("Challenge.{0}.Info", ToUnderlying(id))));
    lockAnim->Repaint(challengeData, /*isInitialRepaint=*/true);
    const bool isUnlocked = lockAnim->IsUnlocked();
    claimBar->Repaint(challengeData, isUnlocked);
    rewardsBar->Repaint(*challengeData, isUnlocked);
    progressBar->Repaint(*challengeData, isUnlocked);
}

void CTransportPassMenuChallengesItem::PlayScaleAnim(float scaleStartTime) {
    constexpr float Seconds = 0.2f;
    constexpr float Rise = 70;
    const float delay = scaleStartTime - Time::SinceLoad();
    if (delay < 0) {
        return;
    }
    tweens::Kill(*canvasGroup);
    tweens::Kill(GetRectTransform());
    canvasGroup->SetAlpha(0);
    tweens::Fade(*canvasGroup, 1, Seconds).SetDelay(delay);
    GetRectTransform().SetAnchoredPosition({GetRectTransform().AnchoredPosition().x, Rise});
    tweens::AnchoredMoveY(GetRectTransform(), 0, Seconds).SetDelay(delay);
}

void CTransportPassMenuChallengesItem::DoScaleAnim(float duration) {
    tweens::Complete(*centerContentWrapper);
    tweens::Sequence(*centerContentWrapper)
        .Append(tweens::Scale(*centerContentWrapper, 0, duration))
        .Append(tweens::Scale(*centerContentWrapper, 1, duration));
}

void CTransportPassMenuChallengesItem::DoPulseAnim() {
    constexpr float Seconds = 0.1f;
    tweens::Complete(*centerContentWrapper);
    Tween pulses = tweens::Sequence(*centerContentWrapper);
    for (int pulse = 0; pulse < 3; ++pulse) {
        pulses.Append(tweens::Scale(*centerContentWrapper, 1.06f, Seconds))
            .Append(tweens::Scale(*centerContentWrapper, 1, Seconds));
    }
}

void CTransportPassMenuChallengesItem::Enable() {
    Object().SetActive(true);
}

void CTransportPassMenuChallengesItem::Disable(Action<> onComplete) {
    Object().SetActive(false);
    tweens::Complete(*canvasGroup);
    tweens::Complete(GetRectTransform());
    tweens::Complete(*centerContentWrapper);
    onComplete();
}

bool CTransportPassMenuChallengesItem::IsLockAnimation() const {
    return lockAnim->IsPlaying();
}

} // namespace tramvik
