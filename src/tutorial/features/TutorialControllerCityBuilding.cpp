/*
 * Decides when the building lesson may run, and on which map. The base listens for the end of
 * loading and for each newly seen level, checks the saved state, the game mode and the level, and
 * then calls Bind, which the city and world controllers pass on to their own phase. Both
 * controllers read the same saved state, so progress made in one counts for the other.
 */
#include "tutorial/features/TutorialControllerCityBuilding.h"

#include "city/builder/BuildingBuilder.h"
#include "city/roads/RoadBuilder.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "core/camera/Movement.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "tutorial/features/CityBuildingTutorialPhase.h"
#include "ui/managers/MenuManagerWorld.h"

namespace tramvik {

void CTutorialControllerCityBuildingBase::Initialize() {
    CTutorialControllerBase::Initialize();
    CPlayerDataProgressManager& progress = *PlayerData->Progress;
    if (progress.TutorialStateCityBuilding() < ETutorialStateCityBuilding::Done) {
        // The name is qualified because the member Bind() hides the free function of the same name
        // inside this class.
        CBaseGame::Instance().LoadingScreen->OnLoadingDone +=
            tramvik::Bind(this, [this] { ProcessTutorialState(true); });
        progress.OnSeenLevelChanged += tramvik::Bind(this, [this](int) { ProcessTutorialState(false); });
    }
}

// Runs again for every seen level, so it has to bear repetition: it returns early below the unlock
// level, on the other map or when the lesson is done, and the phases ignore a start while they are
// guiding.
void CTutorialControllerCityBuildingBase::ProcessTutorialState(bool /*isInitialSet*/) {
    CPlayerDataProgressManager& progress = *PlayerData->Progress;
    const ETutorialStateCityBuilding state = progress.TutorialStateCityBuilding();
    if (state == ETutorialStateCityBuilding::Done || GameModeManager->ActiveGameMode() != gameMode ||
        progress.LastSeenLevel() < CConfigStaticCityBuildings::BuildingsMenuUnlockLevel) {
        return;
    }
    // Only None is moved on. A later state such as RoadBuilded is kept, so the lesson resumes at
    // the house instead of at the road.
    if (state == ETutorialStateCityBuilding::None) {
        progress.SetTutorialStateCityBuilding(ETutorialStateCityBuilding::Started);
    }
    Bind();
}

CTutorialControllerCityBuildingCity::CTutorialControllerCityBuildingCity()
    : CTutorialControllerCityBuildingBase(EGameMode::City, "TutorialCityBuildingCity"),
      tutorialPhase(std::make_unique<CCityBuildingTutorialPhase>(*this)) {}

// Defined where the phase is a complete type, which unique_ptr needs to delete it; the header only
// declares it forward.
CTutorialControllerCityBuildingCity::~CTutorialControllerCityBuildingCity() = default;

void CTutorialControllerCityBuildingCity::Construct(CRoadBuilder& roads, CBuildingBuilder& buildings,
                                                    CMovement& cameraMovement) {
    RoadBuilder = roads;
    BuildingBuilder = buildings;
    Movement = cameraMovement;
}

void CTutorialControllerCityBuildingCity::Bind() {
    tutorialPhase->BindToStart();
}

CTutorialControllerCityBuildingWorld::CTutorialControllerCityBuildingWorld()
    : CTutorialControllerCityBuildingBase(EGameMode::World, "TutorialCityBuildingWorld"),
      phase(std::make_unique<CCityBuildingTutorialPhaseWorld>(*this)) {}

CTutorialControllerCityBuildingWorld::~CTutorialControllerCityBuildingWorld() = default;

void CTutorialControllerCityBuildingWorld::Construct(CMenuManagerWorld& worldMenus) {
    MenuManagerWorld = worldMenus;
}

void CTutorialControllerCityBuildingWorld::Bind() {
    phase->BindToStart();
}

} // namespace tramvik
