#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CanvasGroup;
class Label;

/// A speech bubble that unfolds from a button to invite a tap, and nudges its text while it is open.
class CNotificationBubble final : public UiComponent {
public:
    /// Adds a closed one beside `button`, on the side that `side` names.
    static CNotificationBubble& AddTo(GameObject& button, Vec2 side, const char* textKey, float unfoldSeconds);

    void SetOpen(bool state, bool animate = true);
    bool IsOpen() const { return isOpen; }

private:
    void SetPulsing(bool state);

    Ref<CanvasGroup> notificationHolder;
    Ref<Label> notificationText;
    Tween showTween;
    Tween textPulseTween;
    float duration = 0;
    bool isOpen = false;
};

} // namespace tramvik
