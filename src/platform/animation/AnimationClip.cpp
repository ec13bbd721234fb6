/*
 * Builds clips from chained calls and samples them. The typed methods turn their keys into `Vec4`
 * keys and pass them to `Add`, while events go through `AddEvent`; both keep their lists in order
 * of time, which the searches here rely on. Values and events are separate: `ValueAt` reads a
 * track at one time, and `CollectEvents` gathers what a move between two times passes, leaving it
 * to the caller to raise it.
 */
#include "platform/animation/AnimationClip.h"

#include "platform/base/Exception.h"
#include "platform/base/Format.h"

#include <algorithm>
#include <cmath>

namespace tramvik {

Vec4 ClipTrack::ValueAt(float time) const {
    // Finds the first key later than `time`. Where keys share a time the last one counts, so two
    // keys at one time make a jump. `keys` must not be empty, which `Add` ensures.
    const auto next = std::partition_point(keys.begin(), keys.end(), [&](const auto& key) { return key.time <= time; });
    if (next == keys.begin()) {
        return keys.front().value;
    }
    const Keyframe<Vec4>& previous = *(next - 1);
    if (next == keys.end()) {
        return previous.value;
    }
    // `previous.time <= time < next->time` holds here, so the divisor is above zero. From 10 at 0
    // s to 20 at 2 s, time 0.5 is a quarter of the way, or 12.5 before easing.
    const float share = Eased(next->ease, (time - previous.time) / (next->time - previous.time));
    return previous.value + (next->value - previous.value) * share;
}

AnimationClip& AnimationClip::Loop() {
    looping = true;
    return *this;
}

AnimationClip& AnimationClip::Position(std::string path, Keyframes<Vec3> keys) {
    return Add(MakeTrack(std::move(path), &properties::LocalPosition, Axes::XYZ, keys));
}

AnimationClip& AnimationClip::Position(std::string path, Axes axes, Keyframes<float> keys) {
    return Add(MakeTrack(std::move(path), &properties::LocalPosition, axes, keys));
}

AnimationClip& AnimationClip::Rotation(std::string path, Keyframes<Vec3> keys) {
    return Add(MakeTrack(std::move(path), &properties::LocalRotation, Axes::XYZ, keys));
}

AnimationClip& AnimationClip::Rotation(std::string path, Axes axes, Keyframes<float> keys) {
    return Add(MakeTrack(std::move(path), &properties::LocalRotation, axes, keys));
}

AnimationClip& AnimationClip::Scale(std::string path, Keyframes<Vec3> keys) {
    return Add(MakeTrack(std::move(path), &properties::Scale, Axes::XYZ, keys));
}

AnimationClip& AnimationClip::Scale(std::string path, Axes axes, Keyframes<float> keys) {
    return Add(MakeTrack(std::move(path), &properties::Scale, axes, keys));
}

AnimationClip& AnimationClip::Active(std::string path, Keyframes<bool> keys) {
    ClipTrack track{std::move(path), &properties::Active, Axes::X};
    for (const Keyframe<bool>& key : keys) {
        // A flag has nothing to blend, so the key's own `ease` is ignored in favour of `Step`.
        track.keys.push_back({key.time, Widen(key.value ? 1.0f : 0.0f), Ease::Step});
    }
    return Add(std::move(track));
}

AnimationClip& AnimationClip::AnchoredPosition(std::string path, Keyframes<Vec2> keys) {
    return Add(MakeTrack(std::move(path), &properties::AnchoredPosition, Axes::XY, keys));
}

AnimationClip& AnimationClip::AnchoredPosition(std::string path, Axes axes, Keyframes<float> keys) {
    return Add(MakeTrack(std::move(path), &properties::AnchoredPosition, axes, keys));
}

AnimationClip& AnimationClip::Size(std::string path, Keyframes<Vec2> keys) {
    return Add(MakeTrack(std::move(path), &properties::SizeDelta, Axes::XY, keys));
}

AnimationClip& AnimationClip::Tint(std::string path, Keyframes<Color> keys) {
    return Add(MakeTrack(std::move(path), &properties::GraphicColor, Axes::All, keys));
}

AnimationClip& AnimationClip::Alpha(std::string path, Keyframes<float> keys) {
    return Add(MakeTrack(std::move(path), &properties::Alpha, Axes::X, keys));
}

AnimationClip& AnimationClip::Fill(std::string path, Keyframes<float> keys) {
    return Add(MakeTrack(std::move(path), &properties::FillAmount, Axes::X, keys));
}

AnimationClip& AnimationClip::Drive(Action<float> sink, Keyframes<float> keys) {
    // The null property marks the track as one for a sink; its empty path names no target.
    ClipTrack track = MakeTrack({}, nullptr, Axes::X, keys);
    track.sink = std::move(sink);
    return Add(std::move(track));
}

AnimationClip& AnimationClip::Add(ClipTrack track) {
    const auto isEarlier = [](const auto& a, const auto& b) { return a.time < b.time; };
    // Equal times pass, since neither is earlier. The check precedes any change, so a rejected
    // track leaves the clip as it was.
    if (track.keys.empty() || !std::is_sorted(track.keys.begin(), track.keys.end(), isEarlier)) {
        throw Exception(Format("Track '{0}' of clip {1} needs keys, in order of time", track.path, name));
    }
    length = std::max(length, track.keys.back().time);
    tracks.push_back(std::move(track));
    return *this;
}

AnimationClip& AnimationClip::Event(float time, Action<> callback) {
    return AddEvent({time, Unowned([callback = std::move(callback)] { callback(); })});
}

AnimationClip& AnimationClip::AddEvent(ClipEvent event) {
    length = std::max(length, event.time);
    // Finds the place behind events of the same time, so that they keep the order in which they
    // were added.
    const auto place =
        std::partition_point(events.begin(), events.end(), [&](const auto& other) { return other.time <= event.time; });
    events.insert(place, std::move(event));
    return *this;
}

void AnimationClip::CollectEvents(double from, double to, bool includeFrom, bool wraps,
                                  std::vector<ClipEvent>& passed) const {
    // Without movement nothing is passed, not even an event exactly at `from` with `includeFrom`
    // set.
    if (events.empty() || from == to) {
        return;
    }
    const double low = std::min(from, to);
    const double high = std::max(from, to);
    const size_t firstNew = passed.size();
    const double lastLap = wraps ? std::floor(high) : 0;
    // One lap per whole number touched. Going from 0.8 to 2.1, an event at 0.5 s of a 2 s clip has
    // the moments 0.25, 1.25 and 2.25, and only 1.25 is collected.
    for (double lap = wraps ? std::floor(low) : 0; lap <= lastLap; ++lap) {
        for (const ClipEvent& event : events) {
            // In a clip of no length, events sit at the start of the lap, which avoids a division
            // by zero.
            const double moment = lap + (length > 0 ? event.time / length : 0);
            // Leaving out `from` keeps an event on the border of two steps from being collected
            // twice, as the end of one and the start of the next.
            if (moment >= low && moment <= high && (moment != from || includeFrom)) {
                passed.push_back(event);
            }
        }
    }
    // Playing backwards meets the later events first. Only the part added by this call is turned
    // round, as `passed` may already hold others.
    if (to < from) {
        std::reverse(passed.begin() + static_cast<std::ptrdiff_t>(firstNew), passed.end());
    }
}

} // namespace tramvik
