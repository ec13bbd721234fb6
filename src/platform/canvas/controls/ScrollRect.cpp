#include "platform/canvas/controls/ScrollRect.h"

#include "platform/canvas/layout/Layout.h"
#include "platform/scene/Geometry.h"
#include "platform/scene/Time.h"

#include <algorithm>
#include <cmath>

namespace tramvik {

namespace {

/// Below these, in canvas units and units a second, the content counts as in place and at rest.
constexpr float ScrollSlack = 0.01f;
constexpr float RestingSpeed = 1;
/// From here on, something else is under a finger by the time that it comes down.
constexpr float PassingSpeed = 150;

/// How far the content follows a pull past its end: less and less, and never a whole view.
float RubberBand(float pull, float viewLength) {
    constexpr float Give = 0.55f;
    return viewLength > 0 ? std::copysign(viewLength * (1 - 1 / (std::abs(pull) * Give / viewLength + 1)), pull) : 0;
}

} // namespace

Vec2 ScrollRect::NormalizedPosition() const {
    Vec2 position = anchor::TopLeft;
    const Rect view = Viewport().LocalRect();
    const Rect area = ContentArea();
    for (const Axis axis : {AxisX, AxisY}) {
        if (const float hidden = area.Size()[axis] - view.Size()[axis]; hidden > ScrollSlack) {
            position[axis] = (view.Min()[axis] - area.Min()[axis]) / hidden;
        }
    }
    return position;
}

void ScrollRect::SetNormalizedPosition(Vec2 position) {
    SetNormalizedPosition(AxisX, position.x);
    SetNormalizedPosition(AxisY, position.y);
}

void ScrollRect::SetNormalizedPosition(Axis axis, float position) {
    if (!content || std::isnan(position)) {
        return;
    }
    Layout::Flush();
    const Rect view = Viewport().LocalRect();
    const Rect area = ContentArea();
    Vec2 step(0);
    step[axis] = view.Min()[axis] - position * (area.Size()[axis] - view.Size()[axis]) - area.Min()[axis];
    if (std::isfinite(step[axis]) && std::abs(step[axis]) > ScrollSlack) {
        content->SetAnchoredPosition(content->AnchoredPosition() + step);
    }
    velocity[axis] = 0;
}

float ScrollRect::VisibleShare(Axis axis) const {
    const float length = ContentArea().Size()[axis];
    return length > 0 ? Viewport().Size()[axis] / length : 1;
}

void ScrollRect::OnPotentialDrag(PointerEvent& event) {
    // What the player cannot scroll, such as a game's board, moves with what the player does there.
    event.isCaught = (horizontal || vertical) && pace > PassingSpeed;
    StopMovement();
}

void ScrollRect::OnBeginDrag(PointerEvent& event) {
    const std::optional<Vec2> point = Viewport().ScreenToLocal(event.position);
    if (content && point) {
        draggingPointer = event.pointerId;
        dragStartPointer = *point;
        dragStartContent = content->AnchoredPosition();
    }
}

void ScrollRect::OnDrag(PointerEvent& event) {
    const std::optional<Vec2> point = Viewport().ScreenToLocal(event.position);
    if (draggingPointer != event.pointerId || !content || !point) {
        return;
    }
    Vec2 step = dragStartContent + *point - dragStartPointer - content->AnchoredPosition();
    const Vec2 correction = Correction(step);
    step += correction;
    if (movement == ScrollMovement::Elastic) {
        step -= Vec2(RubberBand(correction.x, Viewport().Width()), RubberBand(correction.y, Viewport().Height()));
    }
    MoveContent(step);
}

void ScrollRect::OnEndDrag(PointerEvent& event) {
    if (draggingPointer == event.pointerId) {
        draggingPointer.reset();
    }
}

void ScrollRect::OnScroll(PointerEvent& event) {
    if (!content) {
        return;
    }
    // A row follows either wheel.
    const Vec2 notches = vertical ? Vec2(0, -event.scroll) : Vec2(event.scroll - event.sidewaysScroll, 0);
    const Vec2 step = notches * scrollSensitivity;
    StopMovement();
    MoveContent(step + Correction(step));
}

void ScrollRect::OnEnable() {
    // What was moved meanwhile is reported, also if it is back where it was by the end of the frame.
    if (content && content->AnchoredPosition() != previousPosition) {
        previousViewSize = Vec2(0);
    }
}

void ScrollRect::OnDisable() {
    draggingPointer.reset();
    StopMovement();
    pace = 0;
}

void ScrollRect::LateUpdate() {
    if (!content) {
        return;
    }
    // Content that is about to grow must not be pulled back to its old ends.
    Layout::Flush();
    const float seconds = Time::UnscaledDelta();
    if (seconds > 0 && !IsDragging()) {
        Coast(seconds);
    } else if (seconds > 0 && inertia) {
        constexpr float Responsiveness = 10;
        const Vec2 current = (content->AnchoredPosition() - previousPosition) / seconds;
        velocity = glm::mix(velocity, current, std::min(1.f, seconds * Responsiveness));
    }
    if (seconds > 0) {
        pace = glm::distance(content->AnchoredPosition(), previousPosition) / seconds;
    }
    ReportChange();
}

Rect ScrollRect::ContentArea() const {
    const RectTransform& view = Viewport();
    if (!content) {
        return view.LocalRect();
    }
    // The direct way also holds while something above is scaled to nothing.
    const Vec2 scale(content->LocalScale());
    const Vec2 position(content->LocalPosition());
    const Rect local = content->LocalRect();
    const Rect area = content->ParentRect() == &view
                          ? Rect::FromMinMax(position + local.Min() * scale, position + local.Max() * scale)
                          : content->RectIn(view);
    const Vec2 missing = glm::max(view.Size() - area.Size(), Vec2(0));
    return Rect::FromMinMax(area.Min() - missing * content->Pivot(), area.Max() + missing * (1.f - content->Pivot()));
}

Vec2 ScrollRect::Correction(Vec2 step) const {
    Vec2 correction(0);
    if (movement == ScrollMovement::Unrestricted) {
        return correction;
    }
    const Rect view = Viewport().LocalRect();
    const Rect area = ContentArea();
    for (const Axis axis : {AxisX, AxisY}) {
        const float lowGap = area.Min()[axis] + step[axis] - view.Min()[axis];
        const float highGap = view.Max()[axis] - area.Max()[axis] - step[axis];
        if (Scrolls(axis) && std::max(lowGap, highGap) > ScrollSlack) {
            correction[axis] = lowGap > highGap ? -lowGap : highGap;
        }
    }
    return correction;
}

void ScrollRect::MoveContent(Vec2 step) {
    step *= Vec2(horizontal, vertical);
    if (step != Vec2(0)) {
        content->SetAnchoredPosition(content->AnchoredPosition() + step);
    }
}

void ScrollRect::Coast(float seconds) {
    const Vec2 correction = Correction();
    Vec2 step(0);
    for (const Axis axis : {AxisX, AxisY}) {
        float& speed = velocity[axis];
        if (movement == ScrollMovement::Elastic && correction[axis] != 0) {
            step[axis] = SmoothDamp(0, correction[axis], speed, elasticity, seconds);
            if (std::abs(speed) < RestingSpeed && std::abs(correction[axis]) < 1) {
                step[axis] = correction[axis];
                speed = 0;
            }
        } else {
            speed *= inertia ? std::pow(decelerationRate, seconds) : 0;
            speed = std::abs(speed) < RestingSpeed ? 0 : speed;
            step[axis] = speed * seconds;
        }
    }
    if (movement == ScrollMovement::Clamped) {
        const Vec2 overshoot = Correction(step);
        velocity *= Vec2(overshoot.x == 0, overshoot.y == 0);
        step += overshoot;
    }
    MoveContent(step);
}

void ScrollRect::ReportChange() {
    const Vec2 position = content->AnchoredPosition();
    if (position == previousPosition && content->Size() == previousContentSize &&
        Viewport().Size() == previousViewSize) {
        return;
    }
    previousPosition = position;
    previousContentSize = content->Size();
    previousViewSize = Viewport().Size();
    OnValueChanged.Invoke(NormalizedPosition());
}

} // namespace tramvik
