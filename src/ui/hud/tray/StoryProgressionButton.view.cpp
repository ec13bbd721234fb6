#include "ui/hud/tray/StoryProgressionButton.h"

#include "core/scenes/CanvasOrder.h"
#include "platform/canvas/Canvas.h"
#include "ui/widgets/hints/NotificationBubble.h"

namespace tramvik {

const CMainMenuButtonRegistration storyProgressionButton(EMainMenuButton::StoryProgression,
                                                         &CStoryProgressionButton::Build);

CStoryProgressionButton& CStoryProgressionButton::Build(GameObject& root) {
    auto& button = root.Add<CStoryProgressionButton>();
    button.notification =
        CNotificationBubble::AddTo(root, anchor::Right, "StoryProgressionMenu.PopUpNotification", 0.4f);
    // In front of the buttons of the next column.
    button.notification->Object().Add<Canvas>().SetSortingOrder(canvasOrder::MainMenu + 1);
    button.marker = CUiMarkerWrapper(root);
    return button;
}

} // namespace tramvik
