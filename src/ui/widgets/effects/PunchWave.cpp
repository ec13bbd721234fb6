/*
 * Plays one endless sequence that punches the targets in list order, reports the end of each pass
 * and then rests.
 */
#include "ui/widgets/effects/PunchWave.h"

#include "platform/scene/Transform.h"
#include "platform/tween/Tween.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

void CPunchWave::Enable() {
    Disable();
    sequence = tweens::Sequence(*this);
    float start = 0;
    for (const Ref<Transform>& target : targets) {
        sequence.Insert(start, tweens::PunchScale(*target, {punchStrength, punchStrength, 0}, punchDuration, 0, 0));
        // Each punch starts halfway through the one before: at 0.4 s each, three targets start at
        // 0, 0.2 and 0.4 s, and the pass ends at 0.8 s.
        start += punchDuration / 2;
    }
    sequence.AppendCallback(Bind(this, [this] { OnAnimationComplete.Invoke(); }))
        .AppendInterval(repeatDelayDuration)
        .SetLoops(Tween::Forever);
}

void CPunchWave::Disable() {
    sequence.Kill();
    for (const Ref<Transform>& target : targets) {
        target->SetLocalScale(1);
    }
}

} // namespace tramvik
