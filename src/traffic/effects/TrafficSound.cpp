/*
 * Holds a claim on a shared audio source for as long as one sound lasts. Play stores the source
 * with its count of finished sounds; moving, volume, pitch and stopping take effect only while
 * that count is unchanged, so a source that has gone on to another sound is left alone.
 */
#include "traffic/effects/TrafficSound.h"

#include "core/audio/AudioController.h"
#include "core/camera/CameraController.h"
#include "engine/audio/AudioSourceWrapper.h"
#include "engine/math/Math.h"
#include "platform/audio/AudioSource.h"
#include "platform/base/Vector.h"
#include "platform/scene/Transform.h"
#include "traffic/effects/TrafficAudio.h"
#include "traffic/manager/TrafficManager.h"

namespace tramvik {

float CTrafficSound::Facing(const CCameraController& camera, Vec3 position) {
    const Transform& eye = *camera.CameraTransform;
    const float alignment = glm::dot(CVector3::Normalized(position - eye.Position()), eye.Forward());
    // Squaring makes a position behind the camera count like one ahead: 60 degrees off the axis
    // gives 0.5 squared, or 0.25.
    return CMath::Clamp01(alignment * alignment);
}

bool CTrafficSound::IsPlaying() const {
    return source && !source->IsDestroyed() && source->FinishedSounds == soundsBefore;
}

void CTrafficSound::Play(EAudioSound sound, CTrafficManager& traffic, Vec3 position, bool loop, float maxDistance) {
    if (sound == EAudioSound::None || IsPlaying()) {
        return;
    }
    source = dynamic_cast<CAudioSourceWrapper*>(
        &CAudioController::Instance().PlayClip3D(sound, traffic.GetTransform(), loop));
    if (source) {
        source->SetRolloff(Rolloff::Linear).SetMinDistance(0).SetMaxDistance(maxDistance);
        // Must come before MoveTo, which does nothing unless the counts match.
        soundsBefore = source->FinishedSounds;
        MoveTo(position);
    }
}

void CTrafficSound::MoveTo(Vec3 position) const {
    if (IsPlaying()) {
        source->GetTransform().SetPosition(position);
    }
}

void CTrafficSound::SetVolume(float share) const {
    if (IsPlaying()) {
        source->Source().volume = share * source->CurrentMaxRecommendedVolume;
    }
}

void CTrafficSound::SetPitch(float pitch) const {
    if (IsPlaying()) {
        source->Source().pitch = pitch;
    }
}

void CTrafficSound::Stop(float fadeSeconds) {
    if (!IsPlaying()) {
        return;
    }
    // The slot is emptied before the fade, so it can take a new sound while the old one dies away.
    CAudioSourceWrapper* playing = std::exchange(source, nullptr).Get();
    if (fadeSeconds > 0) {
        playing->FadeOut(fadeSeconds, 0, playing->StopAction);
    } else {
        playing->StopPlaying();
    }
}

} // namespace tramvik
