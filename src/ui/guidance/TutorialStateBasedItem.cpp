#include "ui/guidance/TutorialStateBasedItem.h"

#include "engine/logging/Debug.h"
#include "engine/menus/StockMenuParts.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/UiMaterials.h"
#include "platform/canvas/controls/Button.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"

namespace tramvik {

void CTutorialStateBasedItemBase::Init(CPlayerDataProgressManager& progress, CPlayerDataContractsManager& contracts) {
    progressManager = progress;
    playerDataContractsManager = contracts;
    if (!IsDefined(thresholds.unlockState)) {
        CDebug::LogError(Object().Name() + " opens at a tutorial state that does not exist");
    }
    if (progress.TutorialState() < thresholds.unlockState || thresholds.sufficientState) {
        progress.OnTutorialStateChanged += Bind(this, &CTutorialStateBasedItemBase::OnProgress);
    }
    if (progress.LastSeenLevel() < thresholds.minPlayerLevel) {
        progress.OnSeenLevelChanged += Bind(this, &CTutorialStateBasedItemBase::OnProgress);
    }
    for (const EStoryContract story : {thresholds.requiredStoryContract, thresholds.requiredStoryTask.ContractId}) {
        if (story != EStoryContract::None && !contracts.IsStoryContractFinished(story)) {
            contracts.OnContractChanged += Bind(this, [this, story](auto& contract, const auto&) {
                if (contract.Story.Id() == story) {
                    OnProgress();
                }
            });
        }
    }
    Refresh(ShouldBeActive(progress.TutorialState(), progress.Level()));
}

bool CTutorialStateBasedItemBase::ShouldBeActive(ETutorialState state, int playerLevel) const {
    const CRequiredStoryTask& task = thresholds.requiredStoryTask;
    const EStoryContract story = thresholds.requiredStoryContract;
    if (thresholds.sufficientState && state >= *thresholds.sufficientState) {
        return true;
    }
    return state >= thresholds.unlockState && playerLevel >= thresholds.minPlayerLevel &&
           (task.ContractId == EStoryContract::None ||
            playerDataContractsManager->GetLastFinishedTask(task.ContractId) >= task.Task) &&
           (story == EStoryContract::None || playerDataContractsManager->IsStoryContractFinished(story));
}

void CTutorialStateBasedItemBase::OnProgress() {
    Refresh(ShouldBeActive(progressManager->TutorialState(), progressManager->LastSeenLevel()));
}

void CTutorialStateBasedItemSetActive::Refresh(bool isUnlocked) {
    Object().SetActive(isUnlocked);
}

void CTutorialStateBasedItemSetButtonInteractable::OnAttached() {
    Object().GetOrAdd<CUiSubmenuSkipAutoInteractableButtonBehaviour>();
}

void CTutorialStateBasedItemSetButtonInteractable::Refresh(bool isUnlocked) {
    Object().Get<Button>().SetInteractable(isUnlocked);
}

void CTutorialStateBasedItemSetGrayscale::Refresh(bool isUnlocked) {
    Object().Get<Image>().SetMaterial(isUnlocked ? nullptr : uiMaterials::Grey());
}

} // namespace tramvik
