#pragma once

#include "art/kit/Icons.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/CustomPlayerData.h"
#include "ui/tabs/TabMenuBase.h"

namespace tramvik {

class CPlayerDataCustomFlagsManager;
class CPlayerDataProgressManager;
class CPulseController;
class CUiLockAnim;
class CanvasGroup;
class IContinuousTabSegment;
class Label;

/// A tab of the shop. Some are locked until a level, and spring open the first time that they are seen after it.
class CShopTabButton final : public CTabButton, public IMenuPartCloseEnd {
public:
    /// On a `kit::Tab`.
    static CShopTabButton& Build(GameObject& root, const Picture& picture, IContinuousTabSegment& segment);

    void Construct(CPlayerDataProgressManager& progress, CPlayerDataCustomFlagsManager& flags,
                   CPulseController& pulses);
    void Init(ITabMenu& tabMenu, int index) override;
    void SetState(ETabMenuState state) override;
    /// While the shop is open.
    void EnableAnimations(bool state);

private:
    void OnMenuCloseEnd() override;
    void SetLocked() override;
    void ShowTooltipOnTabLocked() override;
    void Refresh();
    void RefreshLockOverlay();
    void AnimateUnlock();

    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CPlayerDataCustomFlagsManager> customFlags;
    Ref<CPulseController> pulseController;
    Ref<IContinuousTabSegment> segment;
    Ref<RectTransform> icon;
    Ref<CanvasGroup> lockedCG;
    Ref<Label> lockedText;
    Ref<CUiLockAnim> lockAnim;
    Tween unlockTween;
    Tween selectPunchTween;
    int unlockLevel = 0;
    ECustomPlayerData seenFlag = ECustomPlayerData::None;
    bool animationsEnabled = false;
};

} // namespace tramvik
