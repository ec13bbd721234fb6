#include "protocol/shop/PlayerDataDynamicOffersDto.h"

namespace tramvik {

EOfferPayment SClientDynamicOfferPrice::Payment() const {
    if (PriceId != EInAppPrice::None) {
        return EOfferPayment::RealMoney;
    }
    if (InGameCurrencyPrice.Value != 0) {
        return EOfferPayment::InGameCurrency;
    }
    return IsObtainableByWatchingAd ? EOfferPayment::Advert : EOfferPayment::Free;
}

} // namespace tramvik
