#pragma once

#include "protocol/ids/Currency.h"
#include "ui/hud/statusbar/CurrencyDisplay.h"

namespace tramvik {

class GameObject;

/// The player's amount of whichever currency the crate costs.
class CCrateOpeningCurrencyDisplay final : public CCurrencyDisplay {
public:
    static CCrateOpeningCurrencyDisplay& Build(GameObject& root);

    /// `None` hides it.
    void UpdateCurrencyType(ECurrency currency);
};

} // namespace tramvik
