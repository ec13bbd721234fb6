#pragma once

#include "traffic/effects/TrafficSound.h"

namespace tramvik {

class CTrafficVehicleBase;
enum class EAudioSound : int;

/// A vehicle's engine, horn and sound of setting off. Ambient vehicles are silent.
class CTrafficAudio {
public:
    static constexpr float MaxAudioDistanceWorld = 240;
    static constexpr float MaxAudioDistanceCity = 80;
    static constexpr float FadeTime = 4;

    explicit CTrafficAudio(CTrafficVehicleBase& owner) : vehicle(owner) {}

    void UpdateSounds();
    void PlayHornSound();
    void Release();

private:
    void SpawnAudio();
    void UpdateEngine();
    void UpdateHorn();
    void Play(CTrafficSound& slot, EAudioSound sound, bool loop);

    CTrafficVehicleBase& vehicle;
    CTrafficSound engineSource;
    CTrafficSound hornSource;
    CTrafficSound spawnSource;
    float audioTime = 0;
    /// Between two chances of a horn.
    float hornTime = 0;
    float stateTime = 0;
    /// When an engine sound that was refused is asked for again.
    float retryTime = 0;
};

} // namespace tramvik
