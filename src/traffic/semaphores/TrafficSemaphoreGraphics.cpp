/*
 * Plays the opening or closing movement of a crossing's scenery and switches the animator off once
 * the end pose is reached, until the next Show enables it again.
 */
#include "traffic/semaphores/TrafficSemaphoreGraphics.h"

#include "platform/animation/Animator.h"
#include "traffic/semaphores/TrafficSemaphoreIntersection.h"

namespace tramvik {

void CTrafficSemaphoreGraphics::Init() {
    for (const auto tried : {ETrafficCrossingState::Close, ETrafficCrossingState::Open}) {
        Show(tried, 1);
        animator->Evaluate(0);
    }
}

void CTrafficSemaphoreGraphics::Show(ETrafficCrossingState newState, float time) {
    state = newState == ETrafficCrossingState::None ? ETrafficCrossingState::Open : newState;
    animator->SetEnabled(true);
    animator->Play(EnumName(state), 0, time);
}

void CTrafficSemaphoreGraphics::OnEnable() {
    // The builders add this component before they add its clips, so the state can still be missing
    // here.
    if (animator->HasState(EnumName(state))) {
        Show(state, 1);
    }
}

void CTrafficSemaphoreGraphics::Update() {
    // At rest it is left alone, so that its shadow can be kept between frames.
    if (animator->IsEnabled() && animator->Current().normalizedTime >= 1) {
        animator->Evaluate(0);
        animator->SetEnabled(false);
    }
}

} // namespace tramvik
