#pragma once

#include "platform/scene/Routine.h"
#include "protocol/ids/CustomPlayerData.h"
#include "ui/tabs/TabMenuBase.h"

namespace tramvik {

class CPlayerDataManagerFacade;
class CPulseController;
class CUiLockAnim;

/// A tab of the warehouse that opens at a level, and springs its lock the first time that it is seen open.
class CWarehouseTabButton final : public CTabButton {
public:
    CWarehouseTabButton(int level, ECustomPlayerData flag, Ref<CUiLockAnim> lock)
        : unlockLevel(level), seenFlag(flag), lockAnim(std::move(lock)) {}

    void Construct(CPlayerDataManagerFacade& managers, CPulseController& pulses);
    /// At every opening of the menu, before it picks its tab.
    void Refresh();

private:
    void SetLocked() override;
    void ShowTooltipOnTabLocked() override;
    void OnLevelUp(int level);
    Routine AnimateUnlock();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CPulseController> pulseController;
    int unlockLevel;
    ECustomPlayerData seenFlag;
    Ref<CUiLockAnim> lockAnim;
};

} // namespace tramvik
