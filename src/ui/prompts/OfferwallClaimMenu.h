#pragma once

#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CPlayerDataOfferwallManager;
class Label;
class RectTransform;

/// Hands over the hard currency of one completed offer.
class COfferwallClaimMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static COfferwallClaimMenu& Build(GameObject& root);

    void Construct(CPlayerDataOfferwallManager& offerwall);
    bool CanBeClosedByEscape() const override { return false; }

private:
    void MenuOpenStart() override;
    void MenuCloseEnd() override;
    void OnClaim();

    Ref<CPlayerDataOfferwallManager> offerwallManager;
    Ref<Label> amount;
    Ref<Label> multiplier;
    Ref<GameObject> multiplierBadge;
    Ref<RectTransform> particleStart;
    /// Empty once it has been claimed.
    std::optional<std::int64_t> reward;
};

} // namespace tramvik
