/*
 * Declares a button whose price calls go straight to a price display and whose listeners go to the
 * button below it. Both references are filled by Build.
 */
#pragma once

#include "art/kit/Faces.h"
#include "art/kit/Words.h"
#include "art/theme/Theme.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/Currency.h"
#include "ui/widgets/prices/UiPriceDisplay.h"

namespace tramvik {

class Button;
class CUiPriceDisplay;
class GameObject;

/// A kit button that carries a price.
class CPriceButton final : public UiComponent {
public:
    static CPriceButton& Build(GameObject& root, kit::Role role, const kit::Words& caption = {},
                               float height = theme::ButtonHeight);

    CUiPriceDisplay& PriceDisplay() const { return *priceDisplay; }
    void SetPrice(ECurrency type, int amount) { priceDisplay->SetPrice(type, amount); }
    // Changes the number only; the currency or material set before still decides whether it can be
    // paid.
    void SetPrice(int amount) { priceDisplay->SetPrice(amount); }
    // While this is off, a change in the player's stock does not recolour the price by itself.
    void EnableRefresh(bool state);
    void AddListener(const Action<>& listener);
    void RemoveListener(const Action<>& listener);

private:
    Ref<CUiPriceDisplay> priceDisplay;
    Ref<Button> button;
};

} // namespace tramvik
