#include "platform/render/ShadowMap.h"

#include "platform/render/Camera.h"
#include "platform/render/Frame.h"
#include "platform/render/GeometryBuffer.h"
#include "platform/render/Graphics.h"
#include "platform/render/RenderSettings.h"
#include "platform/render/Shader.h"
#include "platform/render/gl/Device.h"
#include "platform/scene/Time.h"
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
/// The frames that a kept map takes, when its casters have more indices than are drawn at once.
constexpr int SliceCount = 3;
constexpr int IndicesDrawnAtOnce = 120'000;
constexpr std::size_t MostChangedAreas = 12;
/// About what it costs to begin another area.
constexpr float TexelsWorthAnArea = 30'000;
/// How far the view may leave the shown map while the next one is being drawn.
constexpr float SlackWhileDrawing = 1.15f;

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

const Material& DepthOnly() {
    static const Material material(Shader::Find("ShadowCaster"));
    return material;
}

/// A static batch stays in one slice, and so in few draws.
int SliceOf(const Drawable& caster) {
    return static_cast<int>(caster.geometry->Revision() % SliceCount);
}

} // namespace

ShadowMap::ShadowMap() : changed(MostChangedAreas, TexelsWorthAnArea), differing(MostChangedAreas, TexelsWorthAnArea) {}

Mat4 ShadowMap::Coverage::ViewProjection() const {
    const Vec3 half(size / 2.f, LongerSide() + CasterReach);
    const Vec3 min = center - half;
    const Vec3 max = center + half;
    return glm::orthoLH_NO(min.x, max.x, min.y, max.y, min.z, max.z) * glm::mat4_cast(worldToLight);
}

bool ShadowMap::Coverage::Holds(const Bounds& needed, float slack) const {
    const Vec3 reach = (glm::abs(needed.center - center) + needed.extents) / slack;
    return reach.x < size.x / 2 && reach.y < size.y / 2 && reach.z < LongerSide() + CasterReach / 2;
}

bool ShadowMap::Coverage::Serves(const Bounds& needed) const {
    const Vec2 usedShare = glm::max(Vec2(needed.Size()), SmallestSide) / size;
    return Holds(needed) && std::min(usedShare.x, usedShare.y) > LeastUsedShare;
}

void ShadowMap::Render(const Camera& camera, const Bounds& receivers, Vec3 lightDirection, float strength,
                       int resolution, std::span<const Drawable> casters) {
    if (!fullMap.Exists() || fullMap.Size().x != resolution) {
        graphics::WarmUp(DepthOnly());
        fullMap.CreateShadowMap(resolution);
        for (KeptMap& map : kept) {
            map.surface.CreateShadowMap(resolution);
            map.coverage = {};
        }
        differing.Reset(fullMap.Size());
        differing.AddAll();
    }
    const Bounds needed = SeenInLightSpace(camera, receivers, Shown().coverage.worldToLight);
    const bool hasSameSun = lightDirection == Shown().coverage.lightDirection;
    const bool serves = hasSameSun && Shown().coverage.Serves(needed);
    // A single picture, or the first frame after a cut, has to be right at once.
    const bool followsOn = std::exchange(lastFrame, Time::FrameCount()) == Time::FrameCount() - 1;
    const bool mayLag = followsOn && hasSameSun && Shown().coverage.Holds(needed, SlackWhileDrawing);
    if (!mayLag) {
        slicesDrawn.reset();
    }
    if (!slicesDrawn && !serves) {
        BeginNext(Cover(camera, receivers, lightDirection, resolution));
    }

    const bool wasInverted = std::exchange(RenderSettings::Current().invertCulling, false);
    if (slicesDrawn) {
        DrawNext(casters, !mayLag);
    }
    UpdateShown(casters);
    frame::SetShadowMap(&AddWhatMoves(casters));
    RenderSettings::Current().invertCulling = wasInverted;

    const Coverage& coverage = Shown().coverage;
    static const PropertyId worldToShadowId("_WorldToShadow");
    static const PropertyId parametersId("_ShadowParameters");
    const Mat4 clipToTexture = glm::scale(glm::translate(Mat4(1.f), Vec3(0.5f)), Vec3(0.5f));
    const float texel = 1.f / static_cast<float>(coverage.resolution);
    frame::BuiltIns().SetMatrix(worldToShadowId, clipToTexture * coverage.ViewProjection());
    frame::BuiltIns().SetVector(parametersId, {coverage.LongerSide() * texel, texel, strength, 0});
}

ShadowMap::Coverage ShadowMap::Cover(const Camera& camera, const Bounds& receivers, Vec3 lightDirection,
                                     int resolution) {
    // A map whose edge runs along the top of the view wastes the fewest texels.
    const Quat worldToLight = glm::conjugate(LookRotation(lightDirection, camera.GetTransform().Right()));
    const Bounds needed = SeenInLightSpace(camera, receivers, worldToLight);
    const Vec2 wanted = glm::max(Vec2(needed.Size()), SmallestSide) * CoverageMargin;
    const Vec2 size = glm::pow(Vec2(CoverageStep), glm::ceil(glm::log(wanted) / std::log(CoverageStep)));
    const Vec2 texel = size / static_cast<float>(resolution);
    const Vec3 center(glm::round(Vec2(needed.center) / texel) * texel, needed.center.z);
    return {lightDirection, worldToLight, center, size, resolution};
}

void ShadowMap::BeginNext(const Coverage& coverage) {
    Next().coverage = coverage;
    Next().casters.Clear();
    Next().surface.depthNeedsClear = true;
    gl::ClearDepthIfNeeded(Next().surface);
    slicesDrawn = 0;
}

void ShadowMap::DrawNext(std::span<const Drawable> casters, bool toTheEnd) {
    const Mat4 viewProjection = Next().coverage.ViewProjection();
    const Frustum frustum(viewProjection);
    const auto belongs = [&](const Drawable& caster) {
        return caster.restingKey != 0 && frustum.Intersects(caster.worldBounds);
    };
    int indexCount = 0;
    for (const Drawable& caster : casters) {
        indexCount += belongs(caster) ? caster.indexCount : 0;
    }
    const int endSlice = toTheEnd || indexCount <= IndicesDrawnAtOnce ? SliceCount : *slicesDrawn + 1;

    list.Clear();
    for (const Drawable& caster : casters) {
        if (SliceOf(caster) >= *slicesDrawn && SliceOf(caster) < endSlice && belongs(caster)) {
            list.Add({.drawable = caster, .material = &DepthOnly()});
            Next().casters.Add(caster.restingKey, caster.worldBounds);
        }
    }
    graphics::SetViewProjection(viewProjection);
    frame::SetSurface(Next().surface);
    list.Draw(viewProjection);

    slicesDrawn = endSlice;
    if (endSlice == SliceCount) {
        shownIndex = 1 - shownIndex;
        differing.AddAll();
        ++revision;
        slicesDrawn.reset();
    }
}

void ShadowMap::UpdateShown(std::span<const Drawable> casters) {
    const Mat4 viewProjection = Shown().coverage.ViewProjection();
    const Frustum frustum(viewProjection);
    list.Clear();
    Shown().casters.Begin();
    for (const Drawable& caster : casters) {
        if (caster.restingKey != 0 && frustum.Intersects(caster.worldBounds)) {
            list.Add({.drawable = caster, .material = &DepthOnly()});
            Shown().casters.Add(caster.restingKey, caster.worldBounds);
        }
    }
    changed.Reset(Shown().surface.Size());
    Shown().casters.NoteChanges(viewProjection, changed);
    if (!changed.IsEmpty()) {
        graphics::SetViewProjection(viewProjection);
        frame::SetSurface(Shown().surface);
        list.Redraw(changed.All(), std::nullopt, viewProjection);
        gl::ClearDepthIfNeeded(Shown().surface);
        std::ranges::for_each(changed.All(), [this](const Rect& area) { differing.Add(area); });
    }
}

const gl::Surface& ShadowMap::AddWhatMoves(std::span<const Drawable> casters) {
    const Mat4 viewProjection = Shown().coverage.ViewProjection();
    const Frustum frustum(viewProjection);
    list.Clear();
    for (const Drawable& caster : casters) {
        if (caster.restingKey == 0 && frustum.Intersects(caster.worldBounds)) {
            list.Add({.drawable = caster, .material = &DepthOnly()});
        }
    }
    if (list.IsEmpty()) {
        return Shown().surface;
    }

    for (const Rect& area : differing.All()) {
        gl::CopyDepth(Shown().surface, fullMap, area);
    }
    differing.Reset(fullMap.Size());
    for (const DrawList::Item& item : list.Items()) {
        differing.Add(item.drawable.worldBounds, viewProjection);
    }
    graphics::SetViewProjection(viewProjection);
    frame::SetSurface(fullMap);
    list.Draw(viewProjection);
    return fullMap;
}

} // namespace tramvik
