#include "menus/messages/AnnouncementsMenu.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "menus/messages/AnnouncementsContents.h"
#include "menus/messages/AnnouncementsSupport.h"
#include "platform/canvas/layout/GridLayout.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/OnClickActionButton.h"

namespace tramvik {

const CMenuRegistration announcementsMenu(EGlobalMenuId::Announcements,
                                          Template<CAnnouncementsMenu>("Announcements", &CAnnouncementsMenu::Build));
const CMainMenuButtonRegistration announcementsButton(EMainMenuButton::Announcements, &CAnouncementsMenuButton::Build);

namespace {

template <class Layout, class Card> Layout& AddCardStrip(kit::Node page, const char* cardName) {
    const auto list = kit::ScrollArea(page.Column(0), "Cards", AxisX);
    list.content.Grid(CAnnouncementsCard::CardSize, theme::GapLarge)
        .Pad(theme::GapSmall, theme::Gap)
        .Align(anchor::TopLeft);
    list.content.Get<GridLayout>().SetConstraint(GridConstraint::FixedRowCount, 1);
    auto& layout = list.view.Add<Layout>();
    layout.pooledObjectTemplates = {Template<Card>(cardName, &Card::Build)};
    return layout;
}

kit::Node AddFooterButton(kit::Node footer, const char* name, kit::Role role, const char* emoji, const char* caption) {
    const auto button = kit::SmallButton(footer, name, role, caption);
    button.Get<kit::ButtonFace>().SetIcon(emoji);
    return button;
}

} // namespace

CAnnouncementsMenu& CAnnouncementsMenu::Build(GameObject& root) {
    auto& menu = root.Add<CAnnouncementsMenu>();
    const auto window = kit::Window(root, "AnnouncementsMenu.Title");
    menu.UseWindow(window);

    const auto top = window.body.Row("Top", theme::GapLarge);
    const auto tabs = kit::TabBar(top);
    menu.nextUpdateDate = top.Label("NextUpdate", theme::Caption.Right().Untrusted()).Grow();
    const auto pages = window.body.Box("Pages").Grow();
    const auto addTab = [&](const char* name, const char* caption, kit::Node page) {
        const auto tab = kit::Tab(tabs, name, caption);
        menu.AddTab(tab, page.Fill());
        const auto sum =
            kit::Marker(tab, "Sum")
                .Paint({.corners = theme::Round, .top = theme::SoftInk, .bottom = theme::SoftInk, .borderWidth = 3});
        return STabCount{CUiMarkerWrapper(tab), sum["Count"]};
    };
    const auto news = pages.Part<CAnnouncementsNewsContent>("NewsPage");
    menu.newsContent = news;
    menu.newsCount = addTab("NewsTab", "AnnouncementsMenu.News.Title", news);
    menu.communityCount = addTab("CommunityTab", "AnnouncementsMenu.Community.Title",
                                 pages.Part<CAnnouncementsCommunityContent>("CommunityPage"));

    const auto footer = window.body.Row("Footer", theme::Gap);
    menu.facebookButton =
        AddFooterButton(footer, "Social", kit::Role::Quiet, "👍", "AnnouncementsMenu.SocialNetworks.Follow");
    menu.playStoreButton =
        AddFooterButton(footer, "Store", kit::Role::Quiet, "⭐", "AnnouncementsMenu.SocialNetworks.GooglePlay");
    footer.Spacer();
    menu.promoCodeButton =
        AddFooterButton(footer, "PromoCode", kit::Role::Confirm, "🎁", "AnnouncementsMenu.PromoCode");
    menu.promoCodeButton->Object().SetActive(CMenuRegistration::Exists(EGlobalMenuId::PromoCodeInput));
    footer.Part<CAnnouncementsSupport>("Contact");
    return menu;
}

CAnnouncementsSupport& CAnnouncementsSupport::Build(GameObject& root) {
    auto& support = root.Add<CAnnouncementsSupport>();
    const auto row = kit::Node(root).Row(0);
    support.normalSupportButton =
        AddFooterButton(row, "Support", kit::Role::Navigate, "✉️", "AnnouncementsMenu.Support");
    support.premiumSupportButton =
        AddFooterButton(row, "PremiumSupport", kit::Role::Special, "👑", "AnnouncementsMenu.PremiumSupport");
    return support;
}

CAnnouncementsNewsContent& CAnnouncementsNewsContent::Build(GameObject& root) {
    auto& page = root.Add<CAnnouncementsNewsContent>();
    page.pool = AddCardStrip<CAnnouncementsPooledLayout, CAnnouncementsNewsItem>(root, "NewsCard");
    page.noNewsText =
        kit::EmptyState(kit::Node(root).Box("NoNews").Fill(), "📭", "AnnouncementsMenu.News.Empty").Hidden();
    return page;
}

CAnnouncementsCommunityContent& CAnnouncementsCommunityContent::Build(GameObject& root) {
    auto& page = root.Add<CAnnouncementsCommunityContent>();
    page.pool = AddCardStrip<CAnnouncementsCommunityPooledLayout, CAnnouncementsCommunityItem>(root, "CommunityCard");
    page.noPostsText =
        kit::EmptyState(kit::Node(root).Box("NoPosts").Fill(), "💬", "AnnouncementsMenu.Community.Empty").Hidden();
    return page;
}

void CAnnouncementsCard::BuildCard() {
    const kit::Node root(Object());
    const auto card = kit::Card(root.Tappable(), "Face").Fill();
    const auto art = kit::CardArt(card, theme::Sky, 190);
    background = art;
    icon = art.Icon("Icon", 128).At(anchor::Center);
    date = card.Label("Date", theme::Caption);
    TextStyle title = theme::Strong.Wrapped();
    title.ellipsis = true;
    header = card.Box("Title").Grow().Label("Header", title).Fill();
    button = kit::SmallButton(card, "Open", kit::Role::Navigate);
    marker = CUiMarkerWrapper(root.Box("MarkerHolder").Fill(Padding::All(theme::GapSmall)));
}

CAnnouncementsNewsItem& CAnnouncementsNewsItem::Build(GameObject& root) {
    auto& item = root.Add<CAnnouncementsNewsItem>();
    item.BuildCard();
    return item;
}

CAnnouncementsCommunityItem& CAnnouncementsCommunityItem::Build(GameObject& root) {
    auto& item = root.Add<CAnnouncementsCommunityItem>();
    item.BuildCard();
    return item;
}

CAnouncementsMenuButton& CAnouncementsMenuButton::Build(GameObject& root) {
    auto& button = root.Add<CAnouncementsMenuButton>();
    button.marker = CUiMarkerWrapper(root);
    return button;
}

} // namespace tramvik
