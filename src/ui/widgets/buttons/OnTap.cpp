/*
 * Adds the press sound and a click listener to a node that must already have a Button.
 */
#include "ui/widgets/buttons/OnTap.h"

#include "art/kit/Faces.h"
#include "platform/canvas/controls/Button.h"
#include "ui/widgets/buttons/UiButtonSound.h"

namespace tramvik {

kit::Node OnTap(kit::Node button, const Action<>& action) {
    button.Add<CUiButtonSound>();
    button.Get<Button>().OnClick.AddListener(action);
    return button;
}

} // namespace tramvik
