#pragma once

#include <vector>

#include "protocol/ids/QuickOfferTrigger.h"
#include "protocol/shop/PlayerDataDynamicOffersDto.h"

namespace tramvik {
struct CContractItemDto;
} // namespace tramvik

namespace tramvik::sandbox {

class CTurn;

/// Every set that suits the player now. The analytics id of a set's first offer names its kind for good.
/// Vehicles and buildings are offered only `atConnect`, when the client fetches their bundles.
std::vector<CPlayerDataDynamicOffersSetDto> ComposeOffers(const CTurn& turn, bool atConnect);
/// The crate that helps in a situation.
CPlayerDataDynamicOffersSetDto ComposeQuickOffer(const CTurn& turn, EQuickOfferTrigger trigger);
/// A legendary vehicle that can serve the contract, if there is one that the player lacks.
std::vector<CPlayerDataDynamicOffersSetDto> ComposeOffersFor(const CTurn& turn, const CContractItemDto& contract);

/// It only leads to a pass or to the offerwall, and cannot be bought.
bool IsPromotion(EDynamicOfferType type);
/// Its offers are taken one after another.
bool IsBoughtInOrder(EDynamicOfferType type);
/// It goes with the live event, whose tokens, tools, crates or vehicles it sells.
bool IsForLiveEvent(EDynamicOfferType type);
/// It promotes a pass whose premium row the player has bought.
bool IsForBoughtPass(const CTurn& turn, EDynamicOfferType type);
/// Made once in a player's life.
bool IsOneTime(EDynamicOfferType type);

} // namespace tramvik::sandbox
