#include "crate/menus/CrateOpeningCurrencyDisplay.h"

#include "core/assets/Looks.h"
#include "platform/canvas/Image.h"
#include "platform/scene/GameObject.h"
#include "protocol/ids/Currency.h"

namespace tramvik {

CCrateOpeningCurrencyDisplay& CCrateOpeningCurrencyDisplay::Build(GameObject& root) {
    auto& display = root.Add<CCrateOpeningCurrencyDisplay>();
    display.BuildPill(ECurrency::SoftKey, EShopButton::None);
    return display;
}

void CCrateOpeningCurrencyDisplay::UpdateCurrencyType(ECurrency currency) {
    Object().SetActive(currency != ECurrency::None);
    if (currency != ECurrency::None) {
        UnregisterChangeCallback();
        type = currency;
        RegisterChangeCallback();
        icon->Object().Get<Image>().SetSprite(SpriteOf(currency));
        SetValue(TargetValue());
    }
}

} // namespace tramvik
