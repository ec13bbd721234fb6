/*
 * Leads the player through laying a first row of road and placing a first house, and on the world
 * map points to the button that goes to the city. Teach speaks two lines, then loops: each round
 * opens the buildings catalogue and runs the one step that the saved tutorial state calls for.
 * That state is read again before every round, so a step that ends without moving it on is led
 * once more.
 */
#include "tutorial/features/CityBuildingTutorialPhase.h"

#include "city/builder/BuildingBuilder.h"
#include "city/roads/RoadBuilder.h"
#include "city/roads/RoadBuilderTutorial.h"
#include "core/assets/ids/MenuDescriptionId.h"
#include "core/camera/Movement.h"
#include "menus/buildings/BuildingsMenu.h"
#include "menus/materials/MaterialMenu.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/TutorialStateCityBuilding.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/Funnels.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/managers/MenuTabIds.h"

namespace tramvik {

// May be called again while the lesson runs; the guard keeps the running one instead of beginning
// anew.
void CCityBuildingTutorialPhase::BindToStart() {
    if (!IsGuiding()) {
        Guide(Teach());
    }
}

Routine CCityBuildingTutorialPhase::Teach() {
    using enum ETutorialBuildingCity;
    co_await ScreenIsFree();
    CAnalytics::CityBuildingProgress(StartTutorial);
    co_await Say("Tutorial.CityBuilding1");
    CAnalytics::CityBuildingProgress(ShowDevaz1);
    co_await Say("Tutorial.CityBuilding2");
    CAnalytics::CityBuildingProgress(ShowDevaz2);
    CloseCommentator();

    // Each step is taken from what stands in the city, so that a restart or a go-to in its middle repeats no more.
    while (State() < ETutorialStateCityBuilding::Done) {
        // PlaceHouse does not write Done itself. If placing ends with the state still short of
        // Done, the next round brings the player back to the catalogue for another try.
        co_await OpenCatalogue();
        co_await (State() < ETutorialStateCityBuilding::RoadBuilded ? LayRoad() : PlaceHouse());
    }
    CAnalytics::CityBuildingProgress(FinishTutorial);

    constexpr float ZoomOverTheHouse = 0.7f;
    controller->MenuManagerGlobal->OpenDescriptionMenu(EMenuDescriptionId::CityBuilding);
    controller->Movement->UpdateZoomInBoundingBox(ZoomOverTheHouse);
}

ETutorialStateCityBuilding CCityBuildingTutorialPhase::State() const {
    return controller->PlayerData->Progress->TutorialStateCityBuilding();
}

CBuildingsMenu& CCityBuildingTutorialPhase::Catalogue() const {
    return *controller->MainMenu->MenuManagerCity->GetMenu<CBuildingsMenu>(ECityMenuId::Buildings);
}

// Returns only with the catalogue opened. A round can end without that, when the menu drops out of
// the queue while it is awaited; the next round then points at the main menu button again.
Routine CCityBuildingTutorialPhase::OpenCatalogue() {
    const CMenuManagerCity& menus = *controller->MainMenu->MenuManagerCity;
    const auto isComing = [&] { return menus.IsMenuActiveOrInQueue(ECityMenuId::Buildings); };
    while (StateOf(ECityMenuId::Buildings) != EMenuState::Opened) {
        // The road menu leads back to it by itself.
        if (!isComing()) {
            co_await ScreenIsFree();
            PointOut(controller->MainMenu->ButtonRect(EMainMenuButton::Buildings), "Tutorial.Arrow.CityBuildingButton");
            co_await Opening(ECityMenuId::Buildings);
            CAnalytics::CityBuildingProgress(ETutorialBuildingCity::ClickBuildingMenuIcon);
            HideTutorialHighlight();
        }
        // Waits for a catalogue that is queued but not yet on its way in. Without the isComing
        // test, a menu that left the queue would stay Closed and hold the routine here.
        co_await WaitWhile([&] {
            return isComing() && (StateOf(ECityMenuId::Buildings) == EMenuState::Closed ||
                                  StateOf(ECityMenuId::Buildings) == EMenuState::Closing);
        });
        // A quick player would choose the house before it is pointed out, and place it without being led.
        const CTapsHeld opening(*this, "CatalogueOpening");
        co_await WaitWhile([&] { return StateOf(ECityMenuId::Buildings) == EMenuState::Opening; });
    }
}

// Counts the road entries whose key passes TryBuild, which serves as a test here, and wants
// exactly RowLength of them.
bool CCityBuildingTutorialPhase::IsRowLaid() const {
    return std::ranges::count_if(controller->PlayerData->City->Roads(), [](const auto& road) {
               return CRoadBuilderTutorial::TryBuild(road.first);
           }) == CRoadBuilderTutorial::RowLength;
}

Routine CCityBuildingTutorialPhase::LayRoad() {
    // Set before the catalogue comes back, which shows the tab of this state.
    const auto finish = [this] {
        if (IsRowLaid()) {
            controller->PlayerData->Progress->SetTutorialStateCityBuilding(ETutorialStateCityBuilding::RoadBuilded);
        }
    };
    // The row may stand already while the state lags behind, as after a restart. The state is then
    // caught up, and the player is not asked to build what is there.
    finish();
    if (State() >= ETutorialStateCityBuilding::RoadBuilded) {
        co_return;
    }
    PointOut(Catalogue().BuildRoadButtonTrans(), "Tutorial.Arrow.BuildRoad");
    co_await Opened(ECityMenuId::BuildRoads);
    HideTutorialHighlight();
    // The same check runs again as the road builder's callback. If the row is still incomplete
    // then, the state stays below RoadBuilded and Teach comes back to this step.
    controller->RoadBuilder->StartTutorial(Bind(this, finish));
    co_await WaitWhile([this] { return controller->RoadBuilder->RoadBuilderTutorial->IsActive(); });
}

Routine CCityBuildingTutorialPhase::PlaceHouse() {
    // The catalogue may have been opened for the road, and still show that tab, if the road was there already.
    Catalogue().SwitchTab(ToUnderlying(EBuildingsMenuTab::Economy));
    PointOut(*Catalogue().GetFirstItem());
    co_await Opening(ECityMenuId::BuildBuilding);
    CAnalytics::CityBuildingProgress(ETutorialBuildingCity::ClickSelectBuilding);
    HideTutorialHighlight();
    controller->BuildingBuilder->StartTutorial();
    const CBuildingBuilderTutorial& placement = *controller->BuildingBuilder->Tutorial;
    // None ends the wait, so StartTutorial has to come first: a placement still at None would let
    // the routine fall through at once.
    co_await WaitWhile([&] { return placement.State() != EBuildingBuilderTutorialState::None; });
}

void CCityBuildingTutorialPhaseWorld::BindToStart() {
    if (!IsGuiding()) {
        Guide(PointAtCity());
    }
}

Routine CCityBuildingTutorialPhaseWorld::PointAtCity() {
    co_await ScreenIsFree();
    const auto& materials = *controller->MenuManagerWorld->GetMenu<CMaterialMenu>(EWorldMenuId::Materials);
    // Both must hold in the same check, since the materials menu can be open before the city is,
    // and can close again meanwhile.
    co_await WaitUntil([&] {
        return StateOf(EWorldMenuId::Materials) == EMenuState::Opened && controller->PlayerData->Progress->IsCityOpen();
    });
    PointOut(materials.GoToCityButtonTransform(), "Tutorial.Arrow.GoToCity");
}

} // namespace tramvik
