#include "crate/podium/CrateOpeningAnimatorManager.h"

#include "art/models/Palette.h"
#include "art/sounds/AudioSound.h"
#include "crate/podium/CrateOpeningPodiumBase.h"
#include "crate/scene/CrateOpeningManager.h"
#include "crate/scene/CrateOpeningState.h"
#include "crate/scene/CrateStage.h"
#include "crate/wheel/CrateOpeningWheelBase.h"
#include "engine/audio/AudioSourceHandler.h"
#include "game/audio/AudioController.h"
#include "platform/animation/AnimationClip.h"
#include "platform/animation/Animator.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/scene/GameObject.h"

namespace tramvik {
namespace {

constexpr float LowPlayerLevelTransitionDuration = 0.2f;
constexpr float HighPlayerLevelTransitionDuration = 0.08f;
constexpr const char* RewardPath = "Table/Top/Reward";
constexpr const char* CratePath = "Table/Top/Crate";

/// Every clip drives every part, so that none keeps a value from the clip before.
AnimationClip PodiumClip(std::string name, float length, Keyframes<float> reward, Keyframes<float> crate,
                         Keyframes<float> rays, Keyframes<float> crateTilt = {{0, 0}}) {
    AnimationClip clip(std::move(name), length);
    clip.Scale(RewardPath, Axes::All, reward)
        .Scale(CratePath, Axes::All, crate)
        .Scale("Rays", Axes::All, rays)
        .Rotation(CratePath, Axes::Z, crateTilt);
    return clip;
}

} // namespace

CCrateOpeningAnimatorManager& CCrateOpeningAnimatorManager::Build(GameObject& podium) {
    using Self = CCrateOpeningAnimatorManager;
    auto& manager = podium.Add<Self>();
    manager.confetti = crateStage::AddBurst(podium, "Confetti", palette::Gold, 140, 12);
    manager.confetti->GetTransform().SetLocalPosition({0, 3, 0});

    auto& animator = podium.Add<Animator>();
    manager.animator = animator;
    animator.AddState(PodiumClip("PlayerMovement", 0.5f, {{0, 1}}, {{0, 0}}, {{0, 0}}));
    animator.AddState(
        PodiumClip("Spinning", 0.6f, {{0, 1}, {0.15f, 0}}, {{0, 0}, {0.15f, 0}, {0.6f, 0.8f, Ease::OutBack}}, {{0, 0}})
            .Event(0.15f, &Self::SpawnCrate));
    animator.AddState(PodiumClip("Rattling", 0.4f, {{0, 0}}, {{0, 0.8f}, {0.2f, 0.84f}, {0.4f, 0.8f}}, {{0, 0}},
                                 {{0, 0}, {0.1f, 4}, {0.3f, -4}, {0.4f, 0}})
                          .Loop());
    animator.AddTransition("Spinning", "Rattling").AtTime();
    animator.AddState(PodiumClip("CrateExplosionStart", 0.3f, {{0, 0}}, {{0, 0.8f}, {0.3f, 1.05f}}, {{0, 0}},
                                 {{0, 0}, {0.07f, 9}, {0.15f, -9}, {0.22f, 9}, {0.3f, 0}}));
    for (const char* reveal : {"Transition", "Shard", "ShardFinal"}) {
        const float rays = std::string_view(reveal) == "Transition" ? 1 : 0;
        animator.AddState(
            PodiumClip(reveal, 0.6f, {{0, 0}, {0.6f, 1, Ease::OutBack}}, {{0, 1}, {0.1f, 0}}, {{0, 0}, {0.5f, rays}})
                .Event(0.02f, &Self::Burst));
    }
    animator.AddState(PodiumClip("Showcase", 0.5f, {{0, 1}}, {{0, 0}}, {{0, 1}}));
    animator.AddState(PodiumClip("Reset", 0.5f, {{0, 1}}, {{0, 0}}, {{0, 1}, {0.5f, 0}}));
    animator.AddState(
        PodiumClip("Switch", 1.3f, {{0, 1}, {0.4f, 0}, {0.8f, 0}, {1.3f, 1, Ease::OutBack}}, {{0, 0}}, {{0, 0}}));
    animator.AddState(AnimationClip("Turning", 40).Rotation("Rays", Axes::Z, {{0, 0}, {40, 360, Ease::Linear}}).Loop(),
                      1);
    return manager;
}

void CCrateOpeningAnimatorManager::ChangeState(ECrateOpeningState state) {
    using enum ECrateOpeningState;
    if (wheel->LastState() == Shard || (wheel->LastState() == Showcase && state == Transition)) {
        return;
    }
    if (state != None && state != Spinning && state != MultiSpin) {
        UpdateAnimatorState(state == WaitingForServer ? "Spinning" : EnumName(state));
    }
    if (state == WaitingForServer) {
        PlaySound(EAudioSound::ChestBigSpin);
    } else if (state == Transition) {
        fanfareAudioHandler = CAudioController::Instance().PlayClipFanfareShow();
        fanfareAudioHandler->OnStoppedPlaying += Bind(this, [this] { fanfareAudioHandler.Reset(); });
    } else if (state == Showcase) {
        ForceStopPlayingFanfares();
    } else if (state == Reset) {
        PlaySound(EAudioSound::ModelDecompose1);
    }
}

void CCrateOpeningAnimatorManager::Release() {
    animator->Play("Reset", 0, 1);
    confetti->StopAndClear();
}

void CCrateOpeningAnimatorManager::SpawnCrate() {
    wheel->Podium->SpawnCrate();
    PlaySound(EAudioSound::ChestDown);
}

void CCrateOpeningAnimatorManager::Burst() {
    confetti->Play();
}

void CCrateOpeningAnimatorManager::UpdateAnimatorState(std::string_view name) {
    const float share =
        wheel->Manager->CanUseSpeedUpAnimation() ? HighPlayerLevelTransitionDuration : LowPlayerLevelTransitionDuration;
    animator->CrossFadeNormalized(name, name == "Reset" ? 0 : share);
}

void CCrateOpeningAnimatorManager::ForceStopPlayingFanfares() {
    if (fanfareAudioHandler) {
        fanfareAudioHandler->FadeOut(0.5f, 0, Bind(fanfareAudioHandler.Get(), &IAudioSourceHandler::StopPlaying));
    }
}

} // namespace tramvik
