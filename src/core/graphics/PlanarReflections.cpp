#include "core/graphics/PlanarReflections.h"

#include "core/graphics/PostProcessStacks.h"
#include "core/settings/SettingsData.h"
#include "engine/postprocess/PostProcessBlur.h"
#include "engine/postprocess/PostProcessStack.h"
#include "engine/rendering/Graphics.h"
#include "platform/render/Camera.h"
#include "platform/render/PropertyBlock.h"
#include "platform/render/RenderSettings.h"
#include "platform/render/RenderTexture.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Geometry.h"

namespace tramvik {

namespace {

constexpr std::string_view ReflectionTextureProperty = "_PlanarReflectionTexture";
/// Keeps what stands on the mirror joined to its reflection.
constexpr float ClipPlaneDrop = 0.1f;

Mat4 ReflectionMatrix(Vec3 normal, float distance) {
    Mat4 matrix(glm::mat3(1) - 2.0f * glm::outerProduct(normal, normal));
    matrix[3] = Vec4(-2 * distance * normal, 1);
    return matrix;
}

Vec4 PlaneInCameraSpace(const Mat4& view, Vec3 point, Vec3 normal) {
    const Vec3 seenNormal = glm::normalize(Vec3(view * Vec4(normal, 0)));
    return {seenNormal, -glm::dot(Vec3(view * Vec4(point, 1)), seenNormal)};
}

} // namespace

void CPlanarReflections::Init() {
    blurStack = CPostProcessStacks::Plain();
    blur = blurStack->GetPostProcessModule<CPostProcessBlur>();
    blur->downsampleIterations = 1;
    blur->Init(*blurStack);

    CSettingsDataVideo& video = CSettingsData::Instance().Video;
    video.OnQualityChange += Bind(this, &CPlanarReflections::UpdateAcivity);
    UpdateAcivity(video.Quality());
}

void CPlanarReflections::OnDestroy() {
    Cleanup();
    CSettingsDataVideo::SetActiveKeyword(PlanerReflectionsEnabledShaderKey, false);
}

void CPlanarReflections::UpdateAcivity(EQualitySettings quality) {
    settings.resolutionMultiplier =
        quality < EQualitySettings::VeryHigh ? ResolutionMulltiplier::Half : ResolutionMulltiplier::Full;
}

void CPlanarReflections::SetActivePlanarReflection(bool state) {
    isActive = state && CSettingsData::Instance().Video.Quality() > EQualitySettings::Medium;
    CSettingsDataVideo::SetActiveKeyword(PlanerReflectionsEnabledShaderKey, isActive);
    if (!isActive) {
        Cleanup();
    }
}

void CPlanarReflections::SetReflectionPoint(Transform* point) {
    reflectionPoint = point;
}

void CPlanarReflections::ExecuteBeforeCameraRender(Camera& camera) {
    if (!isActive) {
        return;
    }
    UpdateReflectionCamera(camera);
    if (!reflectionTexture) {
        const Int2 size = ReflectionResolution();
        reflectionTexture = CRenderTexture::GetTemporary(size.x, size.y, 16, 1, TextureName);
    }
    reflectionCamera->targetTexture = reflectionTexture;

    RenderSettings& shared = RenderSettings::Current();
    const bool hadShadows = std::exchange(shared.shadows, false);
    shared.invertCulling = true;
    CGraphics::RenderCamWithoutUi(*reflectionCamera);
    shared.invertCulling = false;
    shared.shadows = hadShadows;

    blur->Apply(reflectionTexture);
    PropertyBlock::Globals().SetTexture(ReflectionTextureProperty, blur->BlurredTexture());
}

void CPlanarReflections::UpdateReflectionCamera(Camera& source) {
    if (!reflectionCamera) {
        reflectionCamera = Object().CreateChild("Planar Refl Camera").Add<Camera>();
        reflectionCamera->SetEnabled(false);
    }
    const Vec3 normal = target ? target->GetTransform().Up() : axis::Up;
    const float lift = reflectionPoint ? reflectionPoint->Position().y : 0;
    const Vec3 point = (target ? target->GetTransform().Position() : Vec3(0)) + axis::Up * lift;
    const Mat4 view =
        source.ViewMatrix() * ReflectionMatrix(normal, -glm::dot(normal, point) - settings.clipPlaneOffset);
    const Vec3 clipPoint = point - axis::Up * ClipPlaneDrop + normal * settings.clipPlaneOffset;

    reflectionCamera->CopyFrom(source);
    reflectionCamera->allowFog = false;
    reflectionCamera->cullingMask = settings.reflectLayers & source.cullingMask;
    reflectionCamera->customView = view;
    reflectionCamera->customProjection = source.ObliqueProjection(PlaneInCameraSpace(view, clipPoint, normal));

    const Vec3 position = source.GetTransform().Position();
    const Vec3 forward = source.GetTransform().Forward();
    reflectionCamera->GetTransform().SetPositionAndRotation({position.x, 2 * point.y - position.y, position.z},
                                                            LookRotation({forward.x, -forward.y, forward.z}));
}

Int2 CPlanarReflections::ReflectionResolution() const {
    const Vec2 screen = CSettingsData::Instance().Video.RawScreenSize();
    switch (settings.resolutionMultiplier) {
    case ResolutionMulltiplier::Full:
        return screen;
    case ResolutionMulltiplier::Third:
        return screen * 0.33f;
    case ResolutionMulltiplier::Quarter:
        return screen * 0.25f;
    default:
        return screen * 0.5f;
    }
}

void CPlanarReflections::Cleanup() {
    if (reflectionCamera) {
        std::exchange(reflectionCamera, {})->Object().Destroy();
        PropertyBlock::Globals().SetTexture(ReflectionTextureProperty, nullptr);
        blur->OnAfterRenderCompleted();
    }
    CRenderTexture::ReleaseTemporary(reflectionTexture);
}

} // namespace tramvik
