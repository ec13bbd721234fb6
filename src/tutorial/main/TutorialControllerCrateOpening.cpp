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
    // The scene stays, so whoever plays on without a restart is led through the second crate, too.
    if (PlayerData->Progress->TutorialState() <= ETutorialState::TrainClaimed) {
        GameModeManager->OnGameModeChange += Bind(this, [this] { ProcessTutorialState(false); });
    }
}

void CTutorialControllerCrateOpening::ProcessTutorialState(bool /*isInitialSet*/) {
    if (GameModeManager->ActiveGameMode() == EGameMode::CrateOpening &&
        PlayerData->Progress->CrateOpeningClaimCrateTutorialState != ETutorialVehicleCrateState::None) {
        StartRoutine(PointAtButtons());
    }
}

Routine CTutorialControllerCrateOpening::PointAtButtons() {
    CPlayerDataProgressManager& progress = *PlayerData->Progress;
    auto& wheel = *managerCrateOpening->GetMenu<CMenuWheelVehicle>(ECrateOpeningMenuId::VehicleWheel);
    const auto isAtRest = [this] {
        const ECrateOpeningState state = crateOpeningManager->State();
        return state == ECrateOpeningState::PlayerMovement || state == ECrateOpeningState::Reset;
    };
    const auto isOpenAtRest = [&] { return wheel.MenuState() == EMenuState::Opened && isAtRest(); };

    co_await WaitUntil(isOpenAtRest);
    for (float delay = 0.5f; isAtRest(); co_await WaitFrame()) {
        if (RectTransform& next = wheel.ClaimButton(); TooltipsPool->PointedAt() != &next) {
            TooltipsPool->ClearAllTooltips();
            TooltipsPool->PointAt(next, {}, std::exchange(delay, 0));
        }
    }
    TooltipsPool->ClearAllTooltips();
    progress.SendTutorialCrateAnalytics(ETutorialVehicleCrateSteps::ClickOpenCrate);

    // The showcase closed it.
    co_await WaitUntil(isOpenAtRest);
    progress.SendTutorialCrateAnalytics(ETutorialVehicleCrateSteps::ClickCollect);
    progress.CrateOpeningClaimCrateTutorialState = ETutorialVehicleCrateState::None;
    TooltipsPool->PointAt(wheel.CancelButton(), {}, 1);
    // The button is hidden while another crate opens.
    co_await WaitWhile([&] { return wheel.IsActive() && isAtRest(); });
    TooltipsPool->ClearAllTooltips();
}

} // namespace tramvik
