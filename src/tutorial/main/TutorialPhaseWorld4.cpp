#include "tutorial/main/TutorialPhaseWorld4.h"

#include "menus/materials/MaterialMenu.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuManagerWorld.h"
#include "world/GameModeControllerWorld.h"

namespace tramvik {

Routine CTutorialPhaseWorld4::LeadToCity() {
    constexpr auto ContractThatUnlocksCity = CPlayerDataProgressManager::ContractThatUnlocksCity;
    CPlayerDataProgressManager& progress = *controller->PlayerData->Progress;
    const CPlayerDataContractsManager& contracts = *controller->PlayerData->Contracts;
    co_await WaitUntil([&] { return contracts.GetLastFinishedTask(ContractThatUnlocksCity) == 1; });
    // A story can lead into the city early, and the tutorial that waits there may be over by now.
    if (progress.TutorialState() > ETutorialState::GoToCity) {
        co_return;
    }
    const CInputLock leading("TutorialGoToCity");
    progress.AddTutorialLock(leading);
    SetTutorialState(ETutorialState::GoToCity);
    co_await ScreenIsFree();
    co_await Say("Tutorial.GoToCity1");
    co_await Say("Tutorial.GoToCity2");
    CloseCommentator();

    co_await Opened(EWorldMenuId::Materials);
    const auto& materials = *controller->World->MenuManagerWorld->GetMenu<CMaterialMenu>(EWorldMenuId::Materials);
    PointOut(materials.GoToCityButtonTransform(), "Tutorial.Arrow.GoToCity");
}

} // namespace tramvik
