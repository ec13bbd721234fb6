#include "art/kit/Kit.h"

#include "platform/canvas/layout/LayoutGroup.h"

namespace tramvik::kit {

Node Button(Node parent, std::string name, Role role, const Words& caption) {
    return MakeButton(parent.Box(std::move(name), Stretch::Wide), role, caption);
}

Node SmallButton(Node parent, std::string name, Role role, const Words& caption) {
    return MakeButton(parent.Box(std::move(name), Stretch::Wide), role, caption, theme::SmallButtonHeight);
}

Node PriceButton(Node parent, std::string name, Role role, const Picture& currency, const Words& caption) {
    const Node button = Button(parent, std::move(name), role, caption);
    button["Caption"].Object().SetActive(!caption.IsEmpty());
    button["PriceIcon"].Object().SetActive(true);
    button["Price"].Object().SetActive(true);
    if (currency.sprite) {
        button["PriceIcon"].Get<Image>().SetSprite(currency.sprite);
    }
    return button;
}

Node IconButton(Node parent, std::string name, Role role, const Picture& icon, float size) {
    const Node button = MakeButton(parent.Box(std::move(name)).Width(size), role, {}, size);
    const float side = size * (IsSymbol(icon.sprite) ? 0.46f : 0.64f);
    button.Pad({.bottom = button.Get<LayoutGroup>().GetPadding().bottom});
    button["Caption"].Hidden();
    button["Icon"].Size(side, side);
    button.Get<ButtonFace>().SetIcon(icon);
    return button;
}

Node CloseButton(Node parent, std::string name) {
    const Node button = IconButton(parent, std::move(name), Role::Danger, Symbol::Close);
    button["Face"].Get<Image>().raycastPadding = Padding::All(-theme::Gap);
    return button;
}

Node MakeButton(Node node, Role role, const Words& caption, float height) {
    const bool isSmall = height < theme::ButtonHeight;
    const TextStyle style = isSmall ? theme::ButtonText.Sized(theme::Strong.size) : theme::ButtonText;
    const float iconSize = std::round(style.size * 1.3f);

    node.Row(theme::GapSmall).Align(anchor::Center).Pad(theme::GapLarge, 0).Height(height);
    const Node face = node.Box("Face").Fill().Paint(theme::White).Solid();
    node.Icon("Icon", iconSize).Hidden();
    node.Label("Caption", style, caption);
    node.Icon("PriceIcon", iconSize).Hidden();
    node.Label("Price", style).Hidden();

    auto& button = node.Object().GetOrAdd<tramvik::Button>();
    button.colors.pressed = button.colors.disabled = theme::White;
    button.SetTargetGraphic(&face.Get<Image>());
    node.Add<ButtonFace>(node, role);
    return node;
}

} // namespace tramvik::kit
