/*
 * Assembles HUD tiles, pills, bars, count markers and bubbles from chains of Node calls. Bubble is
 * the base of Tooltip and NameTag, and PointBubble sets its face, padding, pivot and tail together
 * so that they agree. Children such as `Caption`, `Face` and `Tail` are looked up by name after
 * they are built, so renaming one breaks those lookups.
 */
#include "art/kit/Kit.h"

#include "platform/canvas/layout/LayoutGroup.h"

namespace tramvik::kit {

namespace {

constexpr float PillHeight = 64;
constexpr float MarkerSize = 44;
constexpr float TailSide = 28;
/// From a bubble's body to the tip of its tail.
constexpr float TailLength = 16;

Node FillTile(Node tile, float iconSize, const Picture& icon, const Words& caption) {
    tile.Column(0).Pad({4, 4, 6, 10}).Align(anchor::Center);
    tile.Icon("Icon", iconSize, icon);
    tile.Label("Caption", theme::SmallStrong.Sized(theme::SmallestType), caption);
    // Lies outside the column, so showing it later does not move the icon or the caption.
    Marker(tile).Hidden();
    return tile;
}

} // namespace

Node HudPanel(Node parent, std::string name, Vec2 size) {
    const Node tile = parent.Box(std::move(name)).Size(size);
    tile.Paint({.corners = theme::WindowCorner - 4,
                .bottom = theme::Panel.Shaded(0.97f),
                .lipHeight = 6,
                .lipColor = theme::Disabled,
                .shadowColor = theme::Shadow,
                .shadowOffset = {0, -6},
                .shadowBlur = 20});
    return tile.Tappable();
}

Node HudTile(Node parent, std::string name, const Picture& icon, const Words& caption) {
    return FillTile(HudPanel(parent, std::move(name)), theme::IconLarge, icon, caption);
}

Node SmallHudTile(Node parent, std::string name, const Picture& icon, const Words& caption) {
    constexpr float IconSize = 74;
    const Node tile = FillTile(HudPanel(parent, std::move(name), theme::HudTileSmall), IconSize, icon, caption);
    tile["Caption"].Hidden();
    return tile;
}

Node Pill(Node parent, std::string name, const Picture& icon) {
    const Node pill = parent.Box(std::move(name), Stretch::None).Row(theme::GapSmall).Height(PillHeight);
    pill.Pad({.left = theme::Gap, .right = theme::GapLarge}).Paint(theme::HudPill, theme::Round);
    pill.Icon("Icon", 48, icon);
    pill.Label("Text", theme::ButtonText).MinWidth(96);
    return pill;
}

Node PillPlus(Node pill, std::string name) {
    // Replaces the pill's whole padding to narrow the right end for the button; the left is
    // repeated to keep it.
    pill.Pad({.left = theme::Gap, .right = theme::GapSmall});
    const Node plus = pill.Box(std::move(name)).Size(48, 48).Paint(theme::Confirm, theme::Round).Tappable();
    // Negative padding widens the tap area beyond the 48 unit circle.
    plus.Get<Image>().raycastPadding = Padding::All(-theme::GapSmall);
    plus.Icon("Sign", 26, Symbol::Plus);
    return plus;
}

Node HudBar(Node parent, std::string name, Color color) {
    const Node bar = ProgressBar(parent, std::move(name), color, 44).Tint(theme::HudPill);
    bar["Text"].Get<Label>().SetStyle(theme::OnColor(theme::SmallStrong));
    return bar;
}

// A single narrow character leaves a circle 44 across, and longer text widens it. `At` lets the
// width follow the text, but keeps the height that was set before it.
Node Marker(Node parent, std::string name) {
    const Node marker = parent.Box(std::move(name)).Height(MarkerSize).MinWidth(MarkerSize).Pad(12, 0);
    marker.At(anchor::TopRight, {10, 10});
    marker.Paint({.corners = theme::Round, .top = theme::Danger, .bottom = theme::Danger, .borderWidth = 3});
    marker.Label("Count", theme::SmallStrong.Colored(theme::White), Literal("!"));
    marker.Add<MarkerFace>(marker);
    return marker;
}

Node Bubble(Node parent, std::string name, Vec2 tailSide) {
    const Node bubble = parent.Column(std::move(name), theme::GapSmall).Align(anchor::Center).At(anchor::Center);
    // Face and tail are added before any content so that they lie behind it, and both sit outside
    // the column.
    bubble.Box("Face").Fill().Paint(
        {.corners = theme::CardCorner, .shadowColor = theme::Shadow, .shadowOffset = {0, -5}, .shadowBlur = 20});
    const Node tail = bubble.Box("Tail").Size(TailSide, TailSide).At(anchor::Center).Paint(theme::Card, 5);
    tail.GetRectTransform().SetLocalEulerAngles({0, 0, 45});
    PointBubble(bubble, tailSide);
    return bubble;
}

// `shift` slides the tail along its edge. For a tail at the bottom `outwards` is (0, -1): face and
// content give up 16 units below, and the pivot moves to that edge, so the bubble grows upwards
// from it.
void PointBubble(Node bubble, Vec2 tailSide, float shift) {
    const Vec2 outwards = (tailSide - anchor::Center) * 2.0f;
    const auto tailAt = [](float reach) { return reach > 0 ? TailLength : 0; };
    const Padding tailRoom{tailAt(-outwards.x), tailAt(outwards.x), tailAt(outwards.y), tailAt(-outwards.y)};
    bubble["Face"].Fill(tailRoom);
    bubble.Pad({tailRoom.left + theme::GapLarge, tailRoom.right + theme::GapLarge, tailRoom.top + theme::Gap,
                tailRoom.bottom + theme::Gap});
    bubble.GetRectTransform().SetPivot(tailSide);

    RectTransform& tail = bubble["Tail"].GetRectTransform();
    tail.SetAnchors(tailSide, tailSide);
    // Puts the tail's centre 18 units in, 2 past the face's edge. Turned by 45 degrees, the square
    // reaches 19.8 from its centre, less about 2 for the rounded corner, so the tip ends at the
    // bubble's edge.
    tail.SetAnchoredPosition(glm::abs(Vec2(outwards.y, outwards.x)) * shift - outwards * (TailLength + 2));
}

Node PointerArrow(Node parent, std::string name) {
    const Node arrow = parent.Box(std::move(name)).Size(112, 116).At(anchor::Center);
    arrow.GetRectTransform().SetPivot(anchor::Bottom);
    // Three rounded bars, drawn twice: first fatter and white, for a rim.
    for (const float rim : {12.f, 0.f}) {
        const Color color = rim > 0 ? theme::White : theme::Spend;
        for (const float side : {-1.f, 0.f, 1.f}) {
            const Node bar = arrow.Box("Bar").Size(30 + rim, (side == 0 ? 100 : 78) + rim).Paint(color, theme::Round);
            // The side bars' lower ends meet under the middle bar as the arrow's tip: the rounded
            // end is centred 24 units along the bar, which at 45 degrees is 17 across, and that
            // cancels the offset of 17.
            bar.At(anchor::Center, {side * 17, side == 0 ? 2 : -18});
            bar.GetRectTransform().SetLocalEulerAngles({0, 0, side * -45});
        }
    }
    return arrow;
}

Node Tooltip(Node parent, std::string name, const Words& words, float width) {
    // Only the width is fixed, so the height still follows the text.
    const Node bubble = Bubble(parent, std::move(name)).Width(width);
    bubble.Label("Text", theme::Paragraph, words);
    return bubble;
}

Node NameTag(Node parent, std::string name, const Picture& icon) {
    // Face and tail ignore the layout, so a row can replace the column without moving them.
    const Node tag = Bubble(parent, std::move(name)).Row(theme::GapSmall);
    // The extra length at the bottom is the tail's room. A later `PointBubble` would overwrite
    // this padding.
    tag.Pad({theme::Gap, theme::Gap, 12, 12 + TailLength});
    tag.Icon("Icon", theme::IconMedium, icon);
    tag.Label("Text", theme::Strong);
    return tag;
}

} // namespace tramvik::kit
