#include "menus/popupoffers/SpecialPacks.h"

#include "menus/popupoffers/OfferPopUpPrice.h"
#include "menus/shop/cards/DynamicPackSingleReward.h"
#include "menus/shop/offers/OfferBuyButton.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/tiles/MultiplierStickers.h"
#include "platform/particles/CanvasParticles.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

void CSpecialPackBase::MenuOpenStart() {
    CPopUpOfferMenuBase::MenuOpenStart();
    price->Button().SetActive(true);
}

void CSpecialPackBase::MenuCloseEnd() {
    price->Button().SetActive(false);
    CPopUpOfferMenuBase::MenuCloseEnd();
}

void CSpecialPackBase::Show(const CDataDynamicOfferSet& offerSet) {
    const CDataDynamicOffer& offer = offerSet.First();
    face->Set(offer);
    rewards->Set(offer);
    price->Set(offer);
    sticker->SetVisible(false);
    if (offer.FrontendBonusValue > 1) {
        sticker->Set(offer.FrontendBonusValue);
    }
}

void CSpecialPackBase::ShowHintArrows(bool state) {
    rewards->ShowHintArrows(state);
}

void CSpecialPackBase::OnBuy() {
    MarkArrowsSeen();
    if (!IsLeaving()) {
        price->Button().Buy(rewards->Goods(), Bind(this, [this] { ValidatePurchaseResponseCallback(); }));
    }
}

void CSpecialPackBase::ValidatePurchaseResponseCallback() {
    OnBought(guid, *rewards);
}

void CStarterPack::MenuOpenStart() {
    CSpecialPackBase::MenuOpenStart();
    particles->Play();
}

void CStarterPack::ValidatePurchaseResponseCallback() {
    CAnalytics::BuyFirstStarterPack();
    CSpecialPackBase::ValidatePurchaseResponseCallback();
}

} // namespace tramvik
