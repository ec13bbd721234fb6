/*
 * Steps three menu transitions once a frame: a fade, a fade with scaling, and a slide from below.
 * The fade keeps its alpha between transitions, so reversing it causes no jump. The other two add
 * up elapsed seconds, turn them into a 0 to 1 share of the duration and pose the menu from curves
 * at that point.
 */
#include "engine/menus/transitions/CanvasStrategies.h"

#include "engine/menus/MenuBase.h"
#include "platform/base/Format.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/render/Screen.h"
#include "platform/scene/Time.h"

#include <algorithm>

namespace tramvik {

namespace {

// With a duration of 0.25, a progress of 0.05 gives 0.2; a last frame that overshoots still gives
// exactly 1.
float ShareOfDuration(float progress, float duration) {
    return std::clamp(progress / duration, 0.f, 1.f);
}

} // namespace

std::string CMenuStrategyCanvasGroup::IsValid(const CMenuBase& menu) const {
    return menu.Object().Find<CanvasGroup>() ? "" : Format("Na menu není {0}", "CanvasGroup");
}

void CMenuStrategyCanvasGroup::Validate(CMenuBase& menu) {
    menu.Object().GetOrAdd<CanvasGroup>();
}

float CMenuStrategyCanvasGroup::DeltaTime() const {
    return ignoreTimescale ? Time::UnscaledDelta() : Time::Delta();
}

void CMenuStrategyCanvasGroup::SetAlpha(CMenuBase& menu, float alpha) {
    menu.GetRectTransform().slots.group->SetAlpha(alpha);
}

void CMenuStrategyBlend::OnStartOpening(CMenuBase& menu) {
    currentDelay = 0;
    // Puts the kept alpha on the group now, because no update sets it while the delay runs.
    SetAlpha(menu, alpha);
}

void CMenuStrategyBlend::OnUpdateOpening(CMenuBase& menu) {
    if (currentDelay < delay) {
        // The frame that uses up the delay does not fade; fading begins with the next update.
        currentDelay += DeltaTime();
    } else {
        Fade(menu, DeltaTime() * speed);
    }
}

void CMenuStrategyBlend::OnUpdateClosing(CMenuBase& menu) {
    Fade(menu, -DeltaTime() * speed);
}

void CMenuStrategyBlend::Fade(CMenuBase& menu, float change) {
    alpha = std::clamp(alpha + change, 0.f, 1.f);
    SetAlpha(menu, alpha);
}

void CMenuStrategyScaleBlend::OnUpdateOpening(CMenuBase& menu) {
    currentProgress += DeltaTime();
    Pose(menu, openAnim, ShareOfDuration(currentProgress, openAnim.duration));
}

void CMenuStrategyScaleBlend::OnUpdateClosing(CMenuBase& menu) {
    currentProgress += DeltaTime();
    // Closing reads its curves backwards: 0.07 of 0.14 seconds gives time 0.5, and the end gives
    // 0.
    Pose(menu, closeAnim, 1 - ShareOfDuration(currentProgress, closeAnim.duration));
}

void CMenuStrategyScaleBlend::Pose(CMenuBase& menu, const CMenuAnim& anim, float time) {
    SetAlpha(menu, anim.alphaAnimCurve.Evaluate(time));
    menu.RootTransform().SetLocalScale(anim.scaleAnimCurve.Evaluate(time));
}

void CMenuStrategySlideIn::OnUpdateOpening(CMenuBase& menu) {
    currentProgress += DeltaTime();
    Pose(menu, openAnim, ShareOfDuration(currentProgress, openAnim.duration));
}

void CMenuStrategySlideIn::OnUpdateClosing(CMenuBase& menu) {
    currentProgress += DeltaTime();
    Pose(menu, closeAnim, 1 - ShareOfDuration(currentProgress, closeAnim.duration));
}

void CMenuStrategySlideIn::Pose(CMenuBase& menu, const CAnimData& anim, float time) {
    RectTransform& rect = menu.GetRectTransform();
    // In canvas units: the height in pixels would leave a part of the menu showing in a small window.
    const Canvas* canvas = rect.RootCanvas();
    const float screenHeight = static_cast<float>(Screen::Height()) / (canvas ? canvas->ScaleFactor() : 1);
    // A 1080 pixel screen at scale 2 is 540 units high, so a curve value of 0.25 puts the menu at
    // -405.
    rect.SetLocalPosition({0, -screenHeight * (1 - anim.positionYMotionCurve.Evaluate(time)), 0});
}

} // namespace tramvik
