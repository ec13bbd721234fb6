/*
 * Drives a vehicle's three sound slots from UpdateSounds: while the engine loop plays, its volume
 * and pitch are refreshed and the horn gets its turn; otherwise the sounds are started, or tried
 * again after a random wait. Volume combines a fade-in with how closely the camera's axis lines up
 * with the vehicle. Release fades the slots out and resets the clocks, so the next run starts its
 * sounds without waiting.
 */
#include "traffic/effects/TrafficAudio.h"

#include "art/sounds/AudioSound.h"
#include "core/assets/ids/TrafficVehicleType.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "engine/math/Math.h"
#include "platform/base/Random.h"
#include "platform/scene/Time.h"
#include "traffic/components/TrafficVehicleComponent.h"
#include "traffic/effects/TrafficSound.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/manager/TrafficValues.h"
#include "traffic/vehicles/TrafficVehicleBase.h"
#include "traffic/vehicles/TrafficVehicleState.h"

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

void CTrafficAudio::UpdateSounds() {
    if (vehicle.IsAmbient() || vehicle.ActiveState() == ETrafficVehicleState::Spawn ||
        CBaseGame::Instance().LoadingScreen->IsActive()) {
        // Leaving here also holds the fade and horn clocks, which advance in the update methods
        // below.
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
    // Keeps the sound of setting off to the start of a path: a vehicle 10 long gets it below
    // distance 20, but not when its engine sound is started farther along.
    if (vehicle.CurrentDistance() < 2 * vehicle.VehicleLength()) {
        Play(spawnSource, sounds.SpawnSound, false);
    }
    hornTime = SharedRandom::Range(3.f, 10.f);
    // One random wait serves as the horn interval and as the delay before a refused engine sound
    // is tried again.
    retryTime = Time::Now() + hornTime;
    Play(engineSource, sounds.EngineSound, true);
    UpdateEngine();
}

void CTrafficAudio::UpdateEngine() {
    stateTime += Time::Delta();
    // Two seconds in, with the camera looking straight at the vehicle, presence is 0.5; at half
    // speed the engine then plays at 0.25 of its usual volume.
    const float presence =
        CMath::Clamp01(stateTime / FadeTime) *
        CTrafficSound::Facing(*vehicle.TrafficManager->CameraController, vehicle.RootComponent().CenterPosition);
    engineSource.SetVolume(vehicle.SpeedRatio() * presence);
    spawnSource.SetVolume(presence);

    const bool isHelicopter = vehicle.Type() == ETrafficVehicleType::Helicopter;
    // A helicopter's pitch tops out at 0.9, reached at speed 1.2.
    engineSource.SetPitch(0.3f + (isHelicopter ? std::min(vehicle.CurrentSpeed() * 0.5f, 0.6f) : vehicle.SpeedRatio()));
}

void CTrafficAudio::UpdateHorn() {
    if (hornSource.IsPlaying()) {
        return;
    }
    audioTime += Time::Delta();
    if (audioTime > hornTime) {
        audioTime = 0;
        // The distance test keeps a vehicle that is just pulling away from counting as held up.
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
