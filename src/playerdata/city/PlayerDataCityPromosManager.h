/*
 * Declares the choice of the promotion shown on the city's promotion building. The manager keeps
 * its own list of promotions and asks the store and the offer wall whether a target is available,
 * so the answer can change from one call to the next.
 */
#pragma once

#include <optional>

#include "platform/base/Ref.h"
#include "playerdata/city/PlayerDataCityPromos.h"
#include "protocol/ids/DynamicOfferTrayIcon.h"

namespace tramvik {

class CPlayerDataOfferwallManager;
class CPlayerDataStoreManager;

/// What the promotion building shows; empty when nothing.
struct SPlayerDataCityPromoBuildingWrapper {
    // A copy of the chosen promotion; test it before reading the icon.
    std::optional<CPlayerDataCityPromo> PromoData;
    EDynamicOfferTrayIcon OfferTrayIcon{};
};

/// Picks the promotion that is running and has something to lead to.
class CPlayerDataCityPromosManager {
public:
    CPlayerDataCityPromosManager(CPlayerDataCityPromos promos, Ref<CPlayerDataStoreManager> store,
                                 Ref<CPlayerDataOfferwallManager> offerWall)
        : cityPromos(std::move(promos)), storeManager(std::move(store)), offerWallManager(std::move(offerWall)) {}

    bool HasPassTime(const CPlayerDataCityPromo& promo) const;
    // `icon` is overwritten on every call, also when the result is false.
    bool IsActiveCityPromo(const CPlayerDataCityPromo& promo, EDynamicOfferTrayIcon& icon) const;
    SPlayerDataCityPromoBuildingWrapper GetActiveCityPromo() const;

private:
    CPlayerDataCityPromos cityPromos;
    Ref<CPlayerDataStoreManager> storeManager;
    Ref<CPlayerDataOfferwallManager> offerWallManager;
};

} // namespace tramvik
