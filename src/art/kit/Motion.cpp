/*
 * Turns calls on props into tracks of one clip, addressed by each prop's path. Spin writes two
 * keys through Turn, while Sway, Rock, Throb and Blink hand a track and two extremes to Wave,
 * which samples a cosine between them over the whole clip.
 */
#include "art/kit/Motion.h"

#include "platform/canvas/CanvasGroup.h"

namespace tramvik::kit {

Motion& Motion::Spin(Prop joint, float turns) {
    // Negative because a rising angle turns anticlockwise. Only whole `turns` bring the joint back
    // to its starting pose for a loop.
    return Turn(joint, {{0, 0}, {clip.Length(), -360 * turns, Ease::Linear}});
}

Motion& Motion::Sway(Prop joint, Vec2 offset, int times, float phase) {
    return Wave({joint.Path(), &properties::AnchoredPosition, Axes::XY}, Vec4(0), Widen(offset), times, phase);
}

Motion& Motion::Rock(Prop joint, float degrees, int times, float phase) {
    return Wave({joint.Path(), &properties::LocalRotation, Axes::Z}, Vec4(-degrees), Vec4(degrees), times, phase);
}

Motion& Motion::Throb(Prop joint, Vec2 scale, int times, float phase) {
    return Wave({joint.Path(), &properties::Scale, Axes::XY}, Vec4(1), Widen(scale), times, phase);
}

Motion& Motion::Blink(Prop prop, int times, float phase) {
    // Alpha is animated on the CanvasGroup, so the prop must have one.
    prop.Object().GetOrAdd<CanvasGroup>();
    return Wave({prop.Path(), &properties::Alpha, Axes::All}, Vec4(0.1f), Vec4(1), times, phase);
}

Motion& Motion::Chase(std::span<const Prop> props, int times) {
    for (size_t i = 0; i < props.size(); ++i) {
        // Four props get phases 0, 0.25, 0.5 and 0.75, each a quarter wave behind the last.
        Blink(props[i], times, static_cast<float>(i) / static_cast<float>(props.size()));
    }
    return *this;
}

Motion& Motion::Move(Prop joint, Keyframes<Vec2> keys) {
    clip.AnchoredPosition(joint.Path(), keys);
    return *this;
}

Motion& Motion::Turn(Prop joint, Keyframes<float> keys) {
    clip.Rotation(joint.Path(), Axes::Z, keys);
    return *this;
}

Motion& Motion::Scale(Prop joint, Keyframes<Vec2> keys) {
    return Add(MakeTrack(joint.Path(), &properties::Scale, Axes::XY, keys));
}

Motion& Motion::Fade(Prop prop, Keyframes<float> keys) {
    prop.Object().GetOrAdd<CanvasGroup>();
    clip.Alpha(prop.Path(), keys);
    return *this;
}

Motion& Motion::Add(ClipTrack track) {
    clip.Add(std::move(track));
    return *this;
}

// Without a phase the wave starts at `from`, reaches `to` halfway and returns. `times` must be at
// least 1, as the key times are divided by the sample count.
Motion& Motion::Wave(ClipTrack track, Vec4 from, Vec4 to, int times, float phase) {
    // Sampled, because a wave with a phase starts and ends between its crests.
    constexpr int SamplesPerWave = 16;
    const int samples = SamplesPerWave * times;
    for (int i = 0; i <= samples; ++i) {
        const float waves = static_cast<float>(i) / SamplesPerWave - phase;
        const float share = (1 - std::cos(glm::radians(360 * waves))) / 2;
        const float time = clip.Length() * (static_cast<float>(i) / static_cast<float>(samples));
        track.keys.push_back({time, glm::mix(from, to, share), Ease::Linear});
    }
    return Add(std::move(track));
}

} // namespace tramvik::kit
