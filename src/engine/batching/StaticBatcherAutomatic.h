#pragma once

#include "engine/batching/StaticBatcher.h"
#include "platform/base/Vector.h"

namespace tramvik {

/// Where an area that holds too many vertices is cut across its longer side.
enum class EDivisionMode {
    /// In the middle.
    Binary = 0,
    /// So that each half gets as many vertices.
    Weighted = 1,
};

/// The objects of one batch.
struct CBatcherData {
    std::vector<Ref<GameObject>> objects;
};

/// Batches everything below its object, in groups of neighbours that keep to the vertex limit.
class CStaticBatcherAutomatic final : public CStaticBatcherBase {
public:
    void Bake() override;

    /// Replaces the groups by a division of the meshes on and below this object.
    void CollectChildren();
    int BatcherDataCount() const { return static_cast<int>(batcherData.size()); }
    const std::vector<CBatcherData>& BatcherData() const { return batcherData; }

    EDivisionMode divisionMode = EDivisionMode::Binary;

private:
    struct SPiece {
        GameObject* object;
        Vec3 position;
        int vertices;
    };

    void Divide(std::span<SPiece> pieces);
    std::size_t SortAndFindCut(std::span<SPiece> pieces, int vertices) const;

    std::vector<CBatcherData> batcherData;
};

} // namespace tramvik
