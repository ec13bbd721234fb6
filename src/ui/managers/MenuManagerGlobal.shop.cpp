#include "ui/managers/MenuManagerGlobal.h"

#include "core/root/BaseGame.h"
#include "engine/logging/Debug.h"
#include "menus/popupoffers/PopUpOfferMenuBase.h"
#include "menus/shop/ShopMenu.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/analytics/AnalyticsEnums.h"
#include "services/offerwall/OfferWall.h"
#include "ui/managers/OfferMenus.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CMenuManagerGlobal::OpenShop(int tabIndex) {
    CloseWarehouseMenu();
    CShopMenu& shop = *Ref(GetMenu<CShopMenu>(EGlobalMenuId::Shop));
    const bool wasOpening = shop.MenuState() == EMenuState::Opening;
    if (shop.IsActive()) {
        shop.TestLayout();
    } else {
        Open(EGlobalMenuId::Shop, ECurrent::Keep);
    }
    if (tabIndex >= 0 && !wasOpening) {
        shop.WhenOpen(Bind(&shop, [&shop, tabIndex] { shop.SwitchTab(tabIndex); }));
    }
}

void CMenuManagerGlobal::OpenDynamicPopUpOffer(const std::string& guid, bool autoPopUp) {
    const auto offerSet = playerDataFacade->Store->GetDynamicOfferSet(guid);
    if (!offerSet) {
        CDebug::LogWarning(Format("No offer has the guid {0}", guid));
        return;
    }
    switch (const EGlobalMenuId menu = MenuOfOffer(offerSet->Type)) {
    case EGlobalMenuId::None:
        TryOpenOfferwall(autoPopUp);
        break;
    case EGlobalMenuId::LeaguePassBuyPremium:
        OpenBuyPremiumLeaguePass(EShowBuyEventPassTypeSource::Popup, EShowBuyEventPassOriginSource::Rewards);
        break;
    default:
        Open<CPopUpOfferMenuBase>(menu, ECurrent::Close,
                                  Unowned([guid](CPopUpOfferMenuBase& offer) { offer.Set(guid); }));
        break;
    }
}

void CMenuManagerGlobal::TryOpenOfferwall(bool autoPopUp) {
    const Ref<COfferWall>& offerWall = CBaseGame::Instance().OfferWall;
    if (offerWall && offerWall->IsAvailable()) {
        offerWall->ShowOfferwall();
    } else if (!autoPopUp) {
        CUiSimpleTooltip::Shared().ShowLocalized("Shop.Offerwall.NotAvailableTooltip");
    }
}

void CMenuManagerGlobal::OpenOfferwallMenu() {
    Open(EGlobalMenuId::OfferwallClaim, ECurrent::Close);
}

} // namespace tramvik
