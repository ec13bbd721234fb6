/*
 * Builds the shared tween descriptions on first call and keeps each in a function-local static, so
 * later calls return the same object. They are handed out as pointers to const because their users
 * share them. Fields not set here keep the defaults of the tween classes, such as the endless
 * repeat count.
 */
#include "engine/tweens/TweenAssets.h"

#include "engine/tweens/ConfiguredTweens.h"

namespace tramvik::tweenAssets {

namespace {

template <class T> TweenAsset ThereAndBack(float seconds, void (*describe)(T&)) {
    auto tween = std::make_shared<T>();
    // The time is for one way, so a 0.6 second pulse takes 1.2 seconds to swell and shrink back.
    tween->timeSeconds = seconds;
    tween->pingPong = true;
    describe(*tween);
    return tween;
}

TweenAsset FullTurnIn(float seconds) {
    auto tween = std::make_shared<CRotateTweenOneDimensional>();
    tween->timeSeconds = seconds;
    // A whole turn ends where it began, so the loops join without a jump.
    tween->rotationSpeed = {0, 0, -360};
    return tween;
}

} // namespace

const TweenAsset& Pulse() {
    static const TweenAsset asset = ThereAndBack<CScaleTween>(0.6f, [](CScaleTween& tween) {
        tween.endScale = Vec3(1.08f);
        tween.ease = Ease::InOutSine;
    });
    return asset;
}

const TweenAsset& WidePulse() {
    static const TweenAsset asset = ThereAndBack<CScaleTween>(0.6f, [](CScaleTween& tween) {
        // On a width of 600 this adds 21 units, where the full pulse would add 48.
        tween.endScale = Vec3(1.035f);
        tween.ease = Ease::InOutSine;
    });
    return asset;
}

const TweenAsset& Bob() {
    static const TweenAsset asset = ThereAndBack<CMoveTween>(0.8f, [](CMoveTween& tween) {
        tween.endPositionOffset = {0, 12, 0};
        tween.ease = Ease::InOutSine;
    });
    return asset;
}

const TweenAsset& Wiggle() {
    static const TweenAsset asset = ThereAndBack<CRotateTween>(0.35f, [](CRotateTween& tween) {
        tween.startRotation = {0, 0, -6};
        tween.endRotation = {0, 0, 6};
    });
    return asset;
}

const TweenAsset& Spin() {
    static const TweenAsset asset = FullTurnIn(1);
    return asset;
}

const TweenAsset& SlowSpin() {
    static const TweenAsset asset = FullTurnIn(14);
    return asset;
}

const TweenAsset& SwingIn() {
    static const TweenAsset asset = [] {
        // The end rotation keeps its default of zero, so this is one leg from 40 degrees to 0.
        // With no reset, the object rests there instead of jumping back to its earlier rotation.
        auto tween = std::make_shared<CRotateTween>();
        tween->timeSeconds = 2;
        tween->startRotation = {0, 0, 40};
        tween->ease = Ease::OutCubic;
        tween->repeatCount = 1;
        tween->resetOnEnd = false;
        return tween;
    }();
    return asset;
}

const TweenAsset& Blink() {
    static const TweenAsset asset = ThereAndBack<CColorTween>(0.7f, [](CColorTween& tween) {
        tween.endColor = Color::White.WithAlpha(0.35f);
        tween.ease = Ease::InOutSine;
    });
    return asset;
}

} // namespace tramvik::tweenAssets
