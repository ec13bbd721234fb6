/*
 * Covers a section with a pale overlay and a notice while it is locked. Lock shows both at once;
 * Unlock hides them, either directly or after the padlock's animation and a fade. The isLocked
 * flag changes at the start of an unlock, so IsLocked is already false while the animation plays.
 */
#include "menus/vehicledetail/VehicleDetailUnlockGraphics.h"

#include "art/kit/Kit.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/countdowns/UiLockAnim.h"

namespace tramvik {

CVehicleDetailUnlockGraphics& CVehicleDetailUnlockGraphics::Build(GameObject& root) {
    auto& graphics = root.Add<CVehicleDetailUnlockGraphics>();
    const auto overlay = kit::Node(root).Fill().Paint(theme::Card.WithAlpha(0.45f)).Solid().Hidden();
    graphics.overlay = overlay.Add<CanvasGroup>();

    const auto notice = overlay.Row("Notice", theme::Gap).Dock(anchor::Bottom, NoticeHeight);
    notice.Pad(theme::Gap, 0).Align(anchor::Center).Paint(theme::Track, theme::InsetCorner);
    graphics.lockGraphics = notice;
    graphics.lockAnim = notice.Box("Slot").Width(theme::IconLarge).Part<CUiLockAnim>("Padlock", theme::IconLarge);
    graphics.unlockAtText = notice.Label("Text", theme::Strong.Left().Wrapped());
    return graphics;
}

void CVehicleDetailUnlockGraphics::Lock(std::string_view reason) {
    // A fade still running from an earlier unlock would go on to make the overlay transparent. The
    // lines below also restore the opacity and scale that it may have reduced.
    fadeOut.Kill();
    isLocked = true;
    Object().SetActive(true);
    overlay->SetShown(true);
    lockGraphics->SetLocalScale(1);
    lockAnim->SetActiveObject(true);
    unlockAtText->SetText(reason);
}

void CVehicleDetailUnlockGraphics::Unlock(bool animate) {
    // The flag is cleared and its old value tested in one step. A second animated call during the
    // fade finds it false and so hides the overlay at once.
    if (std::exchange(isLocked, false) && animate) {
        lockAnim->PlayUnlockAnim(Bind(this, &CVehicleDetailUnlockGraphics::FadeOut));
    } else {
        OnDeactivate();
    }
}

void CVehicleDetailUnlockGraphics::FadeOut() {
    constexpr float FadeTime = 0.5f;
    fadeOut = tweens::Sequence(*this)
                  .Append(tweens::Fade(*overlay, 0, FadeTime))
                  .Join(tweens::Scale(*lockGraphics, 0, FadeTime))
                  .OnComplete(Bind(this, &CVehicleDetailUnlockGraphics::OnDeactivate));
}

void CVehicleDetailUnlockGraphics::OnDeactivate() {
    fadeOut.Kill();
    // The flag decides: a section that is locked keeps its overlay, and one that was unlocked
    // loses it, even if the fade was cut off halfway.
    Object().SetActive(isLocked);
}

} // namespace tramvik
