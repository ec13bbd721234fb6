/*
 * Decides whether a dynamic offer may still be bought, and gives the price that analytics report.
 * OfferOnSale refuses from the expiration time onwards, IsGrantedAfterVideo only once OfferGrace
 * has passed as well.
 */
#include "menus/shop/offers/OfferSales.h"

#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/store/InAppPricer.h"
#include "core/root/BaseGameShortcut.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/analytics/Analytics.h"
#include "services/store/InAppPurchases.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

Nullable<CDataDynamicOffer> shop::OfferOnSale(const CPlayerDataStoreManager& store, std::string_view guid) {
    const auto offer = store.GetDynamicOffer(guid);
    if (!offer || offer->RemainingBuys <= 0) {
        return nullptr;
    }
    if (CBaseGameShortcut::EpochTime() >= offer->ExpirationTime) {
        CUiSimpleTooltip::Shared().ShowLocalized("ShopMenu.SpecialOffers.Ended");
        return nullptr;
    }
    return offer;
}

bool shop::IsGrantedAfterVideo(const CDataDynamicOffer& offer) {
    // If an offer expired at 1000 and the grace were 60, it would be granted at 1059 and refused
    // at 1060.
    const bool isGranted =
        CBaseGameShortcut::EpochTime() < offer.ExpirationTime + CConfigStaticStoreSortiment::OfferGrace;
    if (!isGranted) {
        CUiSimpleTooltip::Shared().ShowLocalized("ShopMenu.SpecialOffers.Ended");
    }
    return isGranted;
}

SProductPrice shop::StorePriceOf(const CDataDynamicOffer& offer, const CInAppPricer& pricer) {
    if (offer.Price.PriceId == EInAppPrice::None) {
        return {};
    }
    // A product that is not found falls back to a default SStoreProduct, whose price and currency
    // are then reported.
    const SStoreProduct product = CInAppPurchases::FindProduct(pricer, offer.Price.PriceId).value_or(SStoreProduct());
    return {EProductId::None, product.Price, product.IsoCurrencyCode};
}

} // namespace tramvik
