#include "navigation/arrows/SmartArrowWorldContractsController.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "core/screens/UiLoadingScreen.h"
#include "navigation/arrows/SmartArrowFacadeWorld.h"
#include "navigation/arrows/SmartArrowWorldContracts.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"
#include "world/regions/ContractsPositionsManager.h"

namespace tramvik {

void CSmartArrowWorldContractsController::Construct(CContractsPositionsManager& positions,
                                                    CPlayerDataManagerFacade& managers, CSmartArrowFacadeWorld& arrows,
                                                    CSmartArrowWorldContracts& arrow) {
    contractsPositions = positions;
    playerDataFacade = managers;
    smartArrowFacade = arrows;
    smartArrow = arrow;
}

void CSmartArrowWorldContractsController::Initialize() {
    maxLevel = CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::ContractsNavigationLevelAB)->IntValue;
    if (IsInLevelRange()) {
        CBaseGame::Instance().LoadingScreen->AddActionToOneTimeExecuteOnLoadingDone(
            Bind(this, &CSmartArrowWorldContractsController::Start));
    }
}

bool CSmartArrowWorldContractsController::IsInLevelRange() const {
    return !playerDataFacade->Progress->HasReached(maxLevel + 1);
}

bool CSmartArrowWorldContractsController::IsAnyStoryInProgress() const {
    return playerDataFacade->Contracts->IsAnyContract(EContractType::Story, [this](const Contract& contract) {
        return playerDataFacade->Dispatchers->GetDispatcherAssignedTo(contract.Id()) != nullptr;
    });
}

void CSmartArrowWorldContractsController::Start() {
    if (!IsAnyStoryInProgress()) {
        TryPointAtNextContract();
        playerDataFacade->Contracts->OnContractChanged +=
            Bind(this, &CSmartArrowWorldContractsController::OnContractChange);
    }
}

void CSmartArrowWorldContractsController::OnContractChange(Contract& changed, const CContractDataPrototype&) {
    if (!IsInLevelRange()) {
        DisableSmartArrow();
        playerDataFacade->Contracts->OnContractChanged -=
            Bind(this, &CSmartArrowWorldContractsController::OnContractChange);
    } else if (changed.Type() != EContractType::Story) {
        return;
    } else if (const auto delivered = FindDeliveredContract()) {
        PointArrowAt(*delivered);
    } else if (IsAnyStoryInProgress()) {
        DisableSmartArrow();
    } else if (changed.Story.Id() == activeContract && changed.SuccessfullyFinished) {
        if (playerDataFacade->Contracts->IsLastStoryTask(changed)) {
            TryPointAtNextContract();
        }
    } else if (activeContract == EStoryContract::None) {
        TryPointAtNextContract();
    }
}

std::shared_ptr<CPlayerDataContractDecorator> CSmartArrowWorldContractsController::FindDeliveredContract() const {
    const auto stories = playerDataFacade->Contracts->GetContractsByType(EContractType::Story);
    const auto found = std::ranges::find_if(stories, [](const auto& story) { return story->IsAllMaterialDispatched; });
    return found == stories.end() ? nullptr : *found;
}

std::shared_ptr<CPlayerDataContractDecorator> CSmartArrowWorldContractsController::FindNextContract() const {
    if (auto delivered = FindDeliveredContract()) {
        return delivered;
    }
    const auto unlockLevel = [](const Contract& contract) {
        return RequireRow(CConfigStatic::StoryContracts().GetStoryContract(contract.Story.Id()), contract.Story.Id())
            .GetUnlockLevel();
    };
    std::shared_ptr<Contract> next;
    for (const auto& story : playerDataFacade->Contracts->GetContractsByType(EContractType::Story)) {
        if (story->Story.IsUnlocked &&
            (!next || unlockLevel(*story) < unlockLevel(*next) || story->Story.Id() < next->Story.Id())) {
            next = story;
        }
    }
    return next;
}

void CSmartArrowWorldContractsController::TryPointAtNextContract() {
    if (const auto next = FindNextContract()) {
        PointArrowAt(*next);
    } else {
        DisableSmartArrow();
    }
}

void CSmartArrowWorldContractsController::PointArrowAt(const Contract& contract) {
    constexpr Vec2 OverTheTag{0, 100};
    if (const Transform* site = contractsPositions->GetContractNameTagPosition(contract.ContractPosition())) {
        activeContract = contract.Story.Id();
        smartArrow->SetContract(contract);
        smartArrowFacade->ShowAt({ESmartArrowType::StoryContracts, site->Position(), 0, OverTheTag});
    }
}

void CSmartArrowWorldContractsController::DisableSmartArrow() {
    activeContract = EStoryContract::None;
    smartArrowFacade->Hide(ESmartArrowType::StoryContracts);
}

} // namespace tramvik
