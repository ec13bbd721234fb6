#include "playerdata/store/OfferOrder.h"

#include "platform/canvas/RectTransform.h"

namespace tramvik {

SOfferGoods::SOfferGoods(RectTransform& place) : SOfferGoods(Places{place}) {}

} // namespace tramvik
