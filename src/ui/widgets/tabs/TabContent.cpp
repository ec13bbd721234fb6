#include "ui/widgets/tabs/TabContent.h"

#include "engine/menus/MenuBase.h"
#include "platform/base/Lists.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/menubase/MenuParts.h"

namespace tramvik {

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

} // namespace tramvik
