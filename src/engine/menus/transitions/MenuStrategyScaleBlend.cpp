/*
 * Adds up frame time, turns it into a share of the duration and sets alpha and scale from the
 * curves at that point.
 */
#include "engine/menus/transitions/MenuStrategyScaleBlend.h"

#include "engine/menus/MenuBase.h"

namespace tramvik {

void CMenuStrategyScaleBlend::OnUpdateOpening(CMenuBase& menu) {
    currentProgress += DeltaTime();
    Pose(menu, openAnim, ShareOfDuration(currentProgress, openAnim.duration));
}

void CMenuStrategyScaleBlend::OnUpdateClosing(CMenuBase& menu) {
    currentProgress += DeltaTime();
    // Runs from 1 down to 0: after 0.035 of 0.14 seconds the curves are read at 0.75.
    Pose(menu, closeAnim, 1 - ShareOfDuration(currentProgress, closeAnim.duration));
}

void CMenuStrategyScaleBlend::Pose(CMenuBase& menu, const CMenuAnim& anim, float time) {
    SetAlpha(menu, anim.alphaAnimCurve.Evaluate(time));
    menu.RootTransform().SetLocalScale(anim.scaleAnimCurve.Evaluate(time));
}

} // namespace tramvik
