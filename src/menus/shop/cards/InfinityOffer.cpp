#include "menus/shop/cards/InfinityOffer.h"

#include "menus/shop/cards/InfinityOfferPartsLayout.h"
#include "platform/base/Lists.h"
#include "playerdata/store/PlayerDataStoreManager.h"

namespace tramvik {

void CInfinityOffer::Init(ISpecialOffersShop& shop) {
    CStandaloneOfferCard::Init(shop);
    partsLayout->Init(StoreManager());
}

void CInfinityOffer::SetActive(bool state) {
    CStandaloneOfferCard::SetActive(state);
    partsLayout->SetActive(state);
    if (state) {
        Set(false);
    }
}

void CInfinityOffer::Set(bool animate) {
    if (!ShouldBeVisible()) {
        return;
    }
    CStandaloneOfferCard::Set(animate);
    partsLayout->Set(animate, guid);
    if (animate) {
        TrySendMoreAnalytics();
    }
}

void CInfinityOffer::SendPopUpAnalytics() const {
    const auto offerSet = OfferSet();
    if (!offerSet) {
        return;
    }
    const int claimed = StoreManager().GetDynamicOfferClaimedIndex(guid);
    for (int step = claimed + 1; step <= claimed + CInfinityOfferPartsLayout::VisibleParts; ++step) {
        if (step < CountOf(offerSet->Offers)) {
            ReportView(*offerSet->Offers[static_cast<size_t>(step)]);
        }
    }
    lastClaimedIndexWithSentAnalytics = claimed;
}

void CInfinityOffer::TrySendMoreAnalytics() {
    // The step that has just come into view.
    const auto offerSet = OfferSet();
    const int claimed = StoreManager().GetDynamicOfferClaimedIndex(guid);
    const int step = claimed + CInfinityOfferPartsLayout::VisibleParts;
    if (claimed == lastClaimedIndexWithSentAnalytics + 1 && step < CountOf(offerSet->Offers)) {
        ReportView(*offerSet->Offers[static_cast<size_t>(step)]);
        lastClaimedIndexWithSentAnalytics = claimed;
    }
}

} // namespace tramvik
