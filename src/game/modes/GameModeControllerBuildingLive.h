/*
 * Declares the controller for the building live mode, which adds its menu manager to the steps of
 * the base controller.
 */
#pragma once

#include "game/modes/GameModeControllerBase.h"

namespace tramvik {

class CMenuManagerBuildingLive;

/// Runs the live view of one building.
class CGameModeControllerBuildingLive final : public CGameModeControllerBase {
public:
    void Construct(CMenuManagerBuildingLive& menus);
    void Initialize() override;

    EGameMode GameMode() const override { return EGameMode::BuildingLive; }
    void OnGameModeEnabled(const GameModeDataPtr& data) override;
    void OnGameModeDisabled() override;

private:
    // Empty until Construct fills it; the menus are not created here.
    Ref<CMenuManagerBuildingLive> menuManager;
};

} // namespace tramvik
