#include "menus/popupoffers/OfferPopUpPrice.h"

#include "art/kit/Kit.h"
#include "config/store/InAppPricer.h"
#include "core/assets/Looks.h"
#include "engine/localisation/Tr.h"
#include "menus/shop/offers/OfferBuyButton.h"
#include "menus/shop/tiles/ShopMenuItemBase.h"
#include "platform/text/RichText.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "services/store/InAppPurchases.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

COfferPopUpPrice& COfferPopUpPrice::Build(GameObject& root, float width, Action<> onBuy) {
    auto& price = root.Add<COfferPopUpPrice>();
    const auto row = kit::Node(root).Row(theme::Gap).Align(anchor::Center);
    const auto old = kit::Amount(row, "OldPrice", {}, theme::OnScene(theme::Heading));
    old.Box("Line").Dock(anchor::Top, 6, {.left = -8, .right = -8, .top = 17}).Paint(theme::Danger, theme::Round);
    price.fakePriceChip = old;
    price.fakePriceIcon = old["Icon"];
    price.fakePrice = old["Text"];
    price.button = row.Part<COfferBuyButton>("Buy", std::move(onBuy)).Width(width);
    return price;
}

void COfferPopUpPrice::Construct(CInAppPricer& pricer) {
    inAppPricer = pricer;
}

void COfferPopUpPrice::Set(const CDataDynamicOffer& offer) {
    button->SetOffer(offer);
    if (offer.HasVehicle()) {
        button->SetCaption(RichText::Capitals(Tr("ShopMenu.SpecialOffers.PremiumVehicle.SeeOffer")));
    }
    SetFakePrice(offer);
}

void COfferPopUpPrice::SetFakePrice(const CDataDynamicOffer& offer) {
    const EInAppPrice money = offer.Price.FakePriceId;
    const SCurrency currency = offer.Price.FakeInGameCurrencyPrice;
    const bool isMoney = money != EInAppPrice::None;
    fakePriceChip->SetActive(isMoney ? CInAppPurchases::FindProduct(*inAppPricer, money).has_value()
                                     : currency.Id != ECurrency::None);
    fakePriceIcon->Object().SetActive(!isMoney);
    if (isMoney) {
        fakePrice->SetText(CShopMenuItemBase::GetStorePrice(money, *inAppPricer));
    } else if (currency.Id != ECurrency::None) {
        fakePrice->SetText(CValueFormatter::ToStringIntFormat(currency.Value));
        fakePriceIcon->SetSprite(SpriteOf(currency.Id));
    }
}

} // namespace tramvik
