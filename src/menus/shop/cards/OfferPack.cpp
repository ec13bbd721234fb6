#include "menus/shop/cards/OfferPack.h"

#include "menus/shop/cards/DynamicPackSingleReward.h"
#include "menus/shop/offers/OfferBuyButton.h"
#include "menus/shop/tiles/ShopTile.h"

namespace tramvik {

kit::Node COfferPack::BuildPack(Vec2 size) {
    const auto pane = shop::PackPane(Object(), size);
    using EFlow = CShopMenuDynamicPackSingleReward::EFlow;
    rewards = pane.Part<CShopMenuDynamicPackSingleReward>("Goods", EFlow::Pairs).Fill({.bottom = shop::PackFootHeight});
    rewards->usesLastRegionSeen = true;
    rewards->countsSingleCrate = true;
    rewards->showsCurrenciesFirst = true;
    buyButton = pane.Part<COfferBuyButton>("Buy", Bind(this, &COfferPack::TryBuy))
                    .Dock(anchor::Bottom, theme::ButtonHeight, Padding::All(theme::Gap));
    return pane;
}

} // namespace tramvik
