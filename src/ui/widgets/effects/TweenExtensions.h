#pragma once

#include "platform/base/Ref.h"
#include "platform/base/Vector.h"
#include "platform/scene/Transform.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CTweener;
class GameObject;
class RectTransform;

/// The punches that the interface shares. Each first completes what runs on the transform, so they never pile up.
class CTweenExtensions {
public:
    static constexpr float DefaultTweenDuration = 0.5f;
    static constexpr Vec3 SmallPunchScaleXY{0.2f, 0.2f, 0};
    static constexpr Vec3 HugePunchScaleXY{0.8f, 0.8f, 0};
    static constexpr Vec3 ReverseSmallPunchScaleXY{-0.2f, -0.2f, 0};

    static Tween DoSmallPunchScaleXY(Transform& transform, float duration = DefaultTweenDuration);
    static Tween DoReverseSmallPunchScaleXY(Transform& transform, float duration = DefaultTweenDuration);
    static Tween DoHugePunchScaleXY(Transform& transform);
};

class CTweenerExtensions {
public:
    /// Restarts one that is playing.
    static void TweenOrStop(CTweener& tweener, bool play);
    /// Leaves one that is playing alone.
    static void TweenOrStopCarefully(CTweener& tweener, bool play);
    static void TryTween(CTweener& tweener) { TweenOrStopCarefully(tweener, true); }
};

class CTweenUtilities {
public:
    struct CPulseData {
        Ref<tramvik::Transform> Transform;
        Vec3 PunchScale = CTweenExtensions::SmallPunchScaleXY;
        float PunchDuration = CTweenExtensions::DefaultTweenDuration;
        float InitialWaitInterval = 0;
        int PunchRepetitions = 1;
        Tween Sequence{};
    };

    /// While the data's sequence runs, returns that.
    static Tween DoPulse(CPulseData& data, Action<> onComplete = {});
};

class CRectTransformExtensions {
public:
    static Vec3 WorldSpaceCenterPosition(const RectTransform& rect);
};

class CDebugExtensions {
public:
    /// Returns the condition, so that a caller can test, log and leave in one step.
    static bool TryLogError(bool condition, std::string_view message);
};

class CUiParticleExtensions {
public:
    /// Every emitter at and under the object.
    static void StopAndClear(GameObject& particles);
};

} // namespace tramvik
