#pragma once

#include "platform/base/Signal.h"
#include "platform/canvas/Alignment.h"
#include "platform/scene/GameObject.h"

#include <array>
#include <optional>

namespace tramvik {

class AspectRatioFitter;
class Camera;
class Canvas;
class CanvasGroup;
class Graphic;
class GraphicRaycaster;
class LayoutElement;
class LayoutGroup;
class Mask;
class RectMask;
class SizeFitter;

/// The components of one object that drawing, layout and hit-testing ask for in every frame.
struct UiSlots {
    Ref<Canvas> canvas;
    Ref<GraphicRaycaster> raycaster;
    Ref<CanvasGroup> group;
    Ref<Graphic> graphic;
    Ref<RectMask> rectMask;
    Ref<Mask> mask;
    Ref<LayoutElement> layoutElement;
    Ref<LayoutGroup> layoutGroup;
    Ref<SizeFitter> sizeFitter;
    Ref<AspectRatioFitter> aspectFitter;
};

/// A transform with a rectangle that hangs on anchors in its parent's rectangle; y is up. It starts centred, 100 by
/// 100. Children made under one get one too, as does any object that is given a canvas component.
class RectTransform final : public Transform {
public:
    /// The last child of `parent`.
    static RectTransform& Create(std::string name, GameObject& parent);

    /// Fills the parent, less the margins.
    RectTransform& Stretch(const Padding& margins = {});
    /// Puts the point `at` of this rectangle on the same point of the parent, moved by `offset`:
    /// `Place(anchor::TopRight, {-16, -16}, {72, 72})`.
    RectTransform& Place(Vec2 at, Vec2 offset, Vec2 newSize);
    /// A bar along one edge of the parent (`anchor::Top`, `Bottom`, `Left` or `Right`), inside the margins.
    RectTransform& Dock(Vec2 edge, float thickness, const Padding& margins = {});

    /// Changing an anchor or the pivot keeps the anchored position and the size delta, so the rectangle moves.
    Vec2 AnchorMin() const { return anchorMin; }
    Vec2 AnchorMax() const { return anchorMax; }
    void SetAnchorMax(Vec2 value) { SetAnchors(anchorMin, value); }
    void SetAnchors(Vec2 min, Vec2 max);
    Vec2 Pivot() const { return pivot; }
    void SetPivot(Vec2 value);

    /// From the anchors to the pivot.
    Vec2 AnchoredPosition() const { return anchoredPosition; }
    void SetAnchoredPosition(Vec2 value);
    /// The size, less the distance between the anchors.
    Vec2 SizeDelta() const { return sizeDelta; }
    void SetSizeDelta(Vec2 value);
    /// From the lower anchor to the lower left corner, and from the upper anchor to the upper right one.
    Vec2 OffsetMin() const { return anchoredPosition - sizeDelta * pivot; }
    void SetOffsetMax(Vec2 value) { SetOffsets(OffsetMin(), value); }
    void SetOffsets(Vec2 min, Vec2 max);

    Vec2 Size() const { return size; }
    float Width() const { return size.x; }
    float Height() const { return size.y; }
    /// These keep the anchors.
    void SetSize(Vec2 value);
    void SetSize(Axis axis, float value);
    void SetWidth(float value) { SetSize(AxisX, value); }
    void SetHeight(float value) { SetSize(AxisY, value); }

    /// Around the pivot.
    Rect LocalRect() const { return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y}; }
    /// Bottom left, top left, top right, bottom right.
    std::array<Vec3, 4> WorldCorners() const;
    /// The upright box around this rectangle in the local space of `other`.
    Rect RectIn(const Transform& other) const;

    /// Screen points are pixels from the bottom left; the camera is that of the root canvas.
    Vec2 LocalToScreen(Vec2 local) const;
    /// Empty when the point's ray misses the rectangle's plane.
    std::optional<Vec2> ScreenToLocal(Vec2 screenPoint) const;
    Rect ScreenRect() const;
    bool ContainsScreenPoint(Vec2 screenPoint) const;

    RectTransform* ParentRect() const;
    /// The topmost canvas at or above this object, enabled or not.
    Canvas* RootCanvas() const;

    /// The size delta that was last set by hand: what a layout gives to something with no content to measure.
    Vec2 OwnSize() const { return ownSize; }
    /// For layouts: these leave `OwnSize` alone. `inset` runs from the parent's left or top edge.
    void DriveSize(Axis axis, float value);
    void DrivePlace(Axis axis, float inset, float length);

    Signal<> OnResized;
    UiSlots slots;

private:
    void OnLocalPositionSet() override;
    void OnReparented(KeepPose kept) override;
    void OnChildCreated(GameObject& child) override;
    void CopyPoseFrom(const Transform& source) override;

    Rect ParentArea() const;
    Vec2 AnchorPoint(const Rect& parentArea) const;
    Vec2 AnchorSpan() const;
    void Apply(bool pivotMoved = false);

    Vec2 anchorMin = anchor::Center;
    Vec2 anchorMax = anchor::Center;
    Vec2 pivot = anchor::Center;
    Vec2 anchoredPosition{0};
    Vec2 sizeDelta{100};
    Vec2 ownSize{100};
    Vec2 size{100};
};

/// The object's rectangle, which it is given if it has a plain transform.
RectTransform& RectOf(GameObject& object);
RectTransform& RectOf(const Component& component);
/// Null for an object with a plain transform.
RectTransform* FindRect(const GameObject& object);

} // namespace tramvik
