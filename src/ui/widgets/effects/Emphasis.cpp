/*
 * Short scale and fade effects that draw the eye to an object. A row's entrance replaces whatever
 * tweens run on that row, while the other effects keep theirs in the caller's `running`, so the
 * same handle must be passed for the same target each time.
 */
#include "ui/widgets/effects/Emphasis.h"

#include "platform/canvas/CanvasGroup.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Transform.h"
#include "platform/tween/Tween.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

void ShowStaggered(GameObject& row, int index) {
    constexpr float Duration = 0.1f;
    // Row 0 starts after 0.1 s and row 3 after 0.25 s, so neighbouring rows overlap by half their
    // duration.
    const float delay = 0.1f + 0.05f * static_cast<float>(index);
    auto& group = row.GetOrAdd<CanvasGroup>();
    tweens::Kill(group);
    tweens::Kill(row.GetTransform());
    group.SetAlpha(0);
    row.GetTransform().SetLocalScale(1.2f);
    tweens::Fade(group, 1, Duration).SetDelay(delay);
    tweens::Scale(row.GetTransform(), 1.0f, Duration).SetDelay(delay);
}

void PulseTwice(Transform& target, Tween& running, float strength, float pause) {
    if (running.IsActive()) {
        return;
    }
    const auto punch = [&] { return tweens::PunchScale(target, {strength, strength, 0}, 0.4f, 0, 0); };
    running = tweens::Sequence(target).AppendInterval(pause).Append(punch()).Append(punch());
}

void Dip(Transform& target, Tween& running) {
    running.Kill();
    // A killed tween leaves the scale where it stood, and the yoyo returns to its starting scale,
    // so that must be 1.
    target.SetLocalScale(1);
    running = tweens::Scale(target, 0.65f, 0.16f).SetEase(Ease::InOutSine).SetLoops(2, LoopType::Yoyo);
}

void SwellThrice(Transform& target, Tween& running, float scale) {
    running.Kill();
    target.SetLocalScale(1);
    // Six legs of 0.5 s make three swells in 3 s; an odd count would end enlarged.
    running = tweens::Scale(target, scale, 0.5f).SetEase(Ease::InOutSine).SetLoops(6, LoopType::Yoyo);
}

} // namespace tramvik
