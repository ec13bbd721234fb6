#pragma once

#include "core/assets/PoolHolder.h"
#include "core/modes/GameModeControllerBase.h"

namespace tramvik {

class CBuildingBuilder;
class CCameraController;
class CCityBuildingManager;
class CCityCargoTerminalController;
class CCityFogController;
class CCityTradeCenterController;
class CCityVehicleBuildingManager;
class CFactoryNameTagManager;
class CHyperloopController;
class CIndustrialZoneController;
class CLandForSaleManager;
class CLiveEventBuildingMediator;
class CMenuManagerCity;
class CMovement;
class CMovementContinentData;
class CPromoCityBuildingManager;
class CRoadBuilder;
class CUiNameTagManagerCity;
class CWasteDumpNameTagManagerCity;
class CWasteDumpPositionsManager;
class CWasteSpawnerControllerSceneCity;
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
    void MoveCameraToFactory(EFactoryBuildingId factory);
    void StartAmbient();

    Ref<CCameraController> cameraController;
    Ref<CMovementContinentData> continentData;
    Ref<CLandForSaleManager> landForSale;
    Ref<CFactoryNameTagManager> factoryNameTags;
    Ref<CIndustrialZoneController> industrialZone;
    Ref<CCityVehicleBuildingManager> hubs;
    Ref<CBuildingBuilder> buildingBuilder;
    Ref<CRoadBuilder> roadBuilder;
    Ref<CCityFogController> fog;
    Ref<CCityTradeCenterController> tradeCenter;
    Ref<CPromoCityBuildingManager> promotion;
    Ref<CCityCargoTerminalController> cargoTerminal;
    Ref<CWasteSpawnerControllerSceneCity> wasteSpawner;
    Ref<CWasteDumpPositionsManager> wastePositions;
    Ref<CWasteDumpNameTagManagerCity> wasteNameTags;
    Ref<CHyperloopController> hyperloop;
    Ref<CLiveEventBuildingMediator> eventBuilding;
    Ref<IAudioSourceHandler> cityAmbient;
};

} // namespace tramvik
