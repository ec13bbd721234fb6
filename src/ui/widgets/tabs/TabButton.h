#pragma once

#include "engine/menus/MenuPart.h"
#include "platform/base/Enum.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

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

} // namespace tramvik
