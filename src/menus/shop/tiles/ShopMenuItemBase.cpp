/*
 * Turns a product into the price text of its button. The overloads lead from the product to its
 * price id, from there to the store's product id, and then to the amount and currency that the
 * store reports. They return whether there is a price, and fill the text either way, so a caller
 * can show it without a check.
 */
#include "menus/shop/tiles/ShopMenuItemBase.h"

#include "config/store/InAppPricer.h"
#include "engine/localisation/Tr.h"
#include "menus/shop/tiles/ShopProducts.h"
#include "platform/canvas/RectTransform.h"
#include "services/outside/Outside.h"
#include "services/store/InAppPurchases.h"
#include "ui/widgets/effects/Emphasis.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CShopMenuItemBase::DoPulse() {
    PulseTwice(GetTransform(), pulseTween, 0.03f);
}

std::string CShopMenuItemBase::FormatStorePrice(float amount, std::string_view currencyCode) {
    const bool isDollars = currencyCode == "USD";
    // Rounds to whole cents, because a float 4.99 is slightly less than that and would be cut to
    // 498.
    const std::int64_t cents = std::llround(static_cast<double>(amount) * 100);
    std::string number = CValueFormatter::ToStringIntFormat(cents / 100);
    // Leaves out zeros at the end: 499 cents give "4.99", 450 give "4.5" and 400 give "4". For 405
    // the first digit is a 0, which gives "4.05". Other currencies than dollars get a comma and
    // their code after the number.
    if (cents % 100 != 0) {
        number += (isDollars ? "." : ",") + std::to_string(cents % 100 / 10);
    }
    if (cents % 10 != 0) {
        number += std::to_string(cents % 10);
    }
    return isDollars ? Format("{0} <nobr>{1}</nobr>", currencyCode, number)
                     : Format("<nobr>{0}</nobr> {1}", number, currencyCode);
}

bool CShopMenuItemBase::TryGetStoreProductPriceString(EProductId product, const CInAppPricer& pricer, std::string& text,
                                                      float overridePrice) {
    return TryGetStoreProductPriceString(shop::StoreProduct(product).priceId, pricer, text, overridePrice);
}

bool CShopMenuItemBase::TryGetStoreProductPriceString(EInAppPrice price, const CInAppPricer& pricer, std::string& text,
                                                      float overridePrice) {
    // Until the store is ready, the text says so and no product is looked up.
    if (!CInAppPurchases::IsInitialized()) {
        text = Tr("Shop.InitializationFailed.Button");
        return false;
    }
    return TryGetStoreProductPriceString(pricer.GetPrice(price).value_or(""), text, overridePrice);
}

bool CShopMenuItemBase::TryGetStoreProductPriceString(const std::string& storeProductId, std::string& text,
                                                      float overridePrice) {
    const std::optional<SStoreProduct> product = Outside().store->FindProduct(storeProductId);
    // A negative override means the store's own price. An unknown product counts as 0 even with an
    // override, so the next line reads the currency only from a product that was found.
    const float amount = !product ? 0 : overridePrice >= 0 ? overridePrice : product->Price;
    text = amount > 0 ? FormatStorePrice(amount, product->IsoCurrencyCode) : "ERROR";
    return amount > 0;
}

std::string CShopMenuItemBase::GetStorePrice(EInAppPrice price, const CInAppPricer& pricer) {
    std::string text;
    // Skips the check for a ready store, which GetFakeStorePrice makes before it calls this.
    // Without a price the text is "ERROR".
    TryGetStoreProductPriceString(pricer.GetPrice(price).value_or(""), text);
    return text;
}

std::string CShopMenuItemBase::GetFakeStorePrice(EProductId product, const CInAppPricer& pricer) {
    // The product's row has a second price id for this, apart from the one it is sold at.
    return CInAppPurchases::IsInitialized() ? GetStorePrice(shop::StoreProduct(product).fakePricePriceId, pricer)
                                            : Tr("Shop.InitializationFailed.Button");
}

void CShopMenuItemBase::ShowFailedTooltip() {
    CUiSimpleTooltip::Shared().ShowLocalized("Shop.InitializationFailed.Tooltip");
}

} // namespace tramvik
