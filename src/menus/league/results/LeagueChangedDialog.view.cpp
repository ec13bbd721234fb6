/*
 * Lays out the league change dialog and registers it under its menu id. The prize with its cover,
 * rays and arrow stands on top, followed by the text, the coins and the offer to stay, with the
 * claim button among the dialog's buttons. Build only creates the parts and stores those that
 * change later; which of them show is decided by Set for each season's outcome.
 */
#include "menus/league/results/LeagueChangedDialog.h"

#include "art/kit/Confetti.h"
#include "art/kit/Kit.h"
#include "art/kit/Rays.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/particles/CanvasParticles.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/items/LeagueCover.h"
#include "ui/widgets/items/RewardTile.h"
#include "ui/widgets/prices/PriceButton.h"

namespace tramvik {

namespace {

// Constructing this constant does the registration during static initialisation, so nothing needs
// to call it by name.
const CMenuRegistration leagueChangedDialog(EGlobalMenuId::LeagueChanged,
                                            Template<CLeagueChangedDialog>("LeagueChanged",
                                                                           &CLeagueChangedDialog::Build));

} // namespace

CLeagueChangedDialog& CLeagueChangedDialog::Build(GameObject& root) {
    constexpr float BadgeSize = 260;
    auto& menu = root.Add<CLeagueChangedDialog>();
    const auto dialog = kit::Dialog(root, "LeagueMenu.LeagueChanged.Title", 960);
    menu.UseDialog(dialog);
    // Matches CanBeClosedByEscape: without a close button, claim and stay remain as the ways out.
    dialog.close.Hidden();
    dialog.body.Column(theme::Gap).Align(anchor::Center);

    const auto prize = dialog.body.Box("Prize", kit::Stretch::None);
    // Twice the badge's size, 520 for 260, so the rays reach out past the cover.
    const auto rays = kit::Rays(prize, BadgeSize * 2, theme::Sand);
    rays.Add<CTweener>(tweenAssets::Spin());
    menu.rays = rays;
    menu.leagueCover = prize.Part<CLeagueCover>("Cover", BadgeSize, CLeagueCover::ETitle::Below);
    // Moved right by its own size, so that it stands beside the cover and not on it.
    menu.arrow = prize.Icon("Arrow", theme::IconLarge).At(anchor::Right, {theme::IconLarge, 0});
    menu.contentText = dialog.body.Label("Text", theme::Paragraph);
    menu.coins =
        dialog.body.Part<CRewardTile>("Coins", CRewardTile::SStyle{.iconSize = theme::IconMedium,
                                                                   .amountPlace = CRewardTile::EAmountPlace::Beside,
                                                                   .amountText = theme::Heading,
                                                                   .prefix = "+"});

    // One card holds icon, label and button, so SetStayButton can hide the whole offer through
    // stayOffer.
    const auto stay = kit::Card(dialog.body, "StayOffer").Row(theme::GapLarge).Align(anchor::Left);
    menu.stayOffer = stay;
    menu.stayLeagueIcon = stay.Part<CLeagueCover>("Cover", theme::IconLarge);
    menu.stayLabel = stay.Label("Text", theme::Strong.Left().Wrapped()).Grow();
    const auto stayButton = stay.Part<CPriceButton>("Stay", kit::Role::Spend, kit::Words{}).Width(230);
    menu.stayButton = stayButton;
    // Kept in a member, unlike the spin of the rays, because SetStayButton and MenuCloseEnd start
    // and stop it.
    menu.stayLeagueTween = stayButton.Add<CTweener>(tweenAssets::Pulse(), false);
    menu.stayButton->AddListener(Bind(&menu, &CLeagueChangedDialog::OnStay));
    // Not stored, since paying asks for a deliberate tap whenever the offer shows. The one on the
    // claim button is stored and is switched on only for a fall.
    stayButton.Add<DeliberateTaps>();

    const auto claim = kit::Button(dialog.buttons, "Claim", kit::Role::Confirm, "Generic.Claim").Width(360);
    OnTap(claim, Bind(&menu, &CLeagueChangedDialog::OnClaim));
    menu.claimTaps = claim.Add<DeliberateTaps>();
    menu.confetti = kit::Confetti(prize);
    return menu;
}

} // namespace tramvik
