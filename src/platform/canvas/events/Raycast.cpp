#include "platform/canvas/events/Raycast.h"

#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/CanvasWalk.h"
#include "platform/canvas/Graphic.h"
#include "platform/canvas/Mask.h"
#include "platform/canvas/events/PointerEvent.h"
#include "platform/render/Camera.h"

#include <algorithm>
#include <tuple>
#include <utility>

namespace tramvik {

namespace {

/// Where a graphic stands in the drawing order; greater is in front.
struct HitRank {
    bool overlay = false;
    float cameraDepth = 0;
    int sortingOrder = 0;
    std::size_t sequence = 0;

    auto operator<=>(const HitRank&) const = default;
};

struct HitCandidate {
    HitRank rank;
    Ref<Graphic> graphic;
};

/// What an object hands down to its children.
struct HitState {
    Mat4 toRoot{1};
    HitRank rank;
    bool raycasterOn = false;
    bool groupsBlock = true;
    bool masked = false;
};

/// Whether the rectangle covers a point of the root canvas, seen from the front.
bool CoversPoint(const Mat4& toRoot, const Rect& local, Vec2 point) {
    const Vec2 right(toRoot[0]);
    const Vec2 up(toRoot[1]);
    const Vec2 offset = point - Vec2(toRoot[3]);
    const float area = right.x * up.y - right.y * up.x;
    return area != 0 &&
           local.Contains(Vec2(offset.x * up.y - offset.y * up.x, right.x * offset.y - right.y * offset.x) / area);
}

/// False when the object hides its subtree.
bool ApplySwitches(const UiSlots& slots, HitState& state) {
    if (const Canvas* canvas = slots.canvas.Get()) {
        if (!canvas->IsEnabled()) {
            return false;
        }
        if (canvas->OverridesSorting()) {
            state.rank.sortingOrder = canvas->SortingOrder();
            state.masked = false;
        }
    }
    if (const GraphicRaycaster* raycaster = slots.raycaster.Get()) {
        state.raycasterOn = raycaster->IsEnabled();
    }
    if (const CanvasGroup* group = IfEnabled(slots.group)) {
        state.groupsBlock = group->BlocksRaycasts() && (group->ignoreParentGroups || state.groupsBlock);
    }
    return true;
}

/// Most objects are leaves that take no pointer, and need not be placed.
bool MayHoldTargets(const GameObject& object) {
    if (object.ChildCount() > 0) {
        return true;
    }
    const RectTransform* rect = FindRect(object);
    const Graphic* graphic = rect ? rect->slots.graphic.Get() : nullptr;
    return graphic && graphic->raycastTarget;
}

void CollectHits(GameObject& object, HitState state, Vec2 point, std::vector<HitCandidate>& hits) {
    if (const RectTransform* rect = FindRect(object)) {
        if (!ApplySwitches(rect->slots, state)) {
            return;
        }
        const auto covers = [&](const Padding& padding) {
            return CoversPoint(state.toRoot, padding.Inside(rect->LocalRect()), point);
        };
        Graphic* graphic = IfEnabled(rect->slots.graphic);
        if (graphic && graphic->raycastTarget && state.raycasterOn && state.groupsBlock &&
            !(state.masked && graphic->maskable) && covers(graphic->raycastPadding)) {
            state.rank.sequence = hits.size();
            hits.push_back({state.rank, graphic});
        }
        if (const RectMask* mask = IfEnabled(rect->slots.rectMask)) {
            state.masked = state.masked || !covers(mask->padding);
        }
        if (graphic && IfEnabled(rect->slots.mask)) {
            state.masked = state.masked || !covers({});
        }
    }
    const Mat4 toRoot = state.toRoot;
    for (int i = 0; i < object.ChildCount(); ++i) {
        if (GameObject& child = object.Child(i); child.IsActiveSelf() && MayHoldTargets(child)) {
            state.toRoot = ChildToRoot(toRoot, child.GetTransform());
            CollectHits(child, state, point, hits);
        }
    }
}

HitRank RankOfCanvas(const Canvas& canvas) {
    const Camera* camera = canvas.GetCamera();
    return {.overlay = !camera, .cameraDepth = camera ? camera->depth : 0};
}

bool PassesFilters(const GameObject& start, Vec2 screenPoint) {
    for (const GameObject* object = &start; object; object = object->Parent()) {
        for (int i = 0; i < object->ComponentCount(); ++i) {
            Component& component = object->ComponentAt(i);
            auto* filter = component.IsEnabled() ? dynamic_cast<IRaycastFilter*>(&component) : nullptr;
            if (filter && !filter->IsRaycastLocationValid(screenPoint)) {
                return false;
            }
        }
    }
    return true;
}

} // namespace

void VisitGraphicsAt(Vec2 screenPoint, FunctionRef<bool(Graphic&)> visit) {
    // Kept for its memory. A filter may ask about another point meanwhile.
    static std::vector<HitCandidate> spare;
    std::vector<HitCandidate> hits = std::exchange(spare, {});
    for (Canvas* canvas : Canvas::Roots()) {
        if (const std::optional<Vec2> point = canvas->GetRectTransform().ScreenToLocal(screenPoint)) {
            CollectHits(canvas->Object(), {.rank = RankOfCanvas(*canvas)}, *point, hits);
        }
    }
    std::ranges::sort(hits, std::greater(), &HitCandidate::rank);
    for (const HitCandidate& hit : hits) {
        // A filter is game code, and may have destroyed what it was asked about.
        if (hit.graphic && PassesFilters(hit.graphic->Object(), screenPoint) && hit.graphic && !visit(*hit.graphic)) {
            break;
        }
    }
    hits.clear();
    spare = std::move(hits);
}

} // namespace tramvik
