#include "menus/shop/offers/OfferCardFace.h"

#include "art/kit/Kit.h"
#include "art/kit/Rays.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/shop/offers/DynamicOfferSpriteBackground.h"
#include "platform/canvas/CanvasGroup.h"

namespace tramvik {

COfferCardFace& COfferCardFace::Build(GameObject& root, Vec2 size, ETitle hasTitle) {
    auto& face = root.Add<COfferCardFace>();
    const auto card = kit::Node(root).Size(size);

    const auto back = card.Box("Back").Fill().Solid();
    back.Paint({.corners = theme::CardCorner,
                .top = theme::White,
                .bottom = theme::White.Shaded(0.8f),
                .shadowColor = theme::Shadow,
                .shadowOffset = {0, -6},
                .shadowBlur = 16});
    const auto light = card.Box("Light").Fill().Clip(theme::CardCorner);
    const auto glow = light.Box("Glow").Size(Vec2(size.y)).At(anchor::Center);
    glow.Paint({.corners = theme::Round, .softness = size.y * 0.4f});
    kit::Rays(light, 1.6f * std::max(size.x, size.y), theme::White.WithAlpha(0.3f))
        .Add<CTweener>(tweenAssets::SwingIn());
    face.coloredBackground1 = {back.Get<Graphic>()};
    face.coloredBackground2 = {glow.Get<Graphic>()};
    face.spriteBackground = card.Part<CDynamicOfferSpriteBackground>("Remote", light.Add<CanvasGroup>());

    const Color clear = theme::White.WithAlpha(0);
    card.Box("Rim").Fill().Paint(
        {.corners = theme::CardCorner, .top = clear, .bottom = clear, .borderWidth = 5, .borderColor = theme::White});

    const float top = hasTitle != ETitle::None ? TitleHeight : theme::Gap;
    if (hasTitle != ETitle::None) {
        const float side = hasTitle == ETitle::BesideClose ? theme::GapHuge + theme::Gap : theme::GapLarge;
        const auto titles = card.Column("Titles", 0).Dock(anchor::Top, TitleHeight, Padding::Symmetric(side, 0));
        titles.Align(anchor::Center);
        // An offer brings its own words, of any length.
        TextStyle title = theme::OnScene(theme::Title.Sized(42));
        title.ellipsis = true;
        face.title = titles.Label("Title", title);
        face.subtitle = titles.Label("Subtitle", theme::OnScene(theme::Strong)).Hidden();
    }
    card.Box("Stage").Fill({.top = top, .bottom = FootHeight});
    card.Row("Foot", theme::Gap)
        .Dock(anchor::Bottom, FootHeight, Padding::Symmetric(theme::GapLarge, 0))
        .Align(anchor::Center);
    return face;
}

} // namespace tramvik
