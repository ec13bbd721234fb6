#include "platform/render/ShadowMap.h"

#include "platform/render/Camera.h"
#include "platform/render/Frame.h"
#include "platform/render/Graphics.h"
#include "platform/render/RenderSettings.h"
#include "platform/render/Shader.h"
#include "platform/render/gl/Device.h"
#include "platform/scene/Transform.h"

#include <glm/ext/matrix_clip_space.hpp>
#include <glm/ext/matrix_transform.hpp>

#include <algorithm>
#include <cmath>

namespace tramvik {
namespace {

/// The map covers this much more than is seen, so that the camera can pan a while before it is drawn again.
constexpr float CoverageMargin = 1.2f;
/// Sides are powers of this, so that texels keep their size while the view changes a little.
constexpr float CoverageStep = 1.1f;
/// A map is given up as too coarse when the view needs less than this share of its side.
constexpr float LeastUsedShare = 0.6f;
/// How far towards the sun a caster can stand from the covered area.
constexpr float CasterReach = 100;
/// Below this the depth of a 16-bit map is coarser than its texels, and surfaces would shade themselves.
constexpr float SmallestSide = 8;

/// The stretch of a corner ray of the view, between two depths, that lies within the heights of `receivers`.
void EncloseCornerRay(Bounds& box, bool& isEmpty, const glm::mat3& worldToLight, Vec3 from, Vec3 to,
                      const Bounds& receivers) {
    const float low = receivers.Min().y;
    const float high = receivers.Max().y;
    const auto atHeight = [&](float height) {
        return glm::mix(from, to, std::clamp((from.y - height) / (from.y - to.y), 0.f, 1.f));
    };
    const bool descendsIntoBox = to.y < from.y && to.y < high;
    for (const Vec3& end : {descendsIntoBox ? atHeight(high) : from, descendsIntoBox ? atHeight(low) : to}) {
        for (const float height : {std::clamp(end.y, low, high), low}) {
            const Vec3 point = worldToLight * Vec3(end.x, height, end.z);
            if (std::exchange(isEmpty, false)) {
                box = Bounds(point, Vec3(0));
            }
            box.Encapsulate(point);
        }
    }
}

Bounds SeenInLightSpace(const Camera& camera, const Bounds& receivers, Quat worldToLight) {
    const glm::mat3 rotation = glm::mat3_cast(worldToLight);
    const float reach = std::min(camera.farClip, RenderSettings::Current().shadowDistance);
    Bounds seen;
    bool isEmpty = true;
    for (const Vec2& corner : {Vec2(0, 0), Vec2(0, 1), Vec2(1, 0), Vec2(1, 1)}) {
        EncloseCornerRay(seen, isEmpty, rotation, camera.ViewportToWorldPoint({corner, camera.nearClip}),
                         camera.ViewportToWorldPoint({corner, reach}), receivers);
    }
    const Bounds all = receivers.Transformed(Mat4(rotation));
    const Vec3 min = glm::max(seen.Min(), all.Min());
    return Bounds::FromMinMax(min, glm::max(min, glm::min(seen.Max(), all.Max())));
}

std::uint64_t Scramble(std::uint64_t key) {
    key = (key ^ key >> 30) * 0xBF58476D1CE4E5B9;
    key = (key ^ key >> 27) * 0x94D049BB133111EB;
    return key ^ key >> 31;
}

} // namespace

Mat4 ShadowMap::Coverage::ViewProjection() const {
    const Vec3 half(size / 2.f, LongerSide() + CasterReach);
    const Vec3 min = center - half;
    const Vec3 max = center + half;
    return glm::orthoLH_NO(min.x, max.x, min.y, max.y, min.z, max.z) * glm::mat4_cast(worldToLight);
}

bool ShadowMap::Coverage::Serves(const Bounds& needed) const {
    const Vec3 reach = glm::abs(needed.center - center) + needed.extents;
    const Vec2 usedShare = glm::max(Vec2(needed.Size()), SmallestSide) / size;
    return reach.x < size.x / 2 && reach.y < size.y / 2 && reach.z < LongerSide() + CasterReach / 2 &&
           std::min(usedShare.x, usedShare.y) > LeastUsedShare;
}

void ShadowMap::Render(const Camera& camera, const Bounds& receivers, Vec3 lightDirection, float strength,
                       int resolution, std::span<const Drawable> casters) {
    RenderSettings& settings = RenderSettings::Current();
    Cover(camera, receivers, lightDirection, resolution);

    const bool wasInverted = std::exchange(settings.invertCulling, false);
    frame::SetShadowMap(&DrawCasters(casters));
    settings.invertCulling = wasInverted;

    static const PropertyId worldToShadowId("_WorldToShadow");
    static const PropertyId parametersId("_ShadowParameters");
    const Mat4 clipToTexture = glm::scale(glm::translate(Mat4(1.f), Vec3(0.5f)), Vec3(0.5f));
    const float texel = 1.f / static_cast<float>(coverage.resolution);
    frame::BuiltIns().SetMatrix(worldToShadowId, clipToTexture * coverage.ViewProjection());
    frame::BuiltIns().SetVector(parametersId, {coverage.LongerSide() * texel, texel, strength, 0});
}

void ShadowMap::Cover(const Camera& camera, const Bounds& receivers, Vec3 lightDirection, int resolution) {
    if (!restingMap.Exists() || resolution != coverage.resolution) {
        restingMap.CreateShadowMap(resolution);
        fullMap.CreateShadowMap(resolution);
    } else if (lightDirection == coverage.lightDirection &&
               coverage.Serves(SeenInLightSpace(camera, receivers, coverage.worldToLight))) {
        return;
    }

    // A map whose edge runs along the top of the view wastes the fewest texels.
    const Quat worldToLight = glm::conjugate(LookRotation(lightDirection, camera.GetTransform().Right()));
    const Bounds needed = SeenInLightSpace(camera, receivers, worldToLight);
    const Vec2 wanted = glm::max(Vec2(needed.Size()), SmallestSide) * CoverageMargin;
    const Vec2 size = glm::pow(Vec2(CoverageStep), glm::ceil(glm::log(wanted) / std::log(CoverageStep)));
    const Vec2 texel = size / static_cast<float>(resolution);
    const Vec3 center(glm::round(Vec2(needed.center) / texel) * texel, needed.center.z);
    coverage = {lightDirection, worldToLight, center, size, resolution};
    restingHash.reset();
}

const gl::Surface& ShadowMap::DrawCasters(std::span<const Drawable> casters) {
    static const Material depthOnly(Shader::Find("ShadowCaster"));
    const Mat4 viewProjection = coverage.ViewProjection();
    const Frustum frustum(viewProjection);
    std::uint64_t hash = 0;
    resting.Clear();
    moving.Clear();
    for (const Drawable& caster : casters) {
        if (!frustum.Intersects(caster.worldBounds)) {
            continue;
        }
        hash += Scramble(caster.restingKey);
        (caster.restingKey != 0 ? resting : moving).Add({.drawable = caster, .material = &depthOnly});
    }

    graphics::SetViewProjection(viewProjection);
    if (std::exchange(restingHash, hash) != hash) {
        restingMap.depthNeedsClear = true;
        gl::ClearDepthIfNeeded(restingMap);
        frame::SetSurface(restingMap);
        resting.Draw();
    }
    if (moving.IsEmpty()) {
        return restingMap;
    }

    gl::CopyDepth(restingMap, fullMap);
    frame::SetSurface(fullMap);
    moving.Draw();
    return fullMap;
}

} // namespace tramvik
