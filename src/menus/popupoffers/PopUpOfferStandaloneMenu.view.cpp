#include "menus/popupoffers/PopUpOfferStandaloneMenu.h"

#include "menus/shop/cards/InfinityOffer.h"
#include "menus/shop/cards/OnePlusOneSpecialOffer.h"
#include "menus/shop/cards/PickOneSpecialOffer.h"
#include "menus/shop/cards/TreasureJourney.h"
#include "menus/shop/tiles/ShopTile.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

namespace {

const CMenuRegistration standaloneOffer(EGlobalMenuId::DynamicOfferStandalone,
                                        Template<CPopUpOfferStandaloneMenu>("StandaloneOffer",
                                                                            &CPopUpOfferStandaloneMenu::Build));

} // namespace

CPopUpOfferStandaloneMenu& CPopUpOfferStandaloneMenu::Build(GameObject& root) {
    auto& menu = root.Add<CPopUpOfferStandaloneMenu>();
    const auto panel = menu.BuildPanel({900, shop::TileHeight});
    menu.panel = panel;
    menu.cardPlace = panel.Box("CardPlace").Size(0, 0).At(anchor::Center);
    const auto time = kit::Badge(panel, "EndsIn", theme::HudPill).At(anchor::Bottom, {0, -theme::GapHuge - theme::Gap});
    menu.countdown = time["Text"].Add<CUiCountdown>();
    menu.AddCloseButton(panel);
    return menu;
}

Template<CStandaloneOfferCard> CPopUpOfferStandaloneMenu::CardOf(EDynamicOfferType type) {
    constexpr auto Alone = CStandaloneOfferCard::EPlace::Popup;
    switch (type) {
    case EDynamicOfferType::InfinityOffer:
        return Template<CInfinityOffer>("Card", &CInfinityOffer::Build, Alone);
    case EDynamicOfferType::OnePlusOne:
        return Template<COnePlusOneSpecialOffer>("Card", &COnePlusOneSpecialOffer::Build, Alone);
    case EDynamicOfferType::PickOneOffer:
        return Template<CPickOneSpecialOffer>("Card", &CPickOneSpecialOffer::Build, Alone);
    default:
        return Template<CTreasureJourney>("Card", &CTreasureJourney::Build, type, Alone);
    }
}

} // namespace tramvik
