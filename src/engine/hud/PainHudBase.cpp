/*
 * Tints the screen and turns a pooled arrow toward each source of damage. A hit changes the tint
 * at once and gives a new source an arrow; the late update then turns and fades the arrows, takes
 * back those that are over, and lets the tint drift to its target. An arrow is either in the free
 * list or held by one inflictor, and goes back through the call that also hides it.
 */
#include "engine/hud/PainHudBase.h"

#include "engine/math/Math.h"
#include "platform/canvas/Image.h"
#include "platform/scene/Template.h"
#include "platform/scene/Time.h"

#include <numbers>

namespace tramvik {

namespace {

constexpr float InvisibleAlpha = 0.01f;
constexpr float ArrowTurnSpeed = 5;

} // namespace

void CPainHudBase::Awake() {
    currentColor = painColor;
    painImage->SetColor(currentColor);
    arrowTemplate->Object().SetActive(false);
    // The template itself serves as an arrow, so an initial size of 5 makes a pool of six.
    freeArrows.push_back({arrowTemplate->GetRectTransform(), arrowTemplate, {}});
    for (int i = 0; i < initialPoolSize; ++i) {
        Image& copy = Instantiate(*arrowTemplate, &arrowHolder->Object());
        copy.Object().SetActive(false);
        freeArrows.push_back({copy.GetRectTransform(), copy, {}});
    }
}

void CPainHudBase::HudDamageApply(Transform* source, float damage, bool useBloodEffect) {
    if (useBloodEffect) {
        // With the default intensity of 0.2, a hit of 3 adds 0.6 to the alpha, and a second one
        // right after it fills it up to 1.
        currentColor.a = damage == 0 ? 0 : CMath::Clamp01(currentColor.a + painIntensity * damage);
        painImage->SetColor(currentColor);
    }
    if (!source) {
        return;
    }
    SInflictor* known = inflictors.Find(source);
    if (known && known->transform) {
        return;
    }
    // A new source may stand at the address of one that has just died.
    if (known) {
        // The old arrow goes back before the entry that holds it is replaced, or the pool would
        // lose it.
        FreeArrow(known->arrow);
    }
    inflictors.Set(source, {*source, TakeArrow(), Time::Now()});
}

void CPainHudBase::HudDamageStop() {
    currentColor.a = 0;
    painImage->SetColor(currentColor);
    for (const auto& [source, inflictor] : inflictors) {
        inflictor.arrow.img->SetAlpha(0);
        FreeArrow(inflictor.arrow);
    }
    inflictors.Clear();
}

void CPainHudBase::LateUpdate() {
    arrowsToRemove.Clear();
    for (auto& [source, inflictor] : inflictors) {
        const bool isGone = !inflictor.transform || !inflictor.transform->Object().IsActiveInHierarchy();
        if (isGone || Time::Now() - inflictor.damageTime > arrowVisibleDuration) {
            // Only noted here, since removing an entry would disturb the walk over the map.
            arrowsToRemove.Add(source);
        } else {
            PointArrow(inflictor);
        }
    }
    for (const Transform* source : arrowsToRemove) {
        FreeArrow(inflictors.At(source).arrow);
        inflictors.Remove(source);
    }
    FadeScreen();
}

void CPainHudBase::FadeScreen() {
    Color target = flashInvisibleColor;
    if (doLowHealthPulseLoop) {
        // The alpha climbs from 0 to the modificator in one second and falls back in the next.
        target = painColor.WithAlpha(CMath::PingPong(Time::Now(), 1) * lowHealthPushIntensityModificator);
    }
    currentColor = Color::Lerp(currentColor, target, CMath::Clamp01(painSpeed * Time::Delta()));
    // A pulse rises by less than this in its first frames.
    if (currentColor.a < InvisibleAlpha && !doLowHealthPulseLoop) {
        // A step closes only a part of the gap, so without this cut the tint would linger faintly.
        currentColor.a = 0;
    }
    painImage->SetColor(currentColor);
}

void CPainHudBase::PointArrow(SInflictor& inflictor) {
    const float age = Time::Now() - inflictor.damageTime;
    CArrow& arrow = inflictor.arrow;
    // With the defaults, an arrow that is 0.75 seconds old has half of its 0.8 alpha, which is
    // 0.4.
    arrow.img->SetColor(arrowColor.WithAlpha(arrowColor.a * (1 - age / arrowVisibleDuration)));

    const Vec3 toSource = GetActiveCameraTransform().InverseTransformPoint(inflictor.transform->Position());
    // Negated because a positive turn about z runs counterclockwise. A source straight to the
    // right gives -90, which wraps to 270 and turns an upward arrow to the right.
    const float degrees = -CMath::Atan2(toSource.x, toSource.z) * 180 / std::numbers::pi_v<float>;
    const float wanted = CMath::Repeat(degrees, 360);
    // The first time the arrow snaps to its angle. Later it eases along the shorter way, so from
    // 350 to 10 it passes through 0.
    arrow.angle = arrow.angle ? CMath::LerpAngle(*arrow.angle, wanted, ArrowTurnSpeed * Time::Delta()) : wanted;
    arrow.rect->SetLocalEulerAngles({0, 0, *arrow.angle});
    // A new arrow is twice its size, is down to 1.5 halfway through the shake, and then stays at
    // 1.
    arrow.rect->SetLocalScale(1 + CMath::Clamp01(1 - age / arrowShakeDuration));
}

CPainHudBase::CArrow CPainHudBase::TakeArrow() {
    if (freeArrows.empty()) {
        Image& copy = Instantiate(*arrowTemplate, &arrowHolder->Object());
        freeArrows.push_back({copy.GetRectTransform(), copy, {}});
    }
    CArrow arrow = freeArrows.back();
    freeArrows.pop_back();
    // The first late update gives it its look.
    arrow.img->SetAlpha(0);
    arrow.rect->Object().SetActive(true);
    return arrow;
}

void CPainHudBase::FreeArrow(const CArrow& arrow) {
    arrow.rect->Object().SetActive(false);
    // The angle is left empty, so the next use snaps to its own source instead of turning from
    // this one.
    freeArrows.push_back({arrow.rect, arrow.img, {}});
}

} // namespace tramvik
