#include "menus/shop/offers/SpecialOffersShopSegment.h"

#include "art/kit/Kit.h"
#include "menus/shop/cards/DynamicPackMulti.h"
#include "menus/shop/cards/DynamicPackSingle.h"
#include "menus/shop/cards/InfinityOffer.h"
#include "menus/shop/cards/OnePlusOneSpecialOffer.h"
#include "menus/shop/cards/PickOneSpecialOffer.h"
#include "menus/shop/cards/TreasureJourney.h"
#include "menus/shop/tiles/ShopTile.h"
#include "platform/canvas/CanvasGroup.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

CSpecialOffersShopSegment& CSpecialOffersShopSegment::Build(GameObject& root, GameObject& header) {
    auto& segment = root.Add<CSpecialOffersShopSegment>();
    segment.spacing = shop::TileGap;
    segment.productsCG = root.Add<CanvasGroup>();

    const auto chip = kit::Chip(header, "NewOffers", theme::HudPill).Hidden();
    chip.Icon("Icon", theme::IconSmall, "⏳");
    segment.countdownChip = chip;
    segment.countdown = chip.Label("Text", theme::Strong.Colored(theme::White)).Add<CUiCountdown>();
    return segment;
}

Template<CSpecialOffersShopSegment::Card>
CSpecialOffersShopSegment::GenericCardOf(const CDataDynamicOfferSet& offerSet) {
    constexpr auto InShop = CStandaloneOfferCard::EPlace::Shop;
    switch (offerSet.Type) {
    case EDynamicOfferType::InfinityOffer:
        return Template<CInfinityOffer>("InfinityOffer", &CInfinityOffer::Build, InShop);
    case EDynamicOfferType::ChainDeal:
    case EDynamicOfferType::TreasureJourney:
        return Template<CTreasureJourney>(Format("{0}", offerSet.Type), &CTreasureJourney::Build, offerSet.Type,
                                          InShop);
    case EDynamicOfferType::OnePlusOne:
        return Template<COnePlusOneSpecialOffer>("OnePlusOne", &COnePlusOneSpecialOffer::Build, InShop);
    case EDynamicOfferType::PickOneOffer:
        return Template<CPickOneSpecialOffer>("PickOne", &CPickOneSpecialOffer::Build, InShop);
    default:
        break;
    }
    // Named after the offer, so that each can be told from the others.
    const std::string& name = offerSet.First().OfferName;
    if (offerSet.IsSingle()) {
        return Template<CShopMenuDynamicPackSingle>(name, &CShopMenuDynamicPackSingle::Build,
                                                    CShopMenuDynamicPackSingle::PlaceFor(offerSet.First()));
    }
    return Template<CShopMenuDynamicPackMulti>(name, &CShopMenuDynamicPackMulti::Build);
}

} // namespace tramvik
