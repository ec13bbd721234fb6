#include "menus/popupoffers/DynamicPopUpOfferMenu.h"

#include "engine/localisation/Tr.h"
#include "menus/popupoffers/DynamicPopUpOfferPartial.h"
#include "menus/popupoffers/DynamicPopUpOfferPromo.h"
#include "menus/popupoffers/DynamicPopUpOfferRewards.h"
#include "menus/popupoffers/OfferPopUpPrice.h"
#include "menus/shop/cards/DynamicPackSingleReward.h"
#include "menus/shop/offers/OfferBuyButton.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/offers/OfferSales.h"
#include "menus/shop/rewards/CratePreview.h"
#include "menus/shop/rewards/OfferGoods.h"
#include "menus/shop/rewards/PopUpOfferVehicleHintArrow.h"
#include "platform/text/Label.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

namespace {

void ShowNote(Label& note, const std::string& text) {
    note.SetText(text);
    note.Object().Parent()->SetActive(!text.empty());
}

} // namespace

void CDynamicPopUpOfferMenu::MenuOpenStart() {
    CPopUpOfferMenuBase::MenuOpenStart();
    SetButtonsActive(true);
}

void CDynamicPopUpOfferMenu::MenuCloseEnd() {
    SetButtonsActive(false);
    promoLayout->Disable();
    CPopUpOfferMenuBase::MenuCloseEnd();
}

void CDynamicPopUpOfferMenu::SetButtonsActive(bool state) {
    price->Button().SetActive(state);
    for (const Ref<CDynamicPopUpOfferPartial>& partial : partials) {
        partial->SetActive(state);
    }
}

void CDynamicPopUpOfferMenu::Show(const CDataDynamicOfferSet& offerSet) {
    const bool isPromotion = CDynamicPopUpOfferPromo::IsPromotion(offerSet.Type);
    const bool isSingle = offerSet.IsSingle() && !isPromotion;
    face->Set(offerSet.First());
    singleFoot->SetActive(isSingle);
    rewardsLayoutSingle->Object().SetActive(isSingle);
    rewardsLayoutMultiple->SetActive(!isSingle && !isPromotion);
    if (isPromotion) {
        promoLayout->Set(OfferSet());
        return;
    }
    promoLayout->Disable();
    if (isSingle) {
        ShowSingle(offerSet.First(), offerSet.Type);
    } else {
        ShowMultiple(offerSet);
    }
}

void CDynamicPopUpOfferMenu::ShowSingle(const CDataDynamicOffer& offer, EDynamicOfferType type) {
    rewardsLayoutSingle->Show(offer, type, Bind(this, [this] { OnBuy(0); }));
    if (rewardsLayoutSingle->IsAnnualEdition() && offer.Buildings.empty()) {
        // The vehicle takes its room.
        face->SetTitle("");
    }
    price->Set(offer);
    ShowNote(*onceOnlyText, rewardsLayoutSingle->IsAnnualEdition() ? Tr("ShopMenu.SpecialOffers.AnnualEdition")
                            : offer.MaxCountBuys == 1              ? Tr("ShopMenu.SpecialOffers.RegionPack.OnceOnly")
                                                                   : "");
    ShowNote(*countAvailableText, offer.MaxCountBuys > 1 ? Tr("Generic.AvailableCount", offer.RemainingBuys) : "");
}

void CDynamicPopUpOfferMenu::ShowMultiple(const CDataDynamicOfferSet& offerSet) {
    shop::CheckRoom(offerSet.First(), offerSet.Offers.size(), partials.size());
    for (size_t i = 0; i < partials.size(); ++i) {
        partials[i]->Object().SetActive(i < offerSet.Offers.size());
        if (i < offerSet.Offers.size()) {
            partials[i]->Set(*offerSet.Offers[i]);
        }
    }
}

void CDynamicPopUpOfferMenu::ShowHintArrows(bool state) {
    const auto offerSet = OfferSet();
    const bool hasSingle = offerSet && offerSet->IsSingle() && rewardsLayoutSingle->Object().IsActiveSelf();
    rewardsLayoutSingle->ShowHintArrows(state && hasSingle);
    // A vehicle is looked at in its showcase, where it is also sold.
    if (state && hasSingle && offerSet->First().HasVehicle()) {
        vehicleHintArrow->Enable(*vehicleHintPlace);
    } else {
        vehicleHintArrow->Disable();
    }
}

void CDynamicPopUpOfferMenu::OnBuy(int index) {
    const auto offerSet = OfferSet();
    if (!offerSet || IsLeaving()) {
        return;
    }
    const bool isSingle = offerSet->IsSingle();
    const auto offer = offerSet->Offers.at(static_cast<size_t>(index));
    COfferGoodsLayout& goods = isSingle ? static_cast<COfferGoodsLayout&>(*rewardsLayoutSingle)
                                        : partials.at(static_cast<size_t>(index))->Goods();
    const Action<CValidatePurchaseResponse&> bought =
        Bind(this, [this, &goods, bought = offer->OfferGuid] { OnBought(bought, goods); });
    MarkArrowsSeen();
    if (!offer->HasVehicle()) {
        COfferPopUpPrice& paid = isSingle ? *price : partials.at(static_cast<size_t>(index))->Price();
        paid.Button().Buy(goods.Goods(), bought);
    } else if (shop::OfferOnSale(*facade->Store, offer->OfferGuid)) {
        CAnalytics::ClickthroughNewPopUpOffer(offer->AnalyticsId);
        shop::SellInShowcase(*gameModeManager, *offer, facade->Progress->HighestUnlockedRegion(), bought);
    }
}

} // namespace tramvik
