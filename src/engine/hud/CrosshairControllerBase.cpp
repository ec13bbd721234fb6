/*
 * Keeps at most one crosshair of its list on show and eases its size, color and alpha toward
 * targets. The setters only store those targets; the late update moves the current values a step
 * closer each frame and hands them to the crosshair. Whether it is visible depends on the set of
 * blockers, which is consulted again after each switch and each change to the set.
 */
#include "engine/hud/CrosshairControllerBase.h"

#include "engine/logging/Debug.h"
#include "engine/math/Math.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"

namespace tramvik {

namespace {

constexpr float ColorSpeed = 5;
constexpr float AlphaSpeed = 3;

} // namespace

void CCrosshairControllerBase::Awake() {
    if (crosshairs.empty()) {
        CDebug::LogError(Format("The crosshair controller {0} has no crosshairs", Object().Name()));
    }
    for (const Ref<CCrosshairBase>& crosshair : crosshairs) {
        crosshairsDb.Set(crosshair->GetCrosshairId(), crosshair);
        crosshair->Object().SetActive(false);
    }
}

void CCrosshairControllerBase::EnableCrosshair(int crosshairId) {
    if (currentActive) {
        currentActive->Object().SetActive(false);
    }
    currentActive = crosshairsDb.GetOr(crosshairId);
    ShowCurrent();
}

void CCrosshairControllerBase::SetSpread(float spread) {
    // With a modificator of 1 and a limit of 25, a spread of 40 gives 25 and a negative one gives
    // 0.
    targetSize = CMath::Clamp(sizeModificator * spread, 0, maxRecoil);
}

void CCrosshairControllerBase::SetCanActivate(bool state, const GameObject& blocker) {
    if (state) {
        crosshairBlockers.Remove(blocker);
    } else {
        // The set holds a blocker once, so a single release undoes repeated refusals by the same
        // object.
        crosshairBlockers.Add(blocker);
    }
    ShowCurrent();
}

void CCrosshairControllerBase::LogBlockers() const {
    for (const Ref<const GameObject>& blocker : crosshairBlockers) {
        CDebug::LogConsole(blocker ? blocker->Name() : "a destroyed object");
    }
}

void CCrosshairControllerBase::ShowCurrent() {
    if (currentActive) {
        currentActive->Object().SetActive(crosshairBlockers.empty());
    }
}

void CCrosshairControllerBase::LateUpdate() {
    currentSize = CMath::Lerp(currentSize, targetSize, lerpSpeed * Time::Delta());
    // From a frame of 0.2 seconds up the factor is 1, and the color lands on its target at once.
    currentColor = Color::Lerp(currentColor, targetColor, CMath::Clamp01(ColorSpeed * Time::Delta()));
    currentAlpha = CMath::Lerp(currentAlpha, targetAlpha, AlphaSpeed * Time::Delta());
    // The parts of one that has never been shown don't know their places yet.
    if (currentActive && currentActive->Object().IsActiveInHierarchy()) {
        currentActive->Refresh(currentSize, currentColor, currentAlpha);
    }
}

} // namespace tramvik
