#include "art/kit/Kit.h"

#include "platform/canvas/Mask.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/canvas/controls/Scrollbar.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/canvas/controls/Toggle.h"
#include "platform/canvas/layout/Fitters.h"
#include "platform/text/TextField.h"

namespace tramvik::kit {

namespace {

constexpr float KnobSize = 48;
constexpr float ScrollbarThickness = 8;
/// A list shows this much beyond its sides, for the shadows and the markers of its items.
constexpr float ScrollOverhang = 12;

Node Knob(Node parent) {
    const Node knob = parent.Box("Knob").Size(KnobSize, KnobSize).At(anchor::Center);
    return knob.Paint(
        {.corners = theme::Round, .shadowColor = theme::Shadow, .shadowOffset = {0, -2}, .shadowBlur = 8});
}

Node BarFill(Node track, Color color) {
    const Node fill = track.Box("Fill").Fill();
    fill.Paint({.corners = theme::Round, .top = theme::White.Shaded(1.14f)}).Tint(color);
    fill.Get<Image>().SetFillMethod(FillMethod::FromLeft);
    return fill;
}

void AddScrollbar(Node view, Axis axis) {
    const float outside = -(ScrollbarThickness + theme::GapSmall);
    const Node track = view.Box("Scrollbar");
    if (axis == AxisY) {
        track.Dock(anchor::Right, ScrollbarThickness, {.right = outside});
    } else {
        track.Dock(anchor::Bottom, ScrollbarThickness, {.bottom = outside});
    }
    const Node handle = track.Box("Handle").Fill().Paint(theme::Disabled, theme::Round).Solid();
    track.Add<Scrollbar>().Follow(view.Get<ScrollRect>(), axis, handle.GetRectTransform());
}

} // namespace

Node TabBar(Node parent, std::string name) {
    return parent.Row(std::move(name), theme::Gap).Height(theme::TabHeight);
}

Node Tab(Node bar, std::string name, const Words& caption) {
    const Node tab = bar.Row(std::move(name), theme::GapSmall).Height(theme::TabHeight);
    tab.Pad(theme::GapHuge, 0).Align(anchor::Center).Paint(theme::Card, theme::Round).Tappable();
    tab.Icon("Lock", theme::IconSmall, "🔒");
    tab.Label("Caption", theme::Strong, caption);
    Marker(tab).Hidden();
    tab.Add<TabFace>(tab);
    return tab;
}

Node ProgressBar(Node parent, std::string name, Color color, float height) {
    const Node bar = parent.Box(std::move(name), Stretch::Wide).Height(height).Paint(theme::Track, theme::Round);
    auto& slider = bar.Add<tramvik::Slider>();
    slider.SetInteractable(false);
    slider.SetFill(&BarFill(bar, color).GetRectTransform());
    // A disabled control lets the presses on what lies inside it go on to a button around it.
    slider.SetEnabled(false);
    bar.Label("Text", theme::SmallStrong).Fill(Padding::Symmetric(theme::GapSmall, 0));
    return bar;
}

Node Slider(Node parent, std::string name) {
    constexpr float TrackHeight = 20;
    const Node node = parent.Box(std::move(name), Stretch::Wide).Height(theme::SmallButtonHeight).Solid();
    const float margin = (theme::SmallButtonHeight - TrackHeight) / 2;
    const Node track = node.Box("Track").Fill(Padding::Symmetric(KnobSize / 2, margin));
    track.Paint(theme::Track, theme::Round);

    auto& slider = node.Add<tramvik::Slider>();
    slider.SetFill(&BarFill(track, theme::Navigate).GetRectTransform());
    const Node knob = Knob(track);
    knob.Box("Dot").Size(20, 20).Paint(theme::Navigate, theme::Round);
    slider.SetHandle(&knob.GetRectTransform());
    slider.SetTargetGraphic(&knob.Get<Image>());
    return node;
}

Node Switch(Node parent, std::string name) {
    const Node track = parent.Box(std::move(name)).Size(112, 64).Paint(theme::Disabled, theme::Round).Solid();
    track.Add<Toggle>().SetTargetGraphic(&Knob(track).Get<Image>());
    track.Add<SwitchFace>(track);
    return track;
}

Node TextField(Node parent, std::string name, const Words& placeholder) {
    const Node box = parent.Box(std::move(name), Stretch::Wide).Height(80);
    box.Paint({.corners = theme::InsetCorner, .borderWidth = 3, .borderColor = theme::Track}).Solid();

    const TextStyle style = theme::Body.Sized(theme::ButtonText.size).Left();
    const Node area = box.Box("Area").Fill(Padding::Symmetric(theme::GapLarge, 0)).Clip();
    const Node hint = area.Label("Placeholder", style.Colored(theme::Disabled), placeholder).Fill();
    const Node highlight = area.Box("Highlight").Fill().Paint(theme::Sky);
    const Node text = area.Label("Text", style).Fill();
    const Node caret = area.Box("Caret").Fill().Paint(theme::Navigate);
    box.Add<tramvik::TextField>().SetParts(text.Get<Label>(), caret.Get<Image>(), highlight.Get<Image>(),
                                           &hint.Get<Label>());
    return box;
}

ScrollParts ScrollList(Node parent, std::string name, Axis axis, float gap) {
    const ScrollParts list = ScrollArea(parent, std::move(name), axis);
    if (axis == AxisY) {
        list.content.Column(gap).Pad(0, theme::GapSmall);
    } else {
        list.content.Row(gap).Pad(theme::GapSmall, 0);
    }
    list.content.Add<SizeFitter>(FitMode::Unconstrained, FitMode::Unconstrained).SetMode(axis, FitMode::Preferred);
    return list;
}

ScrollParts ScrollArea(Node parent, std::string name, Axis axis) {
    const bool vertical = axis == AxisY;
    const Node view = parent.Box(std::move(name)).Grow().Solid();
    const Node viewport = view.Box("Viewport").Fill().Clip();
    viewport.Get<RectMask>().padding =
        vertical ? Padding::Symmetric(-ScrollOverhang, 0) : Padding::Symmetric(0, -ScrollOverhang);
    const Node content = viewport.Box("Content").Dock(vertical ? anchor::Top : anchor::Left, 0);

    auto& scroll = view.Add<ScrollRect>();
    scroll.SetViewport(viewport.GetRectTransform());
    scroll.SetContent(content.GetRectTransform());
    scroll.vertical = vertical;
    scroll.horizontal = !vertical;
    AddScrollbar(view, axis);
    return {view, content};
}

void TuckScrollbar(const ScrollParts& row) {
    row.view["Scrollbar"].Dock(anchor::Bottom, ScrollbarThickness, {theme::GapHuge, theme::GapHuge, 0, 2});
}

} // namespace tramvik::kit
