#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "protocol/city/PromoDataDto.h"
#include "protocol/ids/CityPromotion.h"

namespace tramvik {

/// A promotion that the city shows for a period, both ends included.
struct CPlayerDataCityPromo {
    ECityPromotion Id{};
    /// "OfferWallShopOffer", or the name of a dynamic offer.
    std::string Target;
    std::int64_t StartTime = 0;
    std::int64_t EndTime = 0;
};

/// The city's promotions.
struct CPlayerDataCityPromos {
    explicit CPlayerDataCityPromos(const CCityPromosDto* dto);

    std::vector<CPlayerDataCityPromo> CityPromos;
};

} // namespace tramvik
