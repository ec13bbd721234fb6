/*
 * Caches a graphic's mesh and rebuilds it on demand. Changes only mark it dirty; `GetMesh` then
 * fills it, runs the enabled modifiers in component order and measures the bounds last, so bounds
 * and revision are current only after that call. The tint is computed from the clock and leaves
 * the mesh alone.
 */
#include "platform/canvas/Graphic.h"

#include "platform/canvas/layout/Layout.h"
#include "platform/scene/Time.h"

namespace tramvik {

namespace {

std::uint64_t lastMeshRevision = 0;

} // namespace

void Graphic::SetColor(Color value) {
    ChangeLook(color, value);
}

Color Graphic::Tint() const {
    if (tintSeconds <= 0) {
        return tintTo;
    }
    const auto elapsed = static_cast<float>(Time::UnscaledPrecise() - tintStartTime);
    return elapsed >= tintSeconds ? tintTo : Color::Lerp(tintFrom, tintTo, elapsed / tintSeconds);
}

void Graphic::CrossFadeTint(Color target, float seconds) {
    // Taken before the fields below are overwritten, so a fade that interrupts another starts from
    // the tint reached so far.
    tintFrom = Tint();
    tintTo = target;
    tintStartTime = Time::UnscaledPrecise();
    tintSeconds = seconds;
}

void Graphic::SetLayoutDirty() {
    Layout::MarkDirty(GetRectTransform());
}

std::optional<LayoutSize> Graphic::Measure(Axis) {
    return std::nullopt;
}

const UiMesh& Graphic::GetMesh() {
    if (!meshDirty) {
        return cachedMesh;
    }
    // Cleared before the filling, so that a change reported during it is not lost.
    meshDirty = false;
    meshRevision = ++lastMeshRevision;
    cachedMesh.Clear();
    FillMesh(cachedMesh);
    for (int i = 0; i < Object().ComponentCount(); ++i) {
        auto* modifier = dynamic_cast<MeshModifier*>(&Object().ComponentAt(i));
        if (modifier && modifier->IsEnabled()) {
            modifier->ModifyMesh(cachedMesh);
        }
    }
    meshBounds = cachedMesh.Bounds();
    return cachedMesh;
}

void Graphic::FillMesh(UiMesh&) {}

void MeshModifier::SetMeshDirty() {
    if (Graphic* graphic = GetRectTransform().slots.graphic.Get()) {
        graphic->SetMeshDirty();
    }
}

} // namespace tramvik
