/*
 * Paints the changing looks of buttons, tabs, markers and switches, on parts that the constructors
 * look up by name. A button's setters and its late update meet in one repaint, which works out the
 * whole look from role, payability and control state, and touches the parts only if that differs
 * from the look last shown. A switch eases towards its toggle frame by frame, while the press dip
 * follows the control's state event.
 */
#include "art/kit/Faces.h"

#include "art/kit/Node.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Toggle.h"
#include "platform/canvas/layout/LayoutGroup.h"
#include "platform/scene/Time.h"
#include "platform/text/Label.h"

namespace tramvik::kit {

namespace {

constexpr float ButtonLip = 6;
constexpr float ButtonSink = 4;
constexpr float DippedScale = 0.96f;
constexpr float SwitchSeconds = 0.12f;
constexpr int LargestMarkerCount = 99;

Color RoleColor(Role role) {
    switch (role) {
    case Role::Confirm:
        return theme::Confirm;
    case Role::Navigate:
        return theme::Navigate;
    case Role::Spend:
        return theme::Spend;
    case Role::Danger:
        return theme::Danger;
    case Role::Special:
        return theme::Special;
    case Role::Quiet:
        return theme::Panel;
    case Role::Unavailable:
        break;
    }
    return theme::Disabled;
}

Shape ButtonShape(Role role, bool pressed) {
    // The darkening comes first, so that the top and the lip derived from this colour darken with
    // it.
    const Color color = RoleColor(role).Shaded(pressed ? 0.94f : 1);
    const bool quiet = role == Role::Quiet;
    return {.corners = theme::ButtonCorner,
            .top = quiet ? theme::White : theme::Lighter(color, 0.04f).Shaded(1.1f),
            .bottom = color,
            .borderWidth = quiet ? 2.0f : 0.0f,
            .borderColor = theme::Track,
            .lipHeight = pressed ? ButtonLip - ButtonSink : ButtonLip,
            .lipColor = quiet ? theme::Disabled : color.Shaded(0.74f)};
}

/// Leaves a colour alone that code has chosen, such as red for a price that cannot be paid.
void SetButtonInk(Label& label, bool onWhite) {
    const TextStyle style = label.Style();
    // Only the ink that belongs to the other background is swapped, so repeated calls change
    // nothing and a red price stays red on both.
    if (style.color == (onWhite ? theme::White : theme::Ink)) {
        label.SetStyle(onWhite ? style.Colored(theme::Ink).Shadowed(0, Color::Clear) : theme::OnColor(style));
    }
}

} // namespace

ButtonFace::ButtonFace(const Node& button, Role initial)
    : control(button.Get<Selectable>()), content(button.Get<LayoutGroup>()), face(button["Face"].Get<Image>()),
      icon(button["Icon"].Get<Image>()), caption(button["Caption"].Get<Label>()),
      priceIcon(button["PriceIcon"].Get<Image>()), price(button["Price"].Get<Label>()), role(initial) {
    Repaint();
}

void ButtonFace::SetRole(Role value) {
    role = value;
    Repaint();
}

void ButtonFace::SetCaption(std::string_view text) {
    caption->SetText(text);
    caption->Object().SetActive(!text.empty());
}

void ButtonFace::SetIcon(const Picture& picture) {
    icon->SetSprite(picture.sprite);
    icon->Object().SetActive(picture.sprite != nullptr);
    // The look does not record the sprite, yet the icon's tint depends on it. Without the reset, a
    // quiet button that goes from an emoji to a symbol would skip the repaint and leave the symbol
    // white.
    shown.reset();
    Repaint();
}

void ButtonFace::SetPrice(const Picture& currency, std::string_view amount) {
    priceIcon->SetSprite(currency.sprite);
    priceIcon->Object().SetActive(currency.sprite != nullptr);
    price->SetText(amount);
    price->Object().SetActive(true);
}

void ButtonFace::HidePrice() {
    priceIcon->Object().SetActive(false);
    price->Object().SetActive(false);
}

void ButtonFace::SetPayable(bool value) {
    isPayable = value;
    Repaint();
}

void ButtonFace::Repaint() {
    // Neither a group above nor the lock of a menu's transition turns the button grey.
    const bool isGrey = !control->LooksInteractable() || (role == Role::Confirm && !isPayable);
    // `role` itself stays as it was set, so the button regains its colour once it is no longer
    // grey.
    const Look look{isGrey ? Role::Unavailable : role, control->State() == ControlState::Pressed};
    // Stores the new look and compares the old one. An empty `shown` equals no look, so the first
    // call paints.
    if (std::exchange(shown, look) == look) {
        return;
    }
    // Pressing moves the top down by 4 and cuts the lip from 6 to 2, so the bottom edge stays put.
    // The content's paddings go from 0 and 6 to 4 and 2; their sum holds, so the content shifts
    // without changing its size.
    const float sink = look.pressed ? ButtonSink : 0;
    face->SetShape(ButtonShape(look.role, look.pressed));
    face->GetRectTransform().Stretch({.top = sink});
    Padding padding = content->GetPadding();
    padding.top = sink;
    padding.bottom = ButtonLip - sink;
    content->SetPadding(padding);

    const bool onWhite = look.role == Role::Quiet;
    SetButtonInk(*caption, onWhite);
    SetButtonInk(*price, onWhite);
    icon->SetColor(onWhite && IsSymbol(icon->GetSprite()) ? theme::SoftInk : theme::White);
}

TabFace::TabFace(const Node& tab)
    : face(tab.Get<Image>()), caption(tab["Caption"].Get<Label>()), lock(tab["Lock"].Object()) {
    SetState(state);
}

void TabFace::SetState(TabState value) {
    state = value;
    const bool selected = state == TabState::Selected;
    face->SetColor(selected ? theme::Navigate : state == TabState::Locked ? theme::Track : theme::Card);
    caption->SetColor(selected ? theme::White : theme::SoftInk);
    lock->SetActive(state == TabState::Locked);
}

MarkerFace::MarkerFace(const Node& marker) : label(marker["Count"].Get<Label>()) {}

void MarkerFace::SetCount(int count) {
    // 99 shows as "99", and 100 as "99+".
    label->SetText(count > LargestMarkerCount ? std::to_string(LargestMarkerCount) + "+" : std::to_string(count));
    Object().SetActive(count > 0);
}

void MarkerFace::SetText(std::string_view text) {
    label->SetText(text);
    Object().SetActive(true);
}

SwitchFace::SwitchFace(const Node& track)
    : toggle(track.Get<Toggle>()), face(track.Get<Image>()), knob(track["Knob"].GetRectTransform()) {
    Show(0);
}

void SwitchFace::OnEnable() {
    snaps = true;
}

void SwitchFace::LateUpdate() {
    const float target = toggle->IsOn() ? 1 : 0;
    // A step of 1 spans the whole range, so a snap arrives at once. Otherwise a full slide takes
    // 0.12 seconds: a frame of 0.03 seconds moves the knob by a quarter.
    const float step = std::exchange(snaps, false) ? 1 : Time::UnscaledDelta() / SwitchSeconds;
    if (position != target) {
        // Clamping the target to within one step of `position` lands exactly on it in the end, so
        // the comparison above can stop the updates.
        Show(std::clamp(target, position - step, position + step));
    }
}

void SwitchFace::Show(float share) {
    position = share;
    face->SetColor(Color::Lerp(theme::Disabled, theme::Confirm, share));
    // The room left for a knob as wide as the track is high. A track of 100 by 60 gives 40, so the
    // offset runs from -20 to 20.
    const float travel = face->GetRectTransform().Width() - face->GetRectTransform().Height();
    knob->SetAnchoredPosition({(share - 0.5f) * travel, 0});
}

PressDip::PressDip(Selectable& pressed) : control(pressed) {
    pressed.OnStateChanged.AddListener(Bind(this, &PressDip::Follow));
}

// The scale from before the press is held only until the press ends, so other state changes find
// nothing to restore. The check on release repeats the multiplication made on the press, so it
// matches exactly unless something else has changed the scale.
void PressDip::Follow() {
    Transform& transform = GetTransform();
    if (control->State() == ControlState::Pressed) {
        restingScale = transform.LocalScale();
        transform.SetLocalScale(*restingScale * DippedScale);
    } else if (const std::optional<Vec3> resting = std::exchange(restingScale, std::nullopt)) {
        // An animation that has taken over the scale keeps it.
        if (transform.LocalScale() == *resting * DippedScale) {
            transform.SetLocalScale(*resting);
        }
    }
}

} // namespace tramvik::kit
