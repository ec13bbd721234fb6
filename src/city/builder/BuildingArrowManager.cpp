#include "city/builder/BuildingArrowManager.h"

#include "art/city/CityModels.h"
#include "art/models/Palette.h"
#include "city/builder/BuildingBuilder.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/grid/Cell.h"
#include "city/landscape/CityLooks.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Geometry.h"
#include "platform/scene/Time.h"

namespace tramvik {

CBuildingArrow& CBuildingArrow::Build(GameObject& root, SInt2 outwards) {
    static const MeshPtr mesh = cityModels::Arrow(palette::Yellow);
    root.Add<MeshRenderer>(mesh, cityLooks::Signal()).shadowCasting = ShadowCasting::Off;
    root.GetTransform().SetLocalRotation(LookRotation(CornerOf(outwards)));
    root.GetTransform().SetLocalScale(1.4f);
    return root.Add<CBuildingArrow>(outwards);
}

void CBuildingArrow::Follow(Vec3 center, SInt2 footprint, float seconds) {
    constexpr float bobDistance = 0.8f;
    const float inwards = bobDistance * (1 - std::cos(seconds * Pi)) / 2;
    GetTransform().SetPosition(center + CornerOf(direction) * (CornerOf(footprint) * 0.5f + Vec3(1 - inwards)));
}

CBuildingArrowManager& CBuildingArrowManager::Build(GameObject& root) {
    auto& manager = root.Add<CBuildingArrowManager>();
    manager.shown = root.CreateChild("Shown");
    manager.grid =
        cityLooks::AddFlat(*manager.shown, "Grid", cityModels::GridPatch(9), cityLooks::Overlay()).GetTransform();
    for (const SInt2 step : CellSteps) {
        manager.arrows.emplace_back(CBuildingArrow::Build(manager.shown->CreateChild("Arrow"), step));
    }
    manager.shown->SetActive(false);
    return manager;
}

void CBuildingArrowManager::InitData() {
    time = 0;
    UpdateComponent();
}

void CBuildingArrowManager::ChangeState(EBuildBuildingState state) {
    shown->SetActive(state == EBuildBuildingState::Edit);
}

void CBuildingArrowManager::UpdateComponent() {
    const CCityBuildingBase* building = buildingBuilder->ActiveRequest().Building.Get();
    if (!building) {
        return;
    }
    time += Time::Delta();
    for (const auto& arrow : arrows) {
        arrow->Follow(building->CenterPosition(), building->Size(), time);
    }
    grid->SetPosition(CornerOf(CellOf(building->TargetPosition())));
}

} // namespace tramvik
