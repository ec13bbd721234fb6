#pragma once

#include "platform/base/Callback.h"
#include "platform/base/Format.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CGradualTextEffect;
class CanvasGroup;

/// The title and the fade to black of a cinematic shot.
class CUiIntroScreen final : public Component, public Initializable {
public:
    static CUiIntroScreen& Build(GameObject& root);

    void Initialize() override;

    /// Types the text out; an empty key hides it.
    void UpdateTitle(std::string_view key, std::initializer_list<FormatArg> args = {});
    /// Ignored, with its callback, while another fade runs.
    void UpdateBlackScreen(bool enabled, float duration, Action<> onComplete = {});

    bool IsProcessing() const { return isProcessing; }
    /// The screen is black, or on its way to or from it.
    bool IsActive() const { return isActive; }

private:
    Ref<CanvasGroup> titleCanvas;
    Ref<CanvasGroup> blackScreenCanvas;
    Ref<CGradualTextEffect> titleText;
    bool isProcessing = false;
    bool isActive = false;
};

} // namespace tramvik
