#pragma once

#include "config/buildings/CityBuildingType.h"
#include "platform/base/Ref.h"
#include "platform/json/Nullable.h"
#include "protocol/city/DailyBuildingsDto.h"
#include <memory>
#include <string>
#include <vector>

namespace tramvik {

class CPlayerDataCity;
class CPlayerDataManagerFacade;
struct CPlayerDataCityDailyBuilding;

/// The day's offers of premium buildings. The city scene sends their requests.
class CPlayerDataDailyBuildingsHandler {
public:
    CPlayerDataDailyBuildingsHandler(std::shared_ptr<CPlayerDataCity> city, CPlayerDataManagerFacade& managers);

    const std::vector<std::shared_ptr<CPlayerDataCityDailyBuilding>>& GetDailyBuildingOffers() const;
    Nullable<CPlayerDataCityDailyBuilding> GetDailyBuilding(const std::string& guid) const;
    /// `type` is that of the first hidden offer.
    bool IsAnyBuildingOfferNotRevealed(ECityBuildingType& type) const;
    /// The building of the first hidden offer; `None` when all are revealed.
    ECityBuildingId AllDailyBuildingsRevealed() const;

    void ClaimDailyBuilding(const std::string& guid);
    void RevealDailyBuildingOffer(const std::string& guid);
    void ReplaceDailyBuildingOffer(const CDailyBuildingDto& offer);
    void ReplaceDailyBuildingOffers(const CDailyBuildingsDto& offers);

private:
    std::shared_ptr<CPlayerDataCity> data;
    Ref<CPlayerDataManagerFacade> facade;
};

} // namespace tramvik
