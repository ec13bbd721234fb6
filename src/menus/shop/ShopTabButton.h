#pragma once

#include "ui/widgets/tabs/UnlockingTabButton.h"

namespace tramvik {

class IContinuousTabSegment;

/// A tab of the shop, which also stays locked while its segment has nothing to show.
class CShopTabButton final : public CUnlockingTabButton {
public:
    /// On a `kit::Tab`.
    static CShopTabButton& Build(GameObject& root, const Picture& picture, IContinuousTabSegment& segment);

    void Init(ITabMenu& tabMenu, int index) override;
    void SetState(ETabMenuState state) override;

private:
    bool CanOpen() const override;
    std::string LockCaption() const override;
    void ShowTooltipOnTabLocked() override;

    Ref<IContinuousTabSegment> segment;
    Tween selectPunchTween;
};

} // namespace tramvik
