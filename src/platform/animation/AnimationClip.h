#pragma once

#include "platform/animation/AnimatedProperty.h"
#include "platform/animation/Ease.h"
#include "platform/base/Callback.h"
#include "platform/scene/GameObject.h"

#include <initializer_list>
#include <string>
#include <vector>

namespace tramvik {

/// A value that a track has at a time, in seconds. `ease` shapes the way there from the key before.
template <class T> struct Keyframe {
    float time;
    T value;
    Ease ease = Ease::InOutSine;
};

template <class T> using Keyframes = std::initializer_list<Keyframe<T>>;

/// How one property of one object changes over a clip.
struct ClipTrack {
    std::string path;
    /// Null for a track that feeds `sink` instead.
    const AnimatedProperty* property = nullptr;
    Axes axes = Axes::All;
    std::vector<Keyframe<Vec4>> keys;
    Action<float> sink;

    Vec4 ValueAt(float time) const;
};

struct ClipEvent {
    float time = 0;
    Action<GameObject&> raise;
};

/// A named piece of animation for a `ClipPlayer` or an `Animator`, written as a chain:
///
///     AnimationClip("Open").Rotation("Door", Axes::Y, {{0, 0}, {0.6f, 90, Ease::OutBack}}).Event(0.6f, &CGate::Opened)
///
/// A path names a descendant of the animated object, such as "Arm/Claw"; the empty path is that object. Poses are
/// local. A track holds its first and last values outside its keys.
class AnimationClip {
public:
    /// The clip grows to reach its last key or event.
    explicit AnimationClip(std::string name, float length = 0) : name(std::move(name)), length(length) {}

    AnimationClip& Loop();

    AnimationClip& Position(std::string path, Keyframes<Vec3> keys);
    AnimationClip& Position(std::string path, Axes axes, Keyframes<float> keys);
    /// Euler angles, taken as written: 0 to 720 is two turns.
    AnimationClip& Rotation(std::string path, Keyframes<Vec3> keys);
    AnimationClip& Rotation(std::string path, Axes axes, Keyframes<float> keys);
    AnimationClip& Scale(std::string path, Keyframes<Vec3> keys);
    AnimationClip& Scale(std::string path, Axes axes, Keyframes<float> keys);
    AnimationClip& Active(std::string path, Keyframes<bool> keys);

    // For objects in a canvas.
    AnimationClip& AnchoredPosition(std::string path, Keyframes<Vec2> keys);
    AnimationClip& AnchoredPosition(std::string path, Axes axes, Keyframes<float> keys);
    AnimationClip& Size(std::string path, Keyframes<Vec2> keys);
    AnimationClip& Tint(std::string path, Keyframes<Color> keys);
    /// Of the object's canvas group, or of its graphic when it has none.
    AnimationClip& Alpha(std::string path, Keyframes<float> keys);
    AnimationClip& Fill(std::string path, Keyframes<float> keys);

    /// Hands a number to `sink` at every sample, for anything else, such as a material's property. It is not blended.
    AnimationClip& Drive(Action<float> sink, Keyframes<float> keys);
    AnimationClip& Add(ClipTrack track);

    /// Called when playing passes `time`, in either direction. Sampling and jumping raise no events.
    AnimationClip& Event(float time, Action<> callback);
    /// Calls a method of the animated object's component C, so that one clip can serve many objects.
    template <class C, class... Parameters, class... Arguments>
    AnimationClip& Event(float time, void (C::*method)(Parameters...), Arguments... arguments) {
        return AddEvent({time, Unowned([=](GameObject& object) { (object.Get<C>().*method)(arguments...); })});
    }

    const std::string& Name() const { return name; }
    float Length() const { return length; }
    bool IsLooping() const { return looping; }
    const std::vector<ClipTrack>& Tracks() const { return tracks; }

    /// Adds the events that playing from `from` (left out, unless `includeFrom`) to `to` passes, in that order. The
    /// times are normalised; with `wraps`, each whole number starts the clip again.
    void CollectEvents(double from, double to, bool includeFrom, bool wraps, std::vector<ClipEvent>& passed) const;

private:
    AnimationClip& AddEvent(ClipEvent event);

    std::string name;
    float length;
    bool looping = false;
    std::vector<ClipTrack> tracks;
    std::vector<ClipEvent> events;
};

/// A track from keys of any type that `Widen` takes.
template <class T>
ClipTrack MakeTrack(std::string path, const AnimatedProperty* property, Axes axes, Keyframes<T> keys) {
    ClipTrack track{std::move(path), property, axes};
    for (const Keyframe<T>& key : keys) {
        track.keys.push_back({key.time, Widen(key.value), key.ease});
    }
    return track;
}

} // namespace tramvik
