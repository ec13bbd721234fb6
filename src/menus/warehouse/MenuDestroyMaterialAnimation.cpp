#include "menus/warehouse/MenuDestroyMaterialAnimation.h"

#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "engine/timers/Timer.h"
#include "platform/animation/Animator.h"
#include "platform/animation/Curve.h"
#include "platform/base/Random.h"
#include "platform/canvas/Image.h"
#include "platform/scene/Time.h"

#include <algorithm>
#include <utility>

namespace tramvik {

void CMenuDestroyMaterialParticle::Execute(const SpritePtr& sprite, Vec2 from, Vec2 to, float duration,
                                           Action<> onArrival) {
    if (sprite) {
        icon->SetSprite(sprite);
    }
    startPoint = from;
    endPoint = to;
    travelDuration = duration;
    travelTime = 0;
    onComplete = std::move(onArrival);
    GetTransform().SetLocalEulerAngles({0, 0, SharedRandom::Range(0.f, 360.f)});
    Update();
}

void CMenuDestroyMaterialParticle::Update() {
    constexpr float DegreesPerSecond = 100;
    static const Curve scaleCurve{{0, 0.4f}, {0.15f, 1}, {0.75f, 1}, {1, 0}};
    travelTime += Time::Delta();
    const float share = std::min(1.f, travelTime / travelDuration);
    GetTransform().Rotate({0, 0, DegreesPerSecond * Time::Delta()});
    GetRectTransform().SetAnchoredPosition(glm::mix(startPoint, endPoint, share));
    GetTransform().SetLocalScale(scaleCurve.Evaluate(share));
    if (travelTime > travelDuration) {
        std::exchange(onComplete, {})();
    }
}

void CMenuDestroyMaterialAnimation::OnMenuOpenStart() {
    anim->SetEnabled(true);
    anim->Rebind();
    playingSounds.emplace_back().Hold(PlaySound(EAudioSound::RecyclatorLoop, true)).FadeIn(0.3f);
}

void CMenuDestroyMaterialAnimation::OnMenuCloseEnd() {
    for (CHeldSound& sound : playingSounds) {
        sound.FadeOutAndStop(0.2f);
    }
    playingSounds.clear();
    anim->SetEnabled(false);
    timer->Clear();
    StopAllRoutines();
    materialParticles->ReturnAllRunningInstances();
    scrapParticles->ReturnAllRunningInstances();
}

void CMenuDestroyMaterialAnimation::AnimateDestroy(EMaterialId material, int amount) {
    const auto drop = [this, sprite = SpriteOf(material, EImageSize::L_or_Xl)] {
        const Vec2 from = glm::mix(startPointTubeLeft, startPointTubeRight, SharedRandom::Range(0.f, 1.f));
        Launch(*materialParticles, sprite, from, {0, -400}, 0.75f);
    };
    anim->SetTrigger("ExecuteAnimLayer1");
    StartRoutine(Stream(amount, 0.6f, Bind(this, drop)));
    timer->AddTimer(Bind(this, &CMenuDestroyMaterialAnimation::Grind), 0.35f);
    timer->AddTimer(Bind(this, [this] { anim->SetTrigger("ExecuteAnimLayer3"); }), 1.4f);
    outputScrapsCount = amount;
}

void CMenuDestroyMaterialAnimation::Grind() {
    playingSounds.remove_if([](const CHeldSound& sound) { return !sound.IsPlaying(); });
    playingSounds.emplace_back().Hold(PlaySound(EAudioSound::RecyclatorRecycling));
    anim->SetTrigger("ExecuteAnimLayer2");
}

void CMenuDestroyMaterialAnimation::anim_EjectScrap() {
    constexpr int MinScraps = 10;
    const auto eject = [this] {
        const Vec2 from = glm::mix(startPointExitBottom, startPointExitTop, SharedRandom::Range(0.f, 1.f));
        Launch(*scrapParticles, nullptr, from, {-350, SharedRandom::Range(-400.f, 400.f)}, 0.65f);
    };
    StartRoutine(Stream(std::max(MinScraps, outputScrapsCount), 0.3f, Bind(this, eject)));
}

Routine CMenuDestroyMaterialAnimation::Stream(int count, float duration, Action<> emit) {
    float elapsed = 0;
    for (int i = 0; i < count; ++i) {
        for (; elapsed < duration * static_cast<float>(i) / static_cast<float>(count); elapsed += Time::Delta()) {
            co_await WaitFrame();
        }
        emit();
    }
}

void CMenuDestroyMaterialAnimation::Launch(Pool& pool, const SpritePtr& sprite, Vec2 from, Vec2 way, float duration) {
    CMenuDestroyMaterialParticle& particle = pool.Get().item;
    particle.Execute(sprite, from, from + way, duration, Bind(this, [&pool, &particle] { pool.Return(particle); }));
}

} // namespace tramvik
