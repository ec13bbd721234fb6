/*
 * Keeps the time of each playing source itself and treats the device's voice as something that can
 * be dropped and started again. `Play` enters the source in a shared list; `StepAll` then advances
 * its time and brings its voice in line, until `Stop` takes it out. A sound that was inaudible,
 * held or without a device therefore resumes at the right place.
 */
#include "platform/audio/AudioSource.h"

#include "platform/audio/AudioListener.h"
#include "platform/audio/AudioVoice.h"
#include "platform/scene/Application.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

#include <algorithm>
#include <cmath>

namespace tramvik {
namespace {

constexpr float QuietestAudibleGain = 1e-4f;
constexpr float LowestPitch = 0.01f;
/// The first step starts the voice. What the second calls its time began before that, and may have been a slow frame.
constexpr int StepsBeforeTimeCounts = 2;

/// Never destroyed: a source may outlive this file's other statics.
std::vector<AudioSource*>& PlayingSources() {
    static auto& sources = *new std::vector<AudioSource*>;
    return sources;
}

bool IsAudioHeld() {
    return AudioListener::IsPaused() || Application::IsPaused();
}

} // namespace

AudioSource::AudioSource() = default;

AudioSource::~AudioSource() {
    Stop();
}

void AudioSource::Play() {
    // Resets the time and keeps the source from being listed twice.
    Stop();
    if (clip && IsActiveAndEnabled()) {
        // A copy, so that changing `clip` does not disturb what is playing.
        playing = clip;
        PlayingSources().push_back(this);
    }
}

void AudioSource::Stop() {
    if (playing) {
        voice.reset();
        playing.reset();
        playTime = 0;
        steps = 0;
        std::erase(PlayingSources(), this);
    }
}

float AudioSource::Audibility() const {
    return std::clamp(volume, 0.0f, 1.0f) * (group ? group->Gain() : 1) * (spatial ? DistanceGain() : 1);
}

float AudioSource::DistanceGain() const {
    const AudioListener* listener = AudioListener::Current();
    if (!listener) {
        return 0;
    }
    const float distance =
        std::min(glm::distance(listener->GetTransform().Position(), GetTransform().Position()), maxDistance);
    // Also guards the divisions below: past this point the maximum distance is above the minimum.
    if (distance <= minDistance) {
        return 1;
    }
    // With distances 10 and 110, a listener at 60 hears 0.5 linearly, and 10 / 60, about 0.17,
    // logarithmically.
    return rolloff == Rolloff::Linear ? (maxDistance - distance) / (maxDistance - minDistance) : minDistance / distance;
}

void AudioSource::StepAll() {
    // Backwards, because a source that ends leaves the list.
    auto& sources = PlayingSources();
    for (size_t index = sources.size(); index-- > 0;) {
        AudioSource& source = *sources[index];
        // While audio is held, neither the steps nor the time move.
        if (!IsAudioHeld() && ++source.steps > StepsBeforeTimeCounts) {
            source.Advance(Time::UnscaledDelta());
        }
        // `Advance` may have stopped the source.
        if (source.playing) {
            source.UpdateVoice();
        }
    }
}

void AudioSource::Advance(float seconds) {
    // At pitch 2, half a second of real time covers one second of the clip.
    playTime += seconds * std::max(pitch, LowestPitch);
    if (playTime < playing->Length()) {
        return;
    }
    if (loop && playing->Length() > 0) {
        // Keeps the overshoot: 3.5 seconds into a clip of 3 becomes 0.5. The length check above
        // avoids dividing by zero.
        playTime = std::fmod(playTime, playing->Length());
    } else {
        Stop();
    }
}

void AudioSource::UpdateVoice() {
    VoiceSettings settings{Audibility(), std::max(pitch, LowestPitch), loop};
    if (IsAudioHeld() || settings.gain < QuietestAudibleGain) {
        // Gives the channel back for other sounds to use.
        voice.reset();
        return;
    }
    if (spatial) {
        // There is a listener here: without one the gain of a spatial sound is 0, and the method
        // has returned above.
        const Transform& ear = AudioListener::Current()->GetTransform();
        settings.direction = ear.InverseTransformDirection(GetTransform().Position() - ear.Position());
    }
    if (voice && voice->Update(settings)) {
        return;
    }
    // Reached without a voice, or with one whose device was closed. If this gives null, the next
    // step tries again at the time reached by then.
    voice = AudioVoice::Start(playing, PlayTime(), settings);
}

} // namespace tramvik
