/*
 * Connects a button's click to a stored callback.
 */
#include "ui/widgets/buttons/OnClickActionButton.h"

#include "platform/base/Callback.h"
#include "platform/canvas/controls/Button.h"

namespace tramvik {

void COnClickActionButton::Init(Action<> onClick) {
    onClickAction = std::move(onClick);
    // Listens on the first call only; a second listener would run the callback twice per click.
    if (!std::exchange(isListening, true)) {
        GetButton().OnClick.AddListener(Bind(this, &COnClickActionButton::DoAction));
    }
}

Button& COnClickActionButton::GetButton() const {
    return Object().Get<Button>();
}

} // namespace tramvik
