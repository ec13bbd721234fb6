/*
 * Fills the bars of a challenge card: claim, progress and reward. Each Repaint decides by itself
 * whether its bar shows, and none shows before the lock animation is complete. The claim bar
 * leaves its painting to the base class and adds what follows a claim.
 */
#include "menus/challenges/ChallengeBars.h"

#include "menus/challenges/TransportPassMenuChallenges.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/text/Label.h"

namespace tramvik {

// Has to run before the first tap, as claiming uses both references. The base class declares
// challengesMenu but does not set it.
void CTransportPassMenuChallengesItemClaimBar::Init(CTransportPassMenuChallenges& menu,
                                                    CTransportPassMenuChallengesItem& item) {
    challengesMenu = menu;
    parentItem = item;
}

void CTransportPassMenuChallengesItemClaimBar::Repaint(const std::shared_ptr<CChallengeDataDecorator>& data,
                                                       bool lockAnimIsComplete) {
    Show(data, lockAnimIsComplete, data->Data->ReadyToClaim());
}

void CTransportPassMenuChallengesItemClaimBar::ClaimChallenge() {
    // Asked again at the tap, so that a further tap after the claim does nothing.
    if (challengeData->Data->ReadyToClaim()) {
        Claim();
        challengesMenu->AnimateOutCompletedChallenge(*parentItem);
    }
}

void CTransportPassMenuChallengesItemProgressBar::Repaint(const CChallengeDataDecorator& data,
                                                          bool lockAnimIsComplete) {
    const int progress = data.Data->ProgressPoints.LocalValue;
    const int target = data.Data->TargetProgressPoints;
    // Goes away as soon as the target is reached: 9/10 shows, 10/10 does not.
    Object().SetActive(lockAnimIsComplete && !data.Data->IsClaimed.LocalValue && progress < target);
    progressText->SetText(Format("{0}/{1}", progress, target));
    // With 3 of 10 the slider stands at 0.3; without the casts it would be 0. A target of 0 is
    // divided as 1.
    slider->SetValue(static_cast<float>(progress) / static_cast<float>(std::max(target, 1)));
}

void CTransportPassMenuChallengesItemRewardBar::Repaint(const CChallengeDataDecorator& data, bool lockAnimIsComplete) {
    // Unlike the progress bar, it stays when the target is reached, until the reward is claimed.
    Object().SetActive(lockAnimIsComplete && !data.Data->IsClaimed.LocalValue && data.IsChallengeSeen());
    rewardText->SetText(Format("{0}", data.Data->GetRewardValue(ECurrency::TransportToken)));
}

} // namespace tramvik
