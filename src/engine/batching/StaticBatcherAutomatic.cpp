/*
 * Splits the meshes below an object into batches by cutting their area again and again until a
 * part fits the vertex limit. CollectChildren measures the meshes, and Divide recurses over that
 * one array, sorting its parts in place. Each finished part becomes a group, which Bake combines
 * by itself.
 */
#include "engine/batching/StaticBatcherAutomatic.h"

#include "engine/logging/Debug.h"
#include "platform/render/Mesh.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"

#include <algorithm>

namespace tramvik {

void CStaticBatcherAutomatic::Bake() {
    if (batcherData.empty()) {
        CDebug::LogError("The automatic static batcher has no groups to combine", ELogCategory::None, this);
    }
    for (const CBatcherData& group : batcherData) {
        Combine(group.objects);
    }
}

void CStaticBatcherAutomatic::CollectChildren() {
    std::vector<SPiece> pieces;
    for (const MeshRenderer* mesh : FindMeshes(true)) {
        const auto vertices = static_cast<int>(mesh->GetMesh()->Vertices().size());
        pieces.push_back({&mesh->Object(), mesh->WorldBounds().center, vertices});
    }
    batcherData.clear();
    // Without pieces Divide would still add one empty group, and Bake would no longer report that
    // there are none.
    if (!pieces.empty()) {
        Divide(pieces);
    }
}

void CStaticBatcherAutomatic::Divide(std::span<SPiece> pieces) {
    int vertices = 0;
    for (const SPiece& piece : pieces) {
        vertices += piece.vertices;
    }

    // A single piece above the limit cannot be cut and becomes a group of its own.
    if (vertices > C_VERTSCOUNT_LIMIT && pieces.size() > 1) {
        const std::size_t cut = SortAndFindCut(pieces, vertices);
        // The cut lies from 1 to size - 1, so neither part is empty and the recursion ends.
        Divide(pieces.first(cut));
        Divide(pieces.subspan(cut));
        return;
    }
    CBatcherData& group = batcherData.emplace_back();
    for (const SPiece& piece : pieces) {
        group.objects.push_back(piece.object);
    }
}

std::size_t CStaticBatcherAutomatic::SortAndFindCut(std::span<SPiece> pieces, int vertices) const {
    Bounds area(pieces.front().position, Vec3(0));
    for (const SPiece& piece : pieces) {
        area.Encapsulate(piece.position);
    }
    // Height plays no part: 0 is the x axis and 2 is z.
    const int longer = area.extents.x >= area.extents.z ? 0 : 2;
    std::ranges::stable_sort(pieces, {}, [longer](const SPiece& piece) { return piece.position[longer]; });

    // Pieces that all stand on one spot have no middle to be cut at.
    const bool byPosition = divisionMode == EDivisionMode::Binary && area.extents[longer] > 0;
    std::size_t cut = 1;
    // Here taken counts the vertices before the cut. Weighted, with 40, 10, 30 and 20, it goes
    // from 40 to 50, which is half of 100, and the cut is 2.
    for (int taken = pieces.front().vertices; cut + 1 < pieces.size(); taken += pieces[cut++].vertices) {
        if (byPosition ? pieces[cut].position[longer] >= area.center[longer] : taken * 2 >= vertices) {
            break;
        }
    }
    return cut;
}

} // namespace tramvik
