#include "menus/shop/cards/StandaloneOfferCard.h"

#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/offers/OfferSales.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

void CStandaloneOfferCard::BuildFace(Vec2 size, EPlace place, std::string_view titleKey) {
    isPopup = place == EPlace::Popup;
    defaultTitleLangKey = titleKey;
    using enum COfferCardFace::ETitle;
    face = COfferCardFace::Build(Object(), size, isPopup ? BesideClose : Shown);
}

void CStandaloneOfferCard::Init(ISpecialOffersShop& shop) {
    CShopMenuSpecialOfferItemBase::Init(shop);
    OnEnteredWindow();
    inited = true;
}

void CStandaloneOfferCard::OnEnteredWindow() {
    CShopMenuSpecialOfferItemBase::OnEnteredWindow();
}

void CStandaloneOfferCard::SetActive(bool state) {
    CShopMenuSpecialOfferItemBase::SetActive(state);
    if (state) {
        SetVisible(false, false);
    }
}

void CStandaloneOfferCard::Set(bool /*animate*/) {
    if (const auto offerSet = OfferSet()) {
        face->Set(offerSet->First(), defaultTitleLangKey);
    }
}

Nullable<CDataDynamicOfferSet> CStandaloneOfferCard::OfferSet() const {
    return StoreManager().GetDynamicOfferSet(guid);
}

bool CStandaloneOfferCard::ShouldBeVisible() const {
    const auto offerSet = OfferSet();
    return offerSet && offerSet->CanBeBought() &&
           offerSet->IsPlacedIn(isPopup ? EDynamicOfferPlacement::PopupOffer : EDynamicOfferPlacement::SpecialOffer);
}

void CStandaloneOfferCard::SendPopUpAnalytics() const {
    if (const auto offerSet = OfferSet()) {
        for (const auto& offer : offerSet->Offers) {
            ReportView(*offer);
        }
    }
}

void CStandaloneOfferCard::ReportView(const CDataDynamicOffer& offer) const {
    const SProductPrice price = shop::StorePriceOf(offer, *inAppPricer);
    if (isPopup) {
        CAnalytics::ShowNewPopupOffer(offer.AnalyticsId, price);
    } else {
        CAnalytics::ShowShopSpecialOffer(offer.AnalyticsId, price);
    }
}

} // namespace tramvik
