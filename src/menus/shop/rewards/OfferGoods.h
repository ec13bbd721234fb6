#pragma once

#include "platform/base/OrderedMap.h"
#include "platform/base/Ref.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"
#include "protocol/values/CurrencyAmount.h"

#include <span>
#include <vector>

namespace tramvik {

class CDataDynamicOffer;
class CPlayerDataManagerFacade;
class RectTransform;
struct CValidatePurchaseResponse;

/// What the cards and pop-ups of offers share in showing their goods and handing them over.
namespace shop {

/// How many of each crate an offer has, in the order in which it lists them.
OrderedMap<ERewardId, int> CountCrates(const CDataDynamicOffer& offer);
/// For a card that has no place for other rewards. Logs an error when it is none.
bool ExpectCrate(ERewardId reward);
/// In the amounts of a player who plays in that region.
std::vector<SCurrency> CurrenciesIn(ERegion region, const CDataDynamicOffer& offer);
/// The server decides how much an offer holds. Logs an error when a card has no room for all of it.
void CheckRoom(const CDataDynamicOffer& offer, size_t goods, size_t places);

/// Adds the currencies and the offer's materials to the local data, shown or not. The first of each fly from the first
/// source, and so on; those without one of their own, from the last.
void HandOver(const CDataDynamicOffer& offer, std::span<const SCurrency> currencies, CPlayerDataManagerFacade& player,
              std::span<RectTransform* const> sources);
/// Where the goods of such widgets start their flight.
template <class Widget> std::vector<RectTransform*> RectsOf(const std::vector<Ref<Widget>>& widgets) {
    std::vector<RectTransform*> rects;
    for (const Ref<Widget>& widget : widgets) {
        rects.push_back(&widget->GetRectTransform());
    }
    return rects;
}

/// When the building that the answer brings began its life; -1 without one.
std::int64_t BuildingChangeTime(const CValidatePurchaseResponse& answer);

/// Hires the offer's dispatchers locally, for as long as the answer says.
void BookDispatchers(const CDataDynamicOffer& offer, const CValidatePurchaseResponse& answer,
                     const CPlayerDataManagerFacade& player);

} // namespace shop

} // namespace tramvik
