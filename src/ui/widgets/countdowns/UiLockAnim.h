#pragma once

#include "platform/base/Callback.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class ClipPlayer;
class GameObject;

/// A padlock that springs open and vanishes.
class CUiLockAnim final : public UiComponent {
public:
    static CUiLockAnim& Build(GameObject& root, float size);

    /// With `forceRebind` it is closed again.
    void SetActiveObject(bool state, bool forceRebind = true);
    /// Ignored while it plays. `onComplete` does not run if the lock is hidden meanwhile.
    void PlayUnlockAnim(Action<> onComplete = {});
    void Rewind();
    bool IsPlaying() const { return playRoutine.IsRunning(); }

private:
    void OnDisable() override;
    Routine Play(Action<> onComplete);
    void ShowClosed();

    Ref<ClipPlayer> anim;
    RoutineHandle playRoutine;
    /// Outlasts the routine, which ends by itself when a parent is hidden.
    bool isOpening = false;
};

} // namespace tramvik
