#include "tutorial/features/CityBuildingTutorialPhase.h"

#include "city/builder/BuildingBuilder.h"
#include "city/roads/RoadBuilder.h"
#include "city/roads/RoadBuilderTutorial.h"
#include "core/assets/ids/MenuDescriptionId.h"
#include "core/camera/Movement.h"
#include "menus/buildings/BuildingsMenu.h"
#include "menus/materials/MaterialMenu.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/Funnels.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"

namespace tramvik {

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

    PointOut(controller->MainMenu->ButtonRect(EMainMenuButton::Buildings), "Tutorial.Arrow.CityBuildingButton");
    co_await Opening(ECityMenuId::Buildings);
    CAnalytics::CityBuildingProgress(ClickBuildingMenuIcon);
    HideTutorialHighlight();
    CPlayerDataProgressManager& progress = *controller->PlayerData->Progress;
    if (progress.TutorialStateCityBuilding() < ETutorialStateCityBuilding::RoadBuilded) {
        co_await GoBuildRoad();
        progress.SetTutorialStateCityBuilding(ETutorialStateCityBuilding::RoadBuilded);
    }
    co_await GoBuildHouse();
    progress.SetTutorialStateCityBuilding(ETutorialStateCityBuilding::Done);
    CAnalytics::CityBuildingProgress(FinishTutorial);

    constexpr float ZoomOverTheHouse = 0.7f;
    controller->MenuManagerGlobal->OpenDescriptionMenu(EMenuDescriptionId::CityBuilding);
    controller->Movement->UpdateZoomInBoundingBox(ZoomOverTheHouse);
}

Routine CCityBuildingTutorialPhase::GoBuildRoad() {
    co_await Opened(ECityMenuId::Buildings);
    auto& catalogue = *controller->MainMenu->MenuManagerCity->GetMenu<CBuildingsMenu>(ECityMenuId::Buildings);
    PointOut(catalogue.BuildRoadButtonTrans(), "Tutorial.Arrow.BuildRoad");
    co_await Opened(ECityMenuId::BuildRoads);
    HideTutorialHighlight();
    controller->RoadBuilder->StartTutorial({});
    co_await WaitWhile([this] { return controller->RoadBuilder->RoadBuilderTutorial->IsActive(); });
}

Routine CCityBuildingTutorialPhase::GoBuildHouse() {
    co_await Opened(ECityMenuId::Buildings);
    auto& catalogue = *controller->MainMenu->MenuManagerCity->GetMenu<CBuildingsMenu>(ECityMenuId::Buildings);
    PointOut(*catalogue.GetFirstItem());
    co_await Opening(ECityMenuId::BuildBuilding);
    CAnalytics::CityBuildingProgress(ETutorialBuildingCity::ClickSelectBuilding);
    HideTutorialHighlight();
    controller->BuildingBuilder->StartTutorial({});
    const CBuildingBuilderTutorial& placement = *controller->BuildingBuilder->Tutorial;
    co_await WaitWhile([&] { return placement.State() != EBuildingBuilderTutorialState::None; });
}

void CCityBuildingTutorialPhaseWorld::BindToStart() {
    if (!IsGuiding()) {
        Guide(PointAtCity());
    }
}

Routine CCityBuildingTutorialPhaseWorld::PointAtCity() {
    co_await ScreenIsFree();
    co_await Opened(EWorldMenuId::Materials);
    const auto& materials = *controller->MenuManagerWorld->GetMenu<CMaterialMenu>(EWorldMenuId::Materials);
    PointOut(materials.GoToCityButtonTransform(), "Tutorial.Arrow.GoToCity");
}

} // namespace tramvik
