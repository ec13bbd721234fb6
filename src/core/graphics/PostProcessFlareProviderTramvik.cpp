#include "core/graphics/PostProcessFlareProviderTramvik.h"

#include "core/assets/Resources.h"
#include "core/camera/CameraController.h"
#include "core/modes/GameModeManager.h"
#include "engine/flare/PostProcessFlare.h"
#include "engine/postprocess/PostProcessStack.h"
#include "platform/render/Camera.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Transform.h"

namespace tramvik {

void CPostProcessFlareProviderTramvik::Build(GameObject& root, ESceneId scene, float yaw) {
    constexpr float Distance = 120;
    // The cameras of the live views never look up, so a sun as high as the light would stay out of sight.
    constexpr float Height = 6;
    Transform& sun = root.CreateChild("FlareSun").GetTransform();
    sun.SetEulerAngles({Height, yaw, 0});
    sun.SetPosition(sun.Forward() * -Distance);
    auto& flare = root.Add<CPostProcessFlareProviderTramvik>();
    flare.scene = scene;
    flare.sunPosition = sun;
}

void CPostProcessFlareProviderTramvik::Construct(CCameraController& camera, CGameModeManager& modes) {
    cameraController = camera;
    gameModeManager = modes;
}

void CPostProcessFlareProviderTramvik::Initialize() {
    gameModeManager->OnGameModeChange += Bind(this, &CPostProcessFlareProviderTramvik::OnGameModeChange);
    OnGameModeChange(gameModeManager->ActiveGameMode());
}

Vec3 CPostProcessFlareProviderTramvik::GetSunPosition() const {
    return sunPosition->Position();
}

Camera* CPostProcessFlareProviderTramvik::GetRenderingCamera() const {
    return cameraController->gameCamera.Get();
}

void CPostProcessFlareProviderTramvik::OnGameModeChange(EGameMode mode) {
    Release();
    const auto& stack = CResources::Instance().SceneCameras[scene].overriderPostProcessStack;
    if (stack && IsShown(mode)) {
        postProcess = stack->GetPostProcessModule<CPostProcessFlare>();
    }
    if (postProcess) {
        postProcess->SetProvider(this);
    }
}

bool CPostProcessFlareProviderTramvik::IsShown(EGameMode mode) const {
    if (mode == EGameMode::BuildingLive) {
        return scene == ESceneId::BuildingLive;
    }
    const auto* data = dynamic_cast<const CGameModeDataVehicleLive*>(gameModeManager->GameModeData().get());
    return mode == EGameMode::VehicleLive && data && data->SceneId == scene;
}

void CPostProcessFlareProviderTramvik::Release() {
    if (postProcess) {
        std::exchange(postProcess, {})->SetProvider({});
    }
}

} // namespace tramvik
