/*
 * Puts a currency's sprite, chosen for a fixed placement, into the Image on its own object. The
 * image is looked up at each call, and its absence is logged.
 */
#include "ui/widgets/prices/CurrencyIcon.h"

#include "core/assets/Resources.h"
#include "engine/logging/Debug.h"
#include "platform/canvas/Image.h"

namespace tramvik {

CCurrencyIcon::CCurrencyIcon() : placement(ECurrencySpritePlacement::GenericUnit_S_or_M) {}

void CCurrencyIcon::SetCurrency(ECurrency currency) {
    const CConfigCurrency* config = CResources::Instance().Currencies.GetConfig(currency);
    if (Image* image = FindImage(); image && config) {
        // Changes only along with the sprite, so without an image or a config CurrentId still
        // names the currency shown before.
        currentId = currency;
        image->SetSprite(config->GetSpriteForPlacement(placement));
    }
}

void CCurrencyIcon::SetVisible(bool state) {
    if (Image* image = FindImage()) {
        // Hides by colour alone, so the object stays active.
        image->SetColor(state ? Color::White : Color::Clear);
    }
}

Image* CCurrencyIcon::FindImage() const {
    auto* image = Object().Find<Image>();
    if (!image) {
        CDebug::LogError("The currency's icon has no Image, so it shows nothing", ELogCategory::None, this);
    }
    return image;
}

} // namespace tramvik
