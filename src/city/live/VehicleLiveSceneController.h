#pragma once

#include "core/scenes/SceneId.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "ui/input/EscapeController.h"

namespace tramvik {

class CCameraController;
class CCameraMovementLive;
class CGameModeControllerVehicleLive;
class CGameModeManager;
class CVehicleLiveModelManager;
class IAudioSourceHandler;
struct CConfigStaticVehicleItem;

/// Shows a vehicle in one of the four live scenes, with the camera circling it.
class CVehicleLiveSceneController final : public Component,
                                          public Initializable,
                                          public CEscapeController::IEscapeHandler {
public:
    explicit CVehicleLiveSceneController(ESceneId sceneId) : sceneId(sceneId) {}

    void Construct(CCameraMovementLive& movement, CCameraController& camera, CEscapeController& escape,
                   CGameModeManager& modes, CGameModeControllerVehicleLive& controller);
    void Initialize() override;

    void OnSceneActivated(const CConfigStaticVehicleItem& vehicle);
    void OnSceneDeactivated();
    void DisableCameraMovement();
    void BackToPreviousScene();
    bool ProcessEscape() override;

private:
    ESceneId sceneId;
    Ref<CCameraMovementLive> cameraMovement;
    Ref<CCameraController> cameraController;
    Ref<CEscapeController> escapeController;
    Ref<CGameModeManager> gameModeManager;
    Ref<CGameModeControllerVehicleLive> modeController;
    Ref<CVehicleLiveModelManager> modelManager;
    Ref<IAudioSourceHandler> audioSourceWrapper;
};

} // namespace tramvik
