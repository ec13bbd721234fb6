/*
 * Builds the buy button in the card's foot and keeps its caption, where the price is written.
 */
#include "menus/shop/offers/ShopMenuSpecialOfferForMoneyItem.h"

#include "art/kit/Kit.h"
#include "art/kit/Node.h"

namespace tramvik {

void CShopMenuSpecialOfferForMoneyItem::BuildBuyButton(kit::Node foot) {
    const auto button = kit::Button(foot, "Buy", kit::Role::Confirm).Grow();
    buyButton = button;
    price = button["Caption"];
}

} // namespace tramvik
