#pragma once

#include "platform/scene/Component.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CanvasGroup;

/// Covers the game with a spinning propeller while it waits for the server.
class CWaitingScreen final : public Component {
public:
    static CWaitingScreen& Build(GameObject& root);

    void Init();
    void Show();
    void Hide();
    void HideInstant();
    bool Active() const { return active; }

private:
    void ApplyHiddenState();

    Ref<CanvasGroup> canvasGroup;
    Ref<Transform> propeller;
    Tween spinTween;
    Tween fadeTween;
    bool active = false;
};

} // namespace tramvik
