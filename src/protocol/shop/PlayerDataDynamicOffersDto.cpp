/*
 * Works out how a dynamic offer is paid and what buying it brings. Both methods only read the
 * stored data; AsSold returns a changed copy.
 */
#include "protocol/shop/PlayerDataDynamicOffersDto.h"

namespace tramvik {

EOfferPayment SClientDynamicOfferPrice::Payment() const {
    // The order decides: a real-money price wins over a currency price, and that over an advert.
    if (PriceId != EInAppPrice::None) {
        return EOfferPayment::RealMoney;
    }
    if (InGameCurrencyPrice.Value != 0) {
        return EOfferPayment::InGameCurrency;
    }
    return IsObtainableByWatchingAd ? EOfferPayment::Advert : EOfferPayment::Free;
}

CPlayerDataDynamicOfferDto CPlayerDataDynamicOffersSetDto::AsSold(const CPlayerDataDynamicOfferDto& offer) const {
    CPlayerDataDynamicOfferDto sold = offer;
    // The offer is matched by address, so pass an element of Offers, not a copy. The size test
    // also keeps back() off an empty list.
    if (OfferType != EDynamicOfferType::PickOneOffer || Offers.size() <= MostChoices || &offer != &Offers.back()) {
        return sold;
    }
    // With four offers, the last one's own list is replaced by those of the first three, in order.
    const auto gather = [&](auto CPlayerDataDynamicOfferDto::* goods) {
        (sold.*goods).clear();
        for (const CPlayerDataDynamicOfferDto& choice : Offers) {
            if (&choice != &offer) {
                (sold.*goods).insert((sold.*goods).end(), (choice.*goods).begin(), (choice.*goods).end());
            }
        }
    };
    gather(&CPlayerDataDynamicOfferDto::Currencies);
    gather(&CPlayerDataDynamicOfferDto::Materials);
    gather(&CPlayerDataDynamicOfferDto::Rewards);
    gather(&CPlayerDataDynamicOfferDto::Vehicles);
    gather(&CPlayerDataDynamicOfferDto::Buildings);
    gather(&CPlayerDataDynamicOfferDto::Dispatchers);
    gather(&CPlayerDataDynamicOfferDto::Boosters);
    return sold;
}

} // namespace tramvik
