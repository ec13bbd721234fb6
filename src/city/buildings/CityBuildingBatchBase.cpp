#include "city/buildings/CityBuildingBatchBase.h"

#include "city/buildings/CityBuildingBatcher.h"
#include "city/grid/Cell.h"
#include "city/landscape/CityLooks.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/RenderFwd.h"
#include "platform/scene/GameObject.h"
#include "protocol/values/Int2.h"

namespace tramvik {

CCityBuildingBatchBase& CCityBuildingBatchBase::Build(GameObject& root, MeshPtr mesh) {
    GameObject& model = root.CreateChild("Model");
    model.Add<MeshRenderer>(std::move(mesh), cityLooks::BuildingMaterial());
    model.Add<CCityBuildingComponent>(ECityBuildingComponentType::StaticMesh);
    auto& batch = root.Add<CCityBuildingBatchBase>();
    batch.Init();
    return batch;
}

void CCityBuildingBatchBase::Init() {
    for (CCityBuildingComponent* component : Object().FindAllInChildren<CCityBuildingComponent>(Inactive::Include)) {
        component->Init();
        components.emplace_back(component);
    }
}

void CCityBuildingBatchBase::SetState(bool enabled) {
    for (const auto& component : components) {
        component->SetState(enabled);
    }
}

void CCityBuildingBatchBase::SetStaticMaterial(const MaterialPtr& material) {
    for (const auto& component : components) {
        component->SetMaterial(material);
    }
}

std::vector<CCityBuildingComponent*>
CCityBuildingBatchBase::GetBuildingComponents(ECityBuildingComponentType type) const {
    std::vector<CCityBuildingComponent*> found;
    for (const auto& component : components) {
        if (component->type == type) {
            found.push_back(component.Get());
        }
    }
    return found;
}

SInt2 CCityBuildingBatchBase::Position() const {
    return CellOf(GetTransform().Position());
}

} // namespace tramvik
