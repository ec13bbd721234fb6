#include "menus/shop/offers/SpecialOffersShopSegment.h"

#include "art/kit/Kit.h"
#include "menus/shop/tiles/ShopTile.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

CSpecialOffersShopSegment& CSpecialOffersShopSegment::Build(GameObject& root, GameObject& header) {
    auto& segment = root.Add<CSpecialOffersShopSegment>();
    segment.spacing = shop::TileGap;
    segment.productsCG = root.Add<CanvasGroup>();

    const auto chip = kit::Chip(header, "NewOffers", theme::HudPill).Hidden();
    chip.Icon("Icon", theme::IconSmall, "⏳");
    segment.countdownChip = chip;
    segment.countdown = chip.Label("Text", theme::Strong.Colored(theme::White)).Add<CUiCountdown>();
    return segment;
}

} // namespace tramvik
