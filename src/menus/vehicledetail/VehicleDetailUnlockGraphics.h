#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CUiLockAnim;
class CanvasGroup;
class Label;

/// Pales a section of the page while its feature is not available, and says why on a notice along its foot.
class CVehicleDetailUnlockGraphics final : public UiComponent {
public:
    static constexpr float NoticeHeight = 96;

    static CVehicleDetailUnlockGraphics& Build(GameObject& root);

    void Lock(std::string_view reason);
    /// Only a lock that is showing springs open.
    void Unlock(bool animate);
    /// Cuts the animation short.
    void OnDeactivate();
    bool IsLocked() const { return isLocked; }

private:
    void FadeOut();

    Ref<CanvasGroup> overlay;
    Ref<RectTransform> lockGraphics;
    Ref<CUiLockAnim> lockAnim;
    Ref<Label> unlockAtText;
    Tween fadeOut;
    bool isLocked = false;
};

} // namespace tramvik
