#include "engine/menus/StockMenuParts.h"

#include "platform/canvas/controls/Button.h"

namespace tramvik {

void CMenuAutoDisableButton::SetInteractable(bool interactable) {
    Object().Get<Button>().SetInteractable(interactable);
}

} // namespace tramvik
