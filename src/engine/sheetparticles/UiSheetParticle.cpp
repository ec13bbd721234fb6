/*
 * Flies one icon through three phases: a pop from the start to a nearby random point, a stay
 * there, and a move to the target. Refresh draws all random values and curves for the flight, and
 * UpdateParticle then picks the phase from the elapsed time until it returns false. The
 * component's own node carries the path and the scale, while the child image carries the wobble,
 * the look-ahead rotation and the alpha. The same object can be flown again by another Refresh.
 */
#include "engine/sheetparticles/UiSheetParticle.h"

#include "engine/widgets/MeshModifiers.h"
#include "platform/base/Lists.h"
#include "platform/base/Noise.h"
#include "platform/base/Numeric.h"
#include "platform/base/Random.h"
#include "platform/canvas/Image.h"

#include <algorithm>
#include <cmath>

namespace tramvik {

namespace {

// Clamped so that a curve that overshoots cannot carry the icon past the end of its path or give a
// negative scale.
float UnitValueOf(const Curve* curve, float time) {
    return std::clamp(curve->Evaluate(time), 0.f, 1.f);
}

// The pointer leads into the settings' own vector, which is why the settings must not be replaced
// during a flight. An empty list throws from `at`.
const Curve* PickCurve(const std::vector<Curve>& curves) {
    return &curves.at(static_cast<std::size_t>(SharedRandom::Range(0, CountOf(curves))));
}

Vec2 DirectionOrZero(Vec2 vector) {
    const float length = glm::length(vector);
    // Points that almost coincide give a zero direction instead of a division by a length near
    // zero.
    return length > 1e-5f ? vector / length : Vec2(0);
}

Vec2 NoisePair(float at) {
    return {PerlinNoise(at, 0), PerlinNoise(0, at)};
}

} // namespace

float CUiSheetParticle::SMinMax::Value() const {
    return SharedRandom::Range(Min, Max);
}

std::shared_ptr<const CUiSheetParticle::SSettings> CUiSheetParticle::DefaultSettings() {
    static const auto coins = std::make_shared<const SSettings>();
    return coins;
}

CUiSheetParticle& CUiSheetParticle::Build(GameObject& root, const SpritePtr& sprite, Vec2 size) {
    auto& particle = root.Add<CUiSheetParticle>();
    auto& picture = root.CreateChild("Image").Add<Image>(sprite);
    picture.GetRectTransform().SetSize(size);
    picture.SetPreserveAspect(true);
    picture.raycastTarget = false;
    return particle;
}

// Runs its work once, so callers may repeat it. With an atlas no cell is added, and UpdateUvs then
// does nothing.
void CUiSheetParticle::Init() {
    if (image) {
        return;
    }
    image = Object().FindInChildren<Image>(Inactive::Include);
    if (!settings->useAtlas) {
        image->SetPreserveAspect(false);
        cell = image->Object().Add<CSheetCell>();
        UpdateUvs(0);
    }
}

void CUiSheetParticle::Refresh(double time, Vec3 from, Transform* to, float scale) {
    Init();
    RectTransform& node = GetRectTransform();
    // Moving to the parent's origin first makes the depth read on the next line that of the
    // parent; the depth in `from` is ignored.
    node.SetLocalPosition(Vec3(0));
    start = {from.x, from.y, node.Position().z};
    node.SetPosition(start);
    startTime = time;
    // Has to be cleared before SetAlpha below, or a fade left over from the last flight would
    // decide the alpha.
    forcedBlendOutTimeDuration = -1;
    targetObject = to;
    // Without a target the icon flies back to where it started.
    lastKnownTargetPos = start;
    UpdateTargetPosition();

    // The factor multiplies time, so a larger one makes a slower flight: a draw of 0.3 s with a
    // factor of 2 pops for 0.6 s.
    popDuration = settings->popDurationMinMax.Value() * moveSpeedMod;
    stayDuration = settings->stayTimeMinMax.Value() * moveSpeedMod;
    moveDuration = settings->moveDurationMinMax.Value() * moveSpeedMod;
    // A draw of 100 canvas units at a scale of 0.01 puts the stay point 1 world unit from the
    // start, in any direction.
    const float distance = settings->stayDistanceMinMax.Value() * scale;
    const float angle = SharedRandom::Range(0.f, 2 * Pi);
    stayPos = start + distance * Vec3(std::cos(angle), std::sin(angle), 0);
    DrawCurvesAndRotations();

    randomPerlinStart = SharedRandom::Range(-1000.f, 1000.f);
    perlinStartValue = 2.f * NoisePair(randomPerlinStart) - 1.f;
    image->GetTransform().SetLocalEulerAngles(Vec3(0));
    // Shifts the frame of the sheet, so that particles of one burst need not animate in step.
    randomOffset = SharedRandom::Range(0, settings->columns);
    // Comes before the activation, so that the picture does not appear with the alpha of its last
    // flight.
    SetAlpha(0, time);
    Object().SetActive(true);
}

void CUiSheetParticle::DrawCurvesAndRotations() {
    popCurve = PickCurve(settings->popMoveSpeedCurves);
    moveCurve = PickCurve(settings->moveSpeedCurves);
    popTargetRotation = settings->popTargetRotationMinMax.Value();
    initialRotation = settings->initialRotationMinMax.Value();
    popAlphaCurve = PickCurve(settings->popAlphaCurves);
    moveScaleCurve = PickCurve(settings->moveScaleCurves);
    popScaleCurve = PickCurve(settings->popScaleCurves);
    popPerlinCurve = PickCurve(settings->popPerlin.curves);
    stayPerlinCurve = PickCurve(settings->stayPerlin.curves);
    movePerlinCurve = PickCurve(settings->movePerlin.curves);
}

bool CUiSheetParticle::UpdateParticle(double currentTime, float deltaTime) {
    if (settings->useLookat) {
        // Uses the direction that Pop or Move set in an earlier frame, since the phase for this
        // frame runs further down.
        LookAhead(deltaTime);
    }
    if (settings->updateUvs) {
        UpdateUvs(currentTime);
    }
    const auto elapsed = static_cast<float>(currentTime - startTime);
    // A forced duration of 0 counts as a fade that is over as soon as the clock moves on; a
    // negative one means no fade.
    const bool blendedOut =
        forcedBlendOutTimeDuration >= 0 && forcedBlendOutStartTime + forcedBlendOutTimeDuration < currentTime;
    if (blendedOut || elapsed >= popDuration + stayDuration + moveDuration) {
        Object().SetActive(false);
        return false;
    }
    // With phases of 0.3, 0.2 and 0.5 s, the pop runs to 0.3, the stay to 0.5 and the move to 1.0.
    // A phase of length zero is skipped, so the divisions by a phase's length do not meet zero.
    if (elapsed < popDuration) {
        Pop(elapsed, currentTime);
    } else if (elapsed < popDuration + stayDuration) {
        SetAlpha(1, currentTime);
        Wobble(settings->stayPerlin, stayPerlinCurve->Evaluate((elapsed - popDuration) / stayDuration), elapsed);
    } else {
        Move(elapsed, currentTime);
    }
    return true;
}

void CUiSheetParticle::Pop(float elapsed, double now) {
    const float t = elapsed / popDuration;
    targetMoveDir = DirectionOrZero(stayPos - start);
    RectTransform& node = GetRectTransform();
    node.SetPosition(glm::mix(start, stayPos, UnitValueOf(popCurve, t)));
    node.SetLocalScale(UnitValueOf(popScaleCurve, t));
    node.SetLocalEulerAngles({0, 0, std::lerp(initialRotation, popTargetRotation, t)});
    SetAlpha(UnitValueOf(popAlphaCurve, t), now);
    Wobble(settings->popPerlin, popPerlinCurve->Evaluate(t), elapsed);
}

void CUiSheetParticle::Move(float elapsed, double now) {
    const float t = (elapsed - popDuration - stayDuration) / moveDuration;
    // The target is read again in each frame, so the path bends after a moving target and still
    // ends on it.
    UpdateTargetPosition();
    targetMoveDir = DirectionOrZero(lastKnownTargetPos - stayPos);
    RectTransform& node = GetRectTransform();
    node.SetPosition(glm::mix(stayPos, lastKnownTargetPos, UnitValueOf(moveCurve, t)));
    node.SetLocalScale(UnitValueOf(moveScaleCurve, t));
    SetAlpha(1, now);
    Wobble(settings->movePerlin, movePerlinCurve->Evaluate(t), elapsed);
}

void CUiSheetParticle::SetForceBlendOutTime(float duration, double time) {
    forcedBlendOutTimeDuration = duration;
    forcedBlendOutStartTime = time;
}

void CUiSheetParticle::SetSprite(const SpritePtr& sprite, bool setNativeSize) {
    Init();
    image->SetSprite(sprite);
    if (setNativeSize) {
        image->SetNativeSize();
    }
}

void CUiSheetParticle::UpdateTargetPosition() {
    if (targetObject) {
        // Only x and y follow the target; the depth stays that of the start, which keeps the icon
        // in its own plane.
        lastKnownTargetPos = {Vec2(targetObject->Position()), start.z};
    }
}

void CUiSheetParticle::UpdateUvs(double time) {
    if (cell) {
        const int column = CSheetCell::ColumnAt(time, settings->fps, settings->columns, randomOffset);
        // The setting counts rows from 1 and the cell from 0, so row 1 is passed as 0.
        cell->Show({column, settings->rowToDisplay - 1}, {settings->columns, settings->rows});
    }
}

void CUiSheetParticle::LookAhead(float deltaTime) {
    // Turns a part of the way per frame: a lerpSpeed of 5 and a frame of 0.02 s cover a tenth of
    // the difference. The clamp stops a long frame from overshooting.
    currentMoveDir = glm::mix(currentMoveDir, targetMoveDir, std::clamp(settings->lerpSpeed * deltaTime, 0.f, 1.f));
    image->GetTransform().SetEulerAngles({0, 0, std::atan2(currentMoveDir.y, currentMoveDir.x) * RadToDeg});
}

void CUiSheetParticle::SetAlpha(float alpha, double now) {
    if (forcedBlendOutTimeDuration > 0) {
        // A forced fade replaces the alpha of the phase: 0.2 s into a fade of 0.5 s it is 0.6. The
        // test above excludes 0, which would divide by zero.
        alpha = 1 - static_cast<float>(now - forcedBlendOutStartTime) / forcedBlendOutTimeDuration;
    }
    // Skips changes too small to see. The comparison is with the last alpha applied, so slow
    // changes add up until they pass the threshold.
    if (std::abs(alpha - currentAlpha) >= 0.01f) {
        currentAlpha = alpha;
        image->SetAlpha(alpha);
    }
}

void CUiSheetParticle::Wobble(const SPerlin& perlin, float strength, float elapsed) {
    const Vec2 noise = NoisePair(elapsed * perlin.speed + randomPerlinStart) - perlinStartValue;
    // Moves only the child image, so the wobble does not disturb the path. The default strength
    // curves rise from 0 in the pop and fall to 0 in the move, which leaves both ends of the
    // flight without an offset.
    image->GetTransform().SetLocalPosition({settings->usePerlin ? noise * strength * perlin.magnitude : Vec2(0), 0});
}

} // namespace tramvik
