/*
 * Decides whether a tile's cover is shown, hidden or sprung open. SetLocked makes the choice from
 * the player's level and a stored flag, and the animation sets that flag, so the opening plays
 * once. FinishAnimation cuts it short when the tile leaves the view.
 */
#include "menus/shop/tiles/ShopLockCover.h"

#include "engine/localisation/Tr.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/account/PlayerDataCustomFlagsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/widgets/countdowns/UiLockAnim.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CShopLockCover::Construct(CPlayerDataProgressManager& progress, CPlayerDataCustomFlagsManager& flags,
                               CPulseController& pulses) {
    progressManager = progress;
    customFlags = flags;
    pulseController = pulses;
}

bool CShopLockCover::IsLocked() const {
    return !progressManager->HasReached(unlockLevel);
}

void CShopLockCover::SetLocked() {
    // The flag is set early in the animation. A second call would then find it set and hide the
    // cover halfway through.
    if (unlockTween.IsActive()) {
        return;
    }
    lockedText->SetText(Tr("Generic.UnlockAt", unlockLevel));
    // Below the level the cover shows. Past it, the cover just hides if it has no flag or the flag
    // is set; otherwise it springs open.
    if (IsLocked() || seenFlag == ECustomPlayerData::None || customFlags->GetValueBool(seenFlag)) {
        Object().SetActive(IsLocked());
    } else {
        AnimateUnlock();
    }
}

void CShopLockCover::FinishAnimation() {
    // Goes to the end state instead of stopping, so the tile isn't left at a punched scale.
    unlockTween.CompleteAndKill();
}

void CShopLockCover::AnimateUnlock() {
    // A moment later, so that every cover that shares the flag has begun too.
    const auto markSeen = [this] {
        // Covers that share the flag all get here, and only the first has to write it.
        if (!customFlags->GetValueBool(seenFlag)) {
            customFlags->SetBool(seenFlag, true);
        }
    };
    Transform& tile = Object().Parent()->GetTransform();
    const auto punch = [&tile] { return tweens::PunchScale(tile, Vec3(0.05f), 0.5f, 0, 1); };

    Object().SetActive(true);
    // Taps reach the tile below while the cover is still fading.
    lockedCG->SetBlocksRaycasts(false);
    lockAnim->PlayUnlockAnim();
    // Waits 0.7 seconds, fades for 0.5, punches twice for 0.5 and settles the scale in 0.1, so 2.3
    // in all. The flag is inserted at 0.05 and doesn't lengthen it.
    unlockTween = tweens::Sequence(*this)
                      .AppendInterval(0.7f)
                      .Append(tweens::Fade(*lockedCG, 0, 0.5f))
                      .Append(punch())
                      .Append(punch())
                      .Append(tweens::Scale(tile, 1, 0.1f))
                      .InsertCallback(0.05f, Bind(this, markSeen))
                      .OnComplete(Bind(this, [this] { Object().SetActive(false); }));
}

void CShopLockCover::OnTap() {
    CUiSimpleTooltip::Shared().ShowLocalized("ShopMenu.ItemLockedTooltip", unlockLevel);
    pulseController->Pulse(EPulseTarget::Level);
}

} // namespace tramvik
