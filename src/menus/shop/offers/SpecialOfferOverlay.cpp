/*
 * Covers a special offer until it is revealed, with a colour and picture taken from the offer.
 * Nothing about the offer is cached but its guid: each method asks the store afresh, and the store
 * also decides whether the cover is still available. Reveal sends the view analytics, then asks
 * the store to reveal the offer.
 */
#include "menus/shop/offers/SpecialOfferOverlay.h"

#include "art/theme/Theme.h"
#include "config/store/InAppPricer.h"
#include "menus/shop/offers/OfferSales.h"
#include "menus/shop/rewards/OfferGoods.h"
#include "platform/scene/GameObject.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

CSpecialOfferOverlay& CSpecialOfferOverlay::Build(GameObject& root) {
    auto& overlay = root.Add<CSpecialOfferOverlay>();
    overlay.BuildCover("ShopMenu.SpecialOffers.Hidden.Title", "ShopMenu.SpecialOffers.Hidden.Reveal");
    return overlay;
}

void CSpecialOfferOverlay::Construct(CInAppPricer& pricer) {
    inAppPricer = pricer;
}

bool CSpecialOfferOverlay::IsAvailable() const {
    return !facade->Store->IsSpecialOfferRevealed(offerGuid);
}

Color CSpecialOfferOverlay::CoverColor() const {
    const auto offerSet = facade->Store->GetDynamicOfferSet(offerGuid);
    const auto color = offerSet ? Color::Parse(offerSet->First().Color1) : std::nullopt;
    // A missing set and a Color1 that cannot be parsed both end in the base cover's colour.
    return color ? theme::Lighter(*color, 0.2f) : COfferOverlayBase::CoverColor();
}

SpritePtr CSpecialOfferOverlay::Content() const {
    const auto offerSet = facade->Store->GetDynamicOfferSet(offerGuid);
    return offerSet ? shop::PictureOf(offerSet->First()) : nullptr;
}

void CSpecialOfferOverlay::Reveal(RectTransform* particlesSource) {
    // Views are counted at the moment of revealing, so a cover that is never lifted sends none
    // from here.
    SendViewAnalytics(*facade->Store->GetDynamicOfferSet(offerGuid));
    facade->Store->RequestRevealSpecialOffer(offerGuid, particlesSource);
}

void CSpecialOfferOverlay::SendViewAnalytics(const CDataDynamicOfferSet& offerSet) const {
    // Of a chain, only the steps that the card shows count as viewed.
    size_t viewed = offerSet.Offers.size();
    if (offerSet.Type == EDynamicOfferType::TreasureJourney || offerSet.Type == EDynamicOfferType::ChainDeal) {
        viewed = 1;
    } else if (offerSet.Type == EDynamicOfferType::InfinityOffer) {
        // A set of five counts three and a set of two counts two, so the loop stays within the
        // offers there are.
        viewed = std::min<size_t>(viewed, 3);
    }
    for (size_t i = 0; i < viewed; ++i) {
        const CDataDynamicOffer& offer = *offerSet.Offers.at(i);
        CAnalytics::ShowShopSpecialOffer(offer.AnalyticsId, shop::StorePriceOf(offer, *inAppPricer));
    }
}

} // namespace tramvik
