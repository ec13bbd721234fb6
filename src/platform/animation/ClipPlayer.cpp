/*
 * Plays one clip at a time by moving a playhead over it and posing the object from where the
 * playhead stands. `Select` puts a clip on the playhead, `Play` sets it to its start, and an
 * evaluation advances it, checks for the end, poses and then raises the events passed. Whether the
 * player plays is kept apart from the playhead, so a stopped clip can still be posed.
 */
#include "platform/animation/ClipPlayer.h"

#include "platform/animation/Pose.h"
#include "platform/base/Exception.h"
#include "platform/base/Format.h"

namespace tramvik {

struct ClipPlayer::Playback {
    Playhead playhead;
    Pose pose;
};

ClipPlayer::ClipPlayer() : playback(std::make_unique<Playback>()) {}

ClipPlayer::~ClipPlayer() = default;

ClipPlayer& ClipPlayer::Add(AnimationClip clip) {
    clips.push_back(std::make_shared<const AnimationClip>(std::move(clip)));
    if (clips.size() == 1) {
        Select(clips.front());
    }
    // Applies the setting again, since a player that is already enabled may have been waiting for
    // its first clip.
    return SetPlaysAutomatically(playsAutomatically);
}

ClipPlayer& ClipPlayer::SetPlaysAutomatically(bool automatically) {
    playsAutomatically = automatically;
    if (IsActiveAndEnabled()) {
        OnEnable();
    }
    return *this;
}

void ClipPlayer::Play(std::string_view name) {
    const auto& clip = ClipNamed(name);
    if (isPlaying && playback->playhead.clip == clip) {
        return;
    }
    Select(clip);
    SetNormalizedTime(speed < 0 ? 1 : 0);
    isPlaying = true;
}

void ClipPlayer::Stop() {
    isPlaying = false;
}

void ClipPlayer::Sample() {
    if (playback->playhead.clip) {
        playback->pose.Begin();
        playback->pose.Sample(Object(), playback->playhead);
        playback->pose.Write(Pose::Leftovers::Keep);
    }
}

bool ClipPlayer::IsPlaying(std::string_view name) const {
    // `isPlaying` is set only after a clip was selected, so testing it first guards the access to
    // the clip.
    return isPlaying && (name.empty() || playback->playhead.clip->Name() == name);
}

float ClipPlayer::Length(std::string_view name) const {
    // No clip is selected only while none has been added, and then `ClipNamed` throws.
    return (name.empty() && playback->playhead.clip ? playback->playhead.clip : ClipNamed(name))->Length();
}

float ClipPlayer::NormalizedTime() const {
    return static_cast<float>(playback->playhead.time);
}

void ClipPlayer::SetNormalizedTime(float time) {
    playback->playhead.Place(time);
}

void ClipPlayer::SetEnd(ClipEnd value) {
    end = value;
    playback->playhead.wraps = value == ClipEnd::Loop;
}

void ClipPlayer::OnEnable() {
    Animation::OnEnable();
    if (playsAutomatically && !isPlaying && !clips.empty()) {
        Play();
        Sample();
    }
}

// Disabling just the component leaves `isPlaying` set, so the clip goes on where it was when
// enabled again.
void ClipPlayer::OnDisable() {
    if (!Object().IsActiveInHierarchy()) {
        Stop();
    }
}

void ClipPlayer::Evaluate(float seconds) {
    if (!isPlaying) {
        return;
    }
    Playhead& playhead = playback->playhead;
    std::vector<ClipEvent> passed;
    playhead.Advance(seconds * speed, passed);
    // The end depends on the direction: 1 at speed 2, 0 at speed -1. At speed 0 there is none.
    if (end == ClipEnd::Stop && speed != 0 && playhead.time == (speed > 0 ? 1 : 0)) {
        Stop();
    }
    // Comes after `Stop`, which does not prevent it, so the last frame is still shown.
    Sample();
    RaiseClipEvents(*this, passed);
}

const std::shared_ptr<const AnimationClip>& ClipPlayer::ClipNamed(std::string_view name) const {
    for (const auto& clip : clips) {
        if (name.empty() || clip->Name() == name) {
            return clip;
        }
    }
    throw Exception(Format("{0} has no clip '{1}'", Object().Path(), name));
}

void ClipPlayer::Select(const std::shared_ptr<const AnimationClip>& clip) {
    playback->playhead.clip = clip;
    SetEnd(clip->IsLooping() ? ClipEnd::Loop : ClipEnd::Stop);
}

} // namespace tramvik
