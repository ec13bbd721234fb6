#pragma once

#include "menus/tradecenter/TradeCenterCategoryContainer.h"
#include "menus/tradecenter/TradeCenterOffers.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"

namespace tramvik {

class CMenuTradeCenterTabContent;
class Container;
class IUiSimplePoolObject;

/// One category's place in a strip: its offers, in columns of two cards.
class CTradeCenterCategoryPoolData final : public CUiSimplePooledScrollRectData {
public:
    static constexpr float ShopCardWidth = 358.8f;
    static constexpr float TradeCardWidth = 456;
    static constexpr float CardSpacing = 20;
    /// From one category's cards to the next one's.
    static constexpr float CategorySpacing = 40;

    int GetCountColumns() const;
    float GetWidthContent() const;
    bool ShouldBeVisible(Vec3 min, Vec3 max) const override;
    void Set(IUiSimplePoolObject* view) override;

    Ref<CMenuTradeCenterTabContent> TabContent;
    ETradeOfferTabId TabId{};
    /// The number of an `ETradeCenterBuyCategory` in the shop, and of an `ETradeCenterTradeCategory` among the trades.
    int Category = 0;
    TradeCenterOffers Offers;
    bool CanShowDividerLine = false;
};

/// A tab's offers, by category, side by side.
class CTradeCenterCategoryPool final
    : public CUiSimplePooledScrollRect<CTradeCenterCategoryContainerBase, CTradeCenterCategoryPoolData> {
public:
    explicit CTradeCenterCategoryPool(ETradeOfferTabId tab) : tabId(tab) {}

    void Init(Container& container, CMenuTradeCenterTabContent& content);
    /// Lays the offers out, and goes back to the start.
    void Set(const TradeCenterOffers& offers);
    void StartCardsAnimation();

private:
    Items InitCategoriesData(const TradeCenterOffers& offers) const;
    /// Reports the offers that the player can see.
    void OnScrollContentMove();

    ETradeOfferTabId tabId;
    Ref<CMenuTradeCenterTabContent> tabContent;
};

} // namespace tramvik
