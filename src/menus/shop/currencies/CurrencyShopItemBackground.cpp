#include "menus/shop/currencies/CurrencyShopItemBackground.h"

#include "engine/localisation/Tr.h"
#include "menus/shop/tiles/ShopTile.h"
#include "platform/text/RichText.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/effects/Emphasis.h"

namespace tramvik {

void CCurrencyShopItemBackground::SetActive(bool state) {
    raysSpinTween.Kill();
    rays->SetLocalEulerAngles({0, 0, 0});
    if (state) {
        SetVisual();
    }
}

void CCurrencyShopItemBackground::DoPulse() {
    PulseTwice(GetTransform(), pulseTween, 0.1f, 0.7f);
}

void CCurrencyShopItemBackground::SetVisual() {
    using enum ECurrencyShopVisualFlags;
    const Color color = Has(Favourite) ? popularColor : Has(HardCurrency) ? hardCurrencyColor : softCurrencyColor;
    bg->SetColor(shop::Backdrop(color));
    bgFx->SetColor(Has(Favourite) ? Color::Clear : shop::Glow(color));
    mostPopular->Object().SetActive(Has(Favourite) || Has(BestValue));
    mostPopularText->SetText(RichText::Capitals(Tr(Has(Favourite) ? "Shop.MostPopular" : "Shop.BestValue")));

    rays->Object().SetActive(Has(Favourite));
    if (Has(Favourite)) {
        constexpr float SecondsATurn = 12;
        raysSpinTween = tweens::LocalRotate(*rays, {0, 0, -360}, SecondsATurn)
                            .SetRelative()
                            .SetEase(Ease::Linear)
                            .SetLoops(Tween::Forever);
    }
}

} // namespace tramvik
