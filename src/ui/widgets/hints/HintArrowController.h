#pragma once

#include "engine/input/InputController.h"
#include "platform/canvas/UiComponent.h"
#include "platform/di/Lifecycles.h"
#include "platform/tween/Tween.h"
#include "ui/guidance/ArrowPlace.h"

namespace tramvik {

class CHintArrowController;
class CanvasGroup;
class GameObject;
class RectTransform;

/// A bouncing arrow that follows its target until it runs out or the player taps.
class CHintArrow final : public UiComponent {
public:
    static CHintArrow& Build(GameObject& root);

    void Init(CHintArrowController& owner, CInputController& input);
    void PlaceAt(RectTransform& followed);
    void SetDirection(EArrowDirection newDirection, float offsetFromCenter);
    void Run(float duration, float delay, Callback<bool()> condition);
    bool IsInUse() const { return isInUse; }

private:
    void LateUpdate() override;
    Routine Bounce(float duration, float delay);
    void OnKey(EInputKeyState state);
    void Cancel();
    void Release();

    Ref<CHintArrowController> controller;
    Ref<RectTransform> reach;
    Ref<RectTransform> arrow;
    Ref<RectTransform> target;
    Ref<CanvasGroup> canvasGroup;
    Callback<bool()> cancelCondition;
    Tween bounceTween;
    RoutineHandle runRoutine;
    EArrowDirection direction = EArrowDirection::Down;
    float offset = 0;
    double nextLook = 0;
    bool isBehindMenu = false;
    bool isInUse = false;
};

/// Shows arrows over what the player should press.
class CHintArrowController final : public Component, public Initializable {
public:
    static CHintArrowController& Build(GameObject& root);

    void Construct(CInputController& input);
    void Initialize() override { SetCanvasActive(); }

    /// The tip comes to the target's edge, so that its words stay readable, or to `offsetFromCenter` if that is further
    /// out. Negative times mean the usual ones.
    void ShowAt(RectTransform& target, EArrowDirection direction, float offsetFromCenter = 40, float duration = -1,
                float startDelay = -1, Callback<bool()> cancelCondition = {});
    void SetCanvasActive();
    bool IsPointing() const;

private:
    CHintArrow& GetFromPool();

    Ref<CInputController> inputController;
    std::vector<Ref<CHintArrow>> pool;
};

} // namespace tramvik
