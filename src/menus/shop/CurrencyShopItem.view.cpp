/*
 * Builds the shop's currency tiles and the offerwall tile. Each Build adds the component to the
 * given object, lays out its card and ties the button back to that component. For a currency tile
 * the product decides the card's colour, its ribbon and the kind of button.
 */
#include "menus/shop/CurrencyShopItem.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/store/Product.h"
#include "platform/canvas/Image.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/prices/UiPriceDisplay.h"

namespace tramvik {

CCurrencyShopItem& CCurrencyShopItem::Build(GameObject& root, EProductId product) {
    auto& item = root.Add<CCurrencyShopItem>();
    // The product has to be in place before RewardType() is asked, since that call takes no
    // argument.
    item.productId = product;
    const ECurrency currency = item.RewardType();
    const auto card = item.BuildCard(currency == ECurrency::HardCurrency   ? theme::Mint
                                     : currency == ECurrency::SoftCurrency ? theme::Sand
                                                                           : theme::Lilac,
                                     300);
    if (product == EProductId::NormalGoldPack) {
        kit::Badge(card, "Ribbon", theme::Danger, "Shop.MostPopular").At(anchor::Top, {0, -8});
    } else if (product == EProductId::MonsterGoldPack) {
        kit::Badge(card, "Ribbon", theme::Special, "Shop.BestValue").At(anchor::Top, {0, -8});
    }

    const Action<> buy = Bind(&item, &CCurrencyShopItem::OnBuyBtn);
    // A product of the internal store gets a button that shows its price. For the others
    // priceButton stays unset here, so test it before use. The product must exist in the
    // sortiment, because the result is used unchecked.
    if (CConfigStatic::StoreSortiment().GetProduct(product)->As<CProductInternalStore>()) {
        const auto button = BuildPriceButton(card, "Buy", buy);
        item.priceButton = button;
        item.buyButton = button;
    } else {
        item.BuildBuyButton(card, kit::Role::Confirm, buy);
    }
    return item;
}

COfferwallShopItem& COfferwallShopItem::Build(GameObject& root) {
    auto& item = root.Add<COfferwallShopItem>();
    const auto card = item.BuildCard(theme::Rose, 390);
    item.visual->SetSprite(IconSprite("🎁"));
    item.BuildBuyButton(card, kit::Role::Special, Bind(&item, [&item] { item.menuManager->TryOpenOfferwall(false); }));
    return item;
}

} // namespace tramvik
