#pragma once

#include "config/buildings/CityBuildingType.h"
#include "platform/base/Ref.h"
#include "platform/json/Nullable.h"
#include "protocol/city/DailyBuildingsDto.h"
#include <memory>
#include <string>
#include <vector>

namespace tramvik {

class CModifiedDataHandler;
class CPlayerDataCity;
class CPlayerDataManagerFacade;
class RectTransform;
struct CPlayerDataCityDailyBuilding;

/// The day's offers of premium buildings.
class CPlayerDataDailyBuildingsHandler final : public Trackable {
public:
    CPlayerDataDailyBuildingsHandler(std::shared_ptr<CPlayerDataCity> city, CPlayerDataManagerFacade& managers,
                                     CModifiedDataHandler& handler);

    const std::vector<std::shared_ptr<CPlayerDataCityDailyBuilding>>& GetDailyBuildingOffers() const;
    Nullable<CPlayerDataCityDailyBuilding> GetDailyBuilding(const std::string& guid) const;
    /// `type` is that of the first hidden offer.
    bool IsAnyBuildingOfferNotRevealed(ECityBuildingType& type) const;
    /// The building of the first hidden offer; `None` when all are revealed.
    ECityBuildingId AllDailyBuildingsRevealed() const;

    /// Takes one of the offered buildings. The city manager, which places it, tells the server.
    void ClaimDailyBuilding(const std::string& guid);
    /// Lifts the cover of a hidden offer, for a gift.
    void RevealDailyBuildingOffer(const std::string& guid, RectTransform* particlesSource = nullptr);
    void ReplaceDailyBuildingOffer(const CDailyBuildingDto& offer);
    void ReplaceDailyBuildingOffers(const CDailyBuildingsDto& offers);

private:
    std::shared_ptr<CPlayerDataCity> data;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CModifiedDataHandler> modifiedDataHandler;
};

} // namespace tramvik
