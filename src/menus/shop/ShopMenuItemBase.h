#pragma once

#include "art/kit/Faces.h"
#include "art/kit/Node.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/CustomPlayerData.h"
#include "protocol/ids/ProductId.h"
#include "protocol/ids/Region.h"
#include "protocol/values/CurrencyAmount.h"
#include "ui/hints/UiMarker.h"

namespace tramvik {

class CAdsManagerFacade;
class CanvasGroup;
class CGameModeManager;
class CHintArrowController;
class CInAppPricer;
class CMainMenu;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CPriceButton;
class CProductInternalStore;
class CPulseController;
class CRewardConstant;
class CUiLockAnim;
class Image;
class Label;
struct CValidatePurchaseResponse;

/// One tile of the shop: its card, its level lock, and the ways of paying for it.
class CShopMenuItemBase : public UiComponent, public InjectedBase<CShopMenuItemBase> {
public:
    void Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu, CMenuManagerGlobal& menus, CInAppPricer& pricer,
                   CGameModeManager& modes, CAdsManagerFacade& ads, CPulseController& pulses,
                   CHintArrowController& arrows);

    /// Shows or hides it, and brings it up to date.
    void Refresh();
    virtual bool ShouldBeVisible() const { return true; }
    bool ShouldBeLocked() const;

    void DoPulse();
    /// Pulses it, unless it is hidden or locked.
    void PointAt(bool showArrow = true);
    RectTransform& GetBuyButtonRectTransform() const { return RectOf(*buyButton); }

    /// "USD 4.99", or "4,99 EUR".
    static std::string FormatStorePrice(float amount, std::string_view currencyCode);
    /// On failure, `text` says so.
    static bool TryGetStoreProductPriceString(EProductId product, const CInAppPricer& pricer, std::string& text);
    static void ShowFailedTooltip();

protected:
    /// For views: the picture, the title and the line under it. Returns the card, for the buttons to be added.
    kit::Node BuildCard(Color backdrop, float width = 340);
    kit::Node BuildBuyButton(kit::Node card, kit::Role role, const Action<>& onClick);
    /// A button with a price and the bubble that confirms it.
    static kit::Node BuildPriceButton(kit::Node card, std::string name, const Action<>& onClick);
    /// Last, so that it covers the rest.
    void BuildLock(kit::Node card, int level, ECustomPlayerData seenFlag);

    virtual void SetAppearance() = 0;
    void SetMarker(bool shown, EUiMarkerType type);
    void ShowStorePrice(EProductId product);
    void ShowLevelTooltip(std::string_view key, int level);

    static const CProductInternalStore& InternalProduct(EProductId product);
    static const CRewardConstant& ContentsOf(EProductId product);
    static std::string TimeUntil(std::int64_t time);
    SCurrency CurrencyRewardOf(EProductId product) const;

    /// Asks for the second tap, spends the price, runs `grant` and tells the server.
    void BuyForHardCurrency(EProductId product, CPriceButton& button, const Action<>& grant);
    void BuyForRealMoney(EProductId product, const Action<>& grant);
    void SendPurchase(EProductId product, ERegion region = ERegion::None, bool checkConsistency = true);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMainMenu> mainMenu;
    Ref<CMenuManagerGlobal> menuManager;
    Ref<CGameModeManager> gameModeManager;
    Ref<CAdsManagerFacade> adsManager;
    Ref<Image> background;
    Ref<Image> visual;
    Ref<Label> title;
    Ref<Label> description;
    Ref<GameObject> buyButton;

private:
    void SetLocked();

    Ref<CInAppPricer> inAppPricer;
    Ref<CPulseController> pulseController;
    Ref<CHintArrowController> hintArrowController;
    Ref<CanvasGroup> lockedCG;
    Ref<Label> lockedText;
    Ref<CUiLockAnim> lockAnim;
    CUiMarkerWrapper marker;
    Tween pulseTween;
    Tween unlockTween;
    int unlockLevel = 0;
    ECustomPlayerData unlockSeenFlag = ECustomPlayerData::None;
    bool isPaying = false;
};

} // namespace tramvik
