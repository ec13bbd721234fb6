/*
 * Hooks random draws onto animator states. `AttachTo` puts a copy of the parameter into a handler,
 * and the state's events later run `Draw`, which writes one of the ids to the animator. The copies
 * hold one settings block by shared pointer, so it lives as long as the last handler.
 */
#include "engine/sceneeffects/AnimationPlayRandom.h"

#include "engine/logging/Debug.h"
#include "platform/animation/Animator.h"
#include "platform/base/Random.h"

namespace tramvik {
namespace {

Action<Animator&> DrawBehaviour(const CAnimationRandomParameter& choice) {
    return Unowned([choice](Animator& animator) { choice.Draw(animator); });
}

} // namespace

CAnimationRandomParameter::CAnimationRandomParameter(std::string parameter, std::vector<int> ids)
    : shared(std::make_shared<SShared>(SShared{std::move(parameter), std::move(ids)})) {}

void CAnimationRandomParameter::Draw(Animator& animator) const {
    // Sets the shared mark and reads its old value in one go, so an empty list is logged once for
    // all copies, not at each draw.
    const bool firstUse = !std::exchange(shared->inited, true);
    const std::vector<int>& ids = shared->ids;
    if (ids.empty()) {
        if (firstUse) {
            CDebug::LogError(Format("The random animation parameter {0} has no values", shared->parameter));
        }
        return;
    }
    const int index = SharedRandom::Range(0, static_cast<int>(ids.size()));
    animator.SetInt(shared->parameter, ids[static_cast<std::size_t>(index)]);
}

void CAnimationPlayRandom::AttachTo(AnimatorState& state) const {
    state.OnEnter(DrawBehaviour(*this)).OnExit(DrawBehaviour(*this));
}

void CAnimationPlayRandomBlend::AttachTo(AnimatorState& state) const {
    state.OnEnter(DrawBehaviour(*this));
}

} // namespace tramvik
