#include "menus/shop/offers/OfferSales.h"

#include "core/root/BaseGameShortcut.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

Nullable<CDataDynamicOffer> shop::OfferOnSale(const CPlayerDataStoreManager& store, std::string_view guid) {
    const auto offer = store.GetDynamicOffer(guid);
    if (!offer || offer->RemainingBuys <= 0) {
        return nullptr;
    }
    if (CBaseGameShortcut::EpochTime() >= offer->ExpirationTime) {
        CUiSimpleTooltip::Shared().ShowLocalized("ShopMenu.SpecialOffers.Ended");
        return nullptr;
    }
    return offer;
}

} // namespace tramvik
