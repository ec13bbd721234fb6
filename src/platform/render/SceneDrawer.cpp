/*
 * Draws one camera's view of the enabled renderers. It collects what is visible and what casts
 * shadows, sets the uniforms for light, shadows and fog, and then draws straight into the target
 * or through a scratch picture, which serves multisampling, edge filtering, another size or a view
 * kept between frames. The visible list, the casters, the visible bounds and the light direction
 * are members that the early steps fill and the later ones read, so the order in Draw matters.
 */
#include "platform/render/SceneDrawer.h"

#include "platform/render/Camera.h"
#include "platform/render/Frame.h"
#include "platform/render/Graphics.h"
#include "platform/render/Light.h"
#include "platform/render/Material.h"
#include "platform/render/RenderPass.h"
#include "platform/render/RenderSettings.h"
#include "platform/render/RenderTexture.h"
#include "platform/render/Shader.h"
#include "platform/render/gl/Device.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"

#include <cmath>
#include <limits>

namespace tramvik {
namespace {

/// With this, a sun of intensity 1 at a usual height and the default sky show level ground in its own colour.
constexpr float SunScale = 0.46f;
constexpr Color DefaultSunColor{1.f, 0.94f, 0.80f, 1.f};
const Vec3 DefaultSunAngles{50, -30, 0};
/// Shader time wraps, so that it stays precise however long the game runs.
constexpr double ShaderTimePeriod = 3600;

struct BuiltInIds {
    PropertyId time{"_Time"};
    PropertyId sunDirection{"_SunDirection"};
    PropertyId sunColor{"_SunColor"};
    PropertyId skyLight{"_SkyLight"};
    PropertyId groundLight{"_GroundLight"};
    PropertyId fogColor{"_FogColor"};
    PropertyId fogPlane{"_FogPlane"};
};
// Interned once, so that setting these for each view needs no search through the name table.
const BuiltInIds builtInIds;

// Scales the width along with the height and rounds it up, so that a positive width never becomes
// zero. 1366 x 768 capped at 720 gives (983520 + 767) / 768 = 1281.
Int2 CappedSize(Int2 size, int heightCap) {
    if (heightCap <= 0 || size.y <= heightCap) {
        return size;
    }
    return {(size.x * heightCap + size.y - 1) / size.y, heightCap};
}

/// Fills the camera's target with a picture of any size.
void FillTarget(const Camera& camera, const RenderTexturePtr& picture, bool filterEdges) {
    static const Material edgeFilter(Shader::Find("SmoothEdges"));
    if (!filterEdges) {
        graphics::Blit(picture, camera.targetTexture);
    } else if (picture->Size() == camera.PixelSize()) {
        graphics::Blit(picture, camera.targetTexture, edgeFilter);
    } else {
        // The filter works pixel by pixel, and so before the picture is stretched.
        const Int2 size = picture->Size();
        RenderTexturePtr smooth = RenderTexture::GetTemporary({size.x, size.y, 0});
        graphics::Blit(picture, smooth, edgeFilter);
        graphics::Blit(smooth, camera.targetTexture);
        RenderTexture::ReleaseTemporary(smooth);
    }
}

} // namespace

void SceneDrawer::Draw(Camera& camera) {
    // Leaves before anything is collected. The size is the one without limits, the same that
    // Follow is given further down.
    if (camera.isSparing && graphics::IsDrawing() && gl::IsSoftwareRenderer() &&
        keptView.Lasts(camera, ChooseScratch(camera, {}).size)) {
        return frame::Spare(*camera.targetTexture);
    }
    // Cleared even when nothing is being drawn; the empty list then leads past the scratch picture
    // to the plain path at the end.
    visible.Clear();
    casters.clear();
    if (graphics::IsDrawing()) {
        frame::BuiltIns().SetFloat(builtInIds.time,
                                   static_cast<float>(std::fmod(Time::NowPrecise(), ShaderTimePeriod)));
        const Light* sun = camera.sun ? camera.sun.Get() : Light::FindSun(camera.cullingMask);
        // The sun is passed on only if it casts shadows. With null, Collect gathers no casters and
        // PrepareLight renders no shadow map, though the sun still lights the scene.
        Collect(camera, sun && sun->castShadows && RenderSettings::Current().shadows ? sun : nullptr);
        frame::BeginScene(visible.Count());
        PrepareLight(camera, sun);
        PrepareFog(camera);
    }

    // Only a camera that replaces the whole picture can draw somewhere else first.
    if (camera.clearMode == ClearMode::Color && !visible.IsEmpty()) {
        // A view at rest costs little at full quality.
        Scratch scratch = ChooseScratch(camera, {});
        const KeptView::Change change = Follow(camera, scratch.size);
        scratch.isKept = change == KeptView::Change::Little;
        if (!scratch.isKept) {
            FrameGovernor::Limits limits = frame::Limits();
            // In motion, filtered edges look much the same, and save a software rasteriser a third of the frame.
            limits.multisampling &= change != KeptView::Change::Moved || !gl::IsSoftwareRenderer();
            scratch = ChooseScratch(camera, limits);
        }
        frame::SmoothShadows(scratch.samples > 1);
        // If none of these holds, a scratch picture would only add a copy, so the camera draws
        // into its target directly.
        if (scratch.isKept || scratch.samples > 1 || scratch.filterEdges || scratch.size != camera.PixelSize()) {
            return DrawThroughScratch(camera, scratch);
        }
    }
    graphics::SetTarget(camera.targetTexture);
    DrawContent(camera);
}

// Walks the enabled renderers once and puts each among the casters, the visible draws, both or
// neither. PrepareLight and Follow rely on the results.
void SceneDrawer::Collect(const Camera& camera, const Light* shadowSun) {
    const Frustum frustum(camera.ViewProjection());
    const Vec3 eye = camera.GetTransform().Position();
    const Vec3 forward = camera.GetTransform().Forward();
    // A GPU discards back faces for nothing; a software rasteriser first shades their vertices, on the main thread.
    const bool dropsBackFaces = gl::IsSoftwareRenderer() && !camera.orthographic && !camera.customView &&
                                !RenderSettings::Current().invertCulling;
    constexpr float FarAway = 100'000;
    // DropBackFaces expects an eye, so the sun is treated as a point 100,000 units back along its
    // light.
    const Vec3 sunPosition = shadowSun ? shadowSun->GetTransform().Forward() * -FarAway : Vec3(0);
    // The corners start inverted, so that the first visible bounds replace both.
    Vec3 seenMin(std::numeric_limits<float>::max());
    Vec3 seenMax = -seenMin;
    for (Renderer* renderer : Renderer::AllEnabled()) {
        const Layer layer = renderer->Object().GetLayer();
        Drawable drawable;
        if (!camera.cullingMask.Contains(layer) || !renderer->Describe(camera, drawable)) {
            continue;
        }
        const Bounds& bounds = drawable.worldBounds;
        const float depth = glm::dot(bounds.center - eye, forward);
        const float cullDistance = camera.layerCullDistances[static_cast<std::size_t>(layer)];
        // Measures to the nearest point of the box, not to its centre: a centre at depth 110 whose
        // box reaches 15 towards the camera counts as 95 and passes a cull distance of 100. A cull
        // distance of 0 sets no limit.
        const bool tooFar = cullDistance > 0 && depth - glm::dot(bounds.extents, glm::abs(forward)) > cullDistance;
        // A NaN or infinite depth is dropped here, before it can upset the sorting or the merged
        // bounds.
        if (tooFar || !std::isfinite(depth)) {
            continue;
        }

        const Material& material = *renderer->SharedMaterial();
        const int queue = material.Queue();
        const bool transparent = queue >= renderQueue::Transparent;
        const bool casts =
            renderer->shadowCasting != ShadowCasting::Off && !transparent && queue >= renderQueue::Geometry;
        // Comes before the frustum test, since something out of view can still throw its shadow
        // into it. The list gets a copy, so dropping the faces turned from the sun leaves those
        // that the camera sees untouched.
        if (casts && shadowSun) {
            casters.push_back(drawable);
            if (gl::IsSoftwareRenderer()) {
                renderer->DropBackFaces(sunPosition, casters.back());
            }
        }
        if (renderer->shadowCasting == ShadowCasting::ShadowsOnly || !frustum.Intersects(bounds)) {
            continue;
        }

        // A material that shows its back faces needs all its triangles.
        if (dropsBackFaces && material.CullsBackFaces()) {
            renderer->DropBackFaces(eye, drawable);
        }
        seenMin = glm::min(seenMin, bounds.Min());
        seenMax = glm::max(seenMax, bounds.Max());
        // What casts no shadow is mostly ground; drawn last and from the top down, its hidden pixels are never shaded.
        const int opaqueLayer = casts ? 0 : 1;
        // The sort values depend on the kind. Transparent draws use their sorting order as layer
        // and their depth as distance. Opaque casters use their depth, and other opaque draws the
        // negated height of their top, so that a top at 3 gives -3 and goes before one at 0.
        visible.Add({.drawable = drawable,
                     .material = &material,
                     .properties = renderer->properties.IsEmpty() ? nullptr : &renderer->properties,
                     .queue = queue,
                     .layer = transparent ? renderer->sortingOrder : opaqueLayer,
                     .distance = transparent ? depth : 0,
                     .depth = casts ? depth : -bounds.Max().y});
    }
    // With nothing visible the corners are still inverted and would make no valid box.
    visibleBounds = visible.IsEmpty() ? Bounds() : Bounds::FromMinMax(seenMin, seenMax);
}

// Needs the casters and visible bounds from Collect, and leaves the light direction for Follow.
void SceneDrawer::PrepareLight(const Camera& camera, const Light* sun) {
    const RenderSettings& settings = RenderSettings::Current();
    lightDirection = sun ? sun->GetTransform().Forward() : Euler(DefaultSunAngles) * axis::Forward;

    PropertyBlock& builtIns = frame::BuiltIns();
    // The uniform points towards the sun, while lightDirection runs the way the light travels.
    builtIns.SetVector(builtInIds.sunDirection, Vec4(-lightDirection, 0));
    builtIns.SetColor(builtInIds.sunColor, (sun ? sun->color * sun->intensity : DefaultSunColor) * SunScale);
    builtIns.SetColor(builtInIds.skyLight, settings.skyLight);
    builtIns.SetColor(builtInIds.groundLight, settings.groundLight);
    // Four taps cost a software rasteriser a tenth of its frame.
    builtIns.SetKeyword("_SOFT_SHADOWS", settings.qualityLevel >= 2 && !gl::IsSoftwareRenderer());

    // Unset first, so that a view without shadows does not take over the map of an earlier one.
    frame::SetShadowMap(nullptr);
    if (sun && !casters.empty() && !visible.IsEmpty()) {
        // A camera with its own sun has a separate map at half the resolution, 1024 for a setting
        // of 2048. The scene's map, whose revision Follow passes on, stays as it is.
        ShadowMap& map = camera.sun ? studioShadows : sceneShadows;
        const int resolution = camera.sun ? settings.shadowMapSize / 2 : settings.shadowMapSize;
        map.Render(camera, visibleBounds, lightDirection, sun->shadowStrength, resolution, casters);
    }
}

// Tells how much the view differs from the kept one. Cameras with their own sun or a custom view
// count as much changed, and return before they can disturb what keptView remembers.
KeptView::Change SceneDrawer::Follow(const Camera& camera, Int2 size) {
    if (camera.sun || camera.customView) {
        return KeptView::Change::Much;
    }
    graphics::SetViewProjection(camera.ViewProjection());
    return keptView.Follow({.camera = camera,
                            .pictureSize = size,
                            .visible = visible,
                            .casters = casters,
                            .receivers = visibleBounds,
                            .lightDirection = lightDirection,
                            .shadowRevision = sceneShadows.Revision()});
}

// Packs linear fog into one plane: a position's dot product with its xyz, plus w, is 0 where fog
// starts and 1 where it ends. With fog from 100 to 400 and the camera at 50 along its forward
// axis, a point at 300 on that axis gives (300 - 150) / 300 = 0.5. The lower limit on the divisor
// covers a start equal to the end, and a zero plane gives no fog anywhere.
void SceneDrawer::PrepareFog(const Camera& camera) {
    const Fog& fog = RenderSettings::Current().fog;
    const Vec3 forward = camera.GetTransform().Forward();
    const float start = glm::dot(forward, camera.GetTransform().Position()) + fog.start;
    frame::BuiltIns().SetColor(builtInIds.fogColor, fog.color);
    const bool isFoggy = fog.enabled && camera.allowFog;
    frame::BuiltIns().SetVector(builtInIds.fogPlane,
                                isFoggy ? Vec4(forward, -start) / std::max(fog.end - fog.start, 0.001f) : Vec4(0));
}

void SceneDrawer::DrawContent(Camera& camera) {
    if (camera.clearMode != ClearMode::Nothing) {
        graphics::Clear(camera.clearMode == ClearMode::Color ? std::optional(camera.backgroundColor) : std::nullopt);
    }
    frame::StartClearing();
    const Mat4 viewProjection = camera.ViewProjection();
    graphics::SetViewProjection(viewProjection);
    visible.Draw(viewProjection);
    // A camera with a sun of its own has other fog and shadows than the scene that the materials are meant for.
    if (!visible.IsEmpty() && !camera.sun) {
        frame::DrawWarmUps();
    }
}

// Copies only the changed areas if the target still shows the kept view, and the whole surface
// otherwise.
void SceneDrawer::CopyChanges(const gl::Surface& surface, const RenderTexturePtr& target) {
    graphics::SetTarget(target);
    if (keptView.IsShownBy(target)) {
        // Read before the copies, so that NoteChanges can tell which content the areas were
        // applied to.
        const std::uint64_t formerRevision = target->Revision();
        for (const Rect& area : keptView.ChangedAreas()) {
            frame::LimitTo(area);
            frame::CopyToTarget(surface);
        }
        // Lifts the limit, which would otherwise confine later draws to the last area.
        frame::LimitTo(std::nullopt);
        frame::NoteChanges(*target, formerRevision, keptView.ChangedAreas());
    } else {
        frame::CopyToTarget(surface);
    }
    keptView.NoteShownBy(target);
}

// Samples are the lower of the setting and the target's, or 1 if the camera forbids them. The cap
// from the settings applies to the screen only, the one from the limits to every target. Where the
// limits rule out multisampling, edge filtering stands in, but only if there were samples to lose:
// 4 become 1 with the filter on.
SceneDrawer::Scratch SceneDrawer::ChooseScratch(const Camera& camera, FrameGovernor::Limits limits) {
    const RenderSettings& settings = RenderSettings::Current();
    const RenderTexture& target = camera.targetTexture ? *camera.targetTexture : *frame::ScreenTexture();
    const int samples = camera.allowMultisampling ? std::min(settings.samples, target.Descriptor().samples) : 1;
    const Int2 size = CappedSize(target.Size(), camera.targetTexture ? 0 : settings.renderHeightCap);
    return {.size = CappedSize(size, limits.heightCap),
            .samples = limits.multisampling ? samples : 1,
            .filterEdges = !limits.multisampling && samples > 1};
}

// Uses a surface if the view is kept or multisampled, and a texture in between if edges are
// filtered or the size differs. With both, the picture goes from surface to texture to target.
void SceneDrawer::DrawThroughScratch(Camera& camera, const Scratch& scratch) {
    RenderTexturePtr between;
    if (scratch.filterEdges || scratch.size != camera.PixelSize()) {
        // With multisampling, depth belongs to the scratch surface, so the texture needs none.
        between = RenderTexture::GetTemporary({scratch.size.x, scratch.size.y, scratch.samples > 1 ? 0 : 24});
    }

    graphics::SetTarget(between);
    gl::Surface* surface =
        scratch.isKept || scratch.samples > 1 ? &gl::ScratchSurface(scratch.size, scratch.samples) : nullptr;
    if (surface) {
        frame::SetSurface(*surface);
        const std::uint64_t content = scratch.isKept ? keptView.Id() : 0;
        // Labels the surface with the view it will hold, 0 for one that is not kept. If the label
        // was different, the old pixels are of no use to the kept view, and all of it counts as
        // changed.
        if (std::exchange(surface->heldView, content) != content) {
            keptView.ChangeAll();
        }
    }
    if (scratch.isKept) {
        visible.Redraw(keptView.ChangedAreas(), camera.backgroundColor, camera.ViewProjection());
        // DrawContent is skipped on this path, so the warm-ups are drawn here.
        frame::DrawWarmUps();
    } else {
        DrawContent(camera);
    }

    if (surface && scratch.isKept) {
        CopyChanges(*surface, between ? between : camera.targetTexture);
    } else if (surface) {
        graphics::SetTarget(between ? between : camera.targetTexture);
        frame::CopyToTarget(*surface);
    }
    if (between) {
        FillTarget(camera, between, scratch.filterEdges);
    }
    // Clears without a colour, so the finished picture stays while passes after the camera find
    // depth and stencil cleared.
    graphics::Clear(std::nullopt);
    RenderTexture::ReleaseTemporary(between);
}

} // namespace tramvik
