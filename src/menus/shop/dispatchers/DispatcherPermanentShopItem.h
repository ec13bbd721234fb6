#pragma once

#include "menus/shop/dispatchers/DispatcherShopItemBase.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CPulseController;
class CShopCashButton;
class CShopMoneyButton;

/// A tile that shows the next permanent dispatcher for sale, and turns over to the one after when they are hired.
class CDispatcherPermanentShopItemBase : public CDispatcherShopItemBase {
public:
    void Init() override;
    void SetActive(bool state) override;
    bool SetVisible(bool animate, bool delay) override;
    void Set(bool animate) override;

protected:
    /// Whether it turns green before it turns over.
    virtual bool TakeCelebration() = 0;
    virtual void ShowOffer() = 0;
    /// The product of that kind which grants the dispatcher.
    template <class TProduct> EProductId ProductOfKind() const;

    CUiMarkerWrapper availableMarker;
    /// The one on show.
    EDispatcher id = EDispatcher::None;

private:
    bool Sells(EDispatcher dispatcher) const override;
    void SetAppearance() final;
    void SetMarker();

    bool isTurningOver = false;
};

/// The next permanent dispatcher, for cash.
class CDispatcherPermanentShopItem final : public CDispatcherPermanentShopItemBase {
public:
    static CDispatcherPermanentShopItem& Build(GameObject& root);

    void Construct(CPulseController& pulses);
    void SetActive(bool state) override;
    bool ShouldBeVisible() const override;
    RectTransform& GetBuyButtonRectTransform() const override;

private:
    bool TakeCelebration() override { return true; }
    void ShowOffer() override;
    void OnBuyButton();

    Ref<CPulseController> pulseController;
    Ref<CShopCashButton> buyButton;
    Ref<GameObject> levelLock;
    Ref<Label> levelLockText;
    EProductId productId = EProductId::None;
    int requiredLevel = 0;
};

/// The next permanent dispatcher with some cash on top, for real money.
class CDispatcherPermanentShopPack final : public CDispatcherPermanentShopItemBase {
public:
    static CDispatcherPermanentShopPack& Build(GameObject& root);

    bool ShouldBeVisible() const override;
    RectTransform& GetBuyButtonRectTransform() const override;

private:
    bool TakeCelebration() override { return std::exchange(boughtIt, false); }
    /// Beside it the same dispatcher is for sale without real money. The arrow belongs there.
    std::vector<RectTransform*> GetHintArrowTarget() const override { return {}; }
    void ShowOffer() override;
    void OnBuyButton();

    Ref<CShopMoneyButton> buyButton;
    Ref<Image> currencyRewardIcon;
    Ref<Label> currencyRewardText;
    EProductId productId = EProductId::None;
    bool boughtIt = false;
};

} // namespace tramvik
