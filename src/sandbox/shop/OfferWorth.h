#pragma once

#include "protocol/shop/PlayerDataDynamicOffersDto.h"

namespace tramvik::sandbox {

/// The cash that the ordinary shop sells for so much money.
int CashFor(EInAppPrice price);
/// What the offer's goods cost in the ordinary shop, in cash. Whatever only offers sell counts as nothing, and a
/// vehicle as the crate that brings one of its rarity.
float WorthInCash(const CPlayerDataDynamicOfferDto& offer, ERegion region);
/// How many times as much the purchase brings as the ordinary shop does for the same price. 0 for what costs nothing.
float BargainOf(const CPlayerDataDynamicOffersSetDto& set, const CPlayerDataDynamicOfferDto& offer, ERegion region);

} // namespace tramvik::sandbox
