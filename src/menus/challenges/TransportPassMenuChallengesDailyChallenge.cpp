#include "menus/challenges/TransportPassMenuChallengesDailyChallenge.h"

#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "core/scenes/SceneManager.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "menus/challenges/TransportPassMenuChallenges.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CTransportPassMenuChallengesSpecialDailyChallengeReward::Repaint(const CChallengeDataDecorator& challenge) {
    const SCurrency reward = challenge.Data->Rewards.at(0);
    hardKeysImage->SetActive(reward.Id == ECurrency::HardKey);
    softCurrencyImage->SetActive(reward.Id != ECurrency::HardKey);
    rewardValue->SetText(Format("x{0}", reward.Value));
}

void CTransportPassMenuChallengesSpecialDailyChallengeProgress::Repaint() {
    constexpr float Seconds = 0.1f;
    progressText->SetText(Format("{0}/{1}", currentPoints, maxPoints));
    tweens::Kill(*slider);
    tweens::Value(*slider, slider->Value(),
                  static_cast<float>(currentPoints) / static_cast<float>(std::max(maxPoints, 1)), Seconds,
                  Bind(this, [this](float share) { slider->SetValue(share); }));
}

void CTransportPassMenuChallengesSpecialDailyChallengeProgress::SetPoints(int current) {
    currentPoints = current;
    Repaint();
}

void CTransportPassMenuChallengesSpecialDailyChallengeProgress::SetMaxPoints(int points) {
    maxPoints = points;
}

void CTransportPassMenuChallengesSpecialDailyChallengeProgress::IncreaseProgressPoint() {
    SetPoints(std::min(currentPoints + 1, maxPoints));
}

void CTransportPassMenuChallengesSpecialDailyChallengeClaimBar::Init(CTransportPassMenuChallenges& menu) {
    challengesMenu = menu;
}

void CTransportPassMenuChallengesSpecialDailyChallengeClaimBar::Repaint(
    const std::shared_ptr<CChallengeDataDecorator>& data, int currentProgress) {
    Show(data, /*isUnlocked=*/true, currentProgress >= data->Data->TargetProgressPoints);
}

void CTransportPassMenuChallengesSpecialDailyChallengeClaimBar::OnClaimButton() {
    if (challengeData->Data->IsClaimed.LocalValue) {
        CUiSimpleTooltip::Shared().ShowLocalized("ChallengesMenu.AlreadyClaimed");
    } else {
        Claim();
    }
}

void CTransportPassMenuChallengesDailyChallenge::Init(CTransportPassMenuChallenges& menu) {
    claimBar->Init(menu);
}

void CTransportPassMenuChallengesDailyChallenge::InitChallenge(std::shared_ptr<CChallengeDataDecorator> challenge) {
    challengeData = std::move(challenge);
    progressBar->SetMaxPoints(challengeData->Data->TargetProgressPoints);
    reward->Repaint(*challengeData);
}

void CTransportPassMenuChallengesDailyChallenge::RepaintPoints() {
    if (challengeData) {
        progressBar->SetPoints(challengeData->Data->ProgressPoints.LocalValue);
        claimBar->Repaint(challengeData, progressBar->CurrentPoints());
    }
}

void CTransportPassMenuChallengesDailyChallenge::IncreaseProgressPoint() {
    tweens::Complete(*challengeLogo);
    tweens::Sequence(*challengeLogo)
        .Append(tweens::Scale(*challengeLogo, 1.1f, 0.05f))
        .Append(tweens::Scale(*challengeLogo, 1, 0.1f));
    progressBar->IncreaseProgressPoint();
    claimBar->Repaint(challengeData, progressBar->CurrentPoints());
}

Vec3 CTransportPassMenuChallengesDailyChallenge::PointsIncreaseParticleTargetPoint() const {
    return pointsIncreaseParticleTargetPoint->Position();
}

void CTransportPassMenuChallengesDailyChallenge::OnMenuOpenStart() {
    CBaseGame::Instance().SceneManager->OnLoadingStart +=
        Bind(this, &CTransportPassMenuChallengesDailyChallenge::RepaintPoints);
}

void CTransportPassMenuChallengesDailyChallenge::OnMenuCloseEnd() {
    CBaseGame::Instance().SceneManager->OnLoadingStart -=
        Bind(this, &CTransportPassMenuChallengesDailyChallenge::RepaintPoints);
}

void CTransportPassMenuChallengesDailyChallenge::Update() {
    const std::int64_t left = CServerHits::Current().ServerTime->DayRefreshTime - CBaseGameShortcut::EpochTime();
    dailyChallengesCountdown.SetValue(SKalvexTimeSpan(left));
}

} // namespace tramvik
