/*
 * Buttons are locked when a menu transition starts and made interactable when it ends, whatever
 * their earlier state.
 */
#include "engine/menus/StockMenuParts.h"

#include "platform/canvas/controls/Button.h"

namespace tramvik {

void CMenuAutoDisableButton::Lock() {
    Object().Get<Button>().Lock();
}

void CMenuAutoDisableButton::Unlock() {
    Object().Get<Button>().SetInteractable(true);
}

} // namespace tramvik
