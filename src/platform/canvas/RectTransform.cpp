#include "platform/canvas/RectTransform.h"

#include "platform/canvas/Canvas.h"
#include "platform/canvas/Graphic.h"
#include "platform/canvas/layout/Layout.h"
#include "platform/render/Camera.h"
#include "platform/scene/Geometry.h"

#include <limits>

namespace tramvik {

namespace {

template <class Project> Rect BoxAround(const std::array<Vec3, 4>& corners, Project project) {
    Vec2 min(std::numeric_limits<float>::max());
    Vec2 max = -min;
    for (const Vec3& corner : corners) {
        const Vec2 point(project(corner));
        min = glm::min(min, point);
        max = glm::max(max, point);
    }
    return Rect::FromMinMax(min, max);
}

Camera* CameraAbove(const RectTransform& rect) {
    const Canvas* root = rect.RootCanvas();
    return root ? root->GetCamera() : nullptr;
}

Vec2 ProjectToScreen(const Camera* camera, Vec3 world) {
    return camera ? camera->WorldToScreenPoint(world) : world;
}

} // namespace

RectTransform& RectOf(GameObject& object) {
    return object.UseTransform<RectTransform>();
}

RectTransform& RectOf(const Component& component) {
    return RectOf(component.Object());
}

RectTransform* FindRect(const GameObject& object) {
    return dynamic_cast<RectTransform*>(&object.GetTransform());
}

RectTransform& RectTransform::Create(std::string name, GameObject& parent) {
    return RectOf(parent.CreateChild(std::move(name)));
}

RectTransform& RectTransform::Stretch(const Padding& margins) {
    anchorMin = anchor::BottomLeft;
    anchorMax = anchor::TopRight;
    SetOffsets({margins.left, margins.bottom}, {-margins.right, -margins.top});
    return *this;
}

RectTransform& RectTransform::Place(Vec2 at, Vec2 offset, Vec2 newSize) {
    anchorMin = anchorMax = at;
    anchoredPosition = offset;
    SetSizeDelta(newSize);
    SetPivot(at);
    return *this;
}

RectTransform& RectTransform::Dock(Vec2 edge, float thickness, const Padding& margins) {
    const Axis across = edge.x == anchor::Center.x ? AxisY : AxisX;
    Vec2 min(margins.left, margins.bottom);
    Vec2 max(-margins.right, -margins.top);
    if (edge[across] > 0) {
        min[across] = max[across] - thickness;
    } else {
        max[across] = min[across] + thickness;
    }
    SetPivot(edge);
    anchorMin = anchor::BottomLeft;
    anchorMax = anchor::TopRight;
    anchorMin[across] = anchorMax[across] = edge[across];
    SetOffsets(min, max);
    return *this;
}

void RectTransform::SetAnchors(Vec2 min, Vec2 max) {
    anchorMin = min;
    anchorMax = max;
    Apply();
}

void RectTransform::SetPivot(Vec2 value) {
    if (pivot != value) {
        pivot = value;
        Apply(true);
    }
}

void RectTransform::SetAnchoredPosition(Vec2 value) {
    anchoredPosition = value;
    Apply();
}

void RectTransform::SetSizeDelta(Vec2 value) {
    sizeDelta = ownSize = value;
    Apply();
}

void RectTransform::SetOffsets(Vec2 min, Vec2 max) {
    anchoredPosition = min + (max - min) * pivot;
    SetSizeDelta(max - min);
}

void RectTransform::SetSize(Vec2 value) {
    SetSizeDelta(value - AnchorSpan());
}

void RectTransform::SetSize(Axis axis, float value) {
    ownSize[axis] = value - AnchorSpan()[axis];
    DriveSize(axis, value);
}

void RectTransform::DriveSize(Axis axis, float value) {
    sizeDelta[axis] = value - AnchorSpan()[axis];
    Apply();
}

void RectTransform::DrivePlace(Axis axis, float inset, float length) {
    anchorMin[axis] = anchorMax[axis] = anchor::TopLeft[axis];
    sizeDelta[axis] = length;
    anchoredPosition[axis] = axis == AxisX ? inset + length * pivot.x : -inset - length * (1 - pivot.y);
    Apply();
}

std::array<Vec3, 4> RectTransform::WorldCorners() const {
    const Rect rect = LocalRect();
    return {TransformPoint({rect.x, rect.y, 0}), TransformPoint({rect.x, rect.YMax(), 0}),
            TransformPoint({rect.XMax(), rect.YMax(), 0}), TransformPoint({rect.XMax(), rect.y, 0})};
}

Rect RectTransform::RectIn(const Transform& other) const {
    return BoxAround(WorldCorners(), [&](Vec3 corner) { return other.InverseTransformPoint(corner); });
}

Vec2 RectTransform::LocalToScreen(Vec2 local) const {
    return ProjectToScreen(CameraAbove(*this), TransformPoint({local, 0}));
}

std::optional<Vec2> RectTransform::ScreenToLocal(Vec2 screenPoint) const {
    const Camera* camera = CameraAbove(*this);
    if (!camera) {
        return Vec2(InverseTransformPoint({screenPoint, Position().z}));
    }
    const Ray ray = camera->ScreenPointToRay(screenPoint);
    const std::optional<float> distance = Plane(Forward(), Position()).Raycast(ray);
    if (!distance) {
        return std::nullopt;
    }
    return Vec2(InverseTransformPoint(ray.PointAt(*distance)));
}

Rect RectTransform::ScreenRect() const {
    const Camera* camera = CameraAbove(*this);
    return BoxAround(WorldCorners(), [camera](Vec3 corner) { return ProjectToScreen(camera, corner); });
}

bool RectTransform::ContainsScreenPoint(Vec2 screenPoint) const {
    const std::optional<Vec2> local = ScreenToLocal(screenPoint);
    const Vec3 scale = WorldScale();
    return local && scale.x != 0 && scale.y != 0 && LocalRect().Contains(*local);
}

RectTransform* RectTransform::ParentRect() const {
    const GameObject* parent = Object().Parent();
    return parent ? FindRect(*parent) : nullptr;
}

Canvas* RectTransform::RootCanvas() const {
    Canvas* root = nullptr;
    for (const GameObject* object = &Object(); object; object = object->Parent()) {
        if (const RectTransform* rect = FindRect(*object); rect && rect->slots.canvas) {
            root = rect->slots.canvas.Get();
        }
    }
    return root;
}

void RectTransform::OnLocalPositionSet() {
    anchoredPosition = Vec2(LocalPosition()) - AnchorPoint(ParentArea());
}

void RectTransform::OnReparented(KeepPose kept) {
    if (kept == KeepPose::World) {
        OnLocalPositionSet();
    }
    Apply();
}

void RectTransform::OnChildCreated(GameObject& child) {
    RectOf(child);
}

void RectTransform::CopyPoseFrom(const Transform& source) {
    Transform::CopyPoseFrom(source);
    const auto* other = dynamic_cast<const RectTransform*>(&source);
    if (!other) {
        anchoredPosition = source.LocalPosition();
        Apply(true);
        return;
    }
    anchorMin = other->anchorMin;
    anchorMax = other->anchorMax;
    pivot = other->pivot;
    anchoredPosition = other->anchoredPosition;
    sizeDelta = other->sizeDelta;
    ownSize = other->ownSize;
    Apply(true);
}

Rect RectTransform::ParentArea() const {
    const RectTransform* parent = ParentRect();
    return parent ? parent->LocalRect() : Rect();
}

Vec2 RectTransform::AnchorPoint(const Rect& parentArea) const {
    return parentArea.Min() + parentArea.Size() * (anchorMin + (anchorMax - anchorMin) * pivot);
}

Vec2 RectTransform::AnchorSpan() const {
    return ParentArea().Size() * (anchorMax - anchorMin);
}

void RectTransform::Apply(bool pivotMoved) {
    const Rect area = ParentArea();
    StoreLocalPosition({AnchorPoint(area) + anchoredPosition, LocalPosition().z});

    const Vec2 newSize = area.Size() * (anchorMax - anchorMin) + sizeDelta;
    if (newSize == size && !pivotMoved) {
        return;
    }
    size = newSize;
    for (int i = 0; i < Object().ChildCount(); ++i) {
        if (RectTransform* child = FindRect(Object().Child(i))) {
            child->Apply();
        }
    }
    if (Graphic* graphic = slots.graphic.Get()) {
        graphic->OnRectResized();
    }
    Layout::MarkDirty(*this);
    OnResized.Invoke();
}

} // namespace tramvik
