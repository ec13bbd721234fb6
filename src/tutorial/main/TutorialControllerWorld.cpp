#include "tutorial/main/TutorialControllerWorld.h"

#include "core/camera/Movement.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiCameraEffectNarrowScreen.h"
#include "core/screens/UiLoadingScreen.h"
#include "navigation/arrows/SmartArrowFacadeWorld.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "traffic/manager/TrafficManager.h"
#include "tutorial/main/FirstTutorialIntro.h"
#include "tutorial/main/TutorialPhaseWorld1.h"
#include "tutorial/main/TutorialPhaseWorld2.h"
#include "tutorial/main/TutorialPhaseWorld3.h"
#include "tutorial/main/TutorialPhaseWorld4.h"
#include "ui/guidance/TutorialTextTooltip.h"
#include "world/GameModeControllerWorld.h"

namespace tramvik {

CTutorialControllerWorld::CTutorialControllerWorld() : CTutorialControllerBase("TutorialWorld") {}

CTutorialControllerWorld::~CTutorialControllerWorld() = default;

void CTutorialControllerWorld::Construct(CGameModeControllerWorld& world, CSmartArrowFacadeWorld& arrows,
                                         CTrafficManager& traffic,
                                         CTutorialTextTooltipsPoolForDispatchersButton& dispatchersButtonTooltips,
                                         CFirstTutorialIntro& firstIntro, CUiCameraEffectNarrowScreen& narrowScreen) {
    World = world;
    SmartArrowFacade = arrows;
    TrafficManager = traffic;
    TooltipsPoolForDispatchers = dispatchersButtonTooltips;
    Intro = firstIntro;
    NarrowScreen = narrowScreen;
}

void CTutorialControllerWorld::Initialize() {
    CTutorialControllerBase::Initialize();
    if (PlayerData->Progress->TutorialState() > ETutorialState::GoToCity) {
        return;
    }
    Movement = World->CameraMovement;
    phaseWorld1 = std::make_unique<CTutorialPhaseWorld1>(*this);
    phaseWorld2 = std::make_unique<CTutorialPhaseWorld2>(*this);
    phaseWorld3 = std::make_unique<CTutorialPhaseWorld3>(*this);
    phaseWorld4 = std::make_unique<CTutorialPhaseWorld4>(*this);

    CUiLoadingScreen& loadingScreen = *CBaseGame::Instance().LoadingScreen;
    loadingScreen.OnLoadingDoneBeforeAnimation += Bind(this, &CTutorialControllerWorld::OnLoadingDoneBeforeAnimation);
    loadingScreen.OnLoadingDone += Bind(this, &CTutorialControllerWorld::OnLoadingDone);
    PlayerData->Progress->OnSeenLevelChanged +=
        Bind(this, [this](int level) { phaseWorld3->OnSeenLevelChanged(level); });
}

void CTutorialControllerWorld::OnLoadingDoneBeforeAnimation() {
    if (GameModeManager->ActiveGameMode() == EGameMode::World &&
        PlayerData->Progress->TutorialState() == ETutorialState::None) {
        phaseWorld1->GoRepairRoad();
    }
}

void CTutorialControllerWorld::OnLoadingDone() {
    if (GameModeManager->ActiveGameMode() == EGameMode::World) {
        ProcessTutorialState(true);
    }
}

void CTutorialControllerWorld::ProcessTutorialState(bool isInitialSet) {
    switch (PlayerData->Progress->TutorialState()) {
    case ETutorialState::FirstDispatcherOnTheWay:
        return phaseWorld1->ClaimFirstDispatcher();
    case ETutorialState::FirstContractClaimed:
        return phaseWorld2->GoForCoal(isInitialSet);
    case ETutorialState::DispatcherIsGoingForMaterial:
        return phaseWorld2->WaitForCoal();
    case ETutorialState::MaterialClaimed:
        return phaseWorld2->SendCoalToContract();
    case ETutorialState::MaterialSentToContract:
        return phaseWorld2->ProcessWaterPurifierClaim();
    case ETutorialState::SecondContractClaimed:
        return phaseWorld3->ProcessLevelUp();
    case ETutorialState::LevelClaimed:
        return phaseWorld3->HighlightKeys(ETutorialVehicleCrateState::FirstVehicle);
    case ETutorialState::TrainClaimed:
    case ETutorialState::MaterialToIronOrePassed:
    case ETutorialState::GoToCity:
        phaseWorld3->TryStartSecondCrate();
        phaseWorld3->WaitForLevelUp();
        return phaseWorld4->GoToCity();
    default:
        break;
    }
}

} // namespace tramvik
