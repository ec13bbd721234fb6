#include "menus/shop/rewards/OfferRewardVisuals.h"

#include "core/assets/Looks.h"
#include "core/assets/Resources.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/text/Label.h"
#include "ui/widgets/prices/CurrencyIcon.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

void CSpecialOfferRewardVisual::SetVisible(bool state) {
    isVisible = state;
    canvasGroup->SetShown(state);
}

void CSpecialOfferRewardVisual::Set(ECurrency type, int value, EImageSize imageSize, bool unit) {
    currencyType = type;
    materialId = EMaterialId::None;
    amount = value;
    if (isVisible) {
        const CConfigCurrency& look = CResources::Instance().Currencies[type];
        Draw(unit ? look.GetUnitSprite(imageSize) : look.GetSprite(imageSize));
    }
}

void CSpecialOfferRewardVisual::Set(EMaterialId material, int value) {
    currencyType = ECurrency::None;
    materialId = material;
    amount = value;
    Draw(SpriteOf(material, EImageSize::L_or_Xl));
}

void CSpecialOfferRewardVisual::Draw(const SpritePtr& sprite) {
    amountText->SetText((showX ? "x" : "") + CValueFormatter::ToStringIntFormat(amount));
    Resize();
    icon->SetSprite(sprite);
    if (setIconNativeSize) {
        icon->SetNativeSize();
    }
}

void CSpecialOfferRewardVisual::Resize() {
    const Vec2 text = amountText->PreferredSize();
    amountBg->SetSize(Vec2(std::max(text.x, minTextWidth), text.y) + padding);
}

void CRegionPackCurrencyRewardVisual::SetVisible(bool state) {
    isVisible = state;
    canvasGroup->SetShown(state);
}

void CRegionPackCurrencyRewardVisual::Set(SCurrency shown) {
    currency = shown;
    if (isVisible) {
        icon->SetCurrency(shown.Id);
        value->SetText(CValueFormatter::ToStringIntFormat(shown.Value));
    }
}

} // namespace tramvik
