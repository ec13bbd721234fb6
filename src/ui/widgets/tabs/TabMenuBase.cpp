#include "ui/widgets/tabs/TabMenuBase.h"

#include "art/kit/Kit.h"
#include "engine/menus/MenuManagerBase.h"
#include "platform/base/Lists.h"
#include "platform/canvas/controls/Button.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/tabs/TabButton.h"
#include "ui/widgets/tabs/TabContent.h"

namespace tramvik {

void CTabMenuBase::SMenuTab::Set(ETabMenuState buttonState, bool setActiveContent) const {
    Button->SetState(buttonState);
    Content->SetActive(setActiveContent);
}

void CTabMenuBase::AddTab(GameObject& tab, GameObject& page) {
    tabs.push_back({tab.GetOrAdd<CTabButton>(), page.GetOrAdd<CTabContent>()});
}

CMenuBase& CTabMenuBase::Init(CMenuManagerBase& menuManager) {
    CMenuTramvikBase::Init(menuManager);
    for (int index = 0; index < CountOf(tabs); ++index) {
        TabAt(index).Button->Init(*this, index);
        TabAt(index).Content->Init(*this);
    }
    return *this;
}

void CTabMenuBase::AddMenuPart(IMenuPart& part) {
    const auto* component = dynamic_cast<Component*>(&part);
    for (const SMenuTab& tab : tabs) {
        if (component && component->Object().IsWithin(tab.Content->Object())) {
            tab.Content->AddMenuPart(part);
            return;
        }
    }
    CMenuTramvikBase::AddMenuPart(part);
}

void CTabMenuBase::RemoveMenuPart(IMenuPart& part) {
    for (const SMenuTab& tab : tabs) {
        tab.Content->RemoveMenuPart(part);
    }
    CMenuTramvikBase::RemoveMenuPart(part);
}

void CTabMenuBase::SwitchTab(int index) {
    const int from = currentActiveTab;
    const bool isOverridden = overrideTabIndex != NoTab && overrideTabIndex != index;
    if (MenuState() != EMenuState::Opening && index == from && !isOverridden) {
        return;
    }
    const SMenuTab& tab = TabAt(index);
    if (HasTab(from) && from != index) {
        TabAt(from).Set(ETabMenuState::Inactive, false);
    }
    currentActiveTab = index;
    tab.Set(ETabMenuState::Active, true);
    OnTabsSwitched(from, index);
}

void CTabMenuBase::OnTabsSwitched(int fromIndex, int toIndex) {
    if (HasTab(fromIndex)) {
        TabAt(fromIndex).Content->MenuPartsCloseStart();
        TabAt(fromIndex).Content->MenuPartsCloseEnd();
    }
    if (HasTab(toIndex)) {
        TabAt(toIndex).Content->MenuPartsOpenStart();
        TabAt(toIndex).Content->MenuPartsOpenEnd();
    }
}

void CTabMenuBase::MenuOpenStart() {
    const int usualTab = HasTab(currentActiveTab) ? currentActiveTab : defaultTabIndex;
    bool isOverridden = HasTab(overrideTabIndex);
    if (CTabButton& wanted = *TabAt(isOverridden ? overrideTabIndex : usualTab).Button; wanted.IsLocked()) {
        wanted.OnButtonLocked();
        overrideTabIndex = NoTab;
        isOverridden = false;
    }

    if (isOverridden) {
        SwitchTab(overrideTabIndex);
        overrideTabIndex = NoTab;
    } else if (usualTab != currentActiveTab) {
        SwitchTab(usualTab);
    } else {
        TabAt(usualTab).Content->SetActive(true);
        TabAt(usualTab).Content->MenuPartsOpenStart();
    }
    CMenuTramvikBase::MenuOpenStart();
}

void CTabMenuBase::MenuOpenEnd() {
    TabAt(currentActiveTab).Content->MenuPartsOpenEnd();
    CMenuTramvikBase::MenuOpenEnd();
}

void CTabMenuBase::MenuCloseStart() {
    if (auto* content = GetTabContent<CTabContent>(currentActiveTab)) {
        content->MenuPartsCloseStart();
    }
    CMenuTramvikBase::MenuCloseStart();
}

void CTabMenuBase::MenuCloseEnd() {
    if (auto* content = GetTabContent<CTabContent>(currentActiveTab)) {
        content->MenuPartsCloseEnd();
        content->SetActive(false);
    }
    CMenuTramvikBase::MenuCloseEnd();
}

} // namespace tramvik
