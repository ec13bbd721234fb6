#include "core/screens/UiCameraEffectNarrowScreen.h"

#include "platform/canvas/RectTransform.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

void CUiCameraEffectNarrowScreen::Initialize() {
    topBlock->SetAnchoredPosition({0, BarHeight});
    bottomBlock->SetAnchoredPosition({0, -BarHeight});
}

void CUiCameraEffectNarrowScreen::Show() {
    if (!std::exchange(isActive, true)) {
        Slide(0);
    }
}

void CUiCameraEffectNarrowScreen::Hide() {
    if (std::exchange(isActive, false)) {
        Slide(BarHeight);
    }
}

void CUiCameraEffectNarrowScreen::Slide(float outwards) {
    slide.Kill();
    slide = tweens::Sequence(*this)
                .Append(tweens::AnchoredMoveY(*topBlock, outwards, AnimDuration))
                .Join(tweens::AnchoredMoveY(*bottomBlock, -outwards, AnimDuration));
}

} // namespace tramvik
