#pragma once

#include "journeys/shop/Shopping.h"
#include "protocol/shop/PlayerDataDynamicOffersDto.h"

namespace tramvik {

// What they cost and hold, where it does not matter.
inline constexpr SClientDynamicOfferPrice OfferForMoney{.PriceId = EInAppPrice::Usd5};
inline constexpr SClientDynamicOfferPrice OfferForCash{.InGameCurrencyPrice = {ECurrency::HardCurrency, 90}};
inline constexpr SCurrency SomeKeys{ECurrency::SoftKey, 70};

/// Adds a set to the shop, revealed. Its offers have the guids "NAME", "NAME1", "NAME2"..., and so does its card.
CPlayerDataDynamicOffersSetDto& SellOffers(sandbox::SPlayer& player, const std::string& name, EDynamicOfferType kind,
                                           std::vector<CPlayerDataDynamicOfferDto> offers);
/// A shopper of level 19 who meets these offers alone.
JourneyOptions ShopWith(const std::function<void(sandbox::SPlayer&)>& sell);

/// The names of the cards that stand in the row, in view or not.
std::vector<std::string> CardsInShop(Journey& game);
/// Scrolls as a finger would, until the card stands in the middle.
void ScrollToCard(Journey& game, std::string_view card);
/// Spins the crate that a purchase brought, and comes back to the shop.
void OpenBoughtCrate(Journey& game);

} // namespace tramvik
