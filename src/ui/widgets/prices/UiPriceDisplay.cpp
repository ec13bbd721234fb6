/*
 * Shows a price and checks it against what the player has. Each setter stores the amount and its
 * unit, writes the text and ends in Refresh, which asks HasEnough and passes the answer to the
 * label's colour and to a button face on the same object. Between RegisterRefresh and
 * UnregisterRefresh, changes of currencies and materials lead to the same Refresh.
 */
#include "ui/widgets/prices/UiPriceDisplay.h"

#include "art/kit/Faces.h"
#include "art/kit/Node.h"
#include "art/kit/Words.h"
#include "art/theme/Theme.h"
#include "core/assets/Looks.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/values/CurrencyAmount.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

CUiPriceDisplay& CUiPriceDisplay::Build(GameObject& root, const TextStyle& style) {
    const auto row = kit::Node(root).Row(theme::GapSmall).Align(anchor::Center);
    // The icon is a little larger than the text: a style of size 20 gives 26.
    const auto icon = row.Icon("Icon", std::round(style.size * 1.3f));
    return root.Add<CUiPriceDisplay>(row.Label("Text", style), icon);
}

// The label must exist, as its colour and outline are read here. Only a white label without an
// outline counts as standing on a coloured button.
CUiPriceDisplay::CUiPriceDisplay(Ref<Label> label, Ref<Image> icon)
    : text(std::move(label)), unitIcon(std::move(icon)), enoughColor(text->GetColor()),
      isOnColor(enoughColor == theme::White && text->Style().outlineWidth == 0) {}

void CUiPriceDisplay::Construct(CPlayerDataManagerFacade& facade) {
    playerDataFacade = facade;
}

void CUiPriceDisplay::SetPrice(const SCurrency& price) {
    SetPrice(price.Id, price.Value);
}

void CUiPriceDisplay::SetPrice(ECurrency type, int amount) {
    currencyType = type;
    materialType = EMaterialId::None;
    // The unit is set before this call, because it ends in Refresh, which would otherwise check
    // the new amount against the old unit.
    SetPrice(amount);
    if (unitIcon && type != ECurrency::None) {
        unitIcon->SetSprite(SpriteOf(type));
    }
}

void CUiPriceDisplay::SetPrice(EMaterialId material, int amount) {
    currencyType = ECurrency::None;
    materialType = material;
    SetPrice(amount);
    if (unitIcon && material != EMaterialId::None) {
        unitIcon->SetSprite(SpriteOf(material));
    }
}

void CUiPriceDisplay::SetPrice(int amount) {
    value = amount;
    text->SetText((includeX ? "x" : "") + CValueFormatter::ToStringIntFormat(amount));
    // Set only when SetText hid the icon, so an icon that was inactive for another reason stays
    // so, and a missing one is not touched.
    if (std::exchange(hidesIcon, false)) {
        unitIcon->Object().SetActive(true);
    }
    Refresh();
}

void CUiPriceDisplay::SetText(std::string_view shown) {
    value = 0;
    text->SetText(shown);
    if (unitIcon && unitIcon->Object().IsActiveSelf()) {
        unitIcon->Object().SetActive(false);
        hidesIcon = true;
    }
    Refresh();
}

bool CUiPriceDisplay::HasEnough() const {
    if (currencyType != ECurrency::None) {
        return playerDataFacade->Currency->GetCurrencyAmount(currencyType) >= value;
    }
    // With neither a currency nor a material, an amount always counts as payable.
    return materialType == EMaterialId::None || playerDataFacade->Materials->HaveMaterial(materialType, value);
}

void CUiPriceDisplay::Refresh() {
    const bool hasEnough = HasEnough();
    text->SetColor(hasEnough ? enoughColor : CValueFormatter::InsufficientColor());
    if (auto* button = Object().Find<kit::ButtonFace>()) {
        button->SetPayable(hasEnough);
    }
    if (isOnColor) {
        // Red needs a rim to be read on a coloured button.
        const TextStyle style = text->Style();
        // A style of size 18 gets a rim of 2 while the price is too high, and 0 again once it can
        // be paid. The style is set only when the rim differs.
        if (const float rim = hasEnough ? 0 : style.size / 9; rim != style.outlineWidth) {
            text->SetStyle(style.Outlined(rim, theme::White));
        }
    }
}

void CUiPriceDisplay::RegisterRefresh() {
    // The flag keeps a repeated call from subscribing twice. The refresh then catches up with
    // changes made before the subscription.
    if (!std::exchange(callbackRegistered, true)) {
        playerDataFacade->Currency->OnChange += Bind(this, &CUiPriceDisplay::Refresh);
        playerDataFacade->Materials->OnMaterialChanged += Bind(this, &CUiPriceDisplay::Refresh);
        Refresh();
    }
}

void CUiPriceDisplay::UnregisterRefresh() {
    if (std::exchange(callbackRegistered, false)) {
        // The callback has to be bound to the same object and method as in RegisterRefresh to
        // match it.
        playerDataFacade->Currency->OnChange -= Bind(this, &CUiPriceDisplay::Refresh);
        playerDataFacade->Materials->OnMaterialChanged -= Bind(this, &CUiPriceDisplay::Refresh);
    }
}

} // namespace tramvik
