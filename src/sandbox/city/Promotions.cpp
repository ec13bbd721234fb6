#include "config/store/ConfigStaticStoreSortiment.h"
#include "platform/base/Lists.h"
#include "protocol/city/PromoDataDto.h"
#include "protocol/values/ServerData.h"
#include "sandbox/player/Player.h"
#include "sandbox/server/Feature.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

namespace {

bool IsOffered(const CTurn& turn, const std::string& target) {
    return target == CConfigStaticStoreSortiment::OfferWallName ||
           std::ranges::any_of(turn.state.DynamicOffers.OffersSets, [&](const auto& set) {
               return FindBy(set.Offers, &CPlayerDataDynamicOfferDto::OfferName, target) != nullptr;
           });
}

/// A free billboard goes to one of the shop's special offers, each in turn, for as long as that lasts.
void BookBillboard(CTurn& turn) {
    std::vector<CCityPromoRecordDto>& promos = turn.state.Promo.Ensure().City.Ensure().Promos;
    std::erase_if(promos, [&](const CCityPromoRecordDto& promo) {
        return promo.EndTime <= turn.Time() || !IsOffered(turn, promo.Target);
    });

    std::vector<CCityPromoRecordDto> candidates;
    for (const auto& set : turn.state.DynamicOffers.OffersSets) {
        if (set.Placement == EDynamicOfferPlacement::SpecialOffer) {
            const auto& offer = set.Offers.front();
            candidates.push_back({ECityPromotion::Generic, turn.Time(), offer.ExpirationTime, offer.OfferName});
        }
    }
    if (promos.empty() && !candidates.empty()) {
        promos.push_back(
            candidates[static_cast<std::size_t>(turn.Time() / CServerData::SecondsPerDay) % candidates.size()]);
    }
}

const FeatureRegistration
    promotionsFeature({.name = "promotions", .stage = EStage::Offers, .onConnect = BookBillboard});

} // namespace

} // namespace tramvik::sandbox
