#pragma once

#include "menus/shop/dispatchers/DispatcherShopItemBase.h"

namespace tramvik {

class CAdsManagerFacade;
class CDispatcherDurationBubble;
class CDispatcherShopCountdown;
class CShopCashButton;
class CShopLockCover;
class CShopMoneyButton;
class CUiCountdown;
struct CValidatePurchaseResponse;

/// Jacob for an hour, for a video.
class CDispatcherForAdShopItem final : public CDispatcherShopItemBase {
public:
    static CDispatcherForAdShopItem& Build(GameObject& root);

    void Construct(CAdsManagerFacade& ads);
    void Init() override;
    void SetActive(bool state) override;
    void Set(bool animate) override;
    RectTransform& GetBuyButtonRectTransform() const override;

private:
    bool Sells(EDispatcher dispatcher) const override { return dispatcher == EDispatcher::Jacob; }
    void SetAppearance() override;
    void SetAdCountdown();
    void OnBuyButton();
    void SendBuyHit();

    Ref<CAdsManagerFacade> adsManager;
    Ref<GameObject> buyButton;
    Ref<CUiCountdown> buyButtonText;
    Ref<CDispatcherDurationBubble> durationBubble;
    Ref<CDispatcherShopCountdown> countdown;
    Ref<CShopLockCover> lock;
};

/// Three temporary dispatchers, for real money. It is away while any of them works.
class CDispatcherTemporaryShopPack final : public CDispatcherShopItemBase {
public:
    static CDispatcherTemporaryShopPack& Build(GameObject& root);

    bool ShouldBeVisible() const override;
    bool SetVisible(bool animate, bool delay) override;
    RectTransform& GetBuyButtonRectTransform() const override;

private:
    static constexpr EProductId ProductId = EProductId::DispatchersTemporaryPack;

    bool Sells(EDispatcher dispatcher) const override;
    void SetAppearance() override;
    void OnBuyButton();
    void Celebrate();

    std::vector<Ref<Image>> visuals;
    Ref<CDispatcherDurationBubble> duration;
    Ref<CShopMoneyButton> buyButton;
    bool boughtIt = false;
};

/// One dispatcher for a day or a week, for cash. Buying again extends the time.
class CDispatcherTemporaryShopItem final : public CDispatcherShopItemBase {
public:
    static CDispatcherTemporaryShopItem& Build(GameObject& root, EDispatcher dispatcher);

    void Init() override;
    void SetActive(bool state) override;
    bool ShouldBeVisible() const override;
    void Set(bool animate) override;

private:
    /// One of the two periods on sale.
    struct STerm {
        Ref<CShopCashButton> button;
        Ref<CDispatcherDurationBubble> bubble;
        EProductId product = EProductId::None;
    };

    bool Sells(EDispatcher dispatcher) const override { return dispatcher == id; }
    std::vector<RectTransform*> GetHintArrowTarget() const override;
    void SetAppearance() override;
    void SetDurations(bool prolong);
    void AnimateDurationPopout(int direction);
    void ShowLocked();
    /// Who has to be hired first; `None` for nobody.
    EDispatcher Required() const;
    void OnBuyButton(const STerm& term);

    STerm shortTerm;
    STerm longTerm;
    Ref<CDispatcherShopCountdown> countdown;
    Ref<GameObject> locked;
    Ref<Label> lockedText;
    EDispatcher id = EDispatcher::None;
    std::int64_t currentExpirationTime = 0;
};

} // namespace tramvik
