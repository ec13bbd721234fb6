#pragma once

#include "platform/json/Members.h"
#include "platform/json/Nullable.h"
#include "protocol/ads/OfferWallDto.h"
#include "protocol/ids/CityPromotion.h"

#include <cstdint>
#include <string>
#include <vector>

namespace tramvik {

/// A promotion shown in the city for a period.
struct CCityPromoRecordDto {
    ECityPromotion Id{};
    std::int64_t StartTime = 0;
    std::int64_t EndTime = 0;
    std::string Target; ///< "OfferWallShopOffer", or the name of the offer that it leads to.

    TRAMVIK_MEMBERS(Id, StartTime, EndTime, Target)
};

/// The promotions shown in the city.
struct CCityPromosDto {
    std::vector<CCityPromoRecordDto> Promos;

    TRAMVIK_MEMBERS(Promos)
};

/// The promotions of the city and of the offerwall.
struct CPromoDataDto {
    Nullable<CCityPromosDto> City;
    Nullable<COfferWallDataDto> OfferWall;

    TRAMVIK_MEMBERS(City, OfferWall)
};

} // namespace tramvik
