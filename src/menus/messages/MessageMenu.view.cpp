/*
 * Registers the message menu and builds its component tree in code: a window with a picture beside
 * scrolling text, a strip of rewards below and a row of two buttons. Build only creates the parts
 * and stores references to them in the menu; texts, colours and visibility are filled in later by
 * Set. The reward tile has its own builder, which the pool receives as a template.
 */
#include "menus/messages/MessageMenu.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/text/Label.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/items/RewardTile.h"
#include "ui/widgets/texts/TextWithHyperlinks.h"

namespace tramvik {

constexpr Vec2 MessageRewardSize{264, 92};

// The constructor runs during static initialisation, so the menu is registered under its id
// without an explicit call.
const CMenuRegistration messageMenu(EGlobalMenuId::Message, Template<CMessageMenu>("Message", &CMessageMenu::Build));

CMessageMenu& CMessageMenu::Build(GameObject& root) {
    auto& menu = root.Add<CMessageMenu>();
    const auto window = kit::Window(root, {}, {1200, 720});
    menu.UseWindow(window);
    menu.header = window.title;
    menu.header->SetStyle(menu.header->Style().Untrusted());

    const auto letter = kit::Card(window.body, "Letter").Row(theme::GapLarge).Grow();
    const auto art = letter.Box("Art").Width(240).Paint(theme::Sky, theme::InsetCorner);
    // The same box serves as the coloured background and as the parent of the icon.
    menu.pictureBackground = art;
    menu.picture = art.Icon("Picture", 150).At(anchor::Center);
    const auto text = kit::ScrollList(letter.Box("Page").Column(0).Grow(), "Scroll");
    menu.scroll = text.view;
    // However long its words are, a letter scrolls and keeps its size.
    TextStyle type = theme::Paragraph.Sized(32).Left();
    type.minSize = 0;
    menu.content = text.content.Label("Text", type).Add<CTextWithHyperlinks>();

    const auto rewards = kit::ScrollArea(window.body, "Rewards", AxisX);
    // The strip is one tile high plus a gap: 92 and theme::GapLarge.
    rewards.view.Height(MessageRewardSize.y + theme::GapLarge);
    rewards.content.Grid(MessageRewardSize).Align(anchor::Top).Pad(0, 4);
    menu.rewardsPool = rewards.view.Add<CMessageMenuRewardsPool>();
    menu.rewardsPool->pooledObjectTemplates = {
        Template<CMessageMenuRewardItem>("Reward", &CMessageMenuRewardItem::Build)};

    const auto buttons = window.body.Row("Buttons", theme::GapLarge).Align(anchor::Center);
    // No caption here, because ShowButtons sets it for each message.
    menu.urlButton = kit::Button(buttons, "Link", kit::Role::Navigate).MinWidth(360);
    menu.confirmButton = kit::Button(buttons, "Collect", kit::Role::Confirm, "Generic.Collect").MinWidth(360);
    return menu;
}

CMessageMenuRewardItem& CMessageMenuRewardItem::Build(GameObject& root) {
    auto& item = root.Add<CMessageMenuRewardItem>();
    const auto card = kit::Card(root).Pad(theme::Gap, 0).Align(anchor::Center).Fill();
    item.tile = card.Part<CRewardTile>("Tile", CRewardTile::SStyle{.iconSize = 64,
                                                                   .amountPlace = CRewardTile::EAmountPlace::Beside,
                                                                   .amountText = theme::Heading,
                                                                   .prefix = ""});
    return item;
}

} // namespace tramvik
