#include "ui/widgets/hints/NotificationBubble.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "platform/canvas/CanvasGroup.h"

namespace tramvik {

CNotificationBubble& CNotificationBubble::AddTo(GameObject& button, Vec2 side, const char* textKey,
                                                float unfoldSeconds) {
    const auto holder = kit::Bubble(button, "Notification", Vec2(1) - side);
    holder.GetRectTransform().SetAnchors(side, side);
    holder["Face"].Solid();
    // Room for the text to swell. The one below a button is shorter, and has less space beside it.
    const float sideRoom = side == anchor::Bottom ? theme::GapHuge - theme::GapSmall : theme::GapHuge + theme::Gap;
    holder.Pad({sideRoom + (side == anchor::Right ? theme::Gap : 0), sideRoom,
                theme::Gap + (side == anchor::Bottom ? theme::Gap : 0), theme::Gap});
    auto& bubble = holder.Add<CNotificationBubble>();
    bubble.notificationText = holder.Label("Invitation", theme::Strong, textKey);
    bubble.notificationHolder = holder.Add<CanvasGroup>();
    bubble.notificationHolder->SetShown(false);
    bubble.duration = unfoldSeconds;
    return bubble;
}

} // namespace tramvik
