#include "menus/passes/adverts/GetPremiumCarouselContent.h"

#include "menus/passes/adverts/PassAdverts.h"
#include "menus/shop/tiles/MultiplierStickers.h"
#include "menus/shop/tiles/ShopMenuItemBase.h"
#include "platform/canvas/Image.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "services/analytics/AnalyticsEnums.h"
#include "services/store/InAppPurchases.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

void CGetPremiumCarouselContent::Construct(CMenuManagerGlobal& menus, CPlayerDataTransportPassManager& transportPass) {
    menuManager = menus;
    transportPassManager = transportPass;
}

void CGetPremiumCarouselContent::Refresh() {
    icon->SetSprite(passAdverts::PictureOf(passAdverts::HeadlineReward(*transportPassManager)));
    valueSticker->Set(EProductId::TransportPassPremium);
}

void CGetPremiumCarouselContent::OnBuy() {
    if (parentCarousel->IsSliding()) {
        return;
    }
    if (CInAppPurchases::IsInitialized()) {
        menuManager->OpenBuyTransportPass(EShowBuyEventPassTypeSource::LeftButton,
                                          EShowBuyEventPassOriginSource::Rewards);
    } else {
        CShopMenuItemBase::ShowFailedTooltip();
    }
}

} // namespace tramvik
