#pragma once

#include "core/assets/PoolHolder.h"
#include "core/modes/GameModeControllerBase.h"

namespace tramvik {

class CUiNameTagManagerCity;
class CCameraController;
class CCityBuildingManager;
class CMenuManagerCity;
class CMovement;
class CMovementContinentData;
class Container;
class IAudioSourceHandler;

/// Runs the city while it is the active mode.
class CGameModeControllerCity final : public CGameModeControllerBase {
public:
    void Construct(Container& container);
    void Initialize() override;

    EGameMode GameMode() const override { return EGameMode::City; }
    void OnGameModeEnabled(const GameModeDataPtr& data) override;
    void OnGameModeEnabledLate(const GameModeDataPtr& data) override;
    void OnGameModeDisabled() override;
    /// Hides or shows the tags that would be in the way of building.
    void SetNameTagsEnabled(bool enabled);

    Ref<CMenuManagerCity> MenuManagerCity;
    Ref<CMovement> CameraMovement;
    Ref<CCityBuildingManager> BuildingManager;
    Ref<CUiNameTagManagerCity> NameTagManager;
    CPoolHolderCity PoolHolder;

private:
    void InitScene();
    void HandleModeData(const CGameModeDataCity& data);
    void MoveCameraToFactory(EMaterialId material);
    void StartAmbient();

    Ref<Container> services;
    Ref<CCameraController> cameraController;
    Ref<CMovementContinentData> continentData;
    Ref<IAudioSourceHandler> cityAmbient;
};

} // namespace tramvik
