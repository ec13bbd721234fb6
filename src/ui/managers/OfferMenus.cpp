/*
 * Chooses the menu for an offer by its type alone. Several types share the standalone menu, and
 * one has no menu, so callers must expect `None`.
 */
#include "ui/managers/OfferMenus.h"

namespace tramvik {

EGlobalMenuId MenuOfOffer(EDynamicOfferType type) {
    switch (type) {
    case EDynamicOfferType::LeaguePassPromotion:
        return EGlobalMenuId::LeaguePassBuyPremium;
    case EDynamicOfferType::OfferwallInstant:
        return EGlobalMenuId::None;
    case EDynamicOfferType::StarterPack1:
        return EGlobalMenuId::StarterPack;
    case EDynamicOfferType::DispatcherPack:
        return EGlobalMenuId::SpecialDispatchersPack;
    case EDynamicOfferType::TreasureJourney:
    case EDynamicOfferType::ChainDeal:
    case EDynamicOfferType::InfinityOffer:
    case EDynamicOfferType::OnePlusOne:
    case EDynamicOfferType::PickOneOffer:
        return EGlobalMenuId::DynamicOfferStandalone;
    // A type without a case of its own lands here, so a new one gets the general offer menu.
    default:
        return EGlobalMenuId::DynamicOffer;
    }
}

} // namespace tramvik
