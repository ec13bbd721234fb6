#include "menus/shop/offers/ShopMenuSpecialOfferItemBase.h"

#include "art/kit/Kit.h"
#include "menus/shop/offers/SpecialOfferOverlay.h"

namespace tramvik {

void CShopMenuSpecialOfferItemBase::BuildCover() {
    overlay = kit::Node(Object()).Part<CSpecialOfferOverlay>("Cover");
}

void CShopMenuSpecialOfferForMoneyItem::BuildBuyButton(kit::Node foot) {
    const auto button = kit::Button(foot, "Buy", kit::Role::Confirm).Grow();
    buyButton = button;
    price = button["Caption"];
}

} // namespace tramvik
