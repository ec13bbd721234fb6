/*
 * Copies the server's promotions into player data in the order received; a null message leaves the
 * list empty.
 */
#include "playerdata/city/PlayerDataCityPromos.h"

namespace tramvik {

CPlayerDataCityPromos::CPlayerDataCityPromos(const CCityPromosDto* dto) {
    if (!dto) {
        return;
    }
    for (const CCityPromoRecordDto& promo : dto->Promos) {
        CityPromos.push_back({promo.Id, promo.Target, promo.StartTime, promo.EndTime});
    }
}

} // namespace tramvik
