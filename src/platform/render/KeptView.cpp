#include "platform/render/KeptView.h"

#include "platform/base/Digest.h"
#include "platform/base/OrderedMap.h"
#include "platform/render/Camera.h"
#include "platform/render/Frame.h"
#include "platform/render/GeometryBuffer.h"
#include "platform/render/Graphics.h"
#include "platform/render/RenderTexture.h"
#include "platform/scene/Time.h"

#include <algorithm>

namespace tramvik {
namespace {

constexpr std::size_t MostAreas = 24;
/// About what it costs to begin another area.
constexpr float PixelsWorthAnArea = 8000;
/// When more than this share of the picture changes in one frame after the other, nothing is gained by keeping it.
constexpr float LargestChange = 0.5f;

void AddTriangles(Digest& digest, const Drawable& drawable) {
    digest.Add(drawable.geometry->Revision());
    digest.Add(drawable.firstIndex);
    digest.Add(drawable.indexCount);
    if (drawable.objectToWorld) {
        digest.Add(*drawable.objectToWorld);
    }
}

/// The box that holds a caster and its shadow on whatever stands above `floor`.
Bounds WithShadow(const Bounds& caster, float floor, Vec3 lightDirection) {
    constexpr float LowestSun = 0.05f;
    const float drop = std::max(caster.Max().y - floor, 0.f);
    Bounds shadow = caster;
    shadow.center += lightDirection * (drop / std::max(-lightDirection.y, LowestSun));
    shadow.Encapsulate(caster);
    return shadow;
}

} // namespace

KeptView::KeptView() : changed(MostAreas, PixelsWorthAnArea) {}

bool KeptView::Lasts(const Camera& camera, Int2 size) {
    // So that of 60 frames a second 30 are left, and of 45 or 30 all. It is no multiple of any usual frame's time, or
    // else the pictures would come unevenly.
    constexpr float ShortestSeconds = 0.019f;
    age += Time::UnscaledDelta();
    const bool lasts = age < ShortestSeconds && camera.isSparing && lastFrame == Time::FrameCount() - 1 &&
                       IsShownBy(camera.targetTexture) && view == DigestOfView(camera, size);
    if (lasts) {
        lastFrame = Time::FrameCount();
    } else {
        age = 0;
    }
    return lasts;
}

KeptView::Change KeptView::Follow(const Scene& scene) {
    const Change change = Compare(scene);
    if (change != Change::Little) {
        // This frame may be drawn elsewhere, which leaves an older one on the surface that is kept.
        ++id;
    }
    return change;
}

std::uint64_t KeptView::DigestOfView(const Camera& camera, Int2 size) {
    Digest digest;
    digest.Add(camera.ViewProjection());
    digest.Add(size);
    digest.Add(camera.backgroundColor);
    digest.Add(graphics::Generation());
    return digest.Value();
}

KeptView::Change KeptView::Compare(const Scene& scene) {
    const Int2 size = scene.pictureSize;
    const std::uint64_t formerView = std::exchange(view, DigestOfView(scene.camera, size));
    const bool isNew = parts.IsEmpty();
    parts.Begin();
    changed.Reset(size);
    const bool followsOn = std::exchange(lastFrame, Time::FrameCount()) == Time::FrameCount() - 1;
    const Change sinceLastView = followsOn ? Change::Moved : Change::Much;
    if (view != formerView) {
        return sinceLastView;
    }
    CollectParts(scene);
    parts.NoteChanges(scene.camera.ViewProjection(), changed);
    // Whether a camera rests shows a frame later, and only then is it worth a picture to keep.
    if (isNew) {
        return sinceLastView;
    }
    const bool changesMuch = changed.PixelCount() > static_cast<float>(size.x * size.y) * LargestChange;
    if (std::exchange(changedMuch, changesMuch) && changesMuch) {
        return Change::Much;
    }
    const bool hasSameShadows = std::exchange(shadowRevision, scene.shadowRevision) == scene.shadowRevision;
    if (changesMuch || !hasSameShadows) {
        ChangeAll();
    }
    return Change::Little;
}

bool KeptView::IsShownBy(const RenderTexturePtr& texture) const {
    return texture && texture.get() == shownBy && texture->Revision() == shownRevision;
}

void KeptView::NoteShownBy(const RenderTexturePtr& texture) {
    shownBy = texture.get();
    shownRevision = texture ? texture->Revision() : 0;
}

void KeptView::CollectParts(const Scene& scene) {
    OrderedMap<const Material*, std::uint64_t> looks;
    for (const DrawList::Item& item : scene.visible.Items()) {
        Digest digest;
        if (item.properties) {
            digest.Add(frame::DigestOfLook(*item.material, item.properties));
        } else {
            std::uint64_t& look = looks[item.material];
            if (look == 0) {
                look = frame::DigestOfLook(*item.material, nullptr);
            }
            digest.Add(look);
        }
        digest.Add(item.queue);
        AddTriangles(digest, item.drawable);
        parts.Add(digest.Value(), item.drawable.worldBounds);
    }
    const float floor = scene.receivers.Min().y;
    for (const Drawable& caster : scene.casters) {
        Digest digest;
        AddTriangles(digest, caster);
        parts.Add(digest.Value(), WithShadow(caster.worldBounds, floor, scene.lightDirection));
    }
}

} // namespace tramvik
