#pragma once

#include "art/kit/Icons.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/CustomPlayerData.h"
#include "ui/widgets/tabs/TabButton.h"

namespace tramvik {

class CPlayerDataCustomFlagsManager;
class CPlayerDataProgressManager;
class CPulseController;
class CUiLockAnim;
class CanvasGroup;
class Label;

/// A tab that may be locked until a level, and springs open the first time that it is seen after that.
class CUnlockingTabButton : public CTabButton, public IMenuPartCloseEnd, public InjectedBase<CUnlockingTabButton> {
public:
    void Construct(CPlayerDataProgressManager& progress, CPlayerDataCustomFlagsManager& flags,
                   CPulseController& pulses);
    void Init(ITabMenu& tabMenu, int index) override;
    void SetState(ETabMenuState state) override;
    /// While its menu is open.
    void EnableAnimations(bool state);

protected:
    /// Dresses the `kit::Tab` on its object.
    void BuildFace(const Picture& picture);
    /// Before `Init`. The flag remembers that the player has seen the tab open.
    void SetUnlockLevel(int level, ECustomPlayerData flag);
    int UnlockLevel() const { return unlockLevel; }
    bool HasUnlockLevel() const;

    virtual bool CanOpen() const { return HasUnlockLevel(); }
    virtual std::string LockCaption() const = 0;
    void ShowTooltipOnTabLocked() override;

    Ref<RectTransform> icon;

private:
    void OnMenuCloseEnd() override;
    void SetLocked() final;
    void Refresh();
    void RefreshLockOverlay();
    void AnimateUnlock();

    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CPlayerDataCustomFlagsManager> customFlags;
    Ref<CPulseController> pulseController;
    Ref<CanvasGroup> lockedCG;
    Ref<Label> lockedText;
    Ref<CUiLockAnim> lockAnim;
    Tween unlockTween;
    int unlockLevel = 0;
    ECustomPlayerData seenFlag = ECustomPlayerData::None;
    bool animationsEnabled = false;
};

} // namespace tramvik
