#include "core/graphics/FogController.h"

#include "core/camera/CameraController.h"
#include "platform/render/RenderSettings.h"

namespace tramvik {

void CFogController::Construct(CCameraController& camera) {
    cameraController = camera;
}

void CFogController::UpdateFog(float startDistance, float endDistance) {
    constexpr float DrawnBeyondFog = 5;
    Fog& fog = RenderSettings::Current().fog;
    fogBefore = fogBefore.value_or(fog);
    fog.enabled = true;
    fog.start = startDistance;
    fog.end = endDistance;
    cameraController->UpdateSkyBox(true, endDistance + DrawnBeyondFog);
}

void CFogController::Release() {
    cameraController->UpdateSkyBox(false, 0);
    if (fogBefore) {
        RenderSettings::Current().fog = *std::exchange(fogBefore, std::nullopt);
    }
}

} // namespace tramvik
