#include "tutorial/main/TutorialControllerCrateOpening.h"

#include "core/modes/GameModeManager.h"
#include "crate/menus/MenuManagerCrateOpening.h"
#include "crate/menus/MenuWheels.h"
#include "crate/scene/CrateOpeningManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/guidance/TutorialTextTooltip.h"

namespace tramvik {

void CTutorialControllerCrateOpening::Construct(CMenuManagerCrateOpening& crateMenus, CCrateOpeningManager& stage) {
    managerCrateOpening = crateMenus;
    crateOpeningManager = stage;
}

void CTutorialControllerCrateOpening::Initialize() {
    CTutorialControllerBase::Initialize();
    GameModeManager->OnGameModeChange += Bind(this, [this] { ProcessTutorialState(false); });
}

void CTutorialControllerCrateOpening::ProcessTutorialState(bool /*isInitialSet*/) {
    const CPlayerDataProgressManager& progress = *PlayerData->Progress;
    if (GameModeManager->ActiveGameMode() == EGameMode::CrateOpening &&
        progress.TutorialState() <= ETutorialState::TrainClaimed &&
        progress.CrateOpeningClaimCrateTutorialState != ETutorialVehicleCrateState::None) {
        StartRoutine(PointAtButtons());
    }
}

Routine CTutorialControllerCrateOpening::PointAtButtons() {
    CPlayerDataProgressManager& progress = *PlayerData->Progress;
    auto& wheel = *managerCrateOpening->GetMenu<CMenuWheelVehicle>(ECrateOpeningMenuId::VehicleWheel);
    const auto isInState = [this](ECrateOpeningState state) { return crateOpeningManager->State() == state; };

    co_await WaitUntil([&] { return wheel.MenuState() == EMenuState::Opened; });
    TooltipsPool->PointAt(wheel.ClaimButton(), {}, 0.5f);
    co_await WaitUntil([&] { return isInState(ECrateOpeningState::WaitingForServer); });
    TooltipsPool->ClearAllTooltips();
    progress.SendTutorialCrateAnalytics(ETutorialVehicleCrateSteps::ClickOpenCrate);

    co_await WaitUntil([&] { return isInState(ECrateOpeningState::Showcase); });
    co_await WaitWhile([&] { return isInState(ECrateOpeningState::Showcase); });
    progress.SendTutorialCrateAnalytics(ETutorialVehicleCrateSteps::ClickCollect);
    progress.CrateOpeningClaimCrateTutorialState = ETutorialVehicleCrateState::None;
    TooltipsPool->PointAt(wheel.CancelButton(), {}, 1.8f);
    co_await WaitWhile([&] { return wheel.IsActive(); });
    TooltipsPool->ClearAllTooltips();
}

} // namespace tramvik
