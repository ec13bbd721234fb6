#pragma once

#include "protocol/ids/Currency.h"
#include "protocol/ids/Dispatcher.h"
#include "protocol/ids/ProductId.h"
#include "protocol/ids/Region.h"
#include "ui/goto/GoToData.h"
#include "ui/managers/MenuTabIds.h"

#include <vector>

namespace tramvik {

/// To the shop.
class CGoToShop final : public CGoToDataBase {
public:
    // clang-format off
    TRAMVIK_NESTED_ENUM(ESpecialFlag, int,
        None, SpecialItemBox, ShowFreeScrewsBox, ShowBasicVehicleBoxes, ShowAllVehicleBoxes, ClearHiddenOffer,
        BoxFromPreviousRegion, ShowCurrency, ShowSpecialPack, ShowAnyBoxOfScrews, ShowBigScrewBox, TreasureJourney,
        Offerwall, ShowAvailableScrewBoxes, OfferByName)
    // clang-format on
    using Ptr = std::shared_ptr<CGoToShop>;

    Ptr SetGoToShopMenuTab(EShopMenuTab menuTab);
    Ptr SetGoToDispatchers(std::vector<EDispatcher> dispatchers);
    Ptr SetGoToShopCurrency(ECurrency currency);
    Ptr SetGoToCurrencyExchange(ECurrency currency, int currencyAmount);
    Ptr SetGoToSpecial(EShopMenuTab menuTab, ESpecialFlag flag);
    Ptr SetGoToBoxOfRegion(ERegion region);
    Ptr SetGoToSpecialOfferPack(EProductId productId);
    Ptr SetGoToSpecialOfferByName(std::string name);
    Ptr SetMustHaveCurrency();
    std::string GetData() const override;

    EShopMenuTab ShopMenuTab = EShopMenuTab::BestOffer;
    ESpecialFlag SpecialFlag{};
    /// Whose vehicles a box from a previous region shall hold; `None` leaves that to the handler.
    ERegion Region{};
    ECurrency Currency{};
    int CurrencyAmount = 0;
    std::optional<std::vector<EDispatcher>> Dispatchers;
    EProductId ProductId{};
    std::string OfferName;
    bool MustHaveCurrency = false;
};

} // namespace tramvik
