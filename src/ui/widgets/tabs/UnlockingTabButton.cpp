#include "ui/widgets/tabs/UnlockingTabButton.h"

#include "engine/localisation/Translation.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/account/PlayerDataCustomFlagsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/widgets/countdowns/UiLockAnim.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CUnlockingTabButton::Construct(CPlayerDataProgressManager& progress, CPlayerDataCustomFlagsManager& flags,
                                    CPulseController& pulses) {
    progressManager = progress;
    customFlags = flags;
    pulseController = pulses;
}

void CUnlockingTabButton::Init(ITabMenu& tabMenu, int index) {
    CTabButton::Init(tabMenu, index);
    progressManager->OnSeenLevelChanged += Bind(this, &CUnlockingTabButton::Refresh);
    CTranslation::Instance().OnLanguageChanged += Bind(this, &CUnlockingTabButton::Refresh);
}

void CUnlockingTabButton::SetUnlockLevel(int level, ECustomPlayerData flag) {
    unlockLevel = level;
    seenFlag = flag;
}

bool CUnlockingTabButton::HasUnlockLevel() const {
    return progressManager->HasReached(unlockLevel);
}

void CUnlockingTabButton::EnableAnimations(bool state) {
    animationsEnabled = state;
    if (state) {
        Refresh();
    }
}

void CUnlockingTabButton::SetLocked() {
    isLocked = !CanOpen();
    lockedText->SetText(LockCaption());
}

void CUnlockingTabButton::Refresh() {
    SetLocked();
    SetState(isLocked ? ETabMenuState::Locked : IsActive() ? ETabMenuState::Active : ETabMenuState::Inactive);
}

void CUnlockingTabButton::SetState(ETabMenuState state) {
    CTabButton::SetState(state);
    if (animationsEnabled && !unlockTween.IsActive()) {
        RefreshLockOverlay();
    }
}

void CUnlockingTabButton::RefreshLockOverlay() {
    if (!isLocked && seenFlag != ECustomPlayerData::None && !customFlags->GetValueBool(seenFlag)) {
        AnimateUnlock();
    } else {
        lockedCG->SetShown(isLocked);
    }
}

void CUnlockingTabButton::AnimateUnlock() {
    const auto punch = [this] { return tweens::PunchScale(*icon, Vec3(0.1f), 0.5f, 0, 1); };
    lockedCG->SetShown(true);
    unlockTween = tweens::Sequence(*this)
                      .AppendInterval(0.5f)
                      .AppendCallback(Bind(this,
                                           [this] {
                                               if (animationsEnabled) {
                                                   lockAnim->PlayUnlockAnim();
                                               }
                                           }))
                      .AppendInterval(0.7f)
                      .Append(tweens::Fade(*lockedCG, 0, 0.5f))
                      .Append(punch())
                      .Append(punch())
                      .Append(tweens::Scale(*icon, 1, 0.1f))
                      .InsertCallback(0.05f, Bind(this, [this] { customFlags->SetBool(seenFlag, true); }));
}

void CUnlockingTabButton::OnMenuCloseEnd() {
    unlockTween.CompleteAndKill();
    if (lockAnim->IsPlaying()) {
        lockAnim->SetActiveObject(false);
    }
}

void CUnlockingTabButton::ShowTooltipOnTabLocked() {
    CUiSimpleTooltip::Shared().ShowLocalized("ShopMenu.TabLockedTooltip", unlockLevel);
    pulseController->Pulse(EPulseTarget::Level);
}

} // namespace tramvik
