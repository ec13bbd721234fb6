#pragma once

#include "menus/shop/boosters/BoosterOffersMenu.h"

namespace tramvik {

/// Sells patience, and boosters for it.
class CStandaloneMiniGameBoostersMenu final : public CBoosterOffersMenu {
public:
    static CStandaloneMiniGameBoostersMenu& Build(GameObject& root);

private:
    void MenuOpenStart() override;
};

} // namespace tramvik
