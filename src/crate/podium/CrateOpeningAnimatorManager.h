#pragma once

#include "art/sounds/AudioSound.h"
#include "crate/scene/CrateOpeningState.h"
#include "platform/scene/Component.h"

namespace tramvik {

class Animator;
class CCrateOpeningWheelBase;
class GameObject;
class IAudioSourceHandler;
class ParticleSystem;

/// Plays the podium's animation and the sounds of each of the wheel's states.
class CCrateOpeningAnimatorManager final : public Component, public ICrateOpeningWheelComponent {
public:
    /// On the podium's object, once its parts are there.
    static CCrateOpeningAnimatorManager& Build(GameObject& podium);

    void Init(CCrateOpeningWheelBase& owner) override { wheel = owner; }
    void ChangeState(ECrateOpeningState state) override;
    void Release() override;

    void ExplodeCrate() { UpdateAnimatorState("CrateExplosionStart"); }
    /// In the colour of what the podium shows; the rarer that is, the more.
    void ThrowConfetti();

private:
    void SpawnCrate();
    void PlayClipSound(EAudioSound sound);
    void Burst();
    void UpdateAnimatorState(std::string_view name);
    void ForceStopPlayingFanfares();

    Ref<CCrateOpeningWheelBase> wheel;
    Ref<Animator> animator;
    Ref<ParticleSystem> confetti;
    Ref<IAudioSourceHandler> fanfareAudioHandler;
};

} // namespace tramvik
