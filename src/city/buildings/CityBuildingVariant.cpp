#include "city/buildings/CityBuildingVariant.h"

#include "art/buildings/BuildingModels.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingBatchBase.h"
#include "city/landscape/CityLooks.h"
#include "city/life/BuildingMotion.h"
#include "config/buildings/BuildingVisual.h"
#include "platform/render/Mesh.h"
#include "platform/scene/Collider.h"
#include "platform/scene/GameObject.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/CityBuildingVariant.h"

#include <algorithm>

namespace tramvik {

namespace {

/// Takes the taps on a building: on its whole lot, or only on its tower if it is one. Beside that one sees what stands
/// behind, and taps it.
void AddTapBox(GameObject& body, const BuildingModel& model, float height) {
    // A tower's height, by the longer side of its lot.
    constexpr float LeastHeight = 0.75f;
    constexpr float PodiumShare = 0.35f;
    BoxCollider& box = cityLooks::AddTapBox(body, model.footprint * 0.9f, height);
    if (height < LeastHeight * std::max(model.footprint.x, model.footprint.y)) {
        return;
    }
    Vec3 min(0);
    Vec3 max(0);
    for (const Vertex& vertex : model.mesh->Vertices()) {
        if (vertex.position.y > height * PodiumShare) {
            min = glm::min(min, vertex.position);
            max = glm::max(max, vertex.position);
        }
    }
    box.center = {(min.x + max.x) / 2, height / 2, (min.z + max.z) / 2};
    box.size = {max.x - min.x, height, max.z - min.z};
}

} // namespace

void CCityBuildingCollider::OnPointerClick() {
    Building->OnPointerClick();
}

void CCityBuildingCollider::OnPointerHold() {
    Building->OnPointerHold();
}

void CCityBuildingCollider::SetState(bool enabled) {
    Object().Get<BoxCollider>().SetEnabled(enabled);
}

float CCityBuildingCollider::GetBoundsHeight() const {
    constexpr float lowest = 1.5f;
    return std::max(lowest, Object().Get<BoxCollider>().size.y);
}

CCityBuildingVariant& CCityBuildingVariant::Build(GameObject& root, ECityBuildingId id, ECityBuildingVariant variant,
                                                  EBuildingVisual visual) {
    // Spires and masts neither take taps nor lift the tag out of sight.
    constexpr float solidShare = 0.85f;
    const BuildingModel& model = BuildingModels::Of(id, visual, variant);
    auto& look = root.Add<CCityBuildingVariant>();
    look.BuildingVariant = variant;
    look.BuildingVisual = visual;
    look.Motion = CBuildingMotion::Build(root, model);
    look.BatchBase = CCityBuildingBatchBase::Build(root, model.standing);
    // A new building starts turned by half, and should then face the camera.
    root.GetTransform().SetLocalEulerAngles({0, 180, 0});

    GameObject& body = root.CreateChild("Collider");
    AddTapBox(body, model, model.height * solidShare);
    look.buildingCollider = body.Add<CCityBuildingCollider>();
    look.nameTagPosition = root.CreateChild("NameTag").GetTransform();
    look.nameTagPosition->SetLocalPosition({0, model.height * solidShare, 0});
    return look;
}

void CCityBuildingVariant::Init(CCityBuildingBase& building) {
    buildingCollider->Building = building;
    BuildingHeight = buildingCollider->GetBoundsHeight();
    VertexAnimationIntensity = 1 / (BuildingHeight * BuildingHeight * 0.9f);
    SetState(false);
}

void CCityBuildingVariant::SetState(bool enabled) {
    buildingCollider->SetState(enabled);
    BatchBase->SetState(enabled);
}

void CCityBuildingVariant::SetCollisionLayer(Layer layer) {
    buildingCollider->Object().SetLayer(layer);
}

Vec3 CCityBuildingVariant::NameTagPosition() const {
    return nameTagPosition->Position();
}

} // namespace tramvik
