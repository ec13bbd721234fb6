#pragma once

#include "engine/input/InputController.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "ui/input/EscapeController.h"

namespace tramvik {

class Button;
class CCameraController;
class CanvasGroup;
class GameObject;
class RectTransform;
struct SCurrency;

/// A bubble over a paid button that asks for a second tap. A tap anywhere else, or the back key, withdraws it.
class CCrateOpeningConfirm final : public UiComponent, public CEscapeController::IEscapeHandler {
public:
    static CCrateOpeningConfirm& Build(GameObject& root);

    void Construct(CInputController& input, CCameraController& camera, CEscapeController& escape);
    void RequestConfirm(SCurrency price, Action<> onSuccess, Action<> onCancel);
    void Release();
    RectTransform& ConfirmButton() const;
    bool IsActive() const { return static_cast<bool>(successAction); }
    bool ProcessEscape() override;

private:
    static constexpr float FadeSeconds = 0.3f;

    /// Withdraws the bubble, then runs the action.
    void Answer(Action<> action);
    void OnConfirm();
    void OnPointerKey(EInputKeyState state);

    Ref<CCameraController> cameraController;
    Ref<CEscapeController> escapeController;
    Ref<Button> button;
    Ref<CanvasGroup> canvasGroup;
    Action<> successAction;
    Action<> cancelAction;
    Tween stateTween;
    int shownInFrame = 0;
};

} // namespace tramvik
