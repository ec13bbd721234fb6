/*
 * Decides which promotion the city shows at this moment. GetActiveCityPromo walks the stored list
 * and returns the first entry that IsActiveCityPromo accepts, so list order settles which of two
 * overlapping promotions wins. Acceptance takes a running period and a target that can be opened:
 * the offer wall or a dynamic offer on sale.
 */
#include "playerdata/city/PlayerDataCityPromosManager.h"

#include <algorithm>
#include <cstdint>

#include "config/store/ConfigStaticStoreSortiment.h"
#include "core/root/BaseGameShortcut.h"
#include "playerdata/messages/PlayerDataOfferwallManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"

namespace tramvik {

bool CPlayerDataCityPromosManager::HasPassTime(const CPlayerDataCityPromo& promo) const {
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    return promo.StartTime <= now && now <= promo.EndTime;
}

bool CPlayerDataCityPromosManager::IsActiveCityPromo(const CPlayerDataCityPromo& promo,
                                                     EDynamicOfferTrayIcon& icon) const {
    icon = EDynamicOfferTrayIcon::None;
    if (!HasPassTime(promo)) {
        return false;
    }
    if (promo.Target == CConfigStaticStoreSortiment::OfferWallName) {
        // Set before availability is known, so the icon has meaning only when the result is true.
        icon = EDynamicOfferTrayIcon::OfferwallExtra;
        return offerWallManager->IsAvailable();
    }
    for (const auto& set : storeManager->DynamicOffers()) {
        // One that has ended stays in the list until the next day.
        if (std::ranges::any_of(set->Offers, [&](const auto& offer) {
                return offer->OfferName == promo.Target && CPlayerDataStoreManager::IsOnSale(*offer);
            })) {
            icon = set->TrayIcon;
            return true;
        }
    }
    return false;
}

SPlayerDataCityPromoBuildingWrapper CPlayerDataCityPromosManager::GetActiveCityPromo() const {
    for (const CPlayerDataCityPromo& promo : cityPromos.CityPromos) {
        if (EDynamicOfferTrayIcon icon{}; IsActiveCityPromo(promo, icon)) {
            return {promo, icon};
        }
    }
    // No promotion qualified: PromoData stays empty.
    return {};
}

} // namespace tramvik
