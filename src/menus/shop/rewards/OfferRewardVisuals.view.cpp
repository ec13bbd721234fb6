#include "menus/shop/rewards/OfferRewardVisuals.h"

#include "art/kit/Kit.h"
#include "core/assets/ids/CurrencySpritePlacement.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/widgets/prices/CurrencyIcon.h"

namespace tramvik {

CSpecialOfferRewardVisual& CSpecialOfferRewardVisual::Build(GameObject& root, float size) {
    auto& visual = root.Add<CSpecialOfferRewardVisual>();
    const auto box = kit::Node(root).Size(size, size);
    visual.icon = box.Icon("Icon", size * 0.8f).At(anchor::Top);
    const auto background = box.Box("Amount").Size(0, 0).At(anchor::Bottom).Paint(theme::HudPill, theme::Round);
    visual.amountBg = background;
    visual.amountText = background.Label("Text", theme::SmallStrong.Colored(theme::White)).Fill();
    visual.padding = {2 * theme::Gap, theme::GapSmall};
    visual.canvasGroup = root.Add<CanvasGroup>();
    visual.SetVisible(false);
    return visual;
}

CRegionPackCurrencyRewardVisual& CRegionPackCurrencyRewardVisual::Build(GameObject& root, float size) {
    auto& visual = root.Add<CRegionPackCurrencyRewardVisual>();
    const auto box = kit::Node(root).Size(size, size);
    visual.icon =
        box.Icon("Icon", size * 0.8f).At(anchor::Top).Add<CCurrencyIcon>(ECurrencySpritePlacement::RegionPackReward);
    visual.value = kit::Badge(box, "Amount", theme::HudPill).At(anchor::Bottom)["Text"];
    visual.canvasGroup = root.Add<CanvasGroup>();
    visual.SetVisible(false);
    return visual;
}

} // namespace tramvik
