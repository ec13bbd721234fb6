#pragma once

#include "menus/shop/currencies/CurrencyShopItemBackground.h"
#include "platform/scene/Injection.h"
#include "protocol/ids/ProductId.h"
#include "protocol/ids/RewardId.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

class CCurrencyIcon;
class CPlayerDataManagerFacade;
class CShopCashButton;
class CShopMoneyButton;

/// A pack of cash for real money, or of coins for cash.
class CCurrencyShopItem : public UiComponent, public InjectedBase<CCurrencyShopItem> {
public:
    using EVisualFlags = CCurrencyShopItemBackground::ECurrencyShopVisualFlags;

    static CCurrencyShopItem& Build(GameObject& root, Vec2 size);

    void Construct(CPlayerDataManagerFacade& managers);
    /// Its object takes the product's name.
    void Init(EProductId product, EVisualFlags flags);
    void SetActive(bool state);
    void DoPulse() { background->DoPulse(); }

    ECurrency RewardType() const { return reward.Id; }

protected:
    shop::TileParts BuildPack(Vec2 size, Color plainColor);
    virtual void SetRewardAmount(const std::string& amount);

    EProductId productId = EProductId::None;

private:
    void Set();
    void SetRewardIcons(ERewardId rewardId);
    void OnBuyBtn();
    void BuyForHardCurrency();
    void BuyForRealMoney();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CCurrencyShopItemBackground> background;
    /// A half tile has none.
    Ref<Label> title;
    Ref<Image> productIcon;
    Ref<Label> rewardValue;
    Ref<CCurrencyIcon> rewardUnit;
    Ref<CShopCashButton> cashButton;
    Ref<CShopMoneyButton> moneyButton;
    SCurrency reward;
    bool isForCash = false;
};

/// A pack of skip-it tokens, which a promotion may double.
class CShopSkipItsItem final : public CCurrencyShopItem {
public:
    static CShopSkipItsItem& Build(GameObject& root, Vec2 size);

private:
    void SetRewardAmount(const std::string& amount) override;

    Ref<GameObject> bonusVisual;
    Ref<Label> bonusAmount;
};

} // namespace tramvik
