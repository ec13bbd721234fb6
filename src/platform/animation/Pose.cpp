/*
 * Mixes the values of several clips in memory and then applies the result to the scene. Begin
 * resets the slots, each Sample or SampleBlend overlays them in call order, and Write applies
 * them. A slot stands for one property of one component and is shared by the clips that animate
 * it. Tracks with a sink bypass the slots and are queued in `drives` for Write to call.
 */
#include "platform/animation/Pose.h"

#include "platform/base/Format.h"
#include "platform/base/Log.h"
#include "platform/scene/Geometry.h"

namespace tramvik {

void Pose::Begin() {
    drives.clear();
    for (Slot& slot : slots) {
        slot.value = slot.rest;
        slot.axes = 0;
    }
}

void Pose::Sample(GameObject& root, const Playhead& playhead) {
    const std::vector<int>& binding = BindingOf(root, playhead);
    const float time = playhead.ClipTime();
    for (size_t index = 0; index < binding.size(); ++index) {
        const ClipTrack& track = playhead.clip->Tracks()[index];
        if (track.sink) {
            drives.emplace_back(track.sink, track.ValueAt(time).x);
        } else if (binding[index] != NoSlot) {
            Slot& slot = slots[static_cast<size_t>(binding[index])];
            slot.value = MergeAxes(slot.value, track.ValueAt(time), track.axes);
            slot.axes |= ToUnderlying(track.axes);
        }
    }
}

void Pose::SampleBlend(GameObject& root, const Playhead& from, const Playhead& to, float weight) {
    // `other` takes the values gathered so far, `from` is laid over `value`, and the swap then
    // lets `to` start from the same gathered values. A property that just one clip animates thus
    // blends with what was there before.
    for (Slot& slot : slots) {
        slot.other = slot.value;
    }
    Sample(root, from);
    for (Slot& slot : slots) {
        std::swap(slot.other, slot.value);
    }
    Sample(root, to);
    for (Slot& slot : slots) {
        Vec4 change = slot.value - slot.other;
        for (int axis = 0; axis < 3 && slot.property->isAngles; ++axis) {
            // Turns the short way: from 350 to 10 the raw change is -340, taken as 20, so half the
            // weight gives 360.
            change[axis] = DeltaAngle(0, change[axis]);
        }
        slot.value = slot.other + change * weight;
    }
}

void Pose::Write(Leftovers leftovers) {
    // By index, and touching nothing after a write: switching an object runs hooks, which may start another pose.
    for (size_t index = 0; index < slots.size(); ++index) {
        Slot& slot = slots[index];
        const auto axes = static_cast<Axes>(slot.axes | (leftovers == Leftovers::Restore ? slot.writtenAxes : 0));
        // Replaced after `axes` has used the old value and before the skip below, so a leftover is
        // restored once. If the last pose set x and this one sets y, Restore writes both, x with
        // the rest value from Begin.
        slot.writtenAxes = slot.axes;
        if (axes == Axes::None || !slot.component) {
            continue;
        }
        if (slot.property->isAngles) {
            slot.property->write(*slot.component, slot.value);
        } else if (const Vec4 now = slot.property->read(*slot.component); MergeAxes(now, slot.value, axes) != now) {
            slot.property->write(*slot.component, MergeAxes(now, slot.value, axes));
        }
    }
    for (size_t index = 0; index < drives.size(); ++index) {
        drives[index].first(drives[index].second);
    }
}

const std::vector<int>& Pose::BindingOf(GameObject& root, const Playhead& playhead) {
    const auto [entry, isNew] = bindings.try_emplace(playhead.clip);
    if (isNew) {
        for (const ClipTrack& track : playhead.clip->Tracks()) {
            // A track without a target is kept as NoSlot, which keeps the indices in step with
            // Tracks() and logs the miss once per binding.
            entry->second.push_back(track.property ? FindSlot(root, *playhead.clip, track) : NoSlot);
        }
    }
    return entry->second;
}

int Pose::FindSlot(GameObject& root, const AnimationClip& clip, const ClipTrack& track) {
    GameObject* object = track.path.empty() ? &root : root.FindChild(track.path);
    Component* component = object ? track.property->find(*object) : nullptr;
    if (!component) {
        Log::Error(
            Format("Clip {0} finds nothing to animate at '{1}' under {2}", clip.Name(), track.path, root.Path()));
        return NoSlot;
    }
    for (size_t index = 0; index < slots.size(); ++index) {
        if (slots[index].component == component && slots[index].property == track.property) {
            return static_cast<int>(index);
        }
    }
    const Vec4 rest = track.property->read(*component);
    // All three values start at rest, so a slot first made in the middle of a blend has a proper
    // other half.
    slots.push_back({component, track.property, rest, rest, rest});
    return static_cast<int>(slots.size()) - 1;
}

} // namespace tramvik
