#include "city/GameModeControllerCity.h"

#include "city/atmosphere/CityFogController.h"
#include "city/builder/BuildingBuilder.h"
#include "city/buildings/CityBuildingManager.h"
#include "city/factories/FactoryNameTagManager.h"
#include "city/factories/IndustrialZoneController.h"
#include "city/hubs/CityVehicleBuildingManager.h"
#include "city/land/LandForSaleManager.h"
#include "city/pools/CityPools.h"
#include "city/roads/RoadBuilder.h"
#include "city/structures/CityCargoTerminalController.h"
#include "city/structures/CityTradeCenterController.h"
#include "city/structures/HyperloopController.h"
#include "city/structures/LiveEventBuildingMediator.h"
#include "city/structures/PromoCityBuildingManager.h"
#include "city/waste/WasteDumpNameTagManagerBase.h"
#include "city/waste/WasteDumpPositionData.h"
#include "city/waste/WasteSpawnerControllerSceneBase.h"
#include "core/audio/AudioController.h"
#include "core/camera/CameraController.h"
#include "core/camera/Movement.h"
#include "core/camera/MovementContinentData.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "engine/audio/AudioSourceWrapper.h"
#include "platform/di/Container.h"
#include "ui/goto/GoToData.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/tags/UiNameTagManagerCity.h"

namespace tramvik {

void CGameModeControllerCity::Construct(Container& container) {
    BuildingManager = container.Resolve<CCityBuildingManager>();
    MenuManagerCity = container.Resolve<CMenuManagerCity>();
    NameTagManager = container.Resolve<CUiNameTagManagerCity>();
    CameraMovement = container.Resolve<CMovement>();
    cameraController = container.Resolve<CCameraController>();
    continentData = container.Resolve<CMovementContinentData>();
    landForSale = container.Resolve<CLandForSaleManager>();
    factoryNameTags = container.Resolve<CFactoryNameTagManager>();
    industrialZone = container.Resolve<CIndustrialZoneController>();
    hubs = container.Resolve<CCityVehicleBuildingManager>();
    buildingBuilder = container.Resolve<CBuildingBuilder>();
    roadBuilder = container.Resolve<CRoadBuilder>();
    fog = container.Resolve<CCityFogController>();
    tradeCenter = container.Resolve<CCityTradeCenterController>();
    promotion = container.Resolve<CPromoCityBuildingManager>();
    cargoTerminal = container.Resolve<CCityCargoTerminalController>();
    wasteSpawner = container.Resolve<CWasteSpawnerControllerSceneCity>();
    wastePositions = container.Resolve<CWasteDumpPositionsManager>();
    wasteNameTags = container.Resolve<CWasteDumpNameTagManagerCity>();
    hyperloop = container.Resolve<CHyperloopController>();
    eventBuilding = container.Resolve<CLiveEventBuildingMediator>();
}

void CGameModeControllerCity::Initialize() {
    LogInitialization("Init Start");
    MenuManagerCity->Init();
    NameTagManager->Init();
    InitScene();
    CGameModeControllerBase::Initialize();
    LogInitialization("Init End");
}

void CGameModeControllerCity::InitScene() {
    landForSale->Init();
    factoryNameTags->Init();
    industrialZone->Init();
    hubs->Init();
    BuildingManager->Init();
    buildingBuilder->Init();
    roadBuilder->Init();
    fog->Init();
    tradeCenter->Init();
    promotion->Init();
    cargoTerminal->Init();
    wasteSpawner->Init();
    wasteSpawner->AddPositions(wastePositions->Positions);

    AddCityPools(PoolHolder, Object());
    roadBuilder->BuildRoadsServer();
    StartRoutine(buildingBuilder->BuildBuildingsServer());
}

void CGameModeControllerCity::SetNameTagsEnabled(bool enabled) {
    const auto apply = [enabled](auto& group) { enabled ? group.EnableNameTags() : group.DisableNameTags(); };
    if (!IsActive()) {
        return;
    }
    BuildingManager->UpdateAllNameTags();
    apply(*factoryNameTags);
    apply(*hubs);
    apply(*wasteNameTags);
    hyperloop->UpdateNameTag(enabled);
    eventBuilding->UpdateNameTag(enabled);
}

void CGameModeControllerCity::OnGameModeEnabled(const GameModeDataPtr& data) {
    CGameModeControllerBase::OnGameModeEnabled(data);
    CameraMovement->SetContinentData(*continentData);
    CameraMovement->OnGameModeEnabled(data ? data->CameraWorldPosition : std::nullopt);

    BuildingManager->OnCityGameModeEnabled();
    factoryNameTags->OnCityGameModeEnabled();
    hubs->OnCityGameModeEnabled();

    if (const auto* cityData = dynamic_cast<const CGameModeDataCity*>(data.get())) {
        HandleModeData(*cityData);
    }
    StartAmbient();
}

void CGameModeControllerCity::HandleModeData(const CGameModeDataCity& data) {
    CUiLoadingScreen& loadingScreen = *CBaseGame::Instance().LoadingScreen;
    if (data.Factory != EFactoryBuildingId::None) {
        MoveCameraToFactory(data.Factory);
        loadingScreen.AddActionToOneTimeExecuteOnLoadingDone(
            Bind(this, [this, factory = data.Factory, material = data.FactoryMaterial, source = data.Source] {
                MoveCameraToFactory(factory);
                MenuManagerCity->OpenFactoryMenu(factory, material, source);
            }));
    } else if (data.GoToData) {
        loadingScreen.AddActionToOneTimeExecuteOnLoadingDone(
            Bind(this, [this, request = data.GoToData] { SendGoTo(*this, request); }));
    }
}

void CGameModeControllerCity::MoveCameraToFactory(EFactoryBuildingId factory) {
    CameraMovement->SetCameraWorldPosition(industrialZone->GetFactoryPosition(factory));
}

void CGameModeControllerCity::StartAmbient() {
    constexpr float fullVolumeDistance = 5;
    constexpr float silentDistance = 60;
    cityAmbient =
        CAudioController::Instance().PlayClip3D(EAudioSound::CityLoop, *cameraController->rootTransform, true);
    if (const auto source = cityAmbient.As<CAudioSourceWrapper>()) {
        source->SetMinDistance(fullVolumeDistance).SetMaxDistance(silentDistance);
    }
    cityAmbient->OnStoppedPlaying += Bind(this, [this] { cityAmbient.Reset(); });
}

void CGameModeControllerCity::OnGameModeEnabledLate(const GameModeDataPtr&) {
    CameraMovement->EnableMovement();
}

void CGameModeControllerCity::OnGameModeDisabled() {
    CGameModeControllerBase::OnGameModeDisabled();
    NameTagManager->ReleaseNameTags();
    continentData->CacheMovement(*CameraMovement);
    if (const auto ambient = std::exchange(cityAmbient, nullptr)) {
        ambient->StopPlaying();
    }

    factoryNameTags->OnCityGameModeDisabled();
    hubs->OnCityGameModeDisabled();
    BuildingManager->OnCityGameModeDisabled();

    CameraMovement->OnGameModeDisabled();
}

} // namespace tramvik
