#include "city/structures/LiveEventBuildingMediator.h"

#include "art/buildings/BuildingModels.h"
#include "city/landscape/CityLooks.h"
#include "core/assets/BundleLinkExtensions.h"
#include "core/assets/Looks.h"
#include "core/assets/Resources.h"
#include "core/assets/configs/ConfigEvents.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "platform/base/Log.h"
#include "platform/di/Container.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Template.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/tags/NameTagData.h"
#include "ui/tags/UiNameTagManagerCity.h"

namespace tramvik {

CLiveEventBuilding& CLiveEventBuilding::Build(GameObject& root, const BuildingModel& hall) {
    auto& building = root.Add<CLiveEventBuilding>();
    AddModel(root, hall.mesh);
    cityLooks::AddTapBox(root, hall.footprint, hall.height * 0.7f);
    building.nameTagTransform = root.CreateChild("NameTag").GetTransform();
    building.nameTagTransform->SetLocalPosition({0, hall.height, 0});
    building.vehiclesRoot = root.CreateChild("Vehicles");
    building.vehiclesRoot->GetTransform().SetLocalPosition({0, 0, -hall.footprint.y / 2 - 1.3f});
    return building;
}

void CLiveEventBuilding::Init(CLiveEventBuildingMediator& mediator, const AnyTemplate& vehicles) {
    controller = mediator;
    if (vehicles) {
        vehicles.InstantiateObject(vehiclesRoot.Get());
    }
}

void CLiveEventBuilding::OnPointerClick() {
    controller->OnBuildingClick();
}

Vec3 CLiveEventBuilding::NameTagPosition() const {
    return nameTagTransform->Position();
}

void CLiveEventBuildingMediator::Construct(Container& container) {
    facade = container.Resolve<CPlayerDataManagerFacade>();
    nameTagManager = container.Resolve<CUiNameTagManagerCity>();
    gameModeManager = container.Resolve<CGameModeManager>();
    menuManagerGlobal = container.Resolve<CMenuManagerGlobal>();
}

void CLiveEventBuildingMediator::Initialize() {
    gameModeManager->OnGameModeChange += Bind(this, [this](EGameMode) {
        isNameTagAllowed = true;
        UpdateBuildingState();
    });
    facade->LiveEvents->OnChange += Bind(this, &CLiveEventBuildingMediator::UpdateBuildingState);
    facade->RefreshUser->OnNewDataLoaded += Bind(this, &CLiveEventBuildingMediator::UpdateBuildingState);
}

void CLiveEventBuildingMediator::UpdateBuildingState() {
    const bool isRunning = facade->LiveEvents->IsEventActive() && !facade->LiveEvents->IsExpired();
    if (building && (!isRunning || shownEvent != facade->LiveEvents->ActiveLiveEvent())) {
        std::exchange(building, nullptr)->Object().Destroy();
        nameTag.Release();
    }
    if (isRunning && !building && gameModeManager->ActiveGameMode() == EGameMode::City) {
        TrySpawnBuilding(facade->LiveEvents->ActiveLiveEvent());
    }
    UpdateNameTag(isNameTagAllowed);
}

void CLiveEventBuildingMediator::TrySpawnBuilding(ELiveEvent liveEvent) {
    const CConfigLiveEvent& config = CResources::Instance().LiveEvents[liveEvent];
    if (!config.eventBuilding.IsAssigned()) {
        Log::Warning(Format("{0} live event building is not assigned in the live event config", liveEvent));
    } else if (const auto hall =
                   CBundleLinkExtensions::LoadItemFromBundleManager<CLiveEventBuilding>(config.eventBuilding)) {
        building = hall.Instantiate(Object());
        shownEvent = liveEvent;
        building->Init(*this, config.GetVehiclesSetup(facade->LiveEvents->EventOrderIndex()));
    }
}

void CLiveEventBuildingMediator::UpdateNameTag(bool state) {
    isNameTagAllowed = state;
    if (!state || !building || gameModeManager->ActiveGameMode() != EGameMode::City) {
        nameTag.Release();
    } else if (!nameTag.IsShown()) {
        nameTag.Show(*nameTagManager, ENameTagType::LiveEvent,
                     CNameTagDataBase().SetWorldPosition(building->NameTagPosition()));
    }
}

void CLiveEventBuildingMediator::OnBuildingClick() {
    menuManagerGlobal->OpenLiveEventMenu(true);
}

} // namespace tramvik
