#pragma once

#include "platform/base/Ref.h"
#include "platform/base/Vector.h"

namespace tramvik {

class GameObject;

/// One finger, or the mouse's primary button, as handlers see it. Positions are pixels from the bottom left.
struct PointerEvent {
    int pointerId = 0;
    Vec2 position{0};
    /// Since the last frame.
    Vec2 delta{0};
    Vec2 pressPosition{0};
    /// Notches of the wheel; up is positive.
    float scroll = 0;
    float sidewaysScroll = 0;
    /// The topmost graphic under the pointer.
    Ref<GameObject> hit;
    bool dragging = false;
    /// With another finger, of which at least one began on the scene. Whatever lies under them was not meant.
    bool pinching = false;
    /// A potential-drag handler clears this to have the drag begin with the first movement.
    bool useDragThreshold = true;
    /// A potential-drag handler sets this while it moves what lies under the finger, which was not meant.
    bool isCaught = false;
};

// A component implements any of these. An event goes to the nearest object, at or above the graphic that was hit,
// with an enabled component that handles it.

class IPointerDownHandler {
public:
    virtual ~IPointerDownHandler() = default;
    virtual void OnPointerDown(PointerEvent& event) = 0;
};

/// Goes to the object that was pressed, wherever the pointer is by then; also when a drag takes the press away.
class IPointerUpHandler {
public:
    virtual ~IPointerUpHandler() = default;
    virtual void OnPointerUp(PointerEvent& event) = 0;
};

/// Pressed and released on the same handler, with no drag of another object in between.
class IPointerClickHandler {
public:
    virtual ~IPointerClickHandler() = default;
    virtual void OnPointerClick(PointerEvent& event) = 0;
};

/// Goes to every object from the graphic upwards.
class IPointerHoverHandler {
public:
    virtual ~IPointerHoverHandler() = default;
    virtual void OnPointerEnter(PointerEvent&) {}
    virtual void OnPointerExit(PointerEvent&) {}
};

class IDragHandler {
public:
    virtual ~IDragHandler() = default;
    /// The pointer went down here.
    virtual void OnPotentialDrag(PointerEvent&) {}
    virtual void OnBeginDrag(PointerEvent&) {}
    virtual void OnDrag(PointerEvent& event) = 0;
    virtual void OnEndDrag(PointerEvent&) {}
};

class IScrollHandler {
public:
    virtual ~IScrollHandler() = default;
    virtual void OnScroll(PointerEvent& event) = 0;
};

/// A press selects the nearest such object and deselects the previous one, as does a press on nothing.
class ISelectHandler {
public:
    virtual ~ISelectHandler() = default;
    virtual void OnSelect() {}
    virtual void OnDeselect() {}
};

/// Asked about every hit on a graphic at or below its object.
class IRaycastFilter {
public:
    virtual ~IRaycastFilter() = default;
    virtual bool IsRaycastLocationValid(Vec2 screenPoint) = 0;
};

} // namespace tramvik
