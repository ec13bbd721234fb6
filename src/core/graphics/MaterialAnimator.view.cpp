#include "core/graphics/MaterialAnimator.h"

#include "art/kit/Kit.h"
#include "platform/canvas/Image.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/particles/ParticleSystem.h"

namespace tramvik {

CMaterialGraphics& CMaterialGraphics::Build(GameObject& root) {
    auto& item = root.Add<CMaterialGraphics>();

    GameObject& glitter = root.CreateChild("Sparks");
    glitter.Add<CanvasParticles>();
    glitter.CreateChild("Emitter").Add<ParticleSystem>(
        ParticleSettings{.rateOverTime = 14,
                         .shape = {.kind = EmitterShape::Kind::Circle, .radius = 30},
                         .life = 0.5f,
                         .speed = 120.f,
                         .size = {12.f, 24.f},
                         .color = theme::Sand,
                         .colorOverLife = Gradient::Fade(0.1f, 0.5f)});

    item.icon = root.CreateChild("Icon").Add<Image>();
    item.icon->raycastTarget = false;
    return item;
}

CMaterialGlow& CMaterialGlow::Build(GameObject& root) {
    auto& item = root.Add<CMaterialGlow>();
    const Color light = theme::Sand.WithAlpha(0.5f);
    root.Add<Image>(Shape{.corners = Corners::Round, .top = light, .bottom = light, .softness = 24}).raycastTarget =
        false;
    RectOf(root).SetSize(Vec2(theme::IconMedium));
    return item;
}

CMaterialAnimator& CMaterialAnimator::Build(GameObject& root) {
    auto& animator = root.Add<CMaterialAnimator>();
    RectOf(root).Stretch();
    animator.glowHolder = root.CreateChild("Glows");
    animator.iconHolder = root.CreateChild("Icons");
    return animator;
}

} // namespace tramvik
