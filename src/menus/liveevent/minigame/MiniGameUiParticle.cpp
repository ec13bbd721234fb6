#include "menus/liveevent/minigame/MiniGameUiParticle.h"

#include "platform/particles/CanvasParticles.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/scene/Time.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

CMiniGameUiParticle& CMiniGameUiParticle::Build(GameObject& root, std::vector<ParticleSettings> emitters,
                                                float totalDuration) {
    auto& built = root.Add<CMiniGameUiParticle>();
    built.totalDuration = totalDuration;
    built.GetRectTransform().SetSize({0, 0});
    built.particle = root.Add<CanvasParticles>();
    built.particle->raycastTarget = false;
    for (ParticleSettings& settings : emitters) {
        settings.loop = false;
        settings.playOnEnable = false;
        RectTransform::Create("Emitter", root).Object().Add<ParticleSystem>(std::move(settings));
    }
    return built;
}

void CMiniGameUiParticle::PoolInit() {
    Object().SetActive(false);
}

void CMiniGameUiParticle::Enable() {
    StopMoveTween();
    Object().SetActive(true);
    particle->SetEnabled(true);
    EndTime = Time::Now() + totalDuration;
    particle->Play();
}

void CMiniGameUiParticle::Disable(Action<> onComplete) {
    particle->StopAndClear();
    Object().SetActive(false);
    if (onComplete) {
        onComplete();
    }
    StopMoveTween();
}

void CMiniGameUiParticle::SetPosition(Vec3 position) {
    StopMoveTween();
    GetTransform().SetPosition(position);
}

void CMiniGameUiParticle::MoveUp() {
    constexpr float Rise = 230;
    moverParticleTween = tweens::AnchoredMoveY(GetRectTransform(), GetRectTransform().AnchoredPosition().y + Rise, 0.5f)
                             .SetEase(Ease::InOutSine);
}

void CMiniGameUiParticle::StopMoveTween() {
    moverParticleTween.Kill();
}

} // namespace tramvik
