#include "menus/warehouse/MenuDestroyMaterialAnimation.h"

#include "art/kit/Kit.h"
#include "art/sounds/AudioSound.h"
#include "engine/audio/AudioSourceHandler.h"
#include "game/assets/Looks.h"
#include "game/audio/AudioController.h"
#include "platform/animation/Ease.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/render/RenderFwd.h"
#include "platform/tween/Tweens.h"
#include "protocol/ids/MaterialId.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace tramvik {

namespace {

constexpr float RecyclerSoundFade = 0.2f;
constexpr int MinScraps = 10;

/// Spreads the particles of a stream evenly over -1 to 1, in no visible order.
float ScatterOf(int index) {
    return std::fmod(0.5f + static_cast<float>(index) * 0.618f, 1.f) * 2 - 1;
}

} // namespace

void CMenuDestroyMaterialAnimation::OnMenuOpenStart() {
    Keep(PlaySound(EAudioSound::RecyclatorLoop, true));
}

void CMenuDestroyMaterialAnimation::Keep(IAudioSourceHandler& sound) {
    playingSounds.emplace_back(sound);
    sound.OnStoppedPlaying.AddListener(Bind(this, [this](IAudioSourceHandler& ended) {
        std::erase_if(playingSounds, [&](const auto& kept) { return kept.Get() == &ended; });
    }));
}

void CMenuDestroyMaterialAnimation::OnMenuCloseEnd() {
    tweens::Kill(*this);
    for (const auto& particle : particles) {
        particle->Object().SetActive(false);
    }
    for (const auto& sound : std::exchange(playingSounds, {})) {
        if (sound) {
            sound->FadeOut(RecyclerSoundFade, 0, Unowned([sound] { sound->StopPlaying(); }));
        }
    }
}

void CMenuDestroyMaterialAnimation::AnimateDestroy(EMaterialId material, int amount) {
    const SpritePtr sprite = SpriteOf(material);
    for (int i = 0; i < amount; ++i) {
        const float x = 130 + 70 * ScatterOf(i);
        Launch(sprite, {x, 260}, {x, -40}, 0.6f * static_cast<float>(i) / static_cast<float>(amount), 0.75f);
    }
    tweens::DelayedCall(*this, 0.35f, Bind(this, &CMenuDestroyMaterialAnimation::Grind));
    tweens::DelayedCall(*this, 1.4f, Bind(this, [this, amount] { anim_EjectScrap(amount); }));
}

void CMenuDestroyMaterialAnimation::Grind() {
    Keep(PlaySound(EAudioSound::RecyclatorRecycling));
    tweens::Complete(*machine);
    tweens::ShakeRotation(*machine, {0, 0, 3}, 1.2f, 20);
    float turn = 720;
    for (const auto& gear : gears) {
        tweens::LocalRotate(*gear, {0, 0, turn}, 1.4f).SetRelative();
        turn = -turn;
    }
}

void CMenuDestroyMaterialAnimation::anim_EjectScrap(int amount) {
    const int count = std::max(MinScraps, amount);
    for (int i = 0; i < count; ++i) {
        const Vec2 outlet{-40, -130 + 20 * ScatterOf(i + 3)};
        Launch(IconSprite(std::string_view(i % 2 ? "🔩" : "🪨")), outlet, outlet + Vec2{-350, 200 * ScatterOf(i)},
               0.3f * static_cast<float>(i) / static_cast<float>(count), 0.65f);
    }
}

void CMenuDestroyMaterialAnimation::Launch(const SpritePtr& sprite, Vec2 from, Vec2 to, float delay, float duration) {
    const auto idle =
        std::ranges::find_if(particles, [](const auto& particle) { return !particle->Object().IsActiveSelf(); });
    const Ref<Image> image =
        idle != particles.end()
            ? *idle
            : particles.emplace_back(
                  kit::Node(*particleLayer).Icon("Particle", theme::IconMedium).At(anchor::Center).Get<Image>());
    image->SetSprite(sprite);
    image->Object().SetActive(true);
    RectOf(*image).SetLocalScale(Vec3(0));
    const auto step = [=](float share) {
        RectTransform& rect = RectOf(*image);
        rect.SetAnchoredPosition(from + (to - from) * share);
        rect.SetLocalEulerAngles({0, 0, to.x * 7 + to.y + 100 * duration * share});
        rect.SetLocalScale(Vec3(std::min(1.f, 6 * std::min(share, 1 - share))));
    };
    tweens::Value(*this, 0.f, 1.f, duration, Bind(this, step))
        .SetEase(Ease::Linear)
        .SetDelay(delay)
        .OnComplete(Bind(this, [image] { image->Object().SetActive(false); }));
}

} // namespace tramvik
