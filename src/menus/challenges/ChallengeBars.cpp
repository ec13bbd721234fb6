#include "menus/challenges/ChallengeBars.h"

#include "core/audio/AudioController.h"
#include "engine/tweens/Tweener.h"
#include "menus/challenges/TransportPassMenuChallenges.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/text/Label.h"
#include "ui/guidance/GoToButton.h"
#include "ui/widgets/effects/TweenExtensions.h"

namespace tramvik {

void CTransportPassMenuChallengesItemClaimBar::Init(CTransportPassMenuChallenges& menu,
                                                    CTransportPassMenuChallengesItem& item) {
    challengesMenu = menu;
    parentItem = item;
    goToButtonScript->SetActive(false);
}

void CTransportPassMenuChallengesItemClaimBar::Repaint(const std::shared_ptr<CChallengeDataDecorator>& data,
                                                       bool lockAnimIsComplete) {
    challengeData = data;
    const CChallengeData& challenge = *data->Data;
    const bool isClaimed = challenge.IsClaimed.LocalValue;
    const bool canClaim = lockAnimIsComplete && challenge.ReadyToClaim();
    const bool showsGoTo = lockAnimIsComplete && !isClaimed && !canClaim;
    if (showsGoTo) {
        goToButtonScript->SetGoTo(challenge.Id, EGoToSource::SeasonalPassChallenges);
    }
    goToButtonScript->SetActive(showsGoTo);
    claimedText->SetActive(lockAnimIsComplete && isClaimed);
    oneClamButtonLayout->SetActive(canClaim);
    CTweenerExtensions::TweenOrStopCarefully(*oneClamButtonTweener, canClaim);
}

void CTransportPassMenuChallengesItemClaimBar::ClaimChallenge() {
    if (!challengeData->Data->ReadyToClaim()) {
        return;
    }
    CAudioController::Instance().PlayClip(EAudioSound::ClaimChallenges);
    challengesMenu->ClaimChallenge(challengeData->Data->Guid, *currencyParticleStartPoint);
    challengesMenu->AnimateOutCompletedChallenge(*parentItem);
}

void CTransportPassMenuChallengesItemProgressBar::Repaint(const CChallengeDataDecorator& data,
                                                          bool lockAnimIsComplete) {
    const int progress = data.Data->ProgressPoints.LocalValue;
    const int target = data.Data->TargetProgressPoints;
    Object().SetActive(lockAnimIsComplete && !data.Data->IsClaimed.LocalValue && progress < target);
    progressText->SetText(Format("{0}/{1}", progress, target));
    slider->SetValue(static_cast<float>(progress) / static_cast<float>(std::max(target, 1)));
}

void CTransportPassMenuChallengesItemRewardBar::Repaint(const CChallengeDataDecorator& data, bool lockAnimIsComplete) {
    Object().SetActive(lockAnimIsComplete && !data.Data->IsClaimed.LocalValue && data.IsChallengeSeen());
    rewardText->SetText(Format("{0}", data.Data->GetRewardValue(ECurrency::TransportToken)));
}

} // namespace tramvik
