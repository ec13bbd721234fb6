/*
 * Passes a component's requests on to Lifecycle and RoutineRunner, which do the scheduling. The
 * default frame hooks are not idle: when one runs, it opts out of its pass.
 */
#include "platform/scene/Component.h"

#include "platform/scene/GameObject.h"
#include "platform/scene/Lifecycle.h"
#include "platform/scene/RoutineRunner.h"

namespace tramvik {

Component::~Component() = default;

Transform& Component::GetTransform() const {
    return owner->GetTransform();
}

void Component::SetEnabled(bool enabled) {
    if (state.enabled == enabled) {
        return;
    }
    state.enabled = enabled;
    OnSetEnabled(enabled);
    // There is no owner during construction; GameObject::Attach syncs the component later.
    if (owner) {
        Lifecycle::Sync(*this);
    }
}

RoutineHandle Component::StartRoutine(Routine routine) {
    return RoutineRunner::Start(*this, std::move(routine));
}

void Component::StopRoutine(RoutineHandle& handle) {
    // The caller's handle is emptied before Stop runs, so whatever reads it during the stop finds
    // it empty.
    std::exchange(handle, {}).Stop();
}

void Component::StopAllRoutines() {
    RoutineRunner::EndAllOf(*this);
}

void Component::FixedUpdate() {
    Lifecycle::OptOut(*this, Lifecycle::FixedPass);
}

void Component::Update() {
    Lifecycle::OptOut(*this, Lifecycle::UpdatePass);
}

void Component::LateUpdate() {
    Lifecycle::OptOut(*this, Lifecycle::LatePass);
}

} // namespace tramvik
