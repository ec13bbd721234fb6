/*
 * Joins the preview's model, camera, menu and sound behind a pair of calls, one to show a building
 * and one to put it away. Build creates the scene, and Construct must supply the managers before
 * the first activation.
 */
#pragma once

#include "platform/scene/Component.h"
#include "protocol/ids/CityBuildingId.h"
#include "ui/input/EscapeController.h"

namespace tramvik {

class CBuildingLiveModelManager;
class CCameraController;
class CCameraMovementLive;
class CGameModeManager;
class CMenuManagerBuildingLive;
class GameObject;
class IAudioSourceHandler;

/// Shows one building at its top level inside a ring of road, with the camera circling it.
class CBuildingLiveSceneController final : public Component, public CEscapeController::IEscapeHandler {
public:
    static CBuildingLiveSceneController& Build(GameObject& root);

    void Construct(CMenuManagerBuildingLive& menus, CCameraController& camera, CEscapeController& escape,
                   CGameModeManager& modes);
    void OnSceneActivated(ECityBuildingId building);
    void OnSceneDeactivated();
    void BackToPreviousScene();
    // True if the key was used up here, which happens only while the building view is the active
    // mode.
    bool ProcessEscape() override;

private:
    Ref<CBuildingLiveModelManager> buildingLiveModelManager;
    Ref<CCameraMovementLive> cameraMovement;
    // Set while the scene is shown, so that leaving can stop the sound.
    Ref<IAudioSourceHandler> ambientSound;
    Ref<CMenuManagerBuildingLive> menuManager;
    Ref<CCameraController> cameraController;
    Ref<CEscapeController> escapeController;
    Ref<CGameModeManager> gameModeManager;
};

} // namespace tramvik
