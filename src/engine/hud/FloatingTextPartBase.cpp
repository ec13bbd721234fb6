/*
 * Draws the speed, acceleration and duration of a flight when the part wakes, and works out place
 * and fade from the time since the last show. A part that is shown again keeps the flight it drew.
 */
#include "engine/hud/FloatingTextPartBase.h"

#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "platform/text/Label.h"

#include <glm/trigonometric.hpp>

namespace tramvik {

void CFloatingTextPartBase::Awake() {
    const float angle = glm::radians(animSetup.angle.Value());
    // An angle of 0 gives (0, 1), straight up, and 90 gives (-1, 0), so positive angles lean left.
    data.velocity = Vec2(-CMath::Sin(angle), CMath::Cos(angle)) * animSetup.initialVelocityMod.Value();
    data.acceleration = animSetup.acceleration.Value();
    data.animLenght = animSetup.animLenght.Value();
    data.force = animSetup.animForce.Value();
}

void CFloatingTextPartBase::Show(std::string_view markup, Vec3 position) {
    text->SetText(markup);
    worldPosition = position;
    startTime = Time::SinceLoad();
    Object().SetAsLastSibling();
    Object().SetActive(true);
}

float CFloatingTextPartBase::Progress() const {
    return (Time::SinceLoad() - startTime) / data.animLenght;
}

Vec2 CFloatingTextPartBase::GetPosOnParabola(const SAnimData& animData, float t) {
    // With a velocity of (0, 2) and an acceleration of -2, the text is back at its point after 2
    // seconds.
    return animData.velocity * t + Vec2(0, animData.acceleration * t * t / 2);
}

Vec2 CFloatingTextPartBase::CurrentOffset() const {
    return GetPosOnParabola(data, Time::SinceLoad() - startTime);
}

void CFloatingTextPartBase::Fade() {
    text->SetAlpha(alphaAnimCurve.Evaluate(Progress()));
}

} // namespace tramvik
