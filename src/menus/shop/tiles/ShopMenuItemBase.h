#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/InAppPrice.h"
#include "protocol/ids/ProductId.h"

namespace tramvik {

class CInAppPricer;

/// A tile of the shop. It also writes every real-money price of the game.
class CShopMenuItemBase : public UiComponent {
public:
    static constexpr float NoOverridePrice = -1;

    virtual void DoPulse();
    virtual RectTransform& GetBuyButtonRectTransform() const { return GetRectTransform(); }

    /// "USD 4.99", or "4,99 EUR".
    static std::string FormatStorePrice(float amount, std::string_view currencyCode);
    /// On failure, `text` says so.
    static bool TryGetStoreProductPriceString(EProductId product, const CInAppPricer& pricer, std::string& text,
                                              float overridePrice = NoOverridePrice);
    static bool TryGetStoreProductPriceString(EInAppPrice price, const CInAppPricer& pricer, std::string& text,
                                              float overridePrice = NoOverridePrice);
    static bool TryGetStoreProductPriceString(const std::string& storeProductId, std::string& text,
                                              float overridePrice = NoOverridePrice);
    /// The text alone, for a tier.
    static std::string GetStorePrice(EInAppPrice price, const CInAppPricer& pricer);
    /// The price that is shown crossed out.
    static std::string GetFakeStorePrice(EProductId product, const CInAppPricer& pricer);
    static void ShowFailedTooltip();

protected:
    void StopPulse() { pulseTween.Kill(); }

private:
    Tween pulseTween;
};

} // namespace tramvik
