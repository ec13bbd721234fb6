#include "ui/widgets/hints/HintArrowController.h"

#include "art/kit/Kit.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/scene/Template.h"
#include "platform/scene/Time.h"
#include "platform/tween/Tweens.h"
#include "ui/guidance/Neighbours.h"
#include "ui/guidance/Reach.h"
#include "ui/menubase/ScreenLayer.h"
#include "ui/widgets/effects/TweenExtensions.h"

#include <algorithm>
#include <utility>

namespace tramvik {

namespace {

constexpr float HintArrowFadeSeconds = 0.3f;
constexpr float HintArrowDelay = 0.2f;
constexpr float HintArrowSeconds = 5;

} // namespace

CHintArrow& CHintArrow::Build(GameObject& root) {
    auto& hint = root.Add<CHintArrow>();
    hint.canvasGroup = root.Add<CanvasGroup>();
    hint.canvasGroup->SetShown(false);
    const kit::Node reach = kit::Node(root).Size(0, 0).At(anchor::Center).Box("Reach").Size(0, 0).At(anchor::Center);
    hint.reach = reach;
    hint.arrow = kit::PointerArrow(reach, "HintArrow");
    return hint;
}

void CHintArrow::Init(CHintArrowController& owner, CInputController& input) {
    controller = owner;
    input.AddKeyListener(EInputKey::LeftMouseButton, Bind(this, &CHintArrow::OnKey));
    input.AddKeyListener(EInputKey::Escape, Bind(this, &CHintArrow::OnKey));
}

void CHintArrow::PlaceAt(RectTransform& followed) {
    isInUse = true;
    target = followed;
}

void CHintArrow::SetDirection(EArrowDirection newDirection, float offsetFromCenter) {
    direction = newDirection;
    offset = offsetFromCenter;
    GetTransform().SetLocalEulerAngles({0, 0, static_cast<float>(45 - 45 * ToUnderlying(direction))});
}

void CHintArrow::Run(float duration, float delay, Callback<bool()> condition) {
    cancelCondition = std::move(condition);
    runRoutine = StartRoutine(Bounce(duration, delay));
}

Routine CHintArrow::Bounce(float duration, float delay) {
    constexpr float Height = 70;
    co_await WaitSeconds(delay);
    arrow->SetAnchoredPosition(Vec2(0));
    bounceTween = tweens::AnchoredMoveY(*arrow, Height, 0.4f)
                      .SetRelative()
                      .SetEase(Ease::InOutQuad)
                      .SetLoops(Tween::Forever, LoopType::Yoyo);
    tweens::Fade(*canvasGroup, 1, HintArrowFadeSeconds);
    co_await WaitSeconds(duration);
    Cancel();
}

void CHintArrow::LateUpdate() {
    constexpr double LookInterval = 0.1;
    if (target) {
        if (Time::Unscaled() >= nextLook) {
            nextLook = Time::Unscaled() + LookInterval;
            isBehindMenu = IsBehindMenu(*target);
        }
        const RectTransform& screen = RectOf(*Object().Parent());
        GetTransform().SetPosition(CRectTransformExtensions::WorldSpaceCenterPosition(*target));
        reach->SetAnchoredPosition({0, HintArrowDistance(target->RectIn(screen), direction, offset,
                                                         arrow->AnchoredPosition().y, screen.LocalRect())});
        // A list that scrolls to its target may hide it on the way.
        arrow->Object().SetActive(IsOnScreen(*target) && IsScrolledIntoView(*target) && !isBehindMenu);
    }
    if (bounceTween.IsActive() && (!target || cancelCondition())) {
        Cancel();
    }
}

void CHintArrow::OnKey(EInputKeyState state) {
    if (state == EInputKeyState::Down) {
        Cancel();
    }
}

void CHintArrow::Cancel() {
    if (runRoutine.IsRunning()) {
        tweens::Kill(*canvasGroup);
        tweens::Fade(*canvasGroup, 0, HintArrowFadeSeconds).OnComplete(Bind(this, &CHintArrow::Release));
        StopRoutine(runRoutine);
    }
}

void CHintArrow::Release() {
    bounceTween.Kill();
    isInUse = false;
    target.Reset();
    controller->SetCanvasActive();
}

CHintArrowController& CHintArrowController::Build(GameObject& root) {
    MakeScreenLayer(root, canvasOrder::TutorialPointers);
    return root.Add<CHintArrowController>();
}

void CHintArrowController::Construct(CInputController& input) {
    inputController = input;
}

void CHintArrowController::ShowAt(RectTransform& target, EArrowDirection direction, float offsetFromCenter,
                                  float duration, float startDelay, Callback<bool()> cancelCondition) {
    CHintArrow& arrow = GetFromPool();
    arrow.PlaceAt(target);
    arrow.SetDirection(direction, offsetFromCenter);
    arrow.Run(duration < 0 ? HintArrowSeconds : duration, startDelay < 0 ? HintArrowDelay : startDelay,
              std::move(cancelCondition));
    SetCanvasActive();
}

void CHintArrowController::SetCanvasActive() {
    Object().Get<Canvas>().SetEnabled(IsPointing());
}

bool CHintArrowController::IsPointing() const {
    return std::ranges::any_of(pool, [](const Ref<CHintArrow>& arrow) { return arrow->IsInUse(); });
}

CHintArrow& CHintArrowController::GetFromPool() {
    for (const Ref<CHintArrow>& arrow : pool) {
        if (!arrow->IsInUse()) {
            return *arrow;
        }
    }
    CHintArrow& arrow = Template<CHintArrow>("Arrow", &CHintArrow::Build).Instantiate(Object());
    arrow.Init(*this, *inputController);
    return *pool.emplace_back(arrow);
}

} // namespace tramvik
