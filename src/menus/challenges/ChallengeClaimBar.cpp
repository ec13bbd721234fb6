/*
 * Builds and runs the foot of a challenge, which shows one of three things or nothing. BuildParts
 * has to come first; Show then stores the challenge and picks the part, and Claim uses what Show
 * stored.
 */
#include "menus/challenges/ChallengeClaimBar.h"

#include "art/kit/Kit.h"
#include "core/audio/AudioController.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/challenges/TransportPassMenuChallenges.h"
#include "platform/canvas/events/RapidTaps.h"
#include "ui/guidance/GoToButton.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/effects/TweenExtensions.h"

namespace tramvik {

void CChallengeClaimBar::BuildParts(Action<> onClaim) {
    const auto row = kit::Node(Object()).Row(0).Align(anchor::Center);
    const auto claim = OnTap(kit::SmallButton(row, "Claim", kit::Role::Confirm, "Generic.Claim"), std::move(onClaim));
    claim.Add<RapidTaps>("Challenges");
    claimButton = claim.Grow();
    claimPulse = claim.Add<CTweener>(tweenAssets::WidePulse(), false);
    goToButton = row.Part<CGoToButton>("GoTo").Grow();

    const auto claimed = row.Row("Claimed", theme::GapSmall).Align(anchor::Center);
    claimed.Icon("Icon", theme::IconSmall, "✅");
    claimed.Label("Text", theme::SmallStrong.Colored(theme::Confirm), "Generic.Claimed");
    claimedText = claimed;
}

void CChallengeClaimBar::Show(const std::shared_ptr<CChallengeDataDecorator>& challenge, bool isUnlocked,
                              bool isComplete) {
    challengeData = challenge;
    const bool isClaimed = challenge->Data->IsClaimed.LocalValue;
    // At most one of the three parts is on. Unlocked and complete gives the button, unlocked and
    // incomplete the way there, and claimed the text, whatever isComplete says.
    const bool canClaim = isUnlocked && !isClaimed && isComplete;
    const bool showsGoTo = isUnlocked && !isClaimed && !isComplete;
    // The destination is set before the button appears, and left alone while it is hidden.
    if (showsGoTo) {
        goToButton->SetGoTo(challenge->Data->Id, EGoToSource::SeasonalPassChallenges);
    }
    goToButton->SetActive(showsGoTo);
    claimedText->SetActive(isUnlocked && isClaimed);
    claimButton->SetActive(canClaim);
    // Called with false as well, so that the pulse stops once the button has gone.
    CTweenerExtensions::TweenOrStopCarefully(*claimPulse, canClaim);
}

// Needs challengeData from Show and challengesMenu from the subclass, as nothing in this class
// sets the latter.
void CChallengeClaimBar::Claim() {
    CAudioController::Instance().PlayClip(EAudioSound::ClaimChallenges);
    challengesMenu->ClaimChallenge(challengeData->Data->Guid, GetRectTransform());
}

} // namespace tramvik
