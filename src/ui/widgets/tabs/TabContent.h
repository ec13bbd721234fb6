#pragma once

#include "engine/events/Event.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuPart.h"

namespace tramvik {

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

} // namespace tramvik
