#include "menus/settings/SettingsMenu.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "menus/settings/account/MenuDeleteAccount.h"
#include "menus/settings/account/MenuSettingsServiceLoginButton.h"
#include "menus/settings/elements/LanguageSettingsElement.h"
#include "menus/settings/elements/NotificationDispatcherSettingsElement.h"
#include "menus/settings/elements/ToggleSettingsElements.h"
#include "menus/settings/elements/VideoSettingsElements.h"
#include "menus/settings/elements/VolumeSettingsElements.h"
#include "platform/base/Format.h"
#include "platform/os/UrlOpener.h"
#include "services/outside/ServiceSettings.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/UiButtonSound.h"

namespace tramvik {

namespace {

const CMenuRegistration settingsMenu(EGlobalMenuId::Settings,
                                     Template<CSettingsMenu>("Settings", &CSettingsMenu::Build));

kit::Node AddGroup(kit::Node parent, const char* name, const char* title) {
    const auto card = kit::Card(parent, name).Column(theme::GapSmall).Pad(theme::GapLarge);
    card.Label("Heading", theme::Heading.Left(), title);
    return card;
}

kit::Node AddButton(kit::Node parent, const char* name, kit::Role role, const char* caption, Action<> onClick) {
    const auto button = kit::SmallButton(parent, name, role, caption);
    button.Add<CUiButtonSound>();
    button.Get<Button>().OnClick.AddListener(std::move(onClick));
    return button;
}

} // namespace

CSettingsMenu& CSettingsMenu::Build(GameObject& root) {
    auto& menu = root.Add<CSettingsMenu>();
    const auto window = kit::Window(root, "SettingsMenu.Title");
    menu.UseWindow(window);
    const auto tabs = kit::TabBar(window.body);
    const auto pages = window.body.Box("Pages").Grow();
    const auto addPage = [&](const char* name, const char* caption) {
        const auto page = pages.Box(Format("{0}Page", name)).Fill();
        menu.AddTab(kit::Tab(tabs, Format("{0}Tab", name), caption), page);
        return page;
    };
    const auto addElement = [&]<class Element>(kit::Node parent, const char* name, std::type_identity<Element>) {
        menu.elements.emplace_back(parent.Part<Element>(name).template Get<Element>());
    };

    const auto game = addPage("Game", "SettingsMenu.Tab.Game").Row(theme::GapLarge).Align(anchor::TopLeft);
    const auto left = game.Column("Left", theme::GapLarge).Grow();
    const auto sound = AddGroup(left, "Sound", "SettingsMenu.Group.Sound");
    addElement(sound, "Music", std::type_identity<CMusicSettingsElement>{});
    addElement(sound, "Effects", std::type_identity<CVolumeSettingsElement>{});
    const auto words = kit::Card(left, "Words").Pad(theme::GapLarge, theme::GapSmall);
    addElement(words, "Language", std::type_identity<CLanguageSettingsElement>{});
    const auto picture =
        AddGroup(game.Column("Right", theme::GapLarge).Grow(), "Picture", "SettingsMenu.Group.Picture");
    addElement(picture, "Quality", std::type_identity<CQualitySettingsElement>{});
    addElement(picture, "FrameRate", std::type_identity<CFPSSettingsElement>{});
    addElement(picture, "BatterySaver", std::type_identity<CBatterySaverSettingsElement>{});
    addElement(picture, "FrameCounter", std::type_identity<CShowFPSSettingsElement>{});

    const auto notifications = addPage("Notifications", "SettingsMenu.Tab.Notifications").Column(theme::GapLarge);
    const auto all = kit::Card(notifications, "All").Pad(theme::GapLarge, theme::GapSmall);
    addElement(all, "Notifications", std::type_identity<CNotificationsSettingsElement>{});
    const auto kinds = AddGroup(notifications, "Kinds", "SettingsMenu.Group.Kinds");
    addElement(kinds, "Dispatchers", std::type_identity<CNotificationDispatcherSettingsElement>{});
    addElement(kinds, "Gifts", std::type_identity<CNotificationsGiftsSettingsElement>{});
    addElement(kinds, "Production", std::type_identity<CNotificationProductionCompleteSettingsElement>{});

    const auto account = addPage("Account", "SettingsMenu.Tab.Account").Column(theme::GapLarge);
    const auto player = AddGroup(account, "Player", "SettingsMenu.Group.Player").Column(theme::Gap);
    const auto id = player.Row("Id", theme::Gap);
    id.Icon("Icon", theme::IconMedium, "🪪");
    menu.playerId = id.Label("PlayerId", theme::Strong.Left().Untrusted()).Grow();
    AddButton(id, "Copy", kit::Role::Navigate, "SettingsMenu.Main.CopyId", Bind(&menu, &CSettingsMenu::CopyID))
        .Width(260);
    menu.serviceButton = player.Part<CMenuSettingsServiceLoginButton>("SignIn");
    const auto links = account.Row("Links", theme::Gap);
    AddButton(links, "Privacy", kit::Role::Quiet, "SettingsMenu.PrivacyPolicy", [] {
        UrlOpener::Open(CServiceSettings::Instance().PrivacyStatementUrl);
    }).Grow();
    AddButton(links, "Terms", kit::Role::Quiet, "SettingsMenu.TermsOfService", [] {
        UrlOpener::Open(CServiceSettings::Instance().TermsOfServiceUrl);
    }).Grow();
    account.Spacer();
    account.Row("Danger", theme::Gap).Align(anchor::Right).Part<CUiDeleteAccountButton>("DeleteAccount");
    return menu;
}

} // namespace tramvik
