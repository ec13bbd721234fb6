#pragma once

#include "platform/base/OrderedMap.h"
#include "platform/base/Ref.h"
#include "platform/render/RenderFwd.h"
#include "playerdata/store/OfferOrder.h"
#include "protocol/ids/RewardId.h"

#include <vector>

namespace tramvik {

class CDataDynamicOffer;

/// What the cards and pop-ups of offers share in showing their goods.
namespace shop {

/// How many of each crate an offer has, in the order in which it lists them.
OrderedMap<ERewardId, int> CountCrates(const CDataDynamicOffer& offer);
/// How many kinds of things an offer has.
int CountGoods(const CDataDynamicOffer& offer);
/// The picture of the first of them, or null.
SpritePtr PictureOf(const CDataDynamicOffer& offer);
/// For a card that has no place for other rewards. Logs an error when it is none.
bool ExpectCrate(ERewardId reward);
/// The server decides how much an offer holds. Logs an error when a card has no room for all of it.
void CheckRoom(const CDataDynamicOffer& offer, size_t goods, size_t places);

/// For an order whose goods start their flight at such widgets.
template <class Widget> SOfferGoods GoodsAt(const std::vector<Ref<Widget>>& widgets) {
    SOfferGoods::Places places;
    for (const Ref<Widget>& widget : widgets) {
        places.emplace_back(widget->GetRectTransform());
    }
    return SOfferGoods(std::move(places));
}

} // namespace shop

} // namespace tramvik
