/*
 * Draws the flare in two stages per frame. First its alpha and scale are eased towards targets
 * taken from the sun's place in the viewport and from a raycast; then camera and sun are condensed
 * into one projection, from which each mesh rebuilds its quads. Init must come before Apply, as it
 * creates the material and the meshes. Alpha, scale and the last raycast result carry over between
 * frames. The quads go straight into the input texture, and Apply returns null whether it drew or
 * not.
 */
#include "engine/flare/PostProcessFlare.h"

#include "engine/logging/Debug.h"
#include "engine/math/Math.h"
#include "engine/rendering/Graphics.h"
#include "platform/render/Camera.h"
#include "platform/render/Graphics.h"
#include "platform/render/Material.h"
#include "platform/scene/Collider.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

#include <limits>
#include <numbers>

namespace tramvik {
namespace {

/// In squared half screens from the middle of the view.
constexpr float FarthestVisibleSun = 3.25f;
// Alpha is limited only above a visibility of 2 and reaches zero at 3, so the flare is gone before
// the sun counts as out of view at 3.25.
constexpr float FlareFadesOutAt = 3;
constexpr float FlareGrowSpeed = 10;

} // namespace

// The axis that is farther out decides: (0.9, 0.5) gives 2 * 0.4 = 0.8. Points outside the
// viewport give more than 1.
float CPostProcessFlare::ComputeScreenDelta(Vec2 position) {
    return 2 * std::max(std::abs(position.x - 0.5f), std::abs(position.y - 0.5f));
}

float CPostProcessFlare::ComputeScreenVisibility(Vec2 position) {
    const float delta = ComputeScreenDelta(position);
    return delta * delta;
}

// Peaks on the viewport's edge and falls off on both sides of it. With a multiplier of 0.4 the
// edge gives 0.4 * 8 / 8 + 1 = 1.4, and the middle 0.4 * 8 / 72 + 1, about 1.04.
float CPostProcessFlare::ComputeVariableScale(Vec2 position, float multiplier) {
    const float fromEdge = 1 - ComputeScreenDelta(position);
    return multiplier * 8 / (fromEdge * fromEdge * 64 + 8) + 1;
}

float CPostProcessFlare::ComputeCollisionAlpha(Vec3 sunPosition, Vec3 cameraPosition) {
    // With a default mask no ray is cast and the alpha keeps its last value, which is 1 after
    // Init.
    if (Setup.CollisionMask != LayerMask() && Time::FrameCount() % 2 != 0) {
        const Ray ray(sunPosition, cameraPosition - sunPosition);
        collisionAlpha = Collider::Raycast(ray, std::numeric_limits<float>::infinity(), Setup.CollisionMask) ? 0 : 1;
    }
    return collisionAlpha;
}

void CPostProcessFlare::Init(CPostProcessStack& postProcessStack) {
    CPostProcessBase::Init(postProcessStack);
    if (!material) {
        material = Material::Create("Hidden/KalvexGames/Flare");
    }
    meshes.clear();
    // A type without elements gets no mesh and so no draw call. The order here is also the drawing
    // order.
    for (const auto type : {EPostProcessFlareType::Additive, EPostProcessFlareType::AlphaBlended}) {
        if (!Setup.GetElements(type).empty()) {
            meshes.emplace_back(type, Setup, Atlas);
        }
    }
    collisionAlpha = 1;
}

RenderTexturePtr CPostProcessFlare::Apply(const RenderTexturePtr& inputTexture) {
    const IPostProcessFlareProvider& source = provider ? *provider : defaultProvider;
    const Vec3 sun = source.GetSunPosition();
    const Camera* camera = source.GetRenderingCamera();
    if (!camera) {
        CDebug::LogError("The sun's flare has no camera and is not drawn");
        return nullptr;
    }

    const Vec3 sunInViewport = camera->WorldToViewportPoint(sun);
    FadeAndGrow(sun, sunInViewport, *camera);
    const SPostProcessFlareProjection projection = Project(sun, Vec2(sunInViewport), *camera);
    // The fade has to run before this exit, otherwise an alpha of zero could never climb again.
    if (CMath::Approx0(projection.Alpha)) {
        return nullptr;
    }

    CGraphics::SetActiveRenderTextureAndClear(inputTexture, false);
    graphics::SetViewProjection(camera->ViewProjection());
    material->SetTexture(PropertyId::MainTexture(), Atlas.Texture);
    // Mesh positions are relative to the sun and already turned by RotationSun. The inverse
    // rotation here turns them back, which leaves the flat quads parallel to the camera's image
    // plane.
    const Mat4 pose = PoseMatrix(sun, glm::conjugate(projection.RotationSun), Vec3(1));
    for (CPostProcessFlareMesh& mesh : meshes) {
        mesh.Update(projection);
        graphics::DrawMesh(mesh.GetMesh(), *material, static_cast<int>(mesh.Type()), pose);
    }
    return nullptr;
}

void CPostProcessFlare::DoDestroy() {
    material.reset();
    meshes.clear();
}

void CPostProcessFlare::FadeAndGrow(Vec3 sun, Vec3 sunInViewport, const Camera& camera) {
    // A sun behind the camera projects into the viewport too.
    const bool inView = sunInViewport.z > 0 && ComputeScreenVisibility(Vec2(sunInViewport)) < FarthestVisibleSun;
    const float targetAlpha = (inView ? 1.f : 0.f) * ComputeCollisionAlpha(sun, camera.GetTransform().Position());
    // At the default speed of 5 and a delta of 0.02, one frame closes a tenth of the gap.
    currentAlpha = CMath::Lerp(currentAlpha, targetAlpha, Time::Delta() * Setup.FadeUpdateSpeed);

    const float targetScale = ComputeVariableScale(Vec2(sunInViewport), Setup.EdgeScaleMultiplier);
    currentScale = CMath::Lerp(currentScale, targetScale, Time::Delta() * FlareGrowSpeed);
}

SPostProcessFlareProjection CPostProcessFlare::Project(Vec3 sun, Vec2 sunInViewport, const Camera& camera) const {
    constexpr float Pi = std::numbers::pi_v<float>;
    const Transform& eye = camera.GetTransform();
    // CreateSun adds the same 0.1 to the near clip when it works out sizes and distances, so the
    // two must change together.
    const float near = camera.nearClip + 0.1f;
    const Vec3 toLens = eye.Position() + eye.Forward() * near - sun;
    // The height of the view at that depth: for 60 degrees and a depth of 0.4 it is 2 * 0.4 *
    // 0.577, about 0.46.
    const float lensHeight = 2 * near * std::tan(glm::radians(camera.fieldOfView) / 2);
    const Vec2 offCenter = sunInViewport - 0.5f;
    const float visibility = ComputeScreenVisibility(sunInViewport);
    // Distortion carries the end of the line to the opposite side, twice as far out: a sun at x =
    // 0.75 is 0.25 off center, so the line ends 0.5 the other way, at x = 0. SphericalAlpha hides
    // turning elements while the sun is near the middle, where their angle would jump, and is full
    // from a visibility of 0.102.
    return {
        .RotationSun = glm::conjugate(LookRotation(-eye.Forward(), eye.Up())),
        .RotationCamera = LookRotation(eye.Forward()),
        .Projection = glm::length(toLens) > 0.00001f ? glm::normalize(toLens) : Vec3(0),
        .Distortion = Vec3(offCenter * Vec2(camera.Aspect(), 1) * (-2 * lensHeight), 0),
        .Tint = Setup.GlobalTint,
        .SphericalDelta = 2 * Pi - (std::atan2(offCenter.y, offCenter.x) - Pi / 2),
        .SphericalAlpha = CMath::Clamp01(10 * visibility - 0.02f),
        .SunDistance = glm::distance(eye.Position(), sun) - near,
        .Alpha = CMath::Clamp01(FlareFadesOutAt - visibility) * currentAlpha,
        .Scale = currentScale * Setup.GlobalScale,
    };
}

} // namespace tramvik
