#include "menus/shop/dispatchers/DispatcherShopWidgets.h"

#include "art/kit/Kit.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

CDispatcherShopCountdown& CDispatcherShopCountdown::Build(GameObject& root) {
    auto& countdown = root.Add<CDispatcherShopCountdown>();
    countdown.timeText = kit::Node(root)["Text"].Add<CUiCountdown>();
    countdown.canvasGroup = root.Add<CanvasGroup>();
    return countdown;
}

CDispatcherDurationBubble& CDispatcherDurationBubble::Build(GameObject& root) {
    auto& bubble = root.Add<CDispatcherDurationBubble>();
    const auto chip = kit::Node(root).Row(0).Hug().Pad(theme::Gap, 6).Paint(theme::Sand, theme::Round);
    const auto tail = chip.Box("Tail").Size(16, 16).At(anchor::Bottom, {0, -7}).Paint(theme::Sand, 3);
    tail.GetRectTransform().SetPivot(anchor::Center);
    tail.GetRectTransform().SetAnchoredPosition({0, 1});
    tail.GetRectTransform().SetLocalEulerAngles({0, 0, 45});
    bubble.text = chip.Label("Text", theme::SmallStrong);
    return bubble;
}

} // namespace tramvik
