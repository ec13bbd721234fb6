/*
 * Registers the claim menu and builds its dialog, filling the references that MenuOpenStart later
 * writes the reward into. No reward figures are set here, so the menu depends on that step for
 * them.
 */
#include "ui/prompts/OfferwallClaimMenu.h"

#include "art/kit/Kit.h"
#include "art/pictures/Pictures.h"
#include "protocol/ids/Currency.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

namespace {

const CMenuRegistration offerwallClaimMenu(EGlobalMenuId::OfferwallClaim,
                                           Template<COfferwallClaimMenu>("OfferwallClaim",
                                                                         &COfferwallClaimMenu::Build));

} // namespace

COfferwallClaimMenu& COfferwallClaimMenu::Build(GameObject& root) {
    auto& menu = root.Add<COfferwallClaimMenu>();
    const auto dialog = kit::Dialog(root, "Offerwall.Claim.Title");
    menu.UseDialog(dialog);
    dialog.close.Hidden();

    const auto card = kit::Card(dialog.body).Align(anchor::Center);
    card.Label("Content", theme::Paragraph, "Offerwall.Claim.Content");
    const auto prize = card.Row("Prize", theme::GapLarge).Align(anchor::Center);
    // Also the point that OnClaim passes on as the source of the particles. It dereferences this,
    // so it must be set.
    menu.particleStart = prize.Icon("Icon", theme::IconHuge, Pictures::Of(ECurrency::HardCurrency));
    menu.amount = prize.Label("Amount", theme::Display);
    const auto badge = kit::Badge(prize, "Multiplier", theme::Spend);
    // The whole badge is switched, not just its text: MenuOpenStart hides it at a multiplier of 1
    // and shows it above that.
    menu.multiplierBadge = badge;
    menu.multiplier = badge["Text"];

    const auto claim = kit::Button(dialog.buttons, "Claim", kit::Role::Confirm, "Offerwall.Claim.Button").Grow();
    claim.Get<Button>().OnClick.AddListener(Bind(&menu, &COfferwallClaimMenu::OnClaim));
    return menu;
}

} // namespace tramvik
