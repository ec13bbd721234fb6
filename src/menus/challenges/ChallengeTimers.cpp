/*
 * Runs the lock over a challenge card and the countdown to its unlocking. Both keep the challenge
 * from their last Repaint and follow the clock in Update, which does nothing before that. When the
 * time comes the lock plays its opening, marks the challenge as seen and has the card repainted.
 */
#include "menus/challenges/ChallengeTimers.h"

#include "core/root/BaseGameShortcut.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "menus/challenges/TransportPassMenuChallengesItem.h"
#include "platform/text/Label.h"
#include "ui/widgets/countdowns/UiLockAnim.h"

namespace tramvik {

void CTransportPassMenuChallengesLock::Init(CTransportPassMenuChallengesItem& item) {
    challengesItem = item;
}

void CTransportPassMenuChallengesLock::Repaint(const std::shared_ptr<CChallengeDataDecorator>& newChallengeData,
                                               bool isInitialRepaint) {
    challengeData = newChallengeData;
    if (challengeData->IsChallengeSeen() && !IsPlaying()) {
        cover->SetActive(false);
        return;
    }
    cover->SetActive(true);
    // Left alone while it plays, so that the repaints from Update do not reset it.
    if (!IsPlaying()) {
        anim->SetActiveObject(true, isInitialRepaint);
    }
    // Under an inactive parent the opening waits until the cover can be seen.
    if (CBaseGameShortcut::EpochTime() >= challengeData->Data->UnlockTime && cover->IsActiveInHierarchy()) {
        anim->PlayUnlockAnim(Bind(this, &CTransportPassMenuChallengesLock::OnOpened));
    }
}

// Does not touch the cover. The next Repaint that finds the challenge seen and the animation over
// takes it off.
void CTransportPassMenuChallengesLock::OnOpened() {
    anim->SetActiveObject(false);
    // Or else it would spring open again with the next repaint.
    challengeData->SetChallengeSeen();
    challengesItem->Repaint();
}

void CTransportPassMenuChallengesLock::Update() {
    if (challengeData && cover->IsActiveSelf()) {
        Repaint(challengeData, /*isInitialRepaint=*/false);
    }
}

bool CTransportPassMenuChallengesLock::IsUnlocked() const {
    // Still false during the opening, though the unlock time has passed.
    return !cover->IsActiveSelf();
}

bool CTransportPassMenuChallengesLock::IsPlaying() const {
    return anim->IsPlaying();
}

void CTransportPassMenuChallengesCountdown::Repaint(const std::shared_ptr<CChallengeDataDecorator>& newChallengeData) {
    challengeData = newChallengeData;
    // Shown with 1 left, hidden with 0. Update changes only the text, so hiding takes another
    // Repaint.
    Object().SetActive(challengeData->Data->UnlockTime - CBaseGameShortcut::EpochTime() >= 1);
    Update();
}

void CTransportPassMenuChallengesCountdown::Update() {
    if (challengeData) {
        const std::int64_t left = challengeData->Data->UnlockTime - CBaseGameShortcut::EpochTime();
        text->SetText(CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(left));
    }
}

} // namespace tramvik
