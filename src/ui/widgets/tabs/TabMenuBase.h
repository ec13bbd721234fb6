#pragma once

#include "platform/base/Lists.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CMenuManagerBase;

TRAMVIK_ENUM(ETabMenuState, int, Inactive = 0, Active = 1, Locked = 2)

class ITabMenu {
public:
    virtual ~ITabMenu() = default;
    virtual void SwitchTab(int index) = 0;
};

/// The header of one tab. Add it, or a class below it, to a `kit::Tab`.
class CTabButton : public UiComponent, public IMenuPartOpenStart, public IMenuPartCloseStart {
public:
    virtual void Init(ITabMenu& tabMenu, int index);
    virtual void SetState(ETabMenuState state);
    void OnMenuOpenStart() override {}
    void OnMenuCloseStart() override {}

    bool IsLocked() const { return isLocked; }
    bool IsActive() const { return stateIndex == ETabMenuState::Active; }
    int TabIndex() const { return tabIndex; }
    /// Repaints too.
    void SetIsLocked(bool locked);
    /// Says why it cannot be opened.
    void OnButtonLocked();

protected:
    /// Decides `isLocked` before the first painting.
    virtual void SetLocked() {}
    virtual void OnClick();
    virtual void ShowTooltipOnTabLocked();

    Ref<ITabMenu> ParentMenu;
    bool isLocked = false;

private:
    ETabMenuState stateIndex = ETabMenuState::Inactive;
    int tabIndex = 0;
};

/// The page of one tab. The menu parts under it open and close with the tab.
class CTabContent : public UiComponent {
public:
    virtual void Init(CMenuBase& menu);
    virtual void SetActive(bool state);
    bool IsActive() const { return isActive; }

    void AddMenuPart(IMenuPart& part);
    void RemoveMenuPart(IMenuPart& part);
    void MenuPartsOpenStart();
    void MenuPartsOpenEnd();
    void MenuPartsCloseStart();
    void MenuPartsCloseEnd();

    CEvent<> OnTabActivated;

protected:
    Ref<CMenuBase> parentMenu;

private:
    std::vector<Ref<IMenuPart>> menuParts;
    bool isActive = false;
};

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
