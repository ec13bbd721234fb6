#include "menus/warehouse/WarehouseTabButton.h"

#include "platform/scene/Routine.h"
#include "platform/tween/Tweens.h"
#include "playerdata/account/PlayerDataCustomFlagsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/countdowns/UiLockAnim.h"
#include "ui/effects/PulseController.h"
#include "ui/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CWarehouseTabButton::Construct(CPlayerDataManagerFacade& managers, CPulseController& pulses) {
    facade = managers;
    pulseController = pulses;
    facade->Progress->OnSeenLevelChanged.AddListener(Bind(this, &CWarehouseTabButton::OnLevelUp));
}

void CWarehouseTabButton::OnLevelUp(int) {
    SetIsLocked(!facade->Progress->HasReached(unlockLevel));
}

void CWarehouseTabButton::SetLocked() {
    isLocked = !facade->Progress->HasReached(unlockLevel);
}

void CWarehouseTabButton::Refresh() {
    SetIsLocked(!facade->Progress->HasReached(unlockLevel));
    const bool isNews = !isLocked && !facade->CustomFlags->GetValueBool(seenFlag);
    lockAnim->SetActiveObject(isNews);
    if (isNews) {
        facade->CustomFlags->SetBool(seenFlag, true);
        StartRoutine(AnimateUnlock());
    }
}

Routine CWarehouseTabButton::AnimateUnlock() {
    co_await WaitSeconds(0.5f);
    lockAnim->PlayUnlockAnim(Bind(this, [this] {
        tweens::Complete(GetTransform());
        tweens::PunchScale(GetTransform(), Vec3(0.1f), 0.5f, 0, 1).SetLoops(2);
    }));
}

void CWarehouseTabButton::ShowTooltipOnTabLocked() {
    CUiSimpleTooltip::Shared().ShowLocalized("ShopMenu.TabLockedTooltip", unlockLevel);
    pulseController->Pulse(EPulseTarget::Level);
}

} // namespace tramvik
