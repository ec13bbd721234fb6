#pragma once

#include "platform/animation/Playhead.h"

#include <map>

namespace tramvik {

/// Gathers what clips say about the objects under one root, and then writes each property once.
class Pose {
public:
    /// What becomes of a property that the last pose set and this one does not.
    enum class Leftovers { Keep, Restore };

    /// Starts from the values that the properties had before any clip touched them.
    void Begin();
    /// Lays a clip over what has been gathered.
    void Sample(GameObject& root, const Playhead& playhead);
    /// The same for a mixture of two clips, with `weight` of the second.
    void SampleBlend(GameObject& root, const Playhead& from, const Playhead& to, float weight);
    void Write(Leftovers leftovers);

    /// Looks for the clips' objects again at their next sample.
    void ForgetBindings() { bindings.clear(); }

private:
    struct Slot {
        Ref<Component> component;
        const AnimatedProperty* property = nullptr;
        Vec4 rest;
        Vec4 value;
        /// Spare room for the other half of a blend.
        Vec4 other;
        std::uint8_t axes = 0;
        std::uint8_t writtenAxes = 0;
    };

    static constexpr int NoSlot = -1;

    /// One slot index for each of the clip's tracks.
    const std::vector<int>& BindingOf(GameObject& root, const Playhead& playhead);
    int FindSlot(GameObject& root, const AnimationClip& clip, const ClipTrack& track);

    std::vector<Slot> slots;
    std::map<std::shared_ptr<const AnimationClip>, std::vector<int>> bindings;
    std::vector<std::pair<Action<float>, float>> drives;
};

} // namespace tramvik
