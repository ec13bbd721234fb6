#include "engine/menus/transitions/MenuStrategySlideIn.h"

#include "engine/menus/MenuBase.h"
#include "platform/canvas/Canvas.h"
#include "platform/render/Screen.h"

namespace tramvik {

void CMenuStrategySlideIn::OnUpdateOpening(CMenuBase& menu) {
    currentProgress += DeltaTime();
    Pose(menu, openAnim, ShareOfDuration(currentProgress, openAnim.duration));
}

void CMenuStrategySlideIn::OnUpdateClosing(CMenuBase& menu) {
    currentProgress += DeltaTime();
    Pose(menu, closeAnim, 1 - ShareOfDuration(currentProgress, closeAnim.duration));
}

void CMenuStrategySlideIn::Pose(CMenuBase& menu, const CAnimData& anim, float time) {
    RectTransform& rect = menu.GetRectTransform();
    // In canvas units: the height in pixels would leave a part of the menu showing in a small window.
    const Canvas* canvas = rect.RootCanvas();
    const float screenHeight = static_cast<float>(Screen::Height()) / (canvas ? canvas->ScaleFactor() : 1);
    rect.SetLocalPosition({0, -screenHeight * (1 - anim.positionYMotionCurve.Evaluate(time)), 0});
}

} // namespace tramvik
