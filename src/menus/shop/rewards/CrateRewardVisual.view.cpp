#include "menus/shop/rewards/CrateRewardVisual.h"

#include "art/kit/Kit.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Shape.h"

namespace tramvik {

CCrateRewardVisual& CCrateRewardVisual::Build(GameObject& root, float size) {
    auto& visual = root.Add<CCrateRewardVisual>();
    const auto box = kit::Node(root).Size(size, size);
    visual.canvasGroup = root.Add<CanvasGroup>();
    visual.icon = box.Icon("Crate", size);

    const auto tier = box.Box("Tier").Size(52, 52).At(anchor::BottomLeft, Vec2(size / 16));
    tier.Paint({.corners = theme::Round, .top = theme::HeaderTop, .bottom = theme::HeaderBottom, .borderWidth = 3});
    visual.tierNumber = CUiText(tier.Label("Number", theme::OnColor(theme::Strong)));
    visual.tierCG = tier.Add<CanvasGroup>();

    const auto count = kit::Badge(box, "Count", theme::HudPill).At(anchor::BottomRight);
    visual.amountText = count["Text"];
    visual.amountCG = count.Add<CanvasGroup>();
    return visual;
}

} // namespace tramvik
