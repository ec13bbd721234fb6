#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "core/assets/Looks.h"
#include "core/assets/Resources.h"
#include "engine/localisation/Tr.h"
#include "menus/settings/account/AccountMigration.h"
#include "menus/settings/account/MenuProfileConflict.h"
#include "menus/settings/account/MenuServiceLogin.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/UiButtonSound.h"
#include "ui/widgets/items/RewardTile.h"

namespace tramvik {

namespace {

const CMenuRegistration serviceLoginMenu(EGlobalMenuId::ServiceLogin,
                                         Template<CMenuServiceLogin>("ServiceLogin", &CMenuServiceLogin::Build));
const CMenuRegistration profileConflictMenu(EGlobalMenuId::ProfileConflict,
                                            Template<CUiMenuProfileConflict>("ProfileConflict",
                                                                             &CUiMenuProfileConflict::Build));

constexpr ELoginService signInServices[] = {ELoginService::GooglePlay, ELoginService::AppleLogin,
                                            ELoginService::FaceBook};

SpritePtr PictureOf(ELoginService service) {
    return CResources::Instance().ConfigIcons.GetSprite(service);
}

std::string NameKeyOf(ELoginService service) {
    return Format("LoginService.{0}", ToUnderlying(service));
}

} // namespace

CAccountMigration& CAccountMigration::Build(GameObject& root) {
    auto& migration = root.Add<CAccountMigration>();
    const auto overlay = kit::Node(root).Box("Overlay").Fill().Hidden();
    kit::Scrim(overlay);
    kit::Pill(overlay.Box("Place").Fill().Column().Align(anchor::Center), "SigningIn", "🔐")["Text"]
        .Get<Label>()
        .SetText(Tr("ServiceLogin.InProgress"));
    migration.loginOverlayGraphics = overlay;
    return migration;
}

CMenuServiceLoginRow& CMenuServiceLoginRow::Build(GameObject& root, ELoginService service) {
    auto& row = root.Add<CMenuServiceLoginRow>();
    row.serviceId = service;
    const auto card = kit::Card(root, "Face").Row(theme::Gap).Pad(theme::GapLarge, theme::Gap);
    card.Icon("Icon", theme::IconLarge, PictureOf(service));
    card.Label("Name", theme::Strong.Left(), NameKeyOf(service)).Grow();
    row.loginReward = card.Part<CRewardTile>(
        "Reward", CRewardTile::SStyle{
                      .iconSize = theme::IconMedium, .amountPlace = CRewardTile::EAmountPlace::Beside, .prefix = ""});
    const auto login = kit::SmallButton(card, "SignIn", kit::Role::Confirm, "SettingsMenu.Account.SignIn").Width(220);
    login.Add<CUiButtonSound>();
    login.Get<Button>().OnClick.AddListener(Bind(&row, &CMenuServiceLoginRow::OnLogin));
    row.logInGraphics = login;
    row.loggedInGraphics = kit::Badge(card, "Linked", theme::Confirm, "ServiceLogin.Linked");
    return row;
}

CMenuServiceLogin& CMenuServiceLogin::Build(GameObject& root) {
    auto& menu = root.Add<CMenuServiceLogin>();
    const auto dialog = kit::Dialog(root, "ServiceLogin.Title");
    menu.UseDialog(dialog);
    dialog.body.Label("Content", theme::Paragraph, "ServiceLogin.Content");
    for (const ELoginService service : signInServices) {
        menu.loginRows.emplace_back(dialog.body.Part<CMenuServiceLoginRow>(std::string(EnumName(service)), service));
    }
    return menu;
}

CUiMenuProfileConflictHexaGroup& CUiMenuProfileConflictHexaGroup::Build(GameObject& root, ELoginService service) {
    auto& group = root.Add<CUiMenuProfileConflictHexaGroup>();
    group.service = service;
    const auto card = kit::Card(root, "Face").Column(theme::Gap).Align(anchor::Top);
    const auto art = kit::CardArt(card, service == ELoginService::DeviceId ? theme::Sky : theme::Mint, 170);
    art.Icon("Icon", theme::IconHuge, PictureOf(service)).At(anchor::Center);
    card.Label("Name", theme::Heading, NameKeyOf(service));
    group.level = card.Label("Level", theme::Strong);
    const auto addAmount = [&](const char* name, ECurrency currency) {
        return kit::Amount(card.Row(name, 0).Align(anchor::Center), "Amount", SpriteOf(currency))["Text"];
    };
    group.softCurrency = addAmount("SoftCurrency", ECurrency::SoftCurrency);
    group.hardCurrency = addAmount("HardCurrency", ECurrency::HardCurrency);
    const auto choose = kit::Button(card, "Choose", kit::Role::Confirm, "ProfileConflict.Choose");
    choose.Add<CUiButtonSound>();
    choose.Get<Button>().OnClick.AddListener(Bind(&group, &CUiMenuProfileConflictHexaGroup::OnClick));
    return group;
}

CUiMenuProfileConflict& CUiMenuProfileConflict::Build(GameObject& root) {
    auto& menu = root.Add<CUiMenuProfileConflict>();
    const auto dialog = kit::Dialog(root, "ProfileConflict.Title");
    menu.UseDialog(dialog);
    dialog.body.Label("Content", theme::Paragraph, "ProfileConflict.Content");
    const auto columns = dialog.body.Row("Profiles", theme::GapLarge);
    const auto addColumn = [&](ELoginService service) {
        menu.hexasGroups.emplace_back(
            columns.Part<CUiMenuProfileConflictHexaGroup>(std::string(EnumName(service)), service).Grow());
    };
    addColumn(ELoginService::DeviceId);
    for (const ELoginService service : signInServices) {
        addColumn(service);
    }
    return menu;
}

} // namespace tramvik
