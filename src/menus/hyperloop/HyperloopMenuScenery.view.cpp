/*
 * Builds the doors, the advisor's picture and the station's sign, and sets the sizes and positions
 * that the running code later switches between. The two door leaves hang on the sides of an
 * unpainted gap, so animating the width of the gap alone moves both of them.
 */
#include "menus/hyperloop/HyperloopMenuScenery.h"

#include "art/kit/Kit.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

CHyperloopDoorsAnimation& CHyperloopDoorsAnimation::Build(GameObject& root) {
    constexpr Vec2 Leaf{880, 800};
    auto& doors = root.Add<CHyperloopDoorsAnimation>();
    // The gap opens to 2 * 880 = 1760. When it shrinks to 0, each side moves in by 880 and the
    // leaves meet in the middle.
    doors.startSize = {2 * Leaf.x, Leaf.y};
    doors.finalSize = {0, Leaf.y};
    const auto gap = kit::Node(root).Size(doors.startSize).At(anchor::Center);
    doors.doorRect = gap;

    for (const auto& [side, inner] : {std::pair(anchor::Left, anchor::Right), {anchor::Right, anchor::Left}}) {
        // This is -1 for the left leaf and 1 for the right one. Pushed out by its whole width, a
        // leaf has its inner edge on the edge of the gap.
        const float outwards = side.x - inner.x;
        const auto leaf = gap.Box("Leaf").Size(Leaf).At(side, {outwards * Leaf.x, 0});
        leaf.Paint({.top = theme::Panel, .bottom = theme::Track}).Solid();
        leaf.Box("Stripe").Dock(anchor::Bottom, 56, {.bottom = 190}).Paint(theme::Navigate);
        leaf.Box("Seal").Dock(inner, 10).Paint(theme::SoftInk);
        leaf.Box("Pane")
            .Size(420, 240)
            .At(inner, {outwards * 90, 110})
            .Paint({.corners = 70,
                    .top = theme::HeaderTop,
                    .bottom = theme::Sky,
                    .borderWidth = 12,
                    .borderColor = theme::White});
    }
    return doors;
}

CHyperloopMenuBusinessMan& CHyperloopMenuBusinessMan::Build(GameObject& root) {
    auto& man = root.Add<CHyperloopMenuBusinessMan>();
    // It has to start hidden: SetShown ignores a state that is already set, so a visible start
    // would skip the renderer's setup on a wide screen.
    const auto figure = kit::Node(root).Width(279).Hidden().Box("Figure").Size(340, 612).At(anchor::Top, {0, -210});
    man.rawImage = figure.Add<RawImage>();
    // The picture must not catch taps.
    man.rawImage->raycastTarget = false;
    return man;
}

CHyperloopMenuTitle& CHyperloopMenuTitle::Build(GameObject& root) {
    auto& title = root.Add<CHyperloopMenuTitle>();
    title.usualAnchoredPos = {theme::GapLarge, -theme::GapLarge};
    title.lowAspectRatioAnchoredPos = {theme::GapLarge, -564};
    const auto sign = kit::Node(root).Row(theme::GapSmall).Align(anchor::Center).Size(279, 80);
    sign.At(anchor::TopLeft, title.usualAnchoredPos);
    sign.Paint(
        {.corners = theme::InsetCorner, .top = theme::HeaderTop, .bottom = theme::HeaderBottom, .borderWidth = 4});
    sign.Icon("Icon", theme::IconMedium, "🚄");
    sign.Label("Text", theme::OnColor(theme::Strong), "HyperloopMenu.Platform");
    return title;
}

} // namespace tramvik
