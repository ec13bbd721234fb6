#include "menus/shop/rewards/OfferRewardVisuals.h"

#include "platform/canvas/CanvasGroup.h"
#include "ui/widgets/items/RewardTile.h"

namespace tramvik {

namespace {

CRewardTile& BuildOfferReward(GameObject& root, float size) {
    return CRewardTile::Build(
        root, {.iconSize = size * 0.8f, .amountPlace = CRewardTile::EAmountPlace::OnBadge, .prefix = ""});
}

} // namespace

CSpecialOfferRewardVisual& CSpecialOfferRewardVisual::Build(GameObject& root, float size) {
    auto& visual = root.Add<CSpecialOfferRewardVisual>();
    visual.tile = BuildOfferReward(root, size);
    visual.canvasGroup = root.Add<CanvasGroup>();
    visual.SetVisible(false);
    return visual;
}

CRegionPackCurrencyRewardVisual& CRegionPackCurrencyRewardVisual::Build(GameObject& root, float size) {
    auto& visual = root.Add<CRegionPackCurrencyRewardVisual>();
    visual.tile = BuildOfferReward(root, size);
    visual.canvasGroup = root.Add<CanvasGroup>();
    visual.SetVisible(false);
    return visual;
}

} // namespace tramvik
