#include "menus/shop/currencies/CurrenciesShopSegment.h"

#include "config/store/ConfigStaticStoreSortiment.h"
#include "core/root/BaseGameShortcut.h"
#include "menus/shop/currencies/OfferwallShopItem.h"
#include "menus/shop/tiles/ShopProducts.h"
#include "menus/shop/tiles/ShopTile.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"

namespace tramvik {

CCurrencyShopItem::EVisualFlags CCurrenciesShopSegment::GetVisualFlagsForProduct(EProductId product) {
    using enum CCurrencyShopItem::EVisualFlags;
    const bool isCash = shop::ContentsOf(product).reward.at(0).currency == ECurrency::HardCurrency;
    return (isCash ? HardCurrency : None) | (product == EProductId::NormalGoldPack ? Favourite : None) |
           (product == EProductId::MonsterGoldPack ? BestValue : None);
}

void CCurrenciesShopSegment::Init() {
    offerwallItem->Init();
    InitProducts();
}

void CCurrenciesShopSegment::InitProducts() {
    enum class EMicroPack { Usual, Absent, Second };
    const auto variant =
        static_cast<EMicroPack>(CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::NoMicroPackAB)->IntValue);
    const bool hasMicroPack = variant != EMicroPack::Absent;
    micropack->Object().Parent()->SetActive(hasMicroPack);
    tinyPackBig->Object().SetActive(!hasMicroPack);
    validItems = hasMicroPack ? std::vector{micropack, tinyPackSmall} : std::vector{tinyPackBig};
    validItems.insert(validItems.end(), items.begin(), items.end());

    size_t index = 0;
    for (EProductId product : CConfigStaticStoreSortiment::currencyProducts) {
        if (product == EProductId::MicroGoldPack && !hasMicroPack) {
            continue;
        }
        if (product == EProductId::MicroGoldPack && variant == EMicroPack::Second) {
            product = EProductId::MicroGoldPack2;
        }
        validItems.at(index++)->Init(product, GetVisualFlagsForProduct(product));
    }
}

void CCurrenciesShopSegment::UpdateLayout(bool animate) {
    const float offerwallWidth = offerwallItem->GetWidth();
    offerwallItem->SetActive(Object().IsActiveSelf());
    SetWidth(fullContentSize + (offerwallWidth > 0 ? offerwallWidth + shop::TileGap : 0), animate);
}

void CCurrenciesShopSegment::SetVisible() {
    Object().SetActive(true);
    SetTilesActive(true);
}

void CCurrenciesShopSegment::SetInvisible() {
    SetTilesActive(false);
    Object().SetActive(false);
}

void CCurrenciesShopSegment::SetTilesActive(bool state) {
    offerwallItem->SetActive(state);
    for (const Ref<CCurrencyShopItem>& item : validItems) {
        item->SetActive(state);
    }
}

void CCurrenciesShopSegment::ScrollToCurrency(ECurrency currency) {
    if (currency == ECurrency::SoftCurrency) {
        ScrollHere(0.6f);
    } else if (currency == ECurrency::HardCurrency) {
        ScrollHere();
    }
}

void CCurrenciesShopSegment::PulseCurrencyItems(ECurrency currency) {
    for (const Ref<CCurrencyShopItem>& item : validItems) {
        if (item->RewardType() == currency) {
            item->DoPulse();
        }
    }
}

void CCurrenciesShopSegment::ScrollToAndPulseOfferwall() {
    ScrollHere(0.4f);
    offerwallItem->Pulse();
}

} // namespace tramvik
