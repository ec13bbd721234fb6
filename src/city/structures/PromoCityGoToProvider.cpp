#include "city/structures/PromoCityGoToProvider.h"

#include "config/store/ConfigStaticStoreSortiment.h"
#include "menus/shop/ShopMenu.h"
#include "menus/shop/offers/SpecialOffersShopSegment.h"
#include "playerdata/city/PlayerDataCityPromos.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "protocol/ids/DynamicOfferPlacement.h"
#include "ui/goto/GoToShop.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuTabIds.h"

namespace tramvik {

CPromoCityGoToProvider::CPromoCityGoToProvider(Component& sender, CMenuManagerGlobal& menus,
                                               CPlayerDataStoreManager& store)
    : owner(sender), menuManagerGlobal(menus), storeManager(store) {}

void CPromoCityGoToProvider::GoTo(const CPlayerDataCityPromo& promo) const {
    if (promo.Target == CConfigStaticStoreSortiment::OfferWallName) {
        const auto flag =
            promo.Id == ECityPromotion::OfferWall ? CGoToShop::ESpecialFlag::Offerwall : CGoToShop::ESpecialFlag::None;
        SendGoTo(*owner, std::make_shared<CGoToShop>()->SetGoToSpecial(EShopMenuTab::DollarsAndCoins, flag));
    } else if (!TryOpenPopUpOffer(promo.Target) && IsSpecialOffer(promo.Target)) {
        SendGoTo(*owner, std::make_shared<CGoToShop>()->SetGoToSpecialOfferByName(promo.Target));
    }
}

bool CPromoCityGoToProvider::TryOpenPopUpOffer(const std::string& offerName) const {
    for (const auto& set : storeManager->DynamicOffers()) {
        const auto offer = std::ranges::find(set->Offers, offerName, &CDataDynamicOffer::OfferName);
        if (offer != set->Offers.end() && set->IsPlacedIn(EDynamicOfferPlacement::PopupOffer) && set->HasBundles()) {
            menuManagerGlobal->OpenDynamicPopUpOffer((*offer)->OfferGuid, false);
            return true;
        }
    }
    return false;
}

bool CPromoCityGoToProvider::IsSpecialOffer(const std::string& offerName) const {
    const CShopMenu& shop = *Ref(menuManagerGlobal->GetMenu<CShopMenu>(EGlobalMenuId::Shop));
    return std::ranges::any_of(shop.SpecialOffers().GetAllOffersGuids(), [&](const std::string& guid) {
        const auto set = storeManager->GetDynamicOfferSet(guid);
        return std::ranges::find(set->Offers, offerName, &CDataDynamicOffer::OfferName) != set->Offers.end();
    });
}

} // namespace tramvik
