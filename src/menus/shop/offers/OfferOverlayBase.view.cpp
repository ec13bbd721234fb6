#include "menus/shop/offers/OfferOverlayBase.h"

#include "art/kit/Kit.h"
#include "art/kit/Rays.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Shape.h"

namespace tramvik {

void COfferOverlayBase::BuildCover(const kit::Words& title, const kit::Words& text) {
    const auto cover = kit::Node(Object()).Column(theme::GapLarge).Fill().Pad(theme::GapLarge).Align(anchor::Center);
    cover.Paint({.corners = theme::CardCorner, .top = theme::White, .bottom = theme::White.Shaded(0.8f)});
    face = cover;
    constexpr Vec2 GiftPlace{0, 64};
    kit::Rays(cover.Box("Light").Fill().Clip(theme::CardCorner), 1800, theme::White.WithAlpha(0.14f))
        .At(anchor::Center, GiftPlace);
    kit::Rays(cover, 320, theme::White.WithAlpha(0.6f)).At(anchor::Center, GiftPlace);
    // The words stand under the gift, since a hint arrow comes from above.
    gift = cover.Icon("Gift", 200, "🎁");
    cover.Label("Title", theme::OnColor(theme::Heading), title);
    UseCover(cover, cover.Label("Text", theme::OnColor(theme::Strong), text));
}

void COfferOverlayBase::UseCover(const kit::Node& cover, Ref<RectTransform> text) {
    cover.Tappable().Get<Button>().OnClick.AddListener(Bind(this, &COfferOverlayBase::OnButtonClick));
    canvasGroup = cover.Add<CanvasGroup>();
    marker.Holder = cover;
    textTransform = std::move(text);
    particleStart = cover.Box("ParticleStart").Size(0, 0).At(anchor::Center);
}

} // namespace tramvik
