#include "tutorial/main/TutorialPhaseWorld.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "core/camera/Movement.h"
#include "core/screens/UiCameraEffectNarrowScreen.h"
#include "menus/dispatch/DispatchForContractMenu.h"
#include "menus/dispatch/DispatchForMaterialMenu.h"
#include "menus/dispatch/DispatchMenuVehicleItem.h"
#include "navigation/arrows/SmartArrowFacadeWorld.h"
#include "platform/base/Lists.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "traffic/manager/TrafficManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/tags/UiNameTagManagerWorld.h"
#include "world/GameModeControllerWorld.h"
#include "world/regions/ContractsPositionsManager.h"
#include "world/regions/WorldContractNameTagManager.h"

namespace tramvik {

CTutorialPhaseWorld::CDispatchMenusLock::CDispatchMenusLock(const CTutorialPhaseWorld& phase) {
    phase.ContractMenu().AddEscapeBlocker(lock);
    phase.MaterialMenu().AddEscapeBlocker(lock);
}

CDispatchForContractMenu& CTutorialPhaseWorld::ContractMenu() const {
    return *controller->World->MenuManagerWorld->GetMenu<CDispatchForContractMenu>(EWorldMenuId::DispatchForContract);
}

CDispatchForMaterialMenu& CTutorialPhaseWorld::MaterialMenu() const {
    return *controller->World->MenuManagerWorld->GetMenu<CDispatchForMaterialMenu>(EWorldMenuId::DispatchForMaterial);
}

std::shared_ptr<CPlayerDataContractDecorator> CTutorialPhaseWorld::StoryContract(EStoryContract story) const {
    return controller->PlayerData->Contracts->GetStoryContract(story);
}

const Transform* CTutorialPhaseWorld::Site(EStoryContract story) const {
    return controller->World->ContractsPositionsManager->GetContractNameTagPosition(
        RequireRow(CConfigStatic::StoryContracts().GetStoryContract(story), story).Position);
}

Routine CTutorialPhaseWorld::PointOutContract(EStoryContract story, std::string captionKey) {
    const auto tag = [&] {
        return controller->World->ContractNameTagManager->GetNameTagTutorialRectTransform(StoryContract(story)->Id());
    };
    co_await WaitUntil([&] { return tag() != nullptr; });
    PointOut(*tag(), captionKey);
    co_await Opening(EWorldMenuId::DispatchForContract);
}

bool CTutorialPhaseWorld::IsShownInContractMenu(EStoryContract story) const {
    return StateOf(EWorldMenuId::DispatchForContract) == EMenuState::Opened &&
           ContractMenu().ActualStoryContractId() == story;
}

void CTutorialPhaseWorld::PointAtSendableVehicle(CDispatchMenuBaseBase& menu, std::string_view captionKey) {
    const auto cards = menu.GetAllVehicleCells();
    const auto canBeSent = [](const auto& item) {
        return item->Card() && item->Card()->VehicleState() == EVehicleState::Free;
    };
    if (const auto found = std::ranges::find_if(cards, canBeSent); found != cards.end()) {
        PointOut(RectOf(*(*found)->Card()), captionKey);
    }
}

Routine CTutorialPhaseWorld::WatchTrip(std::shared_ptr<Dispatcher> trip) {
    constexpr float HeightOverVehicle = 45;
    const CTapsHeld held(*this, "TutorialWatchTrip");
    const CInputLock watching("TutorialWatchTripNameTags");
    CMainMenu& hud = *controller->MainMenu;
    CUiNameTagManagerWorld& nameTags = *controller->World->NameTagManager;
    hud.HideButtonsAnim(true, *controller);
    nameTags.HideNameTags(true, watching);
    controller->World->MenuManagerWorld->CloseAllMenus();
    controller->MenuManagerGlobal->CloseAllMenus();
    controller->TrafficManager->FollowVehicle(trip->VehicleId(), false);
    CMovement& camera = *controller->Movement;
    camera.SetZoomTargetOverrideFromGround(HeightOverVehicle);
    co_await WaitWhile([&] { return Contains(controller->PlayerData->Dispatchers->GetBusyDispatchers(), trip); });

    controller->NarrowScreen->Hide();
    camera.SetZoomTargetOverrideFromGround({});
    camera.ReleaseTargetTransform();
    nameTags.HideNameTags(false, watching);
    hud.HideButtonsAnim(false, *controller);
}

void CTutorialPhaseWorld::ShowArrowAtContract(EStoryContract story, float delay) {
    if (const Transform* site = Site(story)) {
        controller->SmartArrowFacade->ShowAt({ESmartArrowType::Tutorial, site->Position(), delay});
    }
}

void CTutorialPhaseWorld::HideArrow() {
    controller->SmartArrowFacade->Hide(ESmartArrowType::Tutorial);
}

} // namespace tramvik
