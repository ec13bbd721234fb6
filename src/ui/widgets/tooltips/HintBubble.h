#pragma once

#include "engine/input/InputController.h"
#include "platform/canvas/UiComponent.h"
#include "platform/di/Lifecycles.h"
#include "platform/tween/Tween.h"
#include "ui/input/EscapeController.h"

namespace tramvik {

class CanvasGroup;
class GameObject;
class Label;
class RectTransform;

/// A bubble that points at something and explains it, until the next tap anywhere or the back key.
class CHintBubbleBase : public UiComponent,
                        public InjectedBase<CHintBubbleBase>,
                        public Disposable,
                        public CEscapeController::IEscapeHandler {
public:
    void Construct(CInputController& input, CEscapeController& escape);
    virtual void Init();
    void Dispose() override;

    /// Above the world position by `offset`; with `showPinOnTop` the tail is on its upper side instead.
    void ShowAt(Vec3 position, float offset, bool showPinOnTop);
    virtual void Hide();
    bool ProcessEscape() override;

protected:
    /// Makes `root` a canvas with an empty `kit::Bubble`, which it returns.
    GameObject& BuildBubble(GameObject& root);
    RectTransform& Content() const { return *childContentHolder; }

private:
    void OnPointer(EInputKeyState state);
    void Appear(Vec3 position, float offset, bool showPinOnTop);
    Tween FadeOut();

    Ref<CInputController> inputController;
    Ref<CEscapeController> escapeController;
    Ref<RectTransform> childContentHolder;
    Ref<CanvasGroup> canvasGroup;
    bool isShown = false;
};

/// The shared bubble for a plain text.
class CPlainTextHintBubble final : public CHintBubbleBase, public Initializable {
public:
    static CPlainTextHintBubble& Build(GameObject& root);

    void Initialize() override { Init(); }
    void ShowHintBubble(Vec3 position, std::string_view text, bool showPinOnTop = false, float offset = 25,
                        Action<> onHidden = {});
    void SetContent(std::string_view text);
    void Hide() override;

private:
    Ref<Label> content;
    Action<> onHide;
};

} // namespace tramvik
