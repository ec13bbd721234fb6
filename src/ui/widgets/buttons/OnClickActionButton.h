#pragma once

#include "platform/base/Callback.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class Button;

/// Makes the button on its object run one callback.
class COnClickActionButton final : public UiComponent {
public:
    /// A later call replaces the callback.
    void Init(Action<> onClick);
    void DoAction() { onClickAction(); }
    Button& GetButton() const;

private:
    Action<> onClickAction;
    bool isListening = false;
};

} // namespace tramvik
