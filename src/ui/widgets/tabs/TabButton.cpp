/*
 * Runs one button of a tab menu: it keeps the tab's state, paints the face to match and answers
 * taps. Init has to supply the menu and index before a tap can switch tabs. A tap on an open tab
 * goes to the menu, and one on a locked tab gives a tooltip and the failure sound.
 */
#include "ui/widgets/tabs/TabButton.h"

#include "art/kit/Kit.h"
#include "core/audio/AudioController.h"
#include "engine/logging/Debug.h"
#include "platform/canvas/controls/Button.h"
#include "ui/menubase/MenuTramvikBase.h"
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
    // The lock shows only on an inactive tab; an active one stays selected even when isLocked is
    // set.
    stateIndex = state == ETabMenuState::Inactive && isLocked ? ETabMenuState::Locked : state;
    if (auto* face = Object().Find<kit::TabFace>()) {
        face->SetState(IsActive()                            ? kit::TabState::Selected
                       : stateIndex == ETabMenuState::Locked ? kit::TabState::Locked
                                                             : kit::TabState::Normal);
    }
}

void CTabButton::SetIsLocked(bool locked) {
    isLocked = locked;
    // Passes no Locked here, since SetState works that out from the flag just stored.
    SetState(IsActive() ? ETabMenuState::Active : ETabMenuState::Inactive);
}

void CTabButton::OnClick() {
    if (IsActive()) {
        return;
    }
    if (!ParentMenu) {
        CDebug::LogError("The tab's button was tapped before it was given its menu");
    } else if (isLocked) {
        OnButtonLocked();
    } else {
        // The button does not mark itself active; that is left to the menu.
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

} // namespace tramvik
