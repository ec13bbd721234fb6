#include "menus/contracts/SkipMenu.h"

#include "art/kit/Kit.h"
#include "engine/widgets/UiText.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/text/Label.h"
#include "ui/ads/AdButton.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/prices/PriceButton.h"

namespace tramvik {

namespace {

const CMenuRegistration skipMenuRegistration(EGlobalMenuId::SkipMenu,
                                             Template<CSkipMenu>("SkipMenu", &CSkipMenu::Build));

} // namespace

CSkipMenu& CSkipMenu::Build(GameObject& root) {
    auto& menu = root.Add<CSkipMenu>();
    const auto dialog = kit::Dialog(root, "SkipMenu.Title");
    menu.UseDialog(dialog);

    const auto free = dialog.body.Column("Free", theme::Gap);
    free.Icon("Icon", theme::IconHuge, "🗑️");
    menu.freeDiscardText = free.Label("Text", theme::Paragraph);
    const auto cancel = kit::Button(dialog.buttons, "Keep", kit::Role::Quiet, "SkipMenu.Keep").Grow();
    OnTap(cancel, Bind(&menu, &CSkipMenu::QueuCloseThisMenu));
    const auto confirm = kit::Button(dialog.buttons, "ConfirmDiscard", kit::Role::Danger, "SkipMenu.Confirm").Grow();
    confirm.Get<Button>().OnClick.AddListener(Bind(&menu, &CSkipMenu::OnFreeDiscard));
    confirm.Add<DeliberateTaps>();
    menu.freeVariant = {free, cancel, confirm};

    menu.lossText = dialog.body.Label("Loss", theme::Paragraph.Colored(theme::Danger));

    const auto waiting = dialog.body.Column("Waiting", theme::GapLarge);
    menu.upperText = waiting.Label("UpperText", theme::Paragraph);
    const auto clock = kit::Chip(waiting, "Duration", theme::Card).Pad(theme::GapHuge, theme::Gap);
    clock.Icon("Icon", theme::IconMedium, "⏳");
    menu.durationText = CUiText(clock.Label("Text", theme::Title));
    waiting.Label("BottomText", theme::Paragraph.Colored(theme::SoftInk), "SkipMenu.BottomText");
    const auto ad = dialog.buttons.Part<CAdButton>("DiscardForAd").Grow();
    const auto pay = dialog.buttons.Part<CPriceButton>("DiscardForCash", kit::Role::Spend, "SkipMenu.Now").Grow();
    menu.adButton = ad;
    menu.hcButton = pay;
    menu.waitingVariant = {waiting, ad, pay};
    return menu;
}

} // namespace tramvik
