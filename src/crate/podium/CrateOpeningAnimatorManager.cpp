#include "crate/podium/CrateOpeningAnimatorManager.h"

#include "art/kit/Confetti.h"
#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "art/sounds/AudioSound.h"
#include "core/assets/Resources.h"
#include "core/audio/AudioController.h"
#include "crate/podium/CrateOpeningPodiumBase.h"
#include "crate/scene/CrateOpeningManager.h"
#include "crate/scene/CrateOpeningState.h"
#include "crate/scene/CrateStage.h"
#include "crate/wheel/CrateOpeningWheelBase.h"
#include "engine/audio/AudioSourceHandler.h"
#include "platform/animation/AnimationClip.h"
#include "platform/animation/Animator.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/scene/GameObject.h"

namespace tramvik {
namespace {

constexpr float LowPlayerLevelTransitionDuration = 0.2f;
constexpr float HighPlayerLevelTransitionDuration = 0.08f;
constexpr const char* RewardPath = "Table/Top/Reward";
constexpr const char* CratePath = "Table/Top/Crate/Box";
constexpr const char* CrateLidPath = "Table/Top/Crate/Box/Lid";
constexpr const char* CrateLightPath = "Table/Top/Crate/Box/Light";

/// The scales of the parts that come and go. Every clip sets them all, since all are built at full size.
struct SPodiumScales {
    Keyframes<float> reward = {{0, 0}};
    Keyframes<float> crate = {{0, 0}};
    Keyframes<float> crateLight = {{0, 0}};
    Keyframes<float> rays = {{0, 0}};
    Keyframes<float> wave = {{0, 0}};
};

AnimationClip PodiumClip(std::string name, float length, const SPodiumScales& scales) {
    AnimationClip clip(std::move(name), length);
    clip.Scale(RewardPath, Axes::All, scales.reward)
        .Scale(CratePath, Axes::All, scales.crate)
        .Scale(CrateLightPath, Axes::All, scales.crateLight)
        .Scale("Rays", Axes::All, scales.rays)
        .Scale("Pool", Axes::All, scales.rays)
        .Scale("Wave", Axes::All, scales.wave);
    return clip;
}

AnimationClip CrateDropClip() {
    return PodiumClip("Spinning", 0.9f,
                      {.reward = {{0, 1}, {0.15f, 0}},
                       .crate = {{0, 0}, {0.15f, 0.85f, Ease::Step}},
                       .wave = {{0.45f, 0}, {0.75f, 3, Ease::OutQuad}, {0.76f, 0, Ease::Step}}})
        .Position(CratePath, Axes::Y,
                  {{0.15f, 2.2f}, {0.45f, 0, Ease::InQuad}, {0.6f, 0.12f, Ease::OutQuad}, {0.75f, 0, Ease::InQuad}})
        .Rotation(CrateLidPath, Axes::X, {{0.45f, 0}, {0.62f, 14}, {0.8f, 0}});
}

/// Something inside wants out.
AnimationClip CrateRattleClip() {
    return PodiumClip("Rattling", 0.8f, {.crate = {{0, 0.85f}}, .crateLight = {{0, 0}, {0.25f, 0.55f}, {0.55f, 0}}})
        .Position(CratePath, Axes::Y, {{0, 0}, {0.2f, 0.09f, Ease::OutQuad}, {0.4f, 0, Ease::InQuad}})
        .Rotation(CratePath, Axes::Z, {{0, 0}, {0.1f, 5}, {0.25f, -5}, {0.4f, 3}, {0.55f, 0}})
        .Rotation(CrateLidPath, Axes::X, {{0.05f, 0}, {0.25f, 13}, {0.45f, 0, Ease::InQuad}})
        .Loop();
}

AnimationClip CrateOpenClip() {
    return PodiumClip("CrateExplosionStart", 0.4f,
                      {.crate = {{0, 0.85f}, {0.4f, 1}}, .crateLight = {{0, 0.3f}, {0.3f, 1.3f, Ease::OutQuad}}})
        .Rotation(CratePath, Axes::Z, {{0, 0}, {0.07f, 6}, {0.15f, -6}, {0.22f, 6}, {0.3f, -4}, {0.4f, 0}})
        .Rotation(CrateLidPath, Axes::X, {{0, 10}, {0.3f, 105, Ease::OutBack}});
}

AnimationClip RevealClip(std::string name, float rays) {
    return PodiumClip(std::move(name), 0.6f,
                      {.reward = {{0, 0}, {0.55f, 1, Ease::OutBack}},
                       .rays = {{0, 0}, {0.4f, rays, Ease::OutCubic}},
                       .wave = {{0, 1}, {0.58f, 24, Ease::InQuad}, {0.6f, 0, Ease::Step}}})
        .Position(RewardPath, Axes::Y, {{0, 0}, {0.25f, 0.35f, Ease::OutQuad}, {0.55f, 0, Ease::InQuad}});
}

ParticleSystem& AddConfetti(GameObject& podium) {
    MeshBuilder paper;
    paper.Box({}, {1, 0.6f, 0.04f}, Color::White);
    ParticleSettings settings = kit::ConfettiSettings(0, 0.012f);
    settings.mesh = paper.Build();
    GameObject& confetti = podium.CreateChild("Confetti");
    confetti.GetTransform().SetLocalPosition({0, 3.2f, 0});
    return confetti.Add<ParticleSystem>(settings);
}

} // namespace

CCrateOpeningAnimatorManager& CCrateOpeningAnimatorManager::Build(GameObject& podium) {
    using Self = CCrateOpeningAnimatorManager;
    auto& manager = podium.Add<Self>();
    manager.confetti = AddConfetti(podium);

    auto& animator = podium.Add<Animator>();
    manager.animator = animator;
    animator.AddState(PodiumClip("PlayerMovement", 0.5f, {.reward = {{0, 1}}}));
    animator.AddState(CrateDropClip()
                          .Event(0.15f, &Self::SpawnCrate)
                          .Event(0.45f, &Self::PlayClipSound, EAudioSound::ChestDown)
                          .Event(0.85f, &Self::PlayClipSound, EAudioSound::ChestSpinWhoosh));
    animator.AddState(CrateRattleClip());
    animator.AddTransition("Spinning", "Rattling").AtTime();
    animator.AddState(CrateOpenClip().Event(0.02f, &Self::PlayClipSound, EAudioSound::ChestUp));
    for (const auto& [reveal, rays] : {std::pair("Transition", 1.0f), {"Shard", 0.0f}, {"ShardFinal", 0.0f}}) {
        animator.AddState(RevealClip(reveal, rays).Event(0.02f, &Self::Burst));
    }
    animator.AddState(PodiumClip("Showcase", 0.5f, {.reward = {{0, 1}}, .rays = {{0, 1}}}));
    animator.AddState(PodiumClip("Reset", 0.5f, {.reward = {{0, 1}}, .rays = {{0, 1}, {0.5f, 0}}}));
    animator.AddState(PodiumClip("Switch", 1.3f, {.reward = {{0, 1}, {0.4f, 0}, {0.8f, 0}, {1.3f, 1, Ease::OutBack}}}));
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
}

void CCrateOpeningAnimatorManager::PlayClipSound(EAudioSound sound) {
    PlaySound(sound);
}

void CCrateOpeningAnimatorManager::Burst() {
    wheel->Podium->ShatterCrate();
    ThrowConfetti();
}

void CCrateOpeningAnimatorManager::ThrowConfetti() {
    constexpr int fewestPieces = 50;
    constexpr int piecesPerRarity = 14;
    const ERarity rarity = wheel->Podium->LitRarity();
    confetti->color = {CResources::Instance().Rarity[rarity].rarityColor, palette::Lamp};
    confetti->bursts = {{0, fewestPieces + piecesPerRarity * ToUnderlying(rarity)}};
    confetti->StopAndClear();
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
