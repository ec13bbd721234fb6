#include "city/buildings/CityBuildingBatcher.h"

#include "city/buildings/CityBuildingBatchBase.h"
#include "city/grid/Cell.h"
#include "city/grid/CityGrid.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/RenderFwd.h"
#include "platform/scene/GameObject.h"
#include "protocol/values/Int2.h"

namespace tramvik {

void CCityBuildingComponent::Init() {
    meshRenderer = Object().Get<MeshRenderer>();
    originalMaterial = meshRenderer->SharedMaterial();
    SetState(false);
}

void CCityBuildingComponent::SetState(bool enabled) {
    meshRenderer->SetEnabled(enabled);
}

void CCityBuildingComponent::SetMaterial(const MaterialPtr& material) {
    meshRenderer->SetSharedMaterial(material ? material : originalMaterial);
}

int CCityBuildingBatcher::GetMeshId(SInt2 position) {
    constexpr int idsPerRow = 1000;
    const SInt2 key = position - CCityGrid::FirstCell;
    return key.x / ChunkSize + key.y / ChunkSize * idsPerRow;
}

void CCityBuildingBatcher::AddBuilding(CCityBuildingBatchBase& batch, bool combine) {
    const int id = GetMeshId(batch.Position());
    meshData[id].AddRange(batch.GetBuildingComponents(ECityBuildingComponentType::StaticMesh));
    dirtySet.Add(id);
    if (combine) {
        Combine();
    }
}

void CCityBuildingBatcher::AddBuildings(const std::vector<Ref<CCityBuildingBatchBase>>& batches) {
    for (const auto& batch : batches) {
        if (batch) {
            AddBuilding(*batch, false);
        }
    }
    Combine();
}

void CCityBuildingBatcher::RemoveBuilding(CCityBuildingBatchBase& batch) {
    CMeshData& chunk = meshData[GetMeshId(batch.Position())];
    bool wasBatched = false;
    for (CCityBuildingComponent* component : batch.GetBuildingComponents(ECityBuildingComponentType::StaticMesh)) {
        wasBatched |= chunk.Remove(component);
    }
    if (wasBatched) {
        CombineChunk(chunk);
    }
}

void CCityBuildingBatcher::Combine() {
    for (const int id : dirtySet) {
        CombineChunk(meshData.At(id));
    }
    dirtySet.Clear();
}

void CCityBuildingBatcher::CombineChunk(const CMeshData& chunk) {
    std::vector<GameObject*> objects;
    for (const auto& component : chunk) {
        if (component) {
            objects.push_back(&component->Object());
        }
    }
    CombineNeighbours(std::move(objects));
}

void CCityBuildingBatcher::CombineNeighbours(std::vector<GameObject*> objects) {
    // In strips from the left of the screen to its right: the camera looks along the cells' diagonal.
    std::ranges::stable_sort(objects, {}, [](const GameObject* object) {
        constexpr int stripDepth = 10;
        const SInt2 key = CellOf(object->GetTransform().Position()) - CCityGrid::FirstCell;
        return std::pair((key.x + key.y) / stripDepth, key.x - key.y);
    });
    MeshRenderer::CombineStatic(objects);
}

} // namespace tramvik
