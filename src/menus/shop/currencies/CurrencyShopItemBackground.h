#pragma once

#include "platform/base/Color.h"
#include "platform/base/Enum.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class Image;
class Label;

namespace shop {
struct TileParts;
}

/// The colours, the rays and the ribbon of a pack's tile. It is on the tile's root.
class CCurrencyShopItemBackground final : public UiComponent {
public:
    enum class ECurrencyShopVisualFlags { None = 0, HardCurrency = 1, Favourite = 2, BestValue = 4 };
    friend constexpr ECurrencyShopVisualFlags operator|(ECurrencyShopVisualFlags a, ECurrencyShopVisualFlags b) {
        return static_cast<ECurrencyShopVisualFlags>(ToUnderlying(a) | ToUnderlying(b));
    }

    /// `plainColor` is for anything but hard currency.
    static CCurrencyShopItemBackground& Build(GameObject& root, const shop::TileParts& tile, Color plainColor);

    void Init(ECurrencyShopVisualFlags look) { flags = look; }
    void SetActive(bool state);
    void DoPulse();

private:
    bool Has(ECurrencyShopVisualFlags flag) const { return (ToUnderlying(flags) & ToUnderlying(flag)) != 0; }
    void SetVisual();

    Ref<Image> bg;
    Ref<Image> bgFx;
    Ref<RectTransform> rays;
    Ref<Image> mostPopular;
    Ref<Label> mostPopularText;
    Color hardCurrencyColor;
    Color softCurrencyColor;
    Color popularColor;
    ECurrencyShopVisualFlags flags = ECurrencyShopVisualFlags::None;
    Tween pulseTween;
    Tween raysSpinTween;
};

} // namespace tramvik
