#include "core/screens/UiIntroScreen.h"

#include "engine/localisation/Translation.h"
#include "engine/widgets/GradualTextEffect.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

void CUiIntroScreen::Initialize() {
    titleCanvas->SetShown(false);
    blackScreenCanvas->SetShown(false);
}

void CUiIntroScreen::UpdateTitle(std::string_view key, std::initializer_list<FormatArg> args) {
    titleCanvas->SetShown(!key.empty());
    if (!key.empty()) {
        titleText->SetText(CTranslation::Instance().GetTextList(key, args), false);
        titleText->DoPlayAnim();
    }
}

void CUiIntroScreen::UpdateBlackScreen(bool enabled, float duration, Action<> onComplete) {
    if (std::exchange(isProcessing, true)) {
        return;
    }
    isActive = isActive || enabled;
    tweens::Fade(*blackScreenCanvas, enabled ? 1 : 0, duration).OnComplete(Bind(this, [this, enabled, onComplete] {
        blackScreenCanvas->SetShown(enabled);
        isProcessing = false;
        isActive = enabled;
        onComplete();
    }));
}

} // namespace tramvik
