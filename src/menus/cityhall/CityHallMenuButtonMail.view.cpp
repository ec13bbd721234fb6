#include "menus/cityhall/CityHallMenuButtonMail.h"

#include "art/kit/Kit.h"
#include "art/pictures/Pictures.h"
#include "art/theme/Theme.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/text/Label.h"
#include "protocol/ids/MaterialId.h"
#include "ui/ads/SkipItGraphics.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

CCityHallMenuButtonMail& CCityHallMenuButtonMail::Build(GameObject& root) {
    auto& mail = root.Add<CCityHallMenuButtonMail>();
    const auto column = kit::Node(root).Column(0);
    const SpritePtr letter = Pictures::Of(EMaterialId::Mail);

    const auto all = kit::Button(column, "ClaimMail", kit::Role::Confirm, "CityHallMenu.ClaimMail");
    all.Get<kit::ButtonFace>().SetIcon(letter);
    mail.claimMailAllButton = OnTap(all, Bind(&mail, &CCityHallMenuButtonMail::ClaimAll));

    const auto bonus = column.Column("Bonus", 4);
    const auto ad = kit::Button(bonus, "BonusMail", kit::Role::Special);
    mail.claimMailAdGraphics = bonus;
    mail.claimMailAdButton = OnTap(ad, Bind(&mail, &CCityHallMenuButtonMail::ClaimBonus));
    ad.Part<CSkipItGraphics>("Video", theme::ButtonText);
    ad.Add<DeliberateTaps>();
    mail.bonusMailAmount = kit::Amount(ad, "Amount", letter, theme::ButtonText)["Text"];
    mail.remainingAds = bonus.Label("Remaining", theme::Caption);

    const auto waiting = kit::Button(column, "NoMail", kit::Role::Unavailable);
    mail.unavailableButton =
        OnTap(waiting, Unowned([] { CUiSimpleTooltip::Shared().ShowLocalized("CityHallMenu.Unavailable"); }));
    mail.unavailableTime = CUiText(kit::Amount(waiting, "Time", letter, theme::ButtonText)["Text"]);
    return mail;
}

} // namespace tramvik
