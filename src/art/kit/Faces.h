#pragma once

#include "art/kit/Icons.h"
#include "platform/base/Vector.h"
#include "platform/scene/Component.h"

#include <optional>
#include <string_view>

namespace tramvik {
class Image;
class Label;
class LayoutGroup;
class RectTransform;
class Selectable;
class Toggle;
} // namespace tramvik

// The components through which code changes the look of a kit element after it is built.
namespace tramvik::kit {

class Node;

/// What a button is for, which decides its colour.
enum class Role {
    Confirm,
    Navigate,
    /// Spends hard currency.
    Spend,
    Danger,
    /// Ads and premium things.
    Special,
    /// White, for the lesser choice.
    Quiet,
    /// Grey, but still tappable: it explains why not.
    Unavailable,
};

/// A button's colour, icon and price. It sinks while pressed, and is grey while its button is not interactable.
class ButtonFace final : public Component {
public:
    ButtonFace(const Node& button, Role initial);

    Role GetRole() const { return role; }
    void SetRole(Role value);
    /// Shows the caption, which is hidden while it has nothing to say.
    void SetCaption(std::string_view text);
    /// `{}` hides it.
    void SetIcon(const Picture& picture);
    void SetPrice(const Picture& currency, std::string_view amount);
    void HidePrice();
    /// A green button turns grey while its price cannot be paid.
    void SetPayable(bool value);

private:
    struct Look {
        Role role;
        bool pressed;

        bool operator==(const Look&) const = default;
    };

    void LateUpdate() override { Repaint(); }
    void Repaint();

    Ref<Selectable> control;
    Ref<LayoutGroup> content;
    Ref<Image> face;
    Ref<Image> icon;
    Ref<Label> caption;
    Ref<Image> priceIcon;
    Ref<Label> price;
    Role role;
    bool isPayable = true;
    std::optional<Look> shown;
};

enum class TabState { Normal, Selected, Locked };

/// The look of one tab of a tab bar.
class TabFace final : public Component {
public:
    explicit TabFace(const Node& tab);

    TabState State() const { return state; }
    void SetState(TabState value);

private:
    Ref<Image> face;
    Ref<Label> caption;
    Ref<GameObject> lock;
    TabState state = TabState::Normal;
};

/// The number on a marker.
class MarkerFace final : public Component {
public:
    explicit MarkerFace(const Node& marker);

    /// Hides the marker at zero.
    void SetCount(int count);
    /// Shows it with any short text, such as "!".
    void SetText(std::string_view text);

private:
    Ref<Label> label;
};

/// Slides a switch's knob after its toggle.
class SwitchFace final : public Component {
public:
    explicit SwitchFace(const Node& track);

private:
    void OnEnable() override;
    void LateUpdate() override;
    void Show(float share);

    Ref<Toggle> toggle;
    Ref<Image> face;
    Ref<RectTransform> knob;
    float position = 0;
    /// A value that is set as the view opens is shown without sliding.
    bool snaps = true;
};

/// Shrinks its object a little while a control is pressed.
class PressDip final : public Component {
public:
    explicit PressDip(Selectable& pressed);

private:
    void Follow();

    Ref<Selectable> control;
    std::optional<Vec3> restingScale;
};

} // namespace tramvik::kit
