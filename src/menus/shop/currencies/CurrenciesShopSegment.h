#pragma once

#include "menus/shop/currencies/CurrencyShopItem.h"
#include "menus/shop/strip/ContinuousTabSegment.h"

namespace tramvik {

class COfferwallShopItem;

/// The packs of cash, the offerwall and the packs of coins.
class CCurrenciesShopSegment final : public CContinuousTabSegmentBase {
public:
    static CCurrenciesShopSegment& Build(GameObject& root);
    static CCurrencyShopItem::EVisualFlags GetVisualFlagsForProduct(EProductId product);

    void Init() override;
    void SetVisible() override;
    void SetInvisible() override;

    void ScrollToCurrency(ECurrency currency);
    void PulseCurrencyItems(ECurrency currency);
    void ScrollToAndPulseOfferwall();

private:
    void UpdateLayout(bool animate) override;
    void InitProducts();
    void SetTilesActive(bool state);

    /// The first column is either the two small tiles or the big one.
    Ref<CCurrencyShopItem> micropack;
    Ref<CCurrencyShopItem> tinyPackSmall;
    Ref<CCurrencyShopItem> tinyPackBig;
    std::vector<Ref<CCurrencyShopItem>> items;
    Ref<COfferwallShopItem> offerwallItem;
    std::vector<Ref<CCurrencyShopItem>> validItems;
    /// Without the offerwall.
    float fullContentSize = 0;
};

} // namespace tramvik
