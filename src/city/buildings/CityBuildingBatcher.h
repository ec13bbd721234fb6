#pragma once

#include "platform/base/OrderedMap.h"
#include "platform/base/OrderedSet.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/render/RenderFwd.h"
#include "platform/scene/Component.h"
#include "protocol/values/Int2.h"

namespace tramvik {

class CCityBuildingBatchBase;
class MeshRenderer;

TRAMVIK_ENUM(ECityBuildingComponentType, int, None = 0, StaticMesh = 1, ShadowMesh = 2, ParticleSystem = 3,
             MovingMesh = 4)

/// A drawn part of a building.
class CCityBuildingComponent final : public Component {
public:
    explicit CCityBuildingComponent(ECityBuildingComponentType partType) : type(partType) {}

    /// Hides it.
    void Init();
    void SetState(bool enabled);
    /// Null is its own again.
    void SetMaterial(const MaterialPtr& material);

    const ECityBuildingComponentType type;

private:
    Ref<MeshRenderer> meshRenderer;
    MaterialPtr originalMaterial;
};

/// Merges the city's static meshes, a square chunk at a time.
class CCityBuildingBatcher final : public Component {
public:
    static constexpr int ChunkSize = 25;

    void AddBuilding(CCityBuildingBatchBase& batch, bool combine);
    /// Skips empty entries.
    void AddBuildings(const std::vector<Ref<CCityBuildingBatchBase>>& batches);
    void RemoveBuilding(CCityBuildingBatchBase& batch);
    void Combine();
    static int GetMeshId(SInt2 position);
    /// Makes one batch of them, of which any view draws but a few runs.
    static void CombineNeighbours(std::vector<GameObject*> objects);

private:
    using CMeshData = OrderedSet<Ref<CCityBuildingComponent>>;

    static void CombineChunk(const CMeshData& chunk);

    OrderedMap<int, CMeshData> meshData;
    OrderedSet<int> dirtySet;
};

} // namespace tramvik
