#pragma once

#include "ui/widgets/tabs/UnlockingTabButton.h"

namespace tramvik {

/// A tab of the warehouse. All but the first open at a level.
class CWarehouseTabButton final : public CUnlockingTabButton {
public:
    /// On a `kit::Tab`.
    static CWarehouseTabButton& Build(GameObject& root, const Picture& picture);

    void Init(ITabMenu& tabMenu, int index) override;

private:
    std::string LockCaption() const override;
};

} // namespace tramvik
