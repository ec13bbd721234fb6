/*
 * Moves a horizontal list by animating its content's anchored x, which grows more negative as the
 * list scrolls on. Both ways of moving first stop the list's own motion and the running tween, so
 * that nothing else drives the content.
 */
#include "menus/cargoterminal/CargoMaterialMenuContentNavigator.h"

#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/canvas/layout/Layout.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

void CCargoMaterialMenuContentNavigator::ScrollTo(float posX, const Action<>& onComplete,
                                                  float overrideDuration) const {
    Layout::Flush();
    RectTransform& content = *scrollRect->Content();
    const float range = content.Width() - scrollRect->Viewport().Width();
    scrollRect->StopMovement();
    tweens::Kill(content);
    if (range <= 0) {
        onComplete();
        return;
    }
    // With content 1000 wide in a view of 600 the range is 400, so a posX of 500 ends at -400.
    tweens::AnchoredMoveX(content, -std::clamp(posX, 0.0f, range),
                          overrideDuration >= 0 ? overrideDuration : scrollDuration)
        .OnComplete(onComplete);
}

void CCargoMaterialMenuContentNavigator::Rewind() const {
    RectTransform& content = *scrollRect->Content();
    scrollRect->StopMovement();
    tweens::Kill(content);
    content.SetAnchoredPosition({0, 0});
}

} // namespace tramvik
