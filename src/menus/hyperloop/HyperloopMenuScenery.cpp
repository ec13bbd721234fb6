/*
 * Moves the station's doors and fits the advisor and the sign to the screen. Both of them depend
 * on the same test for a low aspect ratio, so the advisor goes away in just the case where the
 * sign takes its other position.
 */
#include "menus/hyperloop/HyperloopMenuScenery.h"

#include "art/figures/AdvisorFigure.h"
#include "art/sounds/AudioSound.h"
#include "core/audio/AudioController.h"
#include "engine/rendering/Screen.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/effects/AnimaRenderer.h"

namespace tramvik {

void CHyperloopDoorsAnimation::SetDefaultSize() {
    // A closing still under way would go on shrinking the gap after the reset.
    tweens::Kill(*doorRect);
    doorRect->SetSizeDelta(startSize);
}

void CHyperloopDoorsAnimation::DoCloseDoor(Action<> onComplete) {
    PlaySound(EAudioSound::HYP_Close);
    tweens::Kill(*doorRect);
    tweens::Size(*doorRect, finalSize, 1).SetEase(Ease::OutCubic).OnComplete(std::move(onComplete));
}

void CHyperloopMenuBusinessMan::Construct(CAnimaRenderer& renderer) {
    animaRenderer = renderer;
}

void CHyperloopMenuBusinessMan::FitToScreen() {
    SetShown(!CScreen::IsLowAspectRatio());
}

void CHyperloopMenuBusinessMan::SetShown(bool state) {
    // Only a real change may pass, as each one sets up or stops the renderer along with the
    // object.
    if (state == Object().IsActiveSelf()) {
        return;
    }
    Object().SetActive(state);
    if (state) {
        animaRenderer->SetAnimaModel(EAnimaModelId::Businessman);
    }
    animaRenderer->SetActive(state);
    rawImage->SetTexture(animaRenderer->GetRenderTexture());
}

void CHyperloopMenuTitle::SetTitlePosition() {
    GetRectTransform().SetAnchoredPosition(CScreen::IsLowAspectRatio() ? lowAspectRatioAnchoredPos : usualAnchoredPos);
}

} // namespace tramvik
