#include "ui/widgets/hints/HintArrowController.h"

#include "art/kit/Kit.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Mask.h"
#include "platform/scene/Template.h"
#include "platform/tween/Tweens.h"
#include "ui/menubase/ScreenLayer.h"
#include "ui/widgets/effects/TweenExtensions.h"

#include <algorithm>

namespace tramvik {

namespace {

constexpr float HintArrowFadeSeconds = 0.3f;
constexpr float HintArrowDelay = 0.2f;
constexpr float HintArrowSeconds = 5;
constexpr float HintArrowBounce = 70;
constexpr float HintArrowOverlap = 10;
/// Under the lowest buttons of a window the screen soon ends.
constexpr float HintArrowBounceBelow = 10;
constexpr float HintArrowOverlapBelow = 26;

/// Whether the lists that hold it are scrolled so that its middle shows.
bool IsScrolledIntoView(const RectTransform& target) {
    const Vec2 middle = target.ScreenRect().Center();
    for (const GameObject* holder = target.Object().Parent(); holder; holder = holder->Parent()) {
        const auto* list = holder->Find<RectMask>();
        if (list && !list->GetRectTransform().ScreenRect().Contains(middle)) {
            return false;
        }
    }
    return true;
}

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

void CHintArrow::SetDirection(EArrowDirection direction, float offsetFromCenter) {
    offset = offsetFromCenter;
    const bool isBelow = direction == EArrowDirection::Up;
    bounce = isBelow ? HintArrowBounceBelow : HintArrowBounce;
    overlap = isBelow ? HintArrowOverlapBelow : HintArrowOverlap;
    GetTransform().SetLocalEulerAngles({0, 0, static_cast<float>(45 - 45 * ToUnderlying(direction))});
}

void CHintArrow::Run(float duration, float delay, Callback<bool()> condition) {
    cancelCondition = std::move(condition);
    runRoutine = StartRoutine(Bounce(duration, delay));
}

/// From the target's middle to where its border is crossed, on the arrow's own side.
float CHintArrow::DistanceToEdge() const {
    const std::array<Vec3, 4> corners = target->WorldCorners();
    const Vec2 halfSize = Vec2(corners[2] - corners[0]) / (2 * GetTransform().WorldScale().x);
    const Vec2 side = glm::abs(Vec2(GetTransform().Up()));
    const float edge = std::min(halfSize.x / std::max(side.x, 0.001f), halfSize.y / std::max(side.y, 0.001f));
    return std::max(0.0f, edge - overlap);
}

/// How far from the target's middle its tip may be before the screen cuts off its tail.
float CHintArrow::RoomOnScreen() const {
    constexpr float halfShaft = 21;
    const Rect screen = RectOf(*Object().Parent()).LocalRect();
    const Vec2 place(GetTransform().LocalPosition());
    const Vec2 way(GetTransform().Up());
    float room = std::numeric_limits<float>::max();
    for (const int axis : {0, 1}) {
        const float share = std::abs(way[axis]);
        if (share > 0.01f) {
            const float toEdge = way[axis] > 0 ? screen.Max()[axis] - place[axis] : place[axis] - screen.Min()[axis];
            room = std::min(room, (toEdge - halfShaft * std::abs(way[1 - axis])) / share);
        }
    }
    return room - arrow->Height();
}

Routine CHintArrow::Bounce(float duration, float delay) {
    co_await WaitSeconds(delay);
    arrow->SetAnchoredPosition(Vec2(0));
    tweens::Fade(*canvasGroup, 1, HintArrowFadeSeconds);
    bounceTween = tweens::AnchoredMoveY(*arrow, bounce, 0.4f)
                      .SetRelative()
                      .SetEase(Ease::InOutQuad)
                      .SetLoops(Tween::Forever, LoopType::Yoyo);
    co_await WaitSeconds(duration);
    Cancel();
}

void CHintArrow::LateUpdate() {
    if (target) {
        GetTransform().SetPosition(CRectTransformExtensions::WorldSpaceCenterPosition(*target));
        // Its menu may still be growing into place.
        const float rest = offset >= 0 ? std::max(offset, DistanceToEdge()) : offset;
        reach->SetAnchoredPosition({0, std::min(rest, RoomOnScreen() - arrow->AnchoredPosition().y)});
        // A list that scrolls to its target may hide it on the way.
        arrow->Object().SetActive(target->Object().IsActiveInHierarchy() && IsScrolledIntoView(*target));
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
