/*
 * Tests spheres against a camera's frustum and reports changes of visibility. A group registers
 * itself on construction, and a hook in the layout phase evaluates the registered ones. Indices
 * stay stable because a removed slot is cleared and reused, not erased.
 */
#include "platform/scene/CullingGroup.h"

#include "platform/base/Log.h"
#include "platform/base/Ref.h"
#include "platform/scene/FrameLoop.h"

namespace tramvik {

namespace {

std::vector<Ref<CullingGroup>> cullingGroups;
const FrameHook evaluateCullingGroups(FramePhase::Layout, &CullingGroup::EvaluateAll, -100);

} // namespace

CullingGroup::CullingGroup() {
    cullingGroups.emplace_back(this);
}

int CullingGroup::Add(Sphere sphere) {
    if (freeSlots.empty()) {
        freeSlots.push_back(static_cast<int>(slots.size()));
        slots.emplace_back();
        // Makes room for every slot to be free at once, so the push_back in Remove need not
        // allocate.
        freeSlots.reserve(slots.capacity());
    }
    const int index = freeSlots.back();
    freeSlots.pop_back();
    slots[static_cast<size_t>(index)] = {.sphere = sphere, .used = true};
    return index;
}

void CullingGroup::Set(int index, Sphere sphere) {
    slots.at(static_cast<size_t>(index)).sphere = sphere;
}

void CullingGroup::Remove(int index) {
    // Clearing the slot also clears its visible flag, so no change is reported for a removed
    // sphere. A second Remove in a row finds used false and does not list the index twice.
    if (std::exchange(slots.at(static_cast<size_t>(index)), {}).used) {
        freeSlots.push_back(index);
    }
}

bool CullingGroup::IsVisible(int index) const {
    return slots.at(static_cast<size_t>(index)).visible;
}

void CullingGroup::EvaluateAll() {
    std::erase(cullingGroups, nullptr);
    for (size_t i = 0; i < cullingGroups.size(); ++i) {
        if (CullingGroup* group = cullingGroups[i].Get()) {
            group->Evaluate();
        }
    }
}

void CullingGroup::Evaluate() {
    if (!viewProjection) {
        return;
    }
    const Frustum frustum(viewProjection());
    const Ref<CullingGroup> self = this;
    // A callback may destroy this group, which empties self and ends the loop, or add spheres, so
    // the size is read afresh each time.
    for (size_t i = 0; self && i < slots.size(); ++i) {
        const bool visible = slots[i].used && frustum.Intersects(slots[i].sphere);
        if (std::exchange(slots[i].visible, visible) != visible) {
            RunGuarded([&] { onVisibilityChanged(static_cast<int>(i), visible); });
        }
    }
}

} // namespace tramvik
