#pragma once

#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CPlayerDataPremiumSupportManager;

/// Tells the player, once, that their questions are answered first.
class CPremiumSupportMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CPremiumSupportMenu& Build(GameObject& root);

    void Construct(CPlayerDataPremiumSupportManager& premiumSupport) { premiumSupportManager = premiumSupport; }
    bool CanBeOpened() const override;

private:
    void MenuOpenEnd() override;

    Ref<CPlayerDataPremiumSupportManager> premiumSupportManager;
};

} // namespace tramvik
