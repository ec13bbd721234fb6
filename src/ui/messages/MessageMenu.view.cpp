/*
 * Registers the message menu and lays out its controls: title, scrolling text, a row for rewards
 * and a row with two buttons. It only creates and connects them, and leaves texts, icons and
 * amounts from the message to be set later.
 */
#include "ui/messages/MessageMenu.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "platform/text/Label.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/texts/TextWithHyperlinks.h"

namespace tramvik {

// Registers during static initialization and lasts until the program ends. Without a preload level
// the menu is not built ahead.
const CMenuRegistration messageMenu(EGlobalMenuId::Message, Template<CMessageMenu>("Message", &CMessageMenu::Build));

CMessageMenu& CMessageMenu::Build(GameObject& root) {
    auto& menu = root.Add<CMessageMenu>();
    const auto window = kit::Window(root, {}, {1100, 720});
    menu.UseWindow(window);
    menu.header = window.title;
    menu.header->SetStyle(menu.header->Style().Untrusted());

    // The card grows into the space that the rows below leave free, and longer text scrolls inside
    // it.
    const auto text = kit::ScrollList(kit::Card(window.body, "Letter").Grow(), "Scroll");
    menu.scroll = text.view;
    menu.content = text.content.Label("Text", theme::Paragraph.Sized(32).Left()).Add<CTextWithHyperlinks>();

    // Stays empty here; the tiles come from `CMessageMenuRewardItem::Build`.
    menu.rewardsRow = window.body.Row("Rewards", theme::Gap).Align(anchor::Center);
    const auto buttons = window.body.Row("Buttons", theme::GapLarge).Align(anchor::Center);
    menu.urlButton = kit::Button(buttons, "Link", kit::Role::Navigate).MinWidth(360);
    menu.confirmButton = kit::Button(buttons, "Collect", kit::Role::Confirm, "Generic.Collect").MinWidth(360);
    return menu;
}

CMessageMenuRewardItem& CMessageMenuRewardItem::Build(GameObject& root) {
    auto& item = root.Add<CMessageMenuRewardItem>();
    const auto tile =
        kit::Node(root).Row(theme::Gap).Pad(theme::GapLarge, theme::Gap).Paint(theme::Sand, theme::CardCorner);
    item.icon = tile.Icon("Icon", 64);
    item.amount = tile.Label("Amount", theme::Title);
    return item;
}

} // namespace tramvik
