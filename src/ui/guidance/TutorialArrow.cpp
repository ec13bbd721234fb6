#include "ui/guidance/TutorialArrow.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/effects/TweenExtensions.h"

namespace tramvik {

CTutorialArrow& CTutorialArrow::Build(GameObject& root) {
    auto& arrow = root.Add<CTutorialArrow>();
    arrow.canvasGroup = root.Add<CanvasGroup>();
    arrow.canvasGroup->SetShown(false);
    const auto head = kit::PointerArrow(kit::Node(root).Size(0, 0).At(anchor::Center), "Head");
    head.GetRectTransform().SetPivot(anchor::Center);
    head.Add<CTweener>(tweenAssets::Bob());
    return arrow;
}

void CTutorialArrow::ShowAt(RectTransform& target, const SArrowData& data, float delay) {
    Object().SetActive(true);
    canvasGroup->SetAlpha(0);
    StartRoutine(Appear(target, data, delay));
}

void CTutorialArrow::Disable(Action<> onComplete) {
    tweens::Kill(*canvasGroup);
    Object().SetActive(false);
    onComplete();
}

Routine CTutorialArrow::Appear(Ref<RectTransform> target, SArrowData data, float delay) {
    co_await WaitSeconds(delay);
    if (target) {
        RectTransform& rect = GetRectTransform();
        rect.SetPosition(CRectTransformExtensions::WorldSpaceCenterPosition(*target));
        rect.SetAnchoredPosition(rect.AnchoredPosition() + data.Offset);
        rect.SetEulerAngles({0, 0, data.Rotation});
        tweens::Fade(*canvasGroup, 1, 0.4f);
    }
}

void CTutorialArrowPool::Init(int initialCount) {
    if (!pool) {
        pool.emplace(Template<CTutorialArrow>("TutorialArrow", &CTutorialArrow::Build), initialCount, Object());
    }
}

CTutorialArrow& CTutorialArrowPool::ShowAt(RectTransform& target, const CTutorialArrow::SArrowData& data, float delay) {
    Init(0);
    CTutorialArrow& arrow = pool->Get().item;
    arrow.ShowAt(target, data, delay);
    return arrow;
}

} // namespace tramvik
