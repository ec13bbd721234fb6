#include "menus/tradecenter/MenuTradeOfferOverlay.h"

#include "art/kit/Kit.h"
#include "art/kit/Rays.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

CMenuTradeOfferOverlay& CMenuTradeOfferOverlay::Build(GameObject& root, CanvasGroup& obscured) {
    auto& overlay = root.Add<CMenuTradeOfferOverlay>();
    const auto cover = kit::Node(root).Fill();
    cover.Paint({.corners = theme::CardCorner,
                 .top = theme::Lighter(theme::Special, 0.3f),
                 .bottom = theme::Special,
                 .borderWidth = 5,
                 .borderColor = theme::Sand});
    cover.Tappable().Get<Button>().OnClick.AddListener(Bind(&overlay, &CMenuTradeOfferOverlay::OnButtonClick));
    overlay.canvasGroup = cover.Add<CanvasGroup>();
    overlay.obscuredCG = obscured;
    overlay.marker = CUiMarkerWrapper(cover);

    const auto gift = cover.Box("Gift").Size(200, 200).At(anchor::Top, {0, -theme::GapSmall});
    kit::Rays(gift, 200, theme::Sand);
    gift.Icon("Icon", 116, "🎁").At(anchor::Center);
    overlay.textTransform =
        cover.Label("Text", theme::ButtonText, "TradeCenterMenu.TapToReveal").At(anchor::Center, {0, -92});
    overlay.particleStart = cover.Box("Touch").Size(0, 0).At(anchor::Center);
    return overlay;
}

} // namespace tramvik
