#include "menus/container/ContainerMenuRewardTemplate.h"

#include "art/kit/Kit.h"
#include "art/kit/Rays.h"
#include "art/theme/Theme.h"
#include "menus/container/ContainerMenu.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/text/Label.h"
#include "ui/widgets/items/UiMaterialWrapper.h"

namespace tramvik {

namespace {

ParticleSettings ContainerConfetti(Color color) {
    return {.duration = 0.1f,
            .loop = false,
            .playOnEnable = false,
            .rateOverTime = 0,
            .bursts = {{0, 10}},
            .shape = {.radius = 30, .angle = 55},
            .life = {1.4f, 2.0f},
            .speed = {500.f, 1000.f},
            .size = {14.f, 20.f},
            .rotation = {0.f, 360.f},
            .spin = {-500.f, 500.f},
            .color = color,
            .acceleration = {0, -700, 0},
            .drag = 2,
            .colorOverLife = Gradient::Fade(0.02f, 0.75f),
            .sprite = IconSprite("⬜"),
            .stretch = 1.6f};
}

} // namespace

CContainerMenuRewardTemplate& CContainerMenuRewardTemplate::Build(GameObject& root, CContainerMenu& menu) {
    constexpr Color ConfettiColors[] = {theme::Danger, theme::Spend, theme::Confirm, theme::Navigate, theme::Special};
    auto& card = root.Add<CContainerMenuRewardTemplate>();
    card.parentMenu = menu;
    const auto slot = kit::Node(root).Size(280, 280);

    const auto box = slot.Box("Box").Size(240, 240).At(anchor::Center).Tappable();
    box.Get<Button>().OnClick.AddListener(Bind(&card, [&card] { card.parentMenu->ChooseReward(card); }));
    card.box = box;
    card.boxObject = box.Add<CanvasGroup>();
    card.boxGlow = box.Box("Glow")
                       .Size(150, 150)
                       .At(anchor::Center)
                       .Paint({.corners = theme::Round, .shadowColor = theme::White, .shadowBlur = 60});
    box.Icon("Picture", 210, "📦").At(anchor::Center);

    const auto unpacked = slot.Box("Reward").Fill();
    card.unpackedObject = unpacked.Add<CanvasGroup>();
    card.rays = kit::Rays(unpacked, 340, theme::Sand);
    card.rewardIcon = unpacked.Icon("Icon", 160).At(anchor::Center);
    card.evolutionStars = unpacked.Part<CUiMaterialWrapperEvolutionGraphics>("Stars", 40.0f).At(anchor::Top, {0, -20});
    card.rewardValue = unpacked.Label("Amount", theme::OnScene(theme::Title)).At(anchor::Bottom);

    const auto confetti = slot.Box("Confetti").Size(0, 0).At(anchor::Center);
    card.confetti = confetti.Add<CanvasParticles>();
    for (const Color color : ConfettiColors) {
        confetti.Object().CreateChild("Pieces").Add<ParticleSystem>(ContainerConfetti(color));
    }
    return card;
}

} // namespace tramvik
