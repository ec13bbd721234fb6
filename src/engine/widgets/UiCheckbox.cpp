/*
 * Flips a selection, shows the matching icon and tells the listeners.
 */
#include "engine/widgets/UiCheckbox.h"

namespace tramvik {

void CUiCheckbox::Toogle() {
    isSelected = !isSelected;
    indicatorImage->SetSprite(isSelected ? selectedIcon : nonSelectedIcon);
    OnCheckboxToggled.Invoke(isSelected);
}

void CUiCheckbox::SetState(bool state) {
    // Set to the opposite because `Toogle` flips it, so listeners are called even when nothing
    // changes.
    isSelected = !state;
    Toogle();
}

} // namespace tramvik
