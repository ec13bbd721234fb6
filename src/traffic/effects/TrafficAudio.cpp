#include "traffic/effects/TrafficAudio.h"

#include "core/audio/AudioController.h"
#include "core/camera/CameraController.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "engine/audio/AudioSourceWrapper.h"
#include "engine/math/Math.h"
#include "platform/audio/AudioSource.h"
#include "platform/base/Random.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "traffic/components/TrafficVehicleComponent.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/vehicles/TrafficVehicleBase.h"

namespace tramvik {

namespace {

struct STrafficSound {
    EAudioSound EngineSound;
    EAudioSound HornSound;
    EAudioSound SpawnSound;
};

STrafficSound SoundsOf(ETrafficVehicleType type) {
    switch (type) {
    case ETrafficVehicleType::Ship:
        return {EAudioSound::ShipLoopLow, EAudioSound::ShipHorn, EAudioSound::None};
    case ETrafficVehicleType::Train:
        return {EAudioSound::TrainLoopLow, EAudioSound::TrainHorn, EAudioSound::TrainHorn};
    case ETrafficVehicleType::Plane:
        return {EAudioSound::AirplaneLoopLow, EAudioSound::None, EAudioSound::AirplaneTakeOff};
    case ETrafficVehicleType::Helicopter:
        return {EAudioSound::HelicopterLoopLow, EAudioSound::None, EAudioSound::None};
    default:
        return {EAudioSound::TruckLoopLow, EAudioSound::CarHorn, EAudioSound::None};
    }
}

} // namespace

float CTrafficSound::Facing(const CCameraController& camera, Vec3 position) {
    const Transform& eye = *camera.CameraTransform;
    const float alignment = glm::dot(CVector3::Normalized(position - eye.Position()), eye.Forward());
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
    CAudioSourceWrapper* playing = std::exchange(source, nullptr).Get();
    if (fadeSeconds > 0) {
        playing->FadeOut(fadeSeconds, 0, playing->StopAction);
    } else {
        playing->StopPlaying();
    }
}

void CTrafficAudio::UpdateSounds() {
    if (vehicle.IsAmbient() || vehicle.ActiveState() == ETrafficVehicleState::Spawn ||
        CBaseGame::Instance().LoadingScreen->IsActive()) {
        return;
    }
    for (const CTrafficSound* sound : {&engineSource, &spawnSource, &hornSource}) {
        sound->MoveTo(vehicle.RootComponent().CenterPosition);
    }
    if (engineSource.IsPlaying()) {
        UpdateEngine();
        UpdateHorn();
    } else if (Time::Now() >= retryTime) {
        SpawnAudio();
    }
}

void CTrafficAudio::Play(CTrafficSound& slot, EAudioSound sound, bool loop) {
    const bool isCity = vehicle.TrafficManager->ActiveWorld == ETrafficWorld::City;
    slot.Play(sound, *vehicle.TrafficManager, vehicle.RootComponent().CenterPosition, loop,
              isCity ? MaxAudioDistanceCity : MaxAudioDistanceWorld);
}

void CTrafficAudio::SpawnAudio() {
    const STrafficSound sounds = SoundsOf(vehicle.Type());
    if (vehicle.CurrentDistance() < 2 * vehicle.VehicleLength()) {
        Play(spawnSource, sounds.SpawnSound, false);
    }
    hornTime = SharedRandom::Range(3.f, 10.f);
    retryTime = Time::Now() + hornTime;
    Play(engineSource, sounds.EngineSound, true);
    UpdateEngine();
}

void CTrafficAudio::UpdateEngine() {
    stateTime += Time::Delta();
    const float presence =
        CMath::Clamp01(stateTime / FadeTime) *
        CTrafficSound::Facing(*vehicle.TrafficManager->CameraController, vehicle.RootComponent().CenterPosition);
    engineSource.SetVolume(vehicle.SpeedRatio() * presence);
    spawnSource.SetVolume(presence);

    const bool isHelicopter = vehicle.Type() == ETrafficVehicleType::Helicopter;
    engineSource.SetPitch(0.3f + (isHelicopter ? std::min(vehicle.CurrentSpeed() * 0.5f, 0.6f) : vehicle.SpeedRatio()));
}

void CTrafficAudio::UpdateHorn() {
    if (hornSource.IsPlaying()) {
        return;
    }
    audioTime += Time::Delta();
    if (audioTime > hornTime) {
        audioTime = 0;
        const bool isHeldUp = vehicle.CurrentSpeed() < 2 && vehicle.CurrentDistance() > 2 * vehicle.VehicleLength();
        if (isHeldUp || SharedRandom::Value() < 0.02f) {
            PlayHornSound();
        }
    }
}

void CTrafficAudio::PlayHornSound() {
    if (vehicle.ActiveState() != ETrafficVehicleState::Spawn) {
        Play(hornSource, SoundsOf(vehicle.Type()).HornSound, false);
    }
}

void CTrafficAudio::Release() {
    for (CTrafficSound* sound : {&engineSource, &spawnSource, &hornSource}) {
        sound->Stop(1);
    }
    audioTime = stateTime = retryTime = 0;
}

} // namespace tramvik
