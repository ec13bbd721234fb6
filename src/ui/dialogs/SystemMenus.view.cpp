#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "engine/menus/transitions/MenuStrategyScaleBlend.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/controls/Button.h"
#include "platform/os/UrlOpener.h"
#include "services/outside/ServiceSettings.h"
#include "ui/dialogs/GdprConsentMenu.h"
#include "ui/dialogs/NewUpdateMenu.h"
#include "ui/dialogs/NoticeMenus.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/UiButtonSound.h"
#include "ui/widgets/texts/TextWithHyperlinks.h"

namespace tramvik {

namespace {

/// A picture over a paragraph; returns the paragraph.
kit::Node AddNotice(const kit::DialogParts& dialog, const Picture& picture, const kit::Words& words = {}) {
    dialog.body.Icon("Icon", theme::IconHuge, picture);
    return dialog.body.Label("Content", theme::Paragraph.Sized(32), words);
}

kit::Node AddNoticeButton(const kit::DialogParts& dialog, const char* name, kit::Role role, const kit::Words& caption,
                          Action<> onClick) {
    const auto button = kit::Button(dialog.buttons, name, role, caption).Width(380);
    button.Add<CUiButtonSound>();
    button.Get<Button>().OnClick.AddListener(std::move(onClick));
    return button;
}

const CMenuRegistration newUpdateMenu(EBasicMenuId::NewUpdate,
                                      Template<CNewUpdateMenu>("NewUpdate", &CNewUpdateMenu::Build));
const CMenuRegistration consentMenu(EBasicMenuId::GdprConsent,
                                    Template<CGdprConsentMenu>("GdprConsent", &CGdprConsentMenu::Build));
const CMenuRegistration comingSoonMenu(EGlobalMenuId::ComingSoon,
                                       Template<CMenuComingSoon>("ComingSoon", &CMenuComingSoon::Build));
const CMenuRegistration
    permissionMenu(EGlobalMenuId::NotificationPermissionNeeded,
                   Template<CMenuNotificationPermissionNeeded>("NotificationPermissionNeeded",
                                                               &CMenuNotificationPermissionNeeded::Build));

} // namespace

CNewUpdateMenu& CNewUpdateMenu::Build(GameObject& root) {
    auto& menu = root.Add<CNewUpdateMenu>();
    kit::Scrim(root);
    const auto dialog = kit::Dialog(root, "NewUpdate.Title");
    menu.UseDialog(dialog);
    dialog.close.Hidden();
    menu.updateStatusText = AddNotice(dialog, "🚀");
    AddNoticeButton(dialog, "Troubleshoot", kit::Role::Quiet, "NewUpdate.Troubleshoot",
                    [] { UrlOpener::Open(CServiceSettings::Instance().TroubleshootingUrl); });
    menu.updateButton =
        AddNoticeButton(dialog, "Update", kit::Role::Confirm, {}, Bind(&menu, &CNewUpdateMenu::OnUpdateClicked));
    return menu;
}

CGdprConsentMenu& CGdprConsentMenu::Build(GameObject& root) {
    auto& menu = root.Add<CGdprConsentMenu>();
    root.Add<Canvas>();
    kit::Scrim(root);
    const auto dialog = kit::Dialog(root, "Menu.GdprConsent.Title");
    menu.overrideRootTransform = dialog.root;
    menu.AddStrategy(CMenuStrategyScaleBlend());
    dialog.close.Hidden();
    menu.contentText = AddNotice(dialog, "🛡️").Add<CTextWithHyperlinks>();
    menu.contentText->linkColor = theme::Navigate;
    AddNoticeButton(dialog, "Accept", kit::Role::Confirm, "Menu.GdprConsent.Accept",
                    Bind(&menu, &CGdprConsentMenu::Confirm));
    return menu;
}

CMenuComingSoon& CMenuComingSoon::Build(GameObject& root) {
    auto& menu = root.Add<CMenuComingSoon>();
    const auto dialog = kit::Dialog(root, "ComingSoon.Title");
    menu.UseDialog(dialog);
    menu.contentText = AddNotice(dialog, "🚧");
    AddNoticeButton(dialog, "Community", kit::Role::Navigate, "ComingSoon.Community",
                    &CMenuComingSoon::OpenCommunityPage);
    return menu;
}

CMenuNotificationPermissionNeeded& CMenuNotificationPermissionNeeded::Build(GameObject& root) {
    auto& menu = root.Add<CMenuNotificationPermissionNeeded>();
    const auto dialog = kit::Dialog(root, "NotificationPermission.Title");
    menu.UseDialog(dialog);
    menu.closeMenuOnBackgroundClick = true;
    AddNotice(dialog, "🔔", "NotificationPermission.Content");
    AddNoticeButton(dialog, "Ok", kit::Role::Confirm, "Dialog.Default.OK",
                    Bind(&menu, &CMenuNotificationPermissionNeeded::OnButtonClose));
    return menu;
}

} // namespace tramvik
