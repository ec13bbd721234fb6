#include "ui/widgets/tabs/TabMenuBase.h"

#include "art/kit/Kit.h"
#include "core/audio/AudioController.h"
#include "engine/logging/Debug.h"
#include "engine/menus/MenuManagerBase.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "ui/menubase/MenuParts.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CTabButton::Init(ITabMenu& tabMenu, int index) {
    ParentMenu = tabMenu;
    tabIndex = index;
    Object().Get<Button>().OnClick.AddListener(Bind(this, &CTabButton::OnClick));
    SetLocked();
    SetState(ETabMenuState::Inactive);
}

void CTabButton::SetState(ETabMenuState state) {
    stateIndex = state == ETabMenuState::Inactive && isLocked ? ETabMenuState::Locked : state;
    if (auto* face = Object().Find<kit::TabFace>()) {
        face->SetState(IsActive()                            ? kit::TabState::Selected
                       : stateIndex == ETabMenuState::Locked ? kit::TabState::Locked
                                                             : kit::TabState::Normal);
    }
}

void CTabButton::SetIsLocked(bool locked) {
    isLocked = locked;
    SetState(IsActive() ? ETabMenuState::Active : ETabMenuState::Inactive);
}

void CTabButton::OnClick() {
    if (IsActive()) {
        return;
    }
    if (!ParentMenu) {
        CDebug::LogError("Tab button not initialized");
    } else if (isLocked) {
        OnButtonLocked();
    } else {
        ParentMenu->SwitchTab(tabIndex);
        CAudioController::Instance().PlayClipOnTabClick();
    }
}

void CTabButton::OnButtonLocked() {
    ShowTooltipOnTabLocked();
    CAudioController::Instance().PlayClipOnFailedButtonClick();
}

void CTabButton::ShowTooltipOnTabLocked() {
    CUiSimpleTooltip::Shared().ShowLocalized("Generic.Tab.Locked");
}

void CTabContent::Init(CMenuBase& menu) {
    parentMenu = menu;
    SetActive(false);
}

void CTabContent::SetActive(bool state) {
    isActive = state;
    Object().GetOrAdd<CanvasGroup>().SetShown(state);
    if (state) {
        OnTabActivated.Invoke();
    }
}

void CTabContent::AddMenuPart(IMenuPart& part) {
    if (Contains(menuParts, &part)) {
        return;
    }
    menuParts.emplace_back(part);
    if (auto* initialised = dynamic_cast<IMenuPartInit*>(&part)) {
        initialised->InitMenuPart();
        if (isActive) {
            CallMenuPart(&part, &IMenuPartOpenStart::OnMenuOpenStart);
            CallMenuPart(&part, &IMenuPartOpenEnd::OnMenuOpenEnd);
        }
    }
    SwitchMenuPart(&part, isActive);
}

void CTabContent::RemoveMenuPart(IMenuPart& part) {
    if (RemoveFirst(menuParts, &part)) {
        CallMenuPart(&part, &IMenuPartCloseStart::OnMenuCloseStart);
        CallMenuPart(&part, &IMenuPartCloseEnd::OnMenuCloseEnd);
        SwitchMenuPart(&part, false);
    }
}

void CTabContent::MenuPartsOpenStart() {
    for (const Ref<IMenuPart>& part : std::vector(menuParts.rbegin(), menuParts.rend())) {
        CallMenuPart(part.Get(), &IMenuPartOpenStart::OnMenuOpenStart);
        SwitchMenuPart(part.Get(), true);
    }
}

void CTabContent::MenuPartsOpenEnd() {
    for (const Ref<IMenuPart>& part : std::vector(menuParts)) {
        CallMenuPart(part.Get(), &IMenuPartOpenEnd::OnMenuOpenEnd);
    }
}

void CTabContent::MenuPartsCloseStart() {
    for (const Ref<IMenuPart>& part : std::vector(menuParts)) {
        CallMenuPart(part.Get(), &IMenuPartCloseStart::OnMenuCloseStart);
    }
}

void CTabContent::MenuPartsCloseEnd() {
    for (const Ref<IMenuPart>& part : std::vector(menuParts)) {
        CallMenuPart(part.Get(), &IMenuPartCloseEnd::OnMenuCloseEnd);
        SwitchMenuPart(part.Get(), false);
    }
}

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
    } else if (!HasTab(currentActiveTab)) {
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
