#pragma once

#include "menus/shop/ShopMenuItemBase.h"

namespace tramvik {

/// A pack of cash or of skip-it tokens for real money, or of coins for cash.
class CCurrencyShopItem final : public CShopMenuItemBase {
public:
    static CCurrencyShopItem& Build(GameObject& root, EProductId product);

    bool ShouldBeVisible() const override;
    ECurrency RewardType() const;

private:
    void SetAppearance() override;
    /// The smallest pack has a variant under test.
    EProductId Product() const;
    bool IsBoosted() const;
    void OnBuyBtn();
    void Grant();

    Ref<CPriceButton> priceButton;
    EProductId productId = EProductId::None;
};

/// Leads to the offerwall, while there is one.
class COfferwallShopItem final : public CShopMenuItemBase {
public:
    static COfferwallShopItem& Build(GameObject& root);

    bool ShouldBeVisible() const override;

private:
    void SetAppearance() override;
};

} // namespace tramvik
