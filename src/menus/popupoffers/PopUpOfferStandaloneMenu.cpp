#include "menus/popupoffers/PopUpOfferStandaloneMenu.h"

#include "menus/shop/ShopMenu.h"
#include "menus/shop/cards/StandaloneOfferCard.h"
#include "menus/shop/offers/SpecialOffersShopSegment.h"
#include "platform/canvas/RectTransform.h"
#include "platform/di/Container.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

void CPopUpOfferStandaloneMenu::Construct(Container& container, CMenuManagerGlobal& menus) {
    diContainer = container;
    menuManager = menus;
}

void CPopUpOfferStandaloneMenu::Show(const CDataDynamicOfferSet& offerSet) {
    if (!currentItem || currentItem->GetGuid() != guid) {
        MakeCard(offerSet.Type);
    }
    currentItem->Set(IsActive());
}

void CPopUpOfferStandaloneMenu::MakeCard(EDynamicOfferType type) {
    if (currentItem) {
        currentItem->SetActive(false);
        currentItem->Object().Destroy();
    }
    CStandaloneOfferCard& card = CardOf(type).Instantiate(*cardPlace);
    diContainer->InjectTree(card.Object());
    card.SetGuid(guid);
    // The shop's segment answers for the managers that a card asks for.
    card.Init(Ref(menuManager->GetMenu<CShopMenu>(EGlobalMenuId::Shop))->SpecialOffers());
    panel->SetWidth(card.Width());
    currentItem = card;
}

void CPopUpOfferStandaloneMenu::ReportView(const CDataDynamicOfferSet& /*offerSet*/) const {
    currentItem->SendPopUpAnalytics();
}

void CPopUpOfferStandaloneMenu::MenuOpenStart() {
    CPopUpOfferMenuBase::MenuOpenStart();
    currentItem->SetActive(true);
    currentItem->Set(false);
}

void CPopUpOfferStandaloneMenu::MenuCloseEnd() {
    currentItem->SetActive(false);
    CPopUpOfferMenuBase::MenuCloseEnd();
}

} // namespace tramvik
