#pragma once

#include "platform/base/Callback.h"
#include "platform/canvas/UiComponent.h"
#include "platform/canvas/events/PointerEvent.h"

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

/// Clicks when its object is pressed.
class CUiButtonSound final : public Component, public IPointerDownHandler {
public:
    explicit CUiButtonSound(bool isTab = false) : useTabButtonSound(isTab) {}

    void OnPointerDown(PointerEvent& event) override;

private:
    bool useTabButtonSound;
};

} // namespace tramvik
