#include "platform/canvas/layout/Layout.h"

#include "platform/base/Log.h"
#include "platform/base/ProcessState.h"
#include "platform/canvas/Graphic.h"
#include "platform/canvas/layout/Fitters.h"
#include "platform/canvas/layout/LayoutElement.h"
#include "platform/canvas/layout/LayoutGroup.h"

#include <algorithm>

namespace tramvik {

namespace {

/// Layouts that keep upsetting each other get this many rounds a frame.
constexpr int MaxLayoutRounds = 16;

struct LayoutQueue {
    std::vector<Ref<RectTransform>> pending;
    std::vector<Ref<RectTransform>> round;
    const RectTransform* rebuilding = nullptr;
    bool flushing = false;
    std::uint64_t rebuilds = 0;
};

LayoutQueue& QueuedLayouts() {
    static LayoutQueue queue;
    return queue;
}

const ResetHook resetLayoutQueue([] { QueuedLayouts().pending.clear(); });

bool ControlsLayout(const RectTransform& rect) {
    return IfEnabled(rect.slots.layoutGroup) || IfEnabled(rect.slots.sizeFitter) || IfEnabled(rect.slots.aspectFitter);
}

/// Null when the parent does not arrange `rect`.
RectTransform* ArrangingParent(const RectTransform& rect) {
    RectTransform* parent = rect.ParentRect();
    return parent && IfEnabled(parent->slots.layoutGroup) && LayoutGroup::TakesPart(rect) ? parent : nullptr;
}

int DepthOf(const Ref<RectTransform>& rect) {
    int depth = 0;
    for (const GameObject* object = rect ? &rect->Object() : nullptr; object; object = object->Parent()) {
        ++depth;
    }
    return depth;
}

/// Children first, so that a group sees the sizes that they chose for themselves.
void FitSubtree(RectTransform& rect, Axis axis) {
    if (const LayoutGroup* group = IfEnabled(rect.slots.layoutGroup)) {
        group->ForEachChild([axis](RectTransform& child) { FitSubtree(child, axis); });
    }
    if (SizeFitter* fitter = IfEnabled(rect.slots.sizeFitter)) {
        fitter->Fit(axis);
    }
    if (AspectRatioFitter* fitter = IfEnabled(rect.slots.aspectFitter)) {
        fitter->Fit(axis);
    }
}

void ArrangeSubtree(RectTransform& rect, Axis axis) {
    if (LayoutGroup* group = IfEnabled(rect.slots.layoutGroup)) {
        group->Arrange(axis);
        group->ForEachChild([axis](RectTransform& child) { ArrangeSubtree(child, axis); });
    }
}

void RebuildLayout(RectTransform& root) {
    LayoutQueue& queue = QueuedLayouts();
    const RectTransform* outer = std::exchange(queue.rebuilding, &root);
    ++queue.rebuilds;
    RunGuarded([&] {
        for (const Axis axis : {AxisX, AxisY}) {
            FitSubtree(root, axis);
            ArrangeSubtree(root, axis);
        }
    });
    queue.rebuilding = outer;
}

} // namespace

void Layout::MarkDirty(RectTransform& rect) {
    if (!rect.Object().IsActiveInHierarchy()) {
        return;
    }
    RectTransform* root = &rect;
    while (RectTransform* parent = ArrangingParent(*root)) {
        root = parent;
    }
    LayoutQueue& queue = QueuedLayouts();
    if (root == queue.rebuilding || !ControlsLayout(*root)) {
        return;
    }
    const auto isRoot = [root](const Ref<RectTransform>& queued) { return queued.Get() == root; };
    if (std::none_of(queue.pending.rbegin(), queue.pending.rend(), isRoot)) {
        queue.pending.emplace_back(root);
    }
}

void Layout::RebuildNow(RectTransform& rect) {
    RebuildLayout(rect);
    Flush();
}

void Layout::Flush() {
    LayoutQueue& queue = QueuedLayouts();
    if (queue.flushing || queue.rebuilding) {
        return;
    }
    queue.flushing = true;
    for (int round = 0; round < MaxLayoutRounds && !queue.pending.empty(); ++round) {
        queue.round = queue.pending;
        std::ranges::sort(queue.round, {}, DepthOf);
        for (const Ref<RectTransform>& root : queue.round) {
            std::erase(queue.pending, root);
            if (root && root->Object().IsActiveInHierarchy()) {
                RebuildLayout(*root);
            }
        }
    }
    queue.round.clear();
    queue.flushing = false;
}

LayoutSize Layout::Measure(const RectTransform& rect, Axis axis) {
    const LayoutElement* element = IfEnabled(rect.slots.layoutElement);
    std::optional<LayoutSize> content;
    if (LayoutGroup* group = IfEnabled(rect.slots.layoutGroup)) {
        content = group->Measure(axis);
    } else if (Graphic* graphic = IfEnabled(rect.slots.graphic)) {
        content = graphic->Measure(axis);
    }
    if (!content) {
        const bool fitted = axis == AxisY && IfEnabled(rect.slots.aspectFitter);
        const float own = std::max(0.f, fitted ? rect.Height() : rect.OwnSize()[axis]);
        content = element && element->ReplacesOwnSize(axis) ? LayoutSize() : LayoutSize{own, own};
    }
    return element ? element->Adjust(*content, axis) : *content;
}

std::uint64_t Layout::RebuildCount() {
    return QueuedLayouts().rebuilds;
}

} // namespace tramvik
