#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "menus/settings/account/PremiumSupportMenu.h"
#include "menus/settings/account/SaveProgressMenu.h"
#include "playerdata/account/PlayerDataPremiumSupportManager.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/UiButtonSound.h"
#include "ui/widgets/items/RewardTile.h"

namespace tramvik {

namespace {

const CMenuRegistration saveProgressMenu(EGlobalMenuId::SaveProgress,
                                         Template<CSaveProgressMenu>("SaveProgress", &CSaveProgressMenu::Build));
const CMenuRegistration premiumSupportMenu(EGlobalMenuId::PremiumSupport,
                                           Template<CPremiumSupportMenu>("PremiumSupport",
                                                                         &CPremiumSupportMenu::Build));

void AddConfirm(const kit::DialogParts& dialog, const char* name, const char* caption, Action<> onClick) {
    const auto button = kit::Button(dialog.buttons, name, kit::Role::Confirm, caption).Width(420);
    button.Add<CUiButtonSound>();
    button.Get<Button>().OnClick.AddListener(std::move(onClick));
}

} // namespace

CSaveProgressMenu& CSaveProgressMenu::Build(GameObject& root) {
    auto& menu = root.Add<CSaveProgressMenu>();
    const auto dialog = kit::Dialog(root, "ServiceLogin.Title");
    menu.UseDialog(dialog);
    dialog.body.Icon("Icon", theme::IconHuge, "☁️");
    dialog.body.Label("Content", theme::Paragraph, "ServiceLogin.Content");
    menu.menuReward = dialog.body.Row("Gift", 0).Align(anchor::Center).Part<CRewardTile>("Reward");
    AddConfirm(dialog, "SignIn", "SaveProgress.SignInGooglePlay", Bind(&menu, &CSaveProgressMenu::DoLogin));
    return menu;
}

CPremiumSupportMenu& CPremiumSupportMenu::Build(GameObject& root) {
    auto& menu = root.Add<CPremiumSupportMenu>();
    const auto dialog = kit::Dialog(root, "PremiumSupport.Title");
    menu.UseDialog(dialog);
    dialog.body.Icon("Icon", theme::IconHuge, "👑");
    dialog.body.Label("Content", theme::Paragraph, "PremiumSupport.Content");
    AddConfirm(dialog, "Ok", "Dialog.Default.OK", Bind(&menu, &CPremiumSupportMenu::OnButtonClose));
    return menu;
}

} // namespace tramvik
