#pragma once

#include "art/theme/Theme.h"
#include "platform/base/Callback.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CDataDynamicOffer;
class CInAppPricer;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CTweener;
class CUiPriceDisplay;
struct CValidatePurchaseResponse;
struct SClientDynamicOfferPrice;
struct SOfferGoods;

/// A button with the price of a dynamic offer. It buys for money, for a currency and for nothing; whoever offers one
/// for a video plays that.
class COfferBuyButton final : public UiComponent {
public:
    static COfferBuyButton& Build(GameObject& root, Action<> onClick, float height = theme::ButtonHeight);

    void Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& menus, CInAppPricer& pricer);

    void SetOffer(const CDataDynamicOffer& offer);
    /// For an offer that leads to its showcase instead.
    void SetCaption(std::string_view text);
    /// Greys it. It still answers, to say why.
    void SetLocked(bool locked);
    /// Whether the price follows the balance, and a free offer beckons.
    void SetActive(bool state);

    /// `onGranted` shows that the goods have been handed over. The next queued reward is shown after it, so it may
    /// delay that. Nothing happens for an offer that is gone, or while a purchase is under way.
    void Buy(const SOfferGoods& goods, const Action<CValidatePurchaseResponse&>& onGranted);

private:
    void Update() override;
    /// A video, or the skip-it token that the player holds in place of one.
    void ShowVideoPrice();
    /// Says so if not, or offers an exchange.
    bool CanPay(const SClientDynamicOfferPrice& price);
    void RefreshPulse();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMenuManagerGlobal> menuManager;
    Ref<CInAppPricer> inAppPricer;
    Ref<CUiPriceDisplay> priceDisplay;
    Ref<CTweener> pulse;
    std::string offerGuid;
    bool isFree = false;
    bool isForVideo = false;
    bool takesToken = false;
    bool isActive = false;
    bool isPaying = false;
};

} // namespace tramvik
