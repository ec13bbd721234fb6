#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "core/assets/Resources.h"
#include "menus/settings/account/MenuDeleteAccount.h"
#include "menus/settings/account/MenuSettingsServiceLoginButton.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/buttons/UiButtonSound.h"
#include "ui/widgets/items/RewardTile.h"

namespace tramvik {

namespace {

const CMenuRegistration deleteAccountMenu(EGlobalMenuId::DeleteAccount,
                                          Template<CUiMenuDeleteAccount>("DeleteAccount",
                                                                         &CUiMenuDeleteAccount::Build));

} // namespace

CMenuSettingsServiceLoginIcon& CMenuSettingsServiceLoginIcon::Build(GameObject& root, ELoginService service) {
    auto& icon = root.Add<CMenuSettingsServiceLoginIcon>();
    icon.loginService = service;
    const auto box = kit::Node(root).Size(Vec2(theme::IconMedium));
    box.Icon("Icon", theme::IconMedium, CResources::Instance().ConfigIcons.GetSprite(service));
    icon.loggedInGraphics = box.Icon("Linked", 28, Symbol::Check).Tint(theme::Confirm).At(anchor::BottomRight, {8, -8});
    return icon;
}

CMenuSettingsServiceLoginButton& CMenuSettingsServiceLoginButton::Build(GameObject& root) {
    auto& button = root.Add<CMenuSettingsServiceLoginButton>();
    const auto row = kit::Node(root).Row(theme::Gap);
    for (const ELoginService service :
         {ELoginService::GooglePlay, ELoginService::AppleLogin, ELoginService::FaceBook}) {
        button.serviceIcons.emplace_back(
            row.Part<CMenuSettingsServiceLoginIcon>(std::string(EnumName(service)), service));
    }
    const auto words = row.Box("Words").Grow();
    button.loggedInGraphics = words.Label("LoggedIn", theme::Paragraph.Left(), "SettingsMenu.Account.Linked");
    button.loggedOutGraphics = words.Label("LoggedOut", theme::Paragraph.Left(), "SettingsMenu.Account.NotLinked");
    button.loginReward = row.Part<CRewardTile>(
        "Reward", CRewardTile::SStyle{
                      .iconSize = theme::IconMedium, .amountPlace = CRewardTile::EAmountPlace::Beside, .prefix = ""});
    const auto open = kit::SmallButton(row, "Open", kit::Role::Navigate, "SettingsMenu.Account.SignIn").Width(260);
    open.Add<CUiButtonSound>();
    open.Get<Button>().OnClick.AddListener(Bind(&button, &CMenuSettingsServiceLoginButton::OnLogin));
    return button;
}

CUiDeleteAccountButton& CUiDeleteAccountButton::Build(GameObject& root) {
    auto& button = root.Add<CUiDeleteAccountButton>();
    const auto face = kit::MakeButton(kit::Node(root).Width(360), kit::Role::Danger, "SettingsMenu.Account.Delete",
                                      theme::SmallButtonHeight);
    face.Add<CUiButtonSound>();
    face.Get<Button>().OnClick.AddListener(Bind(&button, &CUiDeleteAccountButton::OnDeleteAccount));
    return button;
}

CUiMenuDeleteAccount& CUiMenuDeleteAccount::Build(GameObject& root) {
    auto& menu = root.Add<CUiMenuDeleteAccount>();
    // Low enough for the question that follows to cover it.
    const auto dialog = kit::Dialog(root, "Menu.DeleteAccount.Title", 980);
    menu.UseDialog(dialog);
    dialog.body.Pad(theme::GapHuge, theme::GapLarge);
    const auto row = dialog.body.Row("Message", theme::GapLarge);
    row.Icon("Icon", 128, "🗑️");
    row.Label("Content", theme::Paragraph.Left(), "Menu.DeleteAccount.Content").Grow();
    // The other way round than in the question that follows, whose "Back" thus comes up under the finger.
    OnTap(kit::Button(dialog.buttons, "Continue", kit::Role::Danger, "Menu.DeleteAccount.Continue").Width(400),
          Bind(&menu, &CUiMenuDeleteAccount::OnContinue));
    OnTap(kit::Button(dialog.buttons, "Back", kit::Role::Quiet, "Generic.BackButton").Width(400),
          Bind(&menu, &CUiMenuDeleteAccount::OnButtonClose));
    return menu;
}

} // namespace tramvik
