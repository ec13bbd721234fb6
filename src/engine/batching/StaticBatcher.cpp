/*
 * Chooses meshes below an object and passes their objects on to be combined. Filling and baking
 * are separate steps: CollectChildren or AddObjects fills the list, and Init bakes what it holds
 * at that moment. A scene's list of batchers is run through the same Init.
 */
#include "engine/batching/StaticBatcher.h"

#include "engine/logging/Debug.h"
#include "platform/render/Mesh.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

void CStaticBatcherBase::InitAll() {
    for (CStaticBatcherBase* batcher : GameObject::FindAllAnywhere<CStaticBatcherBase>()) {
        batcher->Init();
    }
}

bool CStaticBatcherBase::IsMeshForBake(const MeshRenderer& filter) const {
    return filter.Object().Tag() != TAG;
}

std::vector<MeshRenderer*> CStaticBatcherBase::FindMeshes(bool includeInactive) const {
    auto meshes = Object().FindAllInChildren<MeshRenderer>(includeInactive ? Inactive::Include : Inactive::Skip);
    // The mesh is tested first, so IsMeshForBake is not asked about a renderer without one, and
    // callers can use GetMesh unchecked.
    std::erase_if(meshes, [this](const MeshRenderer* mesh) { return !mesh->GetMesh() || !IsMeshForBake(*mesh); });
    return meshes;
}

void CStaticBatcherBase::Combine(std::span<const Ref<GameObject>> objects) {
    std::vector<GameObject*> living;
    for (const Ref<GameObject>& object : objects) {
        if (object) {
            living.push_back(object.Get());
        }
    }
    MeshRenderer::CombineStatic(living);
}

void CStaticBatcher::Bake() {
    if (objects.empty()) {
        CDebug::LogError("The static batcher has no objects to combine", ELogCategory::None, this);
        return;
    }
    Combine(objects);
}

void CStaticBatcher::AddObjects(std::span<GameObject* const> newObjects) {
    // Duplicates are not looked for: an object that is added twice is listed twice.
    objects.insert(objects.end(), newObjects.begin(), newObjects.end());
}

void CStaticBatcher::CollectChildren() {
    // Objects given through AddObjects are lost here, so they have to be added after collecting.
    objects.clear();
    for (const MeshRenderer* mesh : FindMeshes(!ignoreDeactivateObject)) {
        objects.push_back(mesh->Object());
    }
}

bool CStaticBatcher::ClearNulls() {
    // The erasing call returns how many entries it removed: with 2 of 5 gone it gives 2, and the
    // result is true.
    return std::erase_if(objects, [](const Ref<GameObject>& object) { return !object; }) > 0;
}

void CStaticBatcherScene::Init() {
    // One missing batcher does not keep the others from baking.
    for (const Ref<CStaticBatcherBase>& batcher : staticBatchers) {
        if (batcher) {
            batcher->Init();
        } else {
            ReportEmptyEntry();
        }
    }
}

void CStaticBatcherScene::Validate() const {
    for (const Ref<CStaticBatcherBase>& batcher : staticBatchers) {
        if (!batcher) {
            ReportEmptyEntry();
        }
    }
}

void CStaticBatcherScene::ReportEmptyEntry() const {
    CDebug::LogError(Format("A batcher of {0} is gone and is skipped", Object().Name()));
}

} // namespace tramvik
