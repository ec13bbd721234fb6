/*
 * Shows a trip's progress and remaining time. Show copies both times from the dispatcher, so a
 * changed trip needs another Show, and Update works the rest out from the clock.
 */
#include "menus/dispatch/DispatchMenuVehicleItemProgressCountdown.h"

#include "art/kit/Node.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"

namespace tramvik {

CDispatchMenuVehicleItemProgressCountdown& CDispatchMenuVehicleItemProgressCountdown::Build(GameObject& bar) {
    const auto node = kit::Node(bar).Hidden();
    auto& countdown = bar.Add<CDispatchMenuVehicleItemProgressCountdown>();
    countdown.timeDurationSlider = node;
    countdown.timeDurationText = CUiText(node["Text"]);
    return countdown;
}

void CDispatchMenuVehicleItemProgressCountdown::Show(const CPlayerDataDispatcherDecorator& dispatcher) {
    startTime = dispatcher.StartTime();
    completionTime = dispatcher.CompletionTime();
    Object().SetActive(true);
    // Fills the bar at once, so old values are not seen. A trip that is already over is hidden
    // again here.
    Update();
}

void CDispatchMenuVehicleItemProgressCountdown::Update() {
    const std::int64_t left = completionTime - CBaseGameShortcut::EpochTime();
    if (left < 0) {
        Hide();
        return;
    }
    // At least 1, so a trip without length does not divide by zero. From 100 to 160, at 145, 15 of
    // 60 are left and the bar stands at 0.75.
    const std::int64_t length = std::max<std::int64_t>(completionTime - startTime, 1);
    timeDurationText.SetValue(SKalvexTimeSpan(left, SKalvexTimeSpan::DefaultFormatTwoParts()));
    timeDurationSlider->SetValue(1 - static_cast<float>(left) / static_cast<float>(length));
}

} // namespace tramvik
