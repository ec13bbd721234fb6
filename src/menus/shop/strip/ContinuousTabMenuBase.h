#pragma once

#include "menus/shop/strip/ContinuousTabMenuLayout.h"
#include "ui/widgets/tabs/TabButton.h"
#include "ui/widgets/tabs/TabMenuBase.h"

namespace tramvik {

/// A menu whose tabs are stretches of one strip: a tab scrolls to its segment, and the highlight follows the scroll.
class CContinuousTabMenuBase : public CMenuTramvikBase, public ITabMenu {
public:
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    void SwitchTab(int index) override;
    /// Lays the strip out again.
    void TestLayout() { layout->AnimateUpdateSegments(); }
    void LockManualScroll() { layout->LockManualScroll(); }
    void UnlockManualScroll() { layout->UnlockManualScroll(); }

    CContinuousTabMenuLayout& Layout() const { return *layout; }
    const std::vector<Ref<CTabButton>>& Buttons() const { return tabButtons; }
    template <class T> T* GetSegment(int index) const { return layout->GetSegment<T>(index); }
    int CurrentActiveButton() const { return currentActiveButton; }

protected:
    void MenuOpenStart() override;
    void MenuCloseEnd() override;

    Ref<CContinuousTabMenuLayout> layout;
    /// One for each segment, in their order.
    std::vector<Ref<CTabButton>> tabButtons;

private:
    void OnLayoutMove();

    int currentActiveButton = CTabMenuBase::NoTab;
};

} // namespace tramvik
