/*
 * Small shared helpers without state of their own: scale punches, switches for tweeners, a pulse
 * sequence, and some for rectangles, logging and particles. The punches go through `PunchOnce`,
 * while a pulse lives in the caller's `CPulseData`, which must be kept and passed again for a
 * running pulse to be recognised.
 */
#include "ui/widgets/effects/TweenExtensions.h"

#include "engine/logging/Debug.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/RectTransform.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

namespace {

Tween PunchOnce(Transform& transform, Vec3 punch, float duration) {
    // Completing brings a running punch back to its resting scale; merely killing it would make a
    // half-punched scale the base of the next.
    tweens::Complete(transform);
    return tweens::PunchScale(transform, punch, duration, 0, 0);
}

} // namespace

Tween CTweenExtensions::DoSmallPunchScaleXY(Transform& transform, float duration) {
    return PunchOnce(transform, SmallPunchScaleXY, duration);
}

Tween CTweenExtensions::DoReverseSmallPunchScaleXY(Transform& transform, float duration) {
    return PunchOnce(transform, ReverseSmallPunchScaleXY, duration);
}

Tween CTweenExtensions::DoHugePunchScaleXY(Transform& transform) {
    return PunchOnce(transform, HugePunchScaleXY, DefaultTweenDuration);
}

void CTweenerExtensions::TweenOrStop(CTweener& tweener, bool play) {
    if (play) {
        tweener.Tween();
    } else {
        tweener.Stop();
    }
}

void CTweenerExtensions::TweenOrStopCarefully(CTweener& tweener, bool play) {
    // Only a start on a tweener that already plays is dropped; stopping is passed on in either
    // state.
    if (!play || !tweener.IsTweening()) {
        TweenOrStop(tweener, play);
    }
}

Tween CTweenUtilities::DoPulse(CPulseData& data, Action<> onComplete) {
    // A call during a running pulse queues nothing, and its `onComplete` is dropped.
    if (!data.Sequence.IsActive()) {
        data.Sequence = tweens::Sequence(*data.Transform)
                            .AppendInterval(data.InitialWaitInterval)
                            .OnComplete(std::move(onComplete));
        // With a wait of 1 s and three punches of 0.5 s the sequence lasts 2.5 s.
        for (int i = 0; i < data.PunchRepetitions; ++i) {
            data.Sequence.Append(tweens::PunchScale(*data.Transform, data.PunchScale, data.PunchDuration, 0, 0));
        }
    }
    return data.Sequence;
}

Vec3 CRectTransformExtensions::WorldSpaceCenterPosition(const RectTransform& rect) {
    // The transform's own position is its pivot, which need not be the middle, so the centre comes
    // from the rectangle.
    return rect.TransformPoint(Vec3(rect.LocalRect().Center(), 0));
}

bool CDebugExtensions::TryLogError(bool condition, std::string_view message) {
    if (condition) {
        CDebug::LogError(message);
    }
    return condition;
}

void CUiParticleExtensions::StopAndClear(GameObject& particles) {
    for (ParticleSystem* system : particles.FindAllInChildren<ParticleSystem>(Inactive::Include)) {
        system->StopAndClear();
    }
}

} // namespace tramvik
