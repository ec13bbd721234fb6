/*
 * Builds the object trees of the code input and claim menus and registers both under their menu
 * ids. The registrations are constants at namespace scope, so they run during static
 * initialisation, without a call from elsewhere. Each Build adds the menu component, makes a
 * dialog for it, and then fills the references that the menu's own methods rely on.
 */
#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "menus/settings/promocodes/PromoCodeClaimMenu.h"
#include "menus/settings/promocodes/PromoCodeInputMenu.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/text/TextField.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/UiButtonSound.h"

namespace tramvik {

namespace {

const CMenuRegistration inputMenu(EGlobalMenuId::PromoCodeInput,
                                  Template<CPromoCodeInputMenu>("PromoCodeInput", &CPromoCodeInputMenu::Build));
const CMenuRegistration claimMenu(EGlobalMenuId::PromoCodeClaim,
                                  Template<CPromoCodeClaimMenu>("PromoCodeClaim", &CPromoCodeClaimMenu::Build));

// Both menus get their single confirming button here, so the two look and sound alike. The
// callback is taken by value and moved into the listener.
void AddConfirm(const kit::DialogParts& dialog, const char* name, const char* caption, Action<> onClick) {
    const auto button = kit::Button(dialog.buttons, name, kit::Role::Confirm, caption).Width(380);
    button.Add<CUiButtonSound>();
    button.Get<Button>().OnClick.AddListener(std::move(onClick));
}

} // namespace

CPromoCodeInputMenu& CPromoCodeInputMenu::Build(GameObject& root) {
    auto& menu = root.Add<CPromoCodeInputMenu>();
    const auto dialog = kit::Dialog(root, "PromoCodes.Menu.Title");
    menu.UseDialog(dialog);
    dialog.body.Icon("Icon", theme::IconHuge, "🎟️");
    dialog.body.Label("Content", theme::Paragraph, "PromoCodes.Menu.Content");
    menu.input = kit::TextField(dialog.body, "Code", "PromoCodes.Menu.Placeholder");

    // Starts hidden, because the menu shows it only once a code has been refused. Being tappable
    // gives it the Button that the next line needs, and the whole box acts as the link.
    const auto notice = dialog.body.Box("Notice").Paint(theme::Rose, theme::InsetCorner).Tappable().Hidden();
    notice.Get<Button>().OnClick.AddListener(Bind(&menu, &CPromoCodeInputMenu::OnFBLink));
    menu.noticeGroup = notice.Add<CanvasGroup>();
    // Clipping keeps the text inside the box while the menu animates the height between 0 and 110.
    menu.invalidNoticeText = notice.Clip().Label("Text", theme::Paragraph).Fill(Padding::Symmetric(theme::Gap, 0));
    menu.invalidNotice = notice;
    AddConfirm(dialog, "Apply", "PromoCodes.Menu.Apply", Bind(&menu, &CPromoCodeInputMenu::ButtonApply));
    return menu;
}

CPromoCodeClaimMenu& CPromoCodeClaimMenu::Build(GameObject& root) {
    auto& menu = root.Add<CPromoCodeClaimMenu>();
    const auto dialog = kit::Dialog(root, "PromoCodes.Claim.Title");
    menu.UseDialog(dialog);
    dialog.body.Label("Content", theme::Paragraph, "PromoCodes.Claim.Content");
    // Leaves room for one row of rewards with a gap above and below it. More rewards scroll
    // sideways.
    const auto card = kit::Card(dialog.body, "Rewards").Height(CBuyTransportPassReward::Size.y + 2 * theme::Gap);
    const auto list = kit::ScrollArea(card, "Items", AxisX);
    list.content.Grid(CBuyTransportPassReward::Size, 0).Align(anchor::Center);
    menu.rewardsLayout = list.view.Add<CBuyTransportPassRewardsLayout>();
    // The layout gets a template instead of finished tiles, since the number of rewards is known
    // only when the menu is given a code's reward.
    menu.rewardsLayout->pooledObjectTemplates = {
        Template<CBuyTransportPassReward>("Reward", &CBuyTransportPassReward::Build)};
    AddConfirm(dialog, "Collect", "Generic.Collect", Bind(&menu, &CPromoCodeClaimMenu::OnCollect));
    return menu;
}

} // namespace tramvik
