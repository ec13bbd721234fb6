/*
 * Keeps one scene controller for each scene id and remembers which of them is showing a vehicle.
 * The scenes must be registered before the mode is enabled for a vehicle that needs them.
 */
#pragma once

#include "core/modes/GameModeControllerBase.h"

#include <map>

namespace tramvik {

class CMenuManagerVehicleLive;
class CVehicleLiveSceneController;
struct CConfigStaticVehicleItem;

/// Runs the live view of one vehicle, in the scene of its transport type.
class CGameModeControllerVehicleLive final : public CGameModeControllerBase {
public:
    void Construct(CMenuManagerVehicleLive& menus);
    void Initialize() override;

    EGameMode GameMode() const override { return EGameMode::VehicleLive; }
    void OnGameModeEnabled(const GameModeDataPtr& data) override;
    void OnGameModeDisabled() override;

    void RegisterVehicleLiveSceneController(ESceneId sceneId, CVehicleLiveSceneController& controller);

private:
    Ref<CMenuManagerVehicleLive> menuManager;
    std::map<ESceneId, Ref<CVehicleLiveSceneController>> vehicleLiveSceneControllers;
    Ref<CVehicleLiveSceneController> activeVehicleLiveSceneController;
    // Points into the static configuration and isn't owned. Null unless a vehicle is shown.
    const CConfigStaticVehicleItem* activeVehicleCfg = nullptr;
};

} // namespace tramvik
