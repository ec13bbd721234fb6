#include "ui/goto/GoToShop.h"

#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "ui/goto/GoToParameters.h"

namespace tramvik {

CGoToShop::Ptr CGoToShop::SetGoToShopMenuTab(EShopMenuTab menuTab) {
    ShopMenuTab = menuTab;
    return Share(this);
}

CGoToShop::Ptr CGoToShop::SetGoToDispatchers(std::vector<EDispatcher> dispatchers) {
    Dispatchers = std::move(dispatchers);
    return SetGoToShopMenuTab(EShopMenuTab::Dispatchers);
}

CGoToShop::Ptr CGoToShop::SetGoToShopCurrency(ECurrency currency) {
    Currency = currency;
    return SetGoToSpecial(EShopMenuTab::DollarsAndCoins, ESpecialFlag::ShowCurrency);
}

CGoToShop::Ptr CGoToShop::SetGoToCurrencyExchange(ECurrency currency, int currencyAmount) {
    Currency = currency;
    CurrencyAmount = currencyAmount;
    return SetGoToShopMenuTab(EShopMenuTab::DollarsAndCoins);
}

CGoToShop::Ptr CGoToShop::SetGoToSpecial(EShopMenuTab menuTab, ESpecialFlag flag) {
    SpecialFlag = flag;
    return SetGoToShopMenuTab(menuTab);
}

CGoToShop::Ptr CGoToShop::SetGoToBoxOfRegion(ERegion region) {
    Region = region;
    return SetGoToSpecial(EShopMenuTab::Vehicles, ESpecialFlag::BoxFromPreviousRegion);
}

CGoToShop::Ptr CGoToShop::SetGoToSpecialOfferPack(EProductId productId) {
    ProductId = productId;
    return SetGoToSpecial(EShopMenuTab::BestOffer, ESpecialFlag::ShowSpecialPack);
}

CGoToShop::Ptr CGoToShop::SetGoToSpecialOfferByName(std::string name) {
    OfferName = std::move(name);
    return SetGoToSpecial(EShopMenuTab::BestOffer, ESpecialFlag::OfferByName);
}

CGoToShop::Ptr CGoToShop::SetMustHaveCurrency() {
    MustHaveCurrency = true;
    return Share(this);
}

std::string CGoToShop::GetData() const {
    CGoToParameters data;
    data.AddUnless("ShopMenuTab", ShopMenuTab, EShopMenuTab::None).AddUnless("SpecialFlag", SpecialFlag);
    if (Currency != ECurrency::None) {
        data.Add("Currency", Currency).Add("CurrencyAmount", CurrencyAmount).Add("MustHaveCurrency", MustHaveCurrency);
    }
    if (Dispatchers) {
        data.Add("Dispatchers", CGoToParameters::Join(*Dispatchers));
    }
    return data.AddUnless("ProductId", ProductId).Text();
}

} // namespace tramvik
