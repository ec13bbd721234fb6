/*
 * Ties the building view's game mode to its scene and menus. Construct has to come before
 * Initialize, which already uses the menu manager.
 */
#pragma once

#include "core/modes/GameModeControllerBase.h"

namespace tramvik {

class CBuildingLiveSceneController;
class CMenuManagerBuildingLive;

/// Runs the live view of one building.
class CGameModeControllerBuildingLive final : public CGameModeControllerBase {
public:
    void Construct(CMenuManagerBuildingLive& menus, CBuildingLiveSceneController& scene);
    void Initialize() override;

    EGameMode GameMode() const override { return EGameMode::BuildingLive; }
    // `data` has to carry the building to show.
    void OnGameModeEnabled(const GameModeDataPtr& data) override;
    void OnGameModeDisabled() override;

private:
    Ref<CBuildingLiveSceneController> sceneController;
    Ref<CMenuManagerBuildingLive> menuManager;
};

} // namespace tramvik
