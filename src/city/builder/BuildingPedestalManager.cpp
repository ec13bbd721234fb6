#include "city/builder/BuildingPedestalManager.h"

#include "art/city/CityModels.h"
#include "city/GameModeControllerCity.h"
#include "city/builder/BuildingBuilder.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingVariant.h"
#include "city/grid/CityGrid.h"
#include "city/landscape/CityLooks.h"
#include "core/assets/PoolHolder.h"
#include "engine/pools/PoolControllerBase.h"
#include "platform/base/Lists.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/RenderFwd.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

CBuildingPedestal& CBuildingPedestal::Build(GameObject& root) {
    root.Add<CPoolIdOthers>();
    root.Add<MeshRenderer>(nullptr, cityLooks::Overlay());
    return root.Add<CBuildingPedestal>();
}

void CBuildingPedestal::Show(SInt2 cell, float height, bool isFree) {
    static const MeshPtr red = cityModels::Glow({0.85f, 0, 0, 0.5f});
    static const MeshPtr green = cityModels::Glow({0, 0.75f, 0, 0.5f});
    Object().Get<MeshRenderer>().SetMesh(isFree ? green : red);
    GetTransform().SetPosition(CenterOf(cell));
    GetTransform().SetLocalScale({1, height, 1});
}

void CBuildingPedestalManager::Construct(CCityGrid& grid, CGameModeControllerCity& city) {
    cityGrid = grid;
    gameModeControllerCity = city;
}

void CBuildingPedestalManager::UpdateComponent() {
    const CCityBuildingBase* building = buildingBuilder->ActiveRequest().Building.Get();
    if (!building || buildingBuilder->ActiveState() != EBuildBuildingState::Edit ||
        buildingBuilder->IsBuildingPositionValid()) {
        SetPedestalCount(0);
        return;
    }
    const SInt2 size = building->Size();
    SetPedestalCount(size.x * size.y);
    for (int i = 0; i < size.x * size.y; ++i) {
        const SInt2 cell = building->GridPosition() + SInt2{i % size.x, i / size.x};
        buildingPedestals[i]->Show(cell, building->ActiveVariant()->BuildingHeight + 1.5f, cityGrid->TryBuild(cell));
    }
}

void CBuildingPedestalManager::SetPedestalCount(int count) {
    CPoolControllerBase& pool = gameModeControllerCity->PoolHolder.Others();
    while (CountOf(buildingPedestals) < count) {
        buildingPedestals.emplace_back(pool.Get<CBuildingPedestal>(ToUnderlying(EPoolOthers::BuildingPedestal)));
    }
    while (CountOf(buildingPedestals) > count) {
        pool.Return(buildingPedestals.back()->Object());
        buildingPedestals.pop_back();
    }
}

} // namespace tramvik
