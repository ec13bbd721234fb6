#pragma once

#include "menus/shop/ShopMenuItemBase.h"
#include "protocol/ids/Dispatcher.h"

namespace tramvik {

/// A tile that sells a dispatcher.
class CDispatcherShopItemBase : public CShopMenuItemBase {
public:
    virtual bool Sells(EDispatcher dispatcher) const { return dispatcher == Dispatcher(); }

protected:
    virtual EDispatcher Dispatcher() const = 0;
    bool IsRunning() const;
    /// The portrait and the name, with the time left or else the text of `idleKey`.
    void ShowDispatcher(std::string_view idleKey);
    /// Adds the time that the product grants, here on the client.
    void Hire(EProductId product, bool forAd);
    EDispatcher NextPermanent() const;
    int RequiredLevel() const;
    /// The first product of that kind that grants the dispatcher.
    EProductId ProductOf(bool forRealMoney) const;
    void FlyIn(EDispatcher dispatcher);
};

/// The next permanent dispatcher, for cash.
class CDispatcherPermanentShopItem final : public CDispatcherShopItemBase {
public:
    static CDispatcherPermanentShopItem& Build(GameObject& root);

    bool ShouldBeVisible() const override { return Dispatcher() != EDispatcher::None; }

private:
    EDispatcher Dispatcher() const override { return NextPermanent(); }
    void SetAppearance() override;
    void OnBuyButton();
};

/// The next permanent dispatcher with a bonus, for real money.
class CDispatcherPermanentShopPack final : public CDispatcherShopItemBase {
public:
    static CDispatcherPermanentShopPack& Build(GameObject& root);

    bool ShouldBeVisible() const override;

private:
    EDispatcher Dispatcher() const override { return NextPermanent(); }
    void SetAppearance() override;
    void OnBuyButton();

    Ref<Image> currencyRewardIcon;
    Ref<Label> currencyRewardText;
};

/// Jacob for an hour, for a video.
class CDispatcherForAdShopItem final : public CDispatcherShopItemBase {
public:
    static CDispatcherForAdShopItem& Build(GameObject& root);

private:
    EDispatcher Dispatcher() const override { return EDispatcher::Jacob; }
    void SetAppearance() override;
    void OnBuyButton();
    void SendBuyHit();
};

/// Three temporary dispatchers, for real money.
class CDispatcherTemporaryShopPack final : public CDispatcherShopItemBase {
public:
    static CDispatcherTemporaryShopPack& Build(GameObject& root);

    bool ShouldBeVisible() const override;
    bool Sells(EDispatcher dispatcher) const override;

private:
    static constexpr EProductId ProductId = EProductId::DispatchersTemporaryPack;

    EDispatcher Dispatcher() const override { return EDispatcher::Caroline; }
    void SetAppearance() override;
    void Grant();

    std::vector<Ref<Image>> visuals;
};

/// One dispatcher for a day or a week, for cash. Buying again extends the time.
class CDispatcherTemporaryShopItem final : public CDispatcherShopItemBase {
public:
    static CDispatcherTemporaryShopItem& Build(GameObject& root, EDispatcher dispatcher);

    bool ShouldBeVisible() const override;

private:
    EDispatcher Dispatcher() const override { return id; }
    void SetAppearance() override;
    /// Who has to be hired first; `None` for nobody.
    EDispatcher Required() const;
    EProductId Product(bool isLong) const;
    void OnBuyButton(bool isLong);

    Ref<CPriceButton> shortPrice;
    Ref<CPriceButton> longPrice;
    EDispatcher id = EDispatcher::None;
};

} // namespace tramvik
