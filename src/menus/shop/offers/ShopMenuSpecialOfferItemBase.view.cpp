/*
 * Adds the cover to the card; Init connects it to the offer.
 */
#include "menus/shop/offers/ShopMenuSpecialOfferItemBase.h"

#include "art/kit/Node.h"
#include "menus/shop/offers/SpecialOfferOverlay.h"

namespace tramvik {

void CShopMenuSpecialOfferItemBase::BuildCover() {
    overlay = kit::Node(Object()).Part<CSpecialOfferOverlay>("Cover");
}

} // namespace tramvik
