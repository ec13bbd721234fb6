/*
 * Places the sun relative to the current camera, so it travels with the camera and shows only the
 * light's direction. Without a light or a camera the position is the origin.
 */
#include "engine/flare/PostProcessFlareProvider.h"

#include "platform/render/Camera.h"
#include "platform/render/Light.h"
#include "platform/scene/Transform.h"

namespace tramvik {

Vec3 CPostProcessFlareProvider::GetSunPosition() const {
    constexpr float SunDistance = 100;
    const Light* light = Light::FindSun();
    const Camera* camera = GetRenderingCamera();
    if (!light || !camera) {
        return Vec3(0);
    }
    return camera->GetTransform().Position() - light->GetTransform().Forward() * SunDistance;
}

Camera* CPostProcessFlareProvider::GetRenderingCamera() const {
    return Camera::Current();
}

} // namespace tramvik
