#include "menus/popupoffers/DynamicPopUpOfferMenu.h"

#include "menus/popupoffers/DynamicPopUpOfferPartial.h"
#include "menus/popupoffers/DynamicPopUpOfferPromo.h"
#include "menus/popupoffers/DynamicPopUpOfferRewards.h"
#include "menus/popupoffers/OfferPopUpPrice.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/rewards/PopUpOfferVehicleHintArrow.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

namespace {

const CMenuRegistration popUpOffer(EGlobalMenuId::DynamicOffer,
                                   Template<CDynamicPopUpOfferMenu>("PopUpOffer", &CDynamicPopUpOfferMenu::Build));

} // namespace

CDynamicPopUpOfferMenu& CDynamicPopUpOfferMenu::Build(GameObject& root) {
    constexpr Vec2 PanelSize{1280, 720};
    constexpr int MostOffers = 3;
    auto& menu = root.Add<CDynamicPopUpOfferMenu>();
    menu.sellsSeveral = true;
    const auto panel = menu.BuildPanel(PanelSize);
    menu.face = COfferCardFace::Build(panel, PanelSize, COfferCardFace::ETitle::BesideClose);
    const auto stage = panel["Stage"];
    menu.rewardsLayoutSingle = stage.Part<CDynamicPopUpOfferRewards>("Goods");

    const auto several = panel.Row("Offers", theme::GapLarge).Fill({.top = COfferCardFace::TitleHeight});
    menu.rewardsLayoutMultiple = several.Align(anchor::Center);
    for (int i = 0; i < MostOffers; ++i) {
        const auto offer = several.Part<CDynamicPopUpOfferPartial>("Offer");
        offer.Get<CDynamicPopUpOfferPartial>().Init(Bind(&menu, [&menu, i] { menu.OnBuy(i); }));
        menu.partials.emplace_back(offer);
    }
    menu.promoLayout = panel.Part<CDynamicPopUpOfferPromo>("Promotion").Fill({.top = COfferCardFace::TitleHeight});

    const auto foot = panel["Foot"];
    menu.singleFoot = foot;
    const auto notes = foot.Column("Notes", theme::GapSmall).Align(anchor::Left);
    menu.onceOnlyText = kit::Badge(notes, "Once", theme::HudPill)["Text"];
    menu.countAvailableText = kit::Badge(notes, "BuysLeft", theme::HudPill)["Text"];
    menu.price = foot.Part<COfferPopUpPrice>("Price", 560.f, Bind(&menu, [&menu] { menu.OnBuy(0); })).Grow();
    // Beside what stands under a vehicle.
    menu.vehicleHintPlace = panel.Box("HintPlace").Size(0, 0).At(anchor::Bottom, {220, COfferCardFace::FootHeight / 2});
    menu.vehicleHintArrow = panel.Part<CPopUpOfferVehicleHintArrow>("HintArrow");
    const auto time = kit::Badge(panel, "EndsIn", theme::HudPill).At(anchor::Bottom, {0, -theme::GapHuge - theme::Gap});
    menu.countdown = time["Text"].Add<CUiCountdown>();
    menu.AddCloseButton(panel);
    return menu;
}

} // namespace tramvik
