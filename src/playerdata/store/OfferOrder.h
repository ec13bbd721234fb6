#pragma once

#include <vector>

#include "platform/base/Callback.h"
#include "platform/base/Ref.h"
#include "platform/json/Nullable.h"

namespace tramvik {

class CDataDynamicOffer;
class RectTransform;
struct CValidatePurchaseResponse;
enum class ERegion : int;

/// What a card knows of its offer's goods: where they start their flight, in the order in which the offer lists them.
/// Those without a place of their own start from the last one.
struct SOfferGoods {
    using Places = std::vector<Ref<RectTransform>>;

    SOfferGoods() = default;
    /// The first currency and the first material start from the first place, and so on.
    explicit SOfferGoods(Places places) : CurrencyPlaces(places), MaterialPlaces(std::move(places)) {}
    explicit SOfferGoods(RectTransform& place);

    Places CurrencyPlaces;
    Places MaterialPlaces;
    Ref<RectTransform> BuildingPlace;
    /// The server makes the building from it. -1 without one.
    int BuildingSeed = -1;
};

/// A purchase of one dynamic offer.
struct SOfferOrder {
    /// What is paid for is what is handed over, whatever the card shows by then.
    Nullable<CDataDynamicOffer> Offer;
    SOfferGoods Goods;
    /// Where the player wants the offer's vehicle. Without one, the offer says.
    ERegion VehicleRegion{};
    /// Where a price in the game is taken from.
    Ref<RectTransform> PricePlace;
    /// The goods have been handed over, and the offer is about to leave the shop.
    Action<CValidatePurchaseResponse&> OnGranted;
    /// It has also been counted as bought.
    Action<CValidatePurchaseResponse&> OnBought;
    /// A payment has failed, or the player has backed out of it.
    Action<> OnFailed;
};

} // namespace tramvik
