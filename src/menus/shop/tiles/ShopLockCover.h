#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/CustomPlayerData.h"

namespace tramvik {

class CPlayerDataCustomFlagsManager;
class CPlayerDataProgressManager;
class CPulseController;
class CUiLockAnim;
class CanvasGroup;
class Label;

/// Covers a tile until a level. With a flag to remember it by, it springs open the first time it is seen after that.
class CShopLockCover final : public UiComponent {
public:
    /// As the last part of the tile's root.
    static CShopLockCover& Build(GameObject& root, int level, ECustomPlayerData flag);

    void Construct(CPlayerDataProgressManager& progress, CPlayerDataCustomFlagsManager& flags,
                   CPulseController& pulses);
    bool IsLocked() const;
    /// For a tile in view.
    void SetLocked();
    /// For a tile that leaves the view.
    void FinishAnimation();

private:
    void AnimateUnlock();
    void OnTap();

    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CPlayerDataCustomFlagsManager> customFlags;
    Ref<CPulseController> pulseController;
    Ref<CanvasGroup> lockedCG;
    Ref<Label> lockedText;
    Ref<CUiLockAnim> lockAnim;
    Tween unlockTween;
    int unlockLevel = 0;
    ECustomPlayerData seenFlag = ECustomPlayerData::None;
};

} // namespace tramvik
