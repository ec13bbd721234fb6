/*
 * Builds the look of the cover, a painted card with a gift and a prompt to tap, and passes it to
 * the base class through UseCover.
 */
#include "menus/tradecenter/MenuTradeOfferOverlay.h"

#include "art/kit/Kit.h"
#include "art/kit/Rays.h"
#include "platform/canvas/CanvasGroup.h"

namespace tramvik {

CMenuTradeOfferOverlay& CMenuTradeOfferOverlay::Build(GameObject& root, CanvasGroup& obscured) {
    auto& overlay = root.Add<CMenuTradeOfferOverlay>();
    const auto cover = kit::Node(root).Fill();
    cover.Paint({.corners = theme::CardCorner,
                 .top = theme::Lighter(theme::Special, 0.3f),
                 .bottom = theme::Special,
                 .borderWidth = 5,
                 .borderColor = theme::Sand});
    // The group is handed in by the caller and not built here, so the overlay must be given the
    // one that holds the content it hides.
    overlay.obscuredCG = obscured;

    const auto gift = cover.Box("Gift").Size(200, 200).At(anchor::Top, {0, -theme::GapSmall});
    kit::Rays(gift, 200, theme::Sand);
    gift.Icon("Icon", 116, "🎁").At(anchor::Center);
    overlay.UseCover(
        cover, cover.Label("Text", theme::ButtonText, "TradeCenterMenu.TapToReveal").At(anchor::Center, {0, -92}));
    return overlay;
}

} // namespace tramvik
