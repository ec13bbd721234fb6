#pragma once

#include "menus/shop/tiles/ShopMenuItemBase.h"
#include "platform/scene/Injection.h"
#include "protocol/ids/DynamicOfferType.h"

namespace tramvik {

class CPlayerDataManagerFacade;
class CPlayerDataProgressManager;
class CPlayerDataStoreManager;
class CSpecialOfferOverlay;
class CanvasGroup;
class RectMask;

/// What a card needs of whoever shows it.
class ISpecialOffersShop {
public:
    virtual ~ISpecialOffersShop() = default;

    virtual CPlayerDataStoreManager& StoreManager() const = 0;
    virtual CPlayerDataProgressManager& ProgressManager() const = 0;
    virtual void RefreshShop() = 0;
};

/// A card that can show any offer: it is given the offer first, and is then initialised.
class IGenericSpecialOffer {
public:
    virtual ~IGenericSpecialOffer() = default;

    virtual void SetGuid(std::string guid) = 0;
    virtual void Init(ISpecialOffersShop& parentMenu) = 0;
};

/// The card of a special offer: its place in the row, its culling, its cover and its analytics.
class CShopMenuSpecialOfferItemBase : public CShopMenuItemBase, public InjectedBase<CShopMenuSpecialOfferItemBase> {
public:
    void Construct(CPlayerDataManagerFacade& managers, CInAppPricer& pricer);

    virtual void Init(ISpecialOffersShop& shop);
    virtual void SetActive(bool state);
    /// Returns `IsOffered`. It is drawn only while it is also active and in the window.
    virtual bool SetVisible(bool animate, bool withDelay);
    virtual void Set(bool /*animate*/) {}
    /// `placement` is its left edge in the row.
    void SetPlacement(int index, float placement, bool animate);
    void MovedInWindow(const RectTransform& window);
    /// Drops into place, a little after the card before it.
    void AnimateFadeIn(int index);

    virtual std::string GetGuid() const = 0;
    virtual EDynamicOfferType OfferType() const { return offerType; }
    virtual bool ShouldBeVisible() const { return true; }
    /// It should be visible, and its offer has not ended.
    bool IsOffered() const { return ShouldBeVisible() && !HasEnded(); }
    /// Whether a search for a hidden offer stops at it.
    virtual bool IsHidden() const { return !IsRevealed(); }
    /// Whether a crate is leaving it. Until that is done, the shop lets it be.
    virtual bool IsClaiming() const { return claimDelay.IsActive(); }
    /// What an arrow points at that is not about its price.
    virtual RectTransform& GetHintTarget() const;
    virtual float GetWidth() const;
    /// A card whose offer has gone keeps its place, since a crate may still be leaving it.
    virtual int GetSortingOrder() const;
    int PositionIndex() const { return positionIndex; }
    bool IsInWindow() const { return isInWindow; }
    bool IsRevealed() const;
    /// Call it before the offer is marked as bought: keeps the next reward back, and the card where it is, while a
    /// crate leaves it. Then the shop is laid out again.
    void StayForCrate(float seconds = ClaimSeconds);

protected:
    virtual bool HasEnded() const;
    /// How long a card shows the claim of a crate, and how long the crate waits before it moves.
    static constexpr float ClaimSeconds = 2;
    static constexpr float ClaimPause = 0.5f;

    /// What moves in a card rests while nobody can see it.
    virtual void OnOverlayFadeOut() { SetActive(isActive); }
    virtual void OnEnteredWindow();
    virtual void OnLeftWindow();
    /// For when the answer to a purchase arrives.
    void OnBuyAnalytics(const std::string& offerGuid) const;
    CPlayerDataStoreManager& StoreManager() const;
    void OnDisable() override;
    /// For views, as the last part.
    void BuildCover();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CInAppPricer> inAppPricer;
    Ref<ISpecialOffersShop> parentMenu;

    // For views. A card need not have a cover.
    Ref<CSpecialOfferOverlay> overlay;
    EDynamicOfferType offerType{};
    bool isInEventMenu = false;

private:
    bool CalculateIsInWindow(const RectTransform& window) const;

    Ref<CanvasGroup> canvasGroup;
    Ref<RectMask> mask;
    Tween fadeInTween;
    Tween moveTween;
    Tween claimDelay;
    int positionIndex = 0;
    int lastSortingOrder = std::numeric_limits<int>::max();
    bool isInWindow = false;
    bool isActive = false;
};

} // namespace tramvik
