/*
 * Rewrites the UVs of a finished mesh. A sheet cell is stored as a share of the whole sprite, and
 * a change of cell marks the mesh dirty so that `ModifyMesh` applies it.
 */
#include "engine/widgets/MeshModifiers.h"

#include "platform/base/Numeric.h"
#include "platform/scene/Time.h"

#include <algorithm>
#include <cmath>

namespace tramvik {

int CSheetCell::ColumnAt(double time, float fps, int columns, int offset) {
    // At time 2.25 with 10 fps and 4 columns, 0.25 * 10 rounds up to 3, so column 3 shows.
    const auto fraction = static_cast<float>(time - std::floor(time));
    return (ToInt(std::ceil(fraction * fps)) + offset) % std::max(1, columns);
}

void CSheetCell::Show(Int2 cell, Int2 cells) {
    const Vec2 size = 1.f / glm::max(Vec2(cells), 1.f);
    if (const Rect wanted = Rect::FromMinMax(Vec2(cell) * size, Vec2(cell + 1) * size); wanted != share) {
        share = wanted;
        SetMeshDirty();
    }
}

void CSheetCell::ModifyMesh(UiMesh& mesh) {
    const std::span<UiVertex> vertices = mesh.Vertices();
    // Only a plain quad can be mapped, as corners 0 and 2 must span the sheet.
    if (vertices.size() != 4) {
        return;
    }
    const Rect sheet = Rect::FromMinMax(vertices[0].uv, vertices[2].uv);
    for (UiVertex& vertex : vertices) {
        // In a sheet spanning 0 to 1, the third of four columns maps u = 1 to 0.5 + 1 * 0.25 =
        // 0.75.
        vertex.uv = sheet.Min() + share.Min() * sheet.Size() + (vertex.uv - sheet.Min()) * share.Size();
    }
}

void CSimpleSheetAnimation::LateUpdate() {
    Show({ColumnAt(Time::SinceLoad(), static_cast<float>(fps), columns), 0}, {columns, 1});
}

void CUiSecondUv::ModifyMesh(UiMesh& mesh) {
    const Rect whole = GetRectTransform().LocalRect();
    for (UiVertex& vertex : mesh.Vertices()) {
        vertex.uv2 = (Vec2(vertex.position) - whole.Min()) / whole.Size();
    }
}

} // namespace tramvik
