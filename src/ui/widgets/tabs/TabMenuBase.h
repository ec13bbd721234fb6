#pragma once

#include "platform/base/Lists.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/tabs/TabButton.h"

namespace tramvik {

class CMenuManagerBase;
class CTabButton;
class CTabContent;

/// A menu of tabs. It opens on the tab that was asked for, else on the last one, and never on a locked one.
class CTabMenuBase : public CMenuTramvikBase, public ITabMenu {
public:
    static constexpr int NoTab = -1;

    struct SMenuTab {
        void Set(ETabMenuState buttonState, bool setActiveContent) const;

        Ref<CTabButton> Button;
        Ref<CTabContent> Content;
    };

    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    void AddMenuPart(IMenuPart& part) override;
    void RemoveMenuPart(IMenuPart& part) override;
    void SwitchTab(int index) override;

    void OverrideTabIndexOnMenuOpen(int index) { overrideTabIndex = index; }
    int CurrentActiveTab() const { return currentActiveTab; }
    const std::vector<SMenuTab>& Tabs() const { return tabs; }
    /// Null for another class or an index that is out of range.
    template <class T> T* GetTabButton(int index) const {
        return HasTab(index) ? dynamic_cast<T*>(TabAt(index).Button.Get()) : nullptr;
    }
    template <class T> T* GetTabContent(int index) const {
        return HasTab(index) ? dynamic_cast<T*>(TabAt(index).Content.Get()) : nullptr;
    }

protected:
    /// For views. Either object gets the plain component unless it has one already; pages lie over one another.
    void AddTab(GameObject& tab, GameObject& page);

    virtual void OnTabsSwitched(int fromIndex, int toIndex);
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;

    std::vector<SMenuTab> tabs;
    int defaultTabIndex = 0;
    int overrideTabIndex = NoTab;

private:
    bool HasTab(int index) const { return index >= 0 && index < CountOf(tabs); }
    const SMenuTab& TabAt(int index) const { return tabs.at(static_cast<size_t>(index)); }

    int currentActiveTab = NoTab;
};

} // namespace tramvik
