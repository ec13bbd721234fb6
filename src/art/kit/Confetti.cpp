#include "art/kit/Confetti.h"

#include "platform/particles/CanvasParticles.h"
#include "platform/particles/ParticleSystem.h"

namespace tramvik::kit {

namespace {

/// Bands of plain colours, so that no piece falls between two of them.
Gradient ConfettiColors() {
    return {{0, theme::Danger},      {0.2f, theme::Danger},   {0.2f, theme::Spend},
            {0.4f, theme::Spend},    {0.4f, theme::Confirm},  {0.6f, theme::Confirm},
            {0.6f, theme::Navigate}, {0.8f, theme::Navigate}, {0.8f, theme::Special}};
}

} // namespace

ParticleSettings ConfettiSettings(int pieces, float scale) {
    return {.duration = 0.1f,
            .loop = false,
            .playOnEnable = false,
            .rateOverTime = 0,
            .bursts = {{0, pieces}},
            .shape = {.radius = 30 * scale, .angle = 55},
            .life = {1.4f, 2.0f},
            .speed = {500 * scale, 1000 * scale},
            .size = {14 * scale, 20 * scale},
            .rotation = {0.f, 360.f},
            .spin = {-500.f, 500.f},
            .color = ConfettiColors(),
            .acceleration = {0, -700 * scale, 0},
            .drag = 2,
            .colorOverLife = Gradient::Fade(0.02f, 0.75f),
            .sprite = IconSprite("⬜"),
            .stretch = 1.6f};
}

Node Confetti(Node parent, int pieces, float scale) {
    const Node burst = parent.Box("Confetti").Size(0, 0).At(anchor::Center);
    burst.Add<CanvasParticles>();
    burst.Add<ParticleSystem>(ConfettiSettings(pieces, scale));
    return burst;
}

} // namespace tramvik::kit
