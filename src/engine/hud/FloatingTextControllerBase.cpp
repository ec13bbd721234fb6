/*
 * Flies texts up from world points over the canvas, with a pool of copies for each id. A part
 * moves from the free list to the running one when a text is added, and back when its flight ends
 * or everything is discarded. The ids are registered on waking, so texts can be added only after
 * that. Running parts are placed again in each late update, since the camera may have moved as
 * well as the text.
 */
#include "engine/hud/FloatingTextControllerBase.h"

#include "engine/logging/Debug.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/RectTransform.h"
#include "platform/render/Camera.h"
#include "platform/scene/Template.h"

namespace tramvik {

namespace {

constexpr int PooledParts = 10;
constexpr float UnitsPerLength = 100;
constexpr Vec2 FarOffScreen{-100000, -100000};

} // namespace

void CFloatingTextControllerBase::Awake() {
    for (const Ref<CFloatingTextPartBase>& source : partTemplates) {
        source->Object().SetActive(false);
        SParts& parts = partsById.Add(source->Id(), {source, {}, {}});
        for (int i = 0; i < PooledParts; ++i) {
            parts.free.push_back(MakePart(parts));
        }
    }
}

CFloatingTextPartBase& CFloatingTextControllerBase::MakePart(const SParts& parts) {
    CFloatingTextPartBase& part = Instantiate(*parts.source, &Object());
    part.Object().SetActive(false);
    return part;
}

void CFloatingTextControllerBase::AddText(int id, std::string_view text, Vec3 position) {
    SParts* parts = partsById.Find(id);
    if (!parts) {
        CDebug::LogError(Format("There is no floating text {0}", id));
        return;
    }
    if (parts->free.empty()) {
        // The pool grows when its parts are all in flight, and keeps the extra one afterwards.
        parts->free.push_back(MakePart(*parts));
    }
    CFloatingTextPartBase& part = *parts->free.back();
    parts->free.pop_back();
    parts->running.push_back(part);
    part.Show(text, position);
    // Placed at once, so that the part doesn't show where its last flight ended.
    Place(part);
}

void CFloatingTextControllerBase::DiscardAll() {
    for (auto& [id, parts] : partsById) {
        for (const Ref<CFloatingTextPartBase>& part : parts.running) {
            part->Object().SetActive(false);
            parts.free.push_back(part);
        }
        parts.running.clear();
    }
}

void CFloatingTextControllerBase::LateUpdate() {
    for (auto& [id, parts] : partsById) {
        // Ended parts go back first, so the loop below places only those still in flight.
        std::erase_if(parts.running, [&parts](const Ref<CFloatingTextPartBase>& part) {
            if (part->Progress() < 1) {
                return false;
            }
            part->Object().SetActive(false);
            parts.free.push_back(part);
            return true;
        });
        for (const Ref<CFloatingTextPartBase>& part : parts.running) {
            Place(*part);
        }
    }
}

void CFloatingTextControllerBase::Place(CFloatingTextPartBase& part) const {
    part.Fade();
    const Vec3 screenPoint = cam->WorldToScreenPoint(part.WorldPosition());
    const float pixelsPerLength = GetRectTransform().RootCanvas()->ScaleFactor() * UnitsPerLength;
    // A negative depth means the point is behind the camera, where its projection would be
    // misleading, so the text goes far off the screen. Otherwise, at a scale factor of 2, an
    // offset of 0.5 adds 100 pixels.
    const Vec2 pixels =
        screenPoint.z < 0 ? FarOffScreen : Vec2(screenPoint) * part.downsample + part.CurrentOffset() * pixelsPerLength;
    if (const std::optional<Vec2> local = GetRectTransform().ScreenToLocal(pixels)) {
        part.GetTransform().SetLocalPosition(Vec3(*local, 0));
    }
}

} // namespace tramvik
