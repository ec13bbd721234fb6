/*
 * Plays a menu's opening and closing through a ClipPlayer or an Animator; each start hook fetches
 * the component, enables it and poses the menu at once. IsOpened and IsClosed then read how far
 * the playback has come, and the stop hook disables the component again. A start hook has to run
 * before those reads, since it is what fills anim.
 */
#include "engine/menus/transitions/AnimatedStrategies.h"

#include "engine/logging/Debug.h"
#include "engine/menus/MenuBase.h"
#include "platform/animation/Animator.h"
#include "platform/animation/ClipPlayer.h"

#include <algorithm>

namespace tramvik {

bool CMenuStrategySimpleAnimation::IsOpened() const {
    return anim->NormalizedTime() >= 1;
}

bool CMenuStrategySimpleAnimation::IsClosed() const {
    return anim->NormalizedTime() <= 0;
}

void CMenuStrategySimpleAnimation::Validate(CMenuBase& menu) {
    menu.Object().GetOrAdd<ClipPlayer>();
}

// Runs from 0 up when opening and from 1 down when closing, so a transition that interrupts
// another still starts at its own full end.
void CMenuStrategySimpleAnimation::Play(CMenuBase& menu, float speed) {
    anim = menu.Object().Get<ClipPlayer>();
    anim->SetEnabled(true);
    anim->SetSpeed(speed);
    anim->Play(animStateName);
    anim->SetNormalizedTime(speed > 0 ? 0 : 1);
    anim->SetEnd(ClipEnd::Hold);
    // Applies the starting pose now rather than on the player's next update.
    anim->Sample();
}

void CMenuStrategySimpleAnimation::Stop() {
    anim->Stop();
    anim->SetEnabled(false);
}

void CMenuStrategyAnimatorBase::Validate(CMenuBase& menu) {
    // Left running, it would play its first state through while the menu is still hidden.
    menu.Object().GetOrAdd<Animator>().SetEnabled(false);
}

void CMenuStrategyAnimatorBase::OnStopOpening(CMenuBase&) {
    anim->SetEnabled(false);
}

std::string CMenuStrategyAnimatorBase::GetAnimatorMissingState(std::string_view state) {
    return Format("The menu's animator has no state {0}, so it does not play", state);
}

void CMenuStrategyAnimatorBase::Wake(CMenuBase& menu) {
    anim = menu.Object().Get<Animator>();
    anim->SetEnabled(true);
}

// Callers pick the fallback: for a missing or non-current state the simple animator's IsOpened
// passes 1 and its IsClosed passes 0, so both report done and the menu does not wait.
float CMenuStrategyAnimatorBase::TimeIn(std::string_view state, float otherwise) const {
    return anim->HasState(state) && anim->IsIn(state) ? std::clamp(anim->Current().normalizedTime, 0.f, 1.f)
                                                      : otherwise;
}

void CMenuStrategyAnimatorBase::Play(std::string_view state, float normalizedTime) {
    stateMissing = !anim->HasState(state);
    if (stateMissing) {
        CDebug::LogError(GetAnimatorMissingState(state));
        return;
    }
    anim->Play(state, 0, normalizedTime);
    anim->Evaluate(0);
}

bool CMenuStrategySimpleAnimator::IsOpened() const {
    return TimeIn(AnimStateName, 1) >= 1;
}

bool CMenuStrategySimpleAnimator::IsClosed() const {
    return TimeIn(AnimStateName, 0) <= 0;
}

void CMenuStrategySimpleAnimator::OnStartOpening(CMenuBase& menu) {
    Wake(menu);
    anim->SetFloat(SPEED_MULTIPLICATOR_PARAM, 1);
    Play(AnimStateName, 0);
}

void CMenuStrategySimpleAnimator::OnStartClosing(CMenuBase& menu) {
    Wake(menu);
    anim->SetFloat(SPEED_MULTIPLICATOR_PARAM, -1);
    // An opening cut short at 0.4 closes from 0.4 back to 0; a finished one closes from 1.
    Play(AnimStateName, TimeIn(AnimStateName, 1));
}

void CMenuStrategyComplexAnimator::OnStartOpening(CMenuBase& menu) {
    // Before the first transition the animator merely rests in its first state, which nothing has interrupted.
    const bool playedBefore = static_cast<bool>(anim);
    // Wake fills anim, so playedBefore has to be read first.
    Wake(menu);
    Play(OpeningStateName, playedBefore ? 1 - TimeIn(ClosingStateName, 1) : 0);
}

void CMenuStrategyComplexAnimator::OnStartClosing(CMenuBase& menu) {
    Wake(menu);
    // An opening stopped at 0.3 starts the closing at 0.7, while a finished one starts it at 0.
    Play(ClosingStateName, 1 - TimeIn(OpeningStateName, 1));
}

void CMenuStrategyComplexAnimator::OpenRaw(CMenuBase& menu) {
    Wake(menu);
    Play(OpeningStateName, 1);
}

} // namespace tramvik
