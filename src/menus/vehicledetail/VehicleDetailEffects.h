#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CUiLockAnim;
class CanvasGroup;
class CanvasParticles;
class Label;

/// A shower of stars from one point.
class CVehicleDetailBurst final : public UiComponent {
public:
    static CVehicleDetailBurst& Build(GameObject& root, float reach);

    void Play(const RectTransform& from);
    void Stop();

private:
    Ref<CanvasParticles> particles;
};

/// A spanner at work over the vehicle's picture.
class CVehicleDetailMenuAnimation final : public UiComponent {
public:
    static CVehicleDetailMenuAnimation& Build(GameObject& root);

    void PlayRepairAnim(Action<> onComplete);
    /// Ends it as if it had run out.
    void ForceStopAnimation() { repairAnim.Complete(); }
    void SpeedUp(float speed) { repairAnim.SetTimeScale(speed); }

private:
    Ref<RectTransform> spanner;
    Ref<CVehicleDetailBurst> sparks;
    Tween repairAnim;
};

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
