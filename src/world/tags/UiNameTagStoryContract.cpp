#include "world/tags/UiNameTagStoryContract.h"

#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "engine/localisation/Tr.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/UiMaterials.h"
#include "platform/tween/Tweens.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "ui/tags/UiNameTagText.h"
#include "ui/widgets/countdowns/UiLockAnim.h"

namespace tramvik {

void CUiNameTagStoryContractLock::SetState(bool isLocked, bool animate) {
    const bool wasLocked = std::exchange(state, isLocked);
    StopRoutine(unlocking);
    tweens::Kill(*backgroundCanvasGroup);
    if (animate && wasLocked && Object().IsActiveInHierarchy()) {
        unlocking = StartRoutine(Unlock());
        return;
    }
    backgroundCanvasGroup->SetAlpha(isLocked ? 1 : 0);
    lockAnimation->SetActiveObject(isLocked);
}

Routine CUiNameTagStoryContractLock::Unlock() {
    co_await WaitSeconds(1);
    lockAnimation->PlayUnlockAnim(Bind(this, [this] { lockAnimation->SetActiveObject(false); }));
    tweens::Fade(*backgroundCanvasGroup, 0, 0.2f);
}

void CUiNameTagStoryContract::OnContractStateChanged(ENameTagContractState state) {
    using enum ENameTagContractState;
    const bool opens = state == Unlocked;
    storyLock->SetState(state == LockedStory, opens && contractState == LockedStory);
    levelLock->SetState(state == LockedLevel, opens && contractState == LockedLevel);
    requiredLevelText->SetText(state == LockedLevel ? Tr("Generic.Level", RequiredLevel()) : "");
    progress->SetActive(opens);
    icon->SetMaterial(opens ? nullptr : uiMaterials::Grey());
    MoveIcon(state == LockedStory ? MovementOffset : 0);
    CUiNameTagContract::OnContractStateChanged(state);
}

void CUiNameTagStoryContract::MoveIcon(float offset) {
    iconMovement.Tween.Kill();
    iconMovement.Tween =
        tweens::AnchoredMoveY(*iconMovement.Transform, iconMovement.Origin.y + offset, MovementOffsetDuration);
}

int CUiNameTagStoryContract::RequiredLevel() const {
    const auto* story =
        CConfigStatic::StoryContracts().GetStoryContract(Facade().Contracts->GetContract(contractId)->Story.Id());
    return story ? story->GetUnlockLevel() : 0;
}

void CUiNameTagStoryContract::OnNameTagReleased() {
    iconMovement.Release();
    CUiNameTagContract::OnNameTagReleased();
}

} // namespace tramvik
