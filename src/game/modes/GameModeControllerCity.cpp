#include "game/modes/GameModeControllerCity.h"

#include "engine/audio/AudioSourceWrapper.h"
#include "game/audio/AudioController.h"
#include "game/camera/CameraController.h"
#include "game/camera/Movement.h"
#include "game/camera/MovementContinentData.h"
#include "game/root/BaseGame.h"
#include "game/screens/UiLoadingScreen.h"
#include "platform/di/Container.h"
#include "tutorial/goto/GoToData.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/nametags/UiNameTagManagerCity.h"

namespace tramvik {

void CGameModeControllerCity::Construct(Container& container) {
    MenuManagerCity = container.Resolve<CMenuManagerCity>();
    NameTagManager = container.Resolve<CUiNameTagManagerCity>();
    CameraMovement = container.Resolve<CMovement>();
    cameraController = container.Resolve<CCameraController>();
    continentData = container.Resolve<CMovementContinentData>();
}

void CGameModeControllerCity::Initialize() {
    LogInitialization("Init Start");
    MenuManagerCity->Init();
    NameTagManager->Init();

    // TODO(CCityBuildingManager): Init of the name tags, land for sale, factory name tags, industrial zone, waste-dump
    // positions, vehicle buildings, buildings, building builder, road builder, fog, trade center, promotional
    // buildings, cargo terminal and waste spawner; then fill the pool, and build the roads and the buildings.

    CGameModeControllerBase::Initialize();
    LogInitialization("Init End");
}

void CGameModeControllerCity::OnGameModeEnabled(const GameModeDataPtr& data) {
    CGameModeControllerBase::OnGameModeEnabled(data);
    CameraMovement->SetContinentData(*continentData);
    CameraMovement->OnGameModeEnabled(data ? data->CameraWorldPosition : std::nullopt);

    // TODO(CCityBuildingManager): OnCityGameModeEnabled of the buildings, the factory name tags, the vehicle buildings.

    if (const auto* cityData = dynamic_cast<const CGameModeDataCity*>(data.get())) {
        HandleModeData(*cityData);
    }
    StartAmbient();
}

void CGameModeControllerCity::HandleModeData(const CGameModeDataCity& data) {
    CUiLoadingScreen& loadingScreen = *CBaseGame::Instance().LoadingScreen;
    if (data.FactoryMaterial != EMaterialId::None) {
        MoveCameraToFactory(data.FactoryMaterial);
        loadingScreen.AddActionToOneTimeExecuteOnLoadingDone(
            Bind(this, [this, material = data.FactoryMaterial, source = data.Source] {
                MoveCameraToFactory(material);
                MenuManagerCity->OpenFactoryMenuByMaterial(material, source);
            }));
    } else if (data.GoToData) {
        loadingScreen.AddActionToOneTimeExecuteOnLoadingDone(
            Bind(this, [this, request = data.GoToData] { SendGoTo(*this, request); }));
    }
}

void CGameModeControllerCity::MoveCameraToFactory(EMaterialId /*material*/) {
    // TODO(CIndustrialZoneController): GetOrAddFactory of the material, and SetCameraWorldPosition to its place.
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

    // TODO(CCityBuildingManager): release the name tags; OnCityGameModeDisabled of the factory name tags, the vehicle
    // buildings and the buildings.

    CameraMovement->OnGameModeDisabled();
}

} // namespace tramvik
