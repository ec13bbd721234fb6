/*
 * Holds the state and life cycle of a tween: Init binds the player, Tween starts it, and Complete
 * or Stop ends it. SimpleTween adds the platform tween and keeps the flags through the base
 * methods; only Complete calls the stored callback. Init must come first, since the target is
 * reached through the player.
 */
#include "engine/tweens/TweenBase.h"

#include "engine/tweens/Tweener.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

GameObject& CTween::Target() const {
    return tweener->Target();
}

void CTween::Init(CTweener& player) {
    tweener = player;
}

void CTween::Tween(const Action<>& completed) {
    onComplete = completed;
    isTweening = true;
    isPaused = false;
}

void CTween::SetPause(bool status) {
    // One that has ended stays so; counting it as running would have the next stop put a stale value back.
    if (isTweening || isPaused) {
        isTweening = !status;
        isPaused = status;
    }
}

void CTween::Complete() {
    // Cleared first, so the callback already sees the tween as ended.
    isTweening = isPaused = false;
    onComplete();
}

void CTween::Stop() {
    isTweening = isPaused = false;
}

void SimpleTween::Tween(const Action<>& completed) {
    CTween::Tween(completed);
    handle = Begin().SetUnscaled(IgnoreTimescale()).OnComplete(Bind(this, &SimpleTween::Complete));
}

void SimpleTween::SetPause(bool status) {
    CTween::SetPause(status);
    if (status) {
        handle.Pause();
    } else {
        handle.Resume();
    }
}

void SimpleTween::Complete() {
    // Done before the base call, so the callback finds the target's value restored.
    if (ResetOnEnd()) {
        Reset();
    }
    CTween::Complete();
}

void SimpleTween::Stop() {
    CTween::Stop();
    // Killed before the reset, so that it cannot overwrite the restored value.
    std::exchange(handle, {}).Kill();
    if (ResetOnEnd()) {
        Reset();
    }
    tweens::Kill(Target().GetTransform());
}

Tween CRangeTween::Repeated(tramvik::Tween leg) const {
    // Three repeats make 3 legs, or 6 with pingPong, as there and back are separate legs.
    const int legs = repeatCount < 0 ? tramvik::Tween::Forever : repeatCount * (pingPong ? 2 : 1);
    return leg.SetLoops(legs, pingPong ? LoopType::Yoyo : LoopType::Restart);
}

} // namespace tramvik
