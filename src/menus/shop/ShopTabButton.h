#pragma once

#include "ui/widgets/tabs/UnlockingTabButton.h"

namespace tramvik {

/// A tab of the shop, some of which open at a level.
class CShopTabButton final : public CUnlockingTabButton {
public:
    /// On a `kit::Tab`.
    static CShopTabButton& Build(GameObject& root, const Picture& picture);

    void Init(ITabMenu& tabMenu, int index) override;
    void SetState(ETabMenuState state) override;

private:
    std::string LockCaption() const override;

    Tween selectPunchTween;
};

} // namespace tramvik
