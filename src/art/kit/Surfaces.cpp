/*
 * Puts together the kit's surfaces, from whole windows and dialogs down to cards, chips and
 * dividers. BuildWindow makes the frame, header and body that Window and Dialog share; Window then
 * fixes a preferred height, while Dialog adds a row of buttons. The other functions build on a
 * given node and hand back the one that the caller goes on with.
 */
#include "art/kit/Kit.h"

#include "platform/canvas/Canvas.h"
#include "platform/canvas/layout/LayoutElement.h"
#include "platform/canvas/layout/LayoutGroup.h"

namespace tramvik::kit {

namespace {

/// A large window leaves the status bar free.
constexpr Padding WindowMargins{theme::GapLarge, theme::GapLarge, 128, 52};

WindowParts BuildWindow(Node menu, const Words& title, float width) {
    if (const auto* canvas = menu.Object().Find<Canvas>(); !canvas || !canvas->IsRoot()) {
        menu.Fill();
    }
    const Node root = menu.Box("Window").Fill();
    const Node frame = root.Box("Frame", Stretch::None).Column(0);
    // The minimum of zero lets the frame become narrower than the wanted width where there is less
    // room.
    frame.Get<LayoutElement>().SetMin(AxisX, 0).SetPreferred(AxisX, width);
    // The frame itself is clear and only casts the shadow. What shows is painted by the panel and
    // the header, which together cover it.
    frame.Paint({.corners = theme::WindowCorner,
                 .top = Color::Clear,
                 .bottom = Color::Clear,
                 .shadowColor = theme::Shadow,
                 .shadowOffset = {0, -12},
                 .shadowBlur = 56});
    frame.Solid();
    // The panel stops just under the header, or it would show in the smoothing of the header's edges.
    const Node panel = frame.Box("Panel").Fill({.top = theme::HeaderHeight - 2});
    panel.Paint({.corners = Corners::Bottom(theme::WindowCorner)}).Tint(theme::Panel);

    const Node header = frame.Row("Header", theme::Gap).Height(theme::HeaderHeight);
    header.Pad({.left = theme::GapHuge, .right = theme::GapLarge});
    header.Paint(
        {.corners = Corners::Top(theme::WindowCorner), .top = theme::HeaderTop, .bottom = theme::HeaderBottom});
    // The title takes the spare width, which pushes the extras and the close button to the right
    // end.
    const Node titleLabel = header.Label("Title", theme::OnColor(theme::Title).Left(), title).Grow();
    const Node extras = header.Row("Extras", theme::Gap);
    const Node close = CloseButton(header);

    // Grows into the height that the header leaves. The panel is painted behind it by a separate
    // node, so the body needs no paint.
    const Node body = frame.Column("Body", theme::GapLarge).Grow();
    body.Pad({theme::GapHuge, theme::GapHuge, theme::GapLarge, theme::GapHuge});
    return {root, frame, header, titleLabel, extras, close, body};
}

} // namespace

WindowParts Window(Node menu, const Words& title, Vec2 size) {
    const WindowParts window = BuildWindow(menu, title, size.x);
    window.root.Pad(WindowMargins);
    // As with the width, the wanted height gives way on a small screen because the minimum is
    // zero.
    window.frame.Get<LayoutElement>().SetMin(AxisY, 0).SetPreferred(AxisY, size.y);
    return window;
}

// Sets no height, so the frame takes it from its contents.
DialogParts Dialog(Node menu, const Words& title, float width) {
    const WindowParts window = BuildWindow(menu, title, width);
    window.root.Pad(theme::GapLarge);
    window.body.Pad(theme::GapHuge);
    const Node buttons = window.frame.Row("Buttons", theme::GapLarge).Align(anchor::Center);
    // No padding on top, since the bottom padding of the body already keeps the buttons apart from
    // it.
    buttons.Pad({theme::GapHuge, theme::GapHuge, 0, theme::GapHuge});
    return {window, buttons};
}

Node Scrim(Node parent, std::string name) {
    // Black, since a tint would show where two lie over one another.
    constexpr Color Dimness = Color::Black.WithAlpha(0.6941f);
    return parent.Box(std::move(name)).Fill().Paint(Dimness).Solid();
}

Node Card(Node parent, std::string name) {
    const Node card = parent.Column(std::move(name), theme::Gap).Pad(theme::GapLarge);
    card.Paint({.corners = theme::CardCorner,
                .shadowColor = theme::Shadow.WithAlpha(0.14f),
                .shadowOffset = {0, -3},
                .shadowBlur = 12});
    return card.Tint(theme::Card).Solid();
}

// Lets the art reach the card's edges although the slot lies within the padding. With a height of
// 200 and a padding of 16, the slot is 184 high and the negative insets pull the art up by 16, so
// it is 200 high from the card's top edge. This holds only if the slot is the card's first child,
// and the card must have a layout group to read the padding from.
Node CardArt(Node card, Color color, float height, std::string name) {
    const Padding padding = card.Get<LayoutGroup>().GetPadding();
    const Node slot = card.Box(name + "Slot").Height(height - padding.top);
    const Node art = slot.Box(std::move(name)).Fill({-padding.left, -padding.right, -padding.top, 0});
    // The lower end is partly clear, so the art fades towards the card's own colour. The tint then
    // colours the whole gradient.
    art.Paint({.corners = Corners::Top(theme::CardCorner), .bottom = theme::White.WithAlpha(0.45f)});
    return art.Tint(color);
}

Node Rim(Node card, std::string name, Color color) {
    // The border's own colour without alpha, so that only the alpha changes where the border meets
    // the hollow.
    const Color hollow = color.WithAlpha(0);
    return card.Box(std::move(name))
        .Fill()
        .Paint({.corners = theme::CardCorner, .top = hollow, .bottom = hollow, .borderWidth = 6, .borderColor = color});
}

Node Inset(Node parent, std::string name) {
    return parent.Column(std::move(name), theme::GapSmall).Pad(theme::Gap).Paint(theme::Panel, theme::InsetCorner);
}

Node Chip(Node parent, std::string name, Color color) {
    // Without stretching, the chip stays as wide as its contents instead of filling a column.
    const Node chip = parent.Box(std::move(name), Stretch::None).Row(theme::GapSmall).Align(anchor::Center);
    return chip.Pad(theme::Gap, 4).Paint(color, theme::Round);
}

Node Badge(Node parent, std::string name, Color color, const Words& words) {
    const Node badge = Chip(parent, std::move(name), color);
    badge.Label("Text", theme::SmallStrong.Colored(theme::White), words);
    return badge;
}

Node Divider(Node parent) {
    const Node line = parent.Box("Divider").Paint(theme::Track, theme::Round);
    // A minimum both ways lets one divider serve in a column and in a row: the parent stretches it
    // along one axis and it stays 2 thick on the other.
    return line.MinWidth(2).MinHeight(2);
}

Node Amount(Node parent, std::string name, const Picture& icon, const TextStyle& style) {
    const Node row = parent.Box(std::move(name), Stretch::None).Row(theme::GapSmall);
    // The icon is a little larger than the text and a whole number of units, so a text size of 30
    // gives 39. The label after it starts without words, for the caller to set.
    row.Icon("Icon", std::round(style.size * 1.3f), icon);
    row.Label("Text", style);
    return row;
}

// Fills its parent and covers what was added before it, so it belongs after the content that it
// locks.
Node LockOverlay(Node parent, const Words& reason, float corner) {
    const Node overlay = parent.Column("Lock", 0).Fill().Pad(theme::Gap).Align(anchor::Center);
    overlay.Paint(theme::Track.WithAlpha(0.8f), corner).Solid();
    // Opaque, or the words would mingle with those that show through.
    const Node notice = Inset(overlay, "Notice");
    notice.Icon("Icon", theme::IconLarge, "🔒");
    notice.Label("Text", theme::Strong.Wrapped(), reason);
    return overlay;
}

Node EmptyState(Node place, const Picture& picture, const Words& words) {
    // The given node itself becomes the column, so anything else placed in it is lined up with the
    // disc and the words.
    place.Column(theme::GapLarge).Pad(theme::GapHuge).Align(anchor::Center);
    const Node disc = place.Box("Disc").Size(240, 240).Paint(theme::Card.WithAlpha(0.7f), theme::Round);
    disc.Icon("Icon", theme::IconHuge, picture);
    place.Label("Text", theme::Heading.Colored(theme::SoftInk).Wrapped(), words);
    return place;
}

} // namespace tramvik::kit
