/*
 * Pulses registered parts by scaling them, and punches a number as its text changes. `AddTarget`
 * has to come before `Pulse`, and each target keeps its own tween, so different targets can pulse
 * at the same time.
 */
#include "ui/widgets/effects/PulseController.h"

#include "platform/base/Format.h"
#include "platform/scene/Transform.h"
#include "platform/text/Label.h"
#include "platform/tween/Tween.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/effects/TweenExtensions.h"

namespace tramvik {

void CPulseController::AddTarget(EPulseTarget target, Transform& transform) {
    targets[target] = {transform};
}

void CPulseController::Pulse(EPulseTarget target) {
    const auto found = targets.find(target);
    if (found == targets.end() || !found->second.Transform || found->second.Tweener.IsActive()) {
        return;
    }
    Transform& transform = *found->second.Transform;
    transform.SetLocalScale(1);
    // Four legs of 0.3 s swell it twice in 1.2 s. The kill callback restores the scale if the
    // pulse is cut short halfway.
    found->second.Tweener = tweens::Scale(transform, 1.2f, 0.3f)
                                .SetEase(Ease::InQuad)
                                .SetLoops(4, LoopType::Yoyo)
                                .OnKill(Bind(&transform, [&transform] { transform.SetLocalScale(1); }));
}

void CPulsatingNumber::SetValue(float value) {
    currentValue = value;
    Object().Get<Label>().SetText(Format("{0}", value));
}

void CPulsatingNumber::UpdateValue(float value) {
    CTweenExtensions::DoSmallPunchScaleXY(GetTransform());
    // The value is set by a delayed call, so do not rely on `CurrentValue` being new when this
    // returns.
    tweens::DelayedCall(*this, 0, Bind(this, [this, value] { SetValue(value); }));
}

} // namespace tramvik
