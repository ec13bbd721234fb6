#include "menus/container/ContainerMenuRewardTemplate.h"

#include "art/kit/Confetti.h"
#include "art/kit/Kit.h"
#include "art/kit/Rays.h"
#include "art/theme/Theme.h"
#include "menus/container/ContainerMenu.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/text/Label.h"
#include "ui/widgets/items/UiMaterialWrapper.h"

namespace tramvik {

CContainerMenuRewardTemplate& CContainerMenuRewardTemplate::Build(GameObject& root, CContainerMenu& menu) {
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

    card.confetti = kit::Confetti(slot);
    return card;
}

} // namespace tramvik
