#pragma once

#include "city/builder/BuildingBuilderComponent.h"
#include "city/grid/Cell.h"
#include "platform/scene/Component.h"
#include "protocol/values/Int2.h"

namespace tramvik {

class CCityGrid;
class CGameModeControllerCity;
class GameObject;

/// A pooled column on one cell of the carried building.
class CBuildingPedestal final : public Component {
public:
    static CBuildingPedestal& Build(GameObject& root);

    void Show(SInt2 cell, float height, bool isFree);
};

/// While any cell under the carried building is taken, marks each of them red or green.
class CBuildingPedestalManager final : public CBuildingBuilderComponent {
public:
    void Construct(CCityGrid& grid, CGameModeControllerCity& city);
    void ChangeState(EBuildBuildingState /*state*/) override { SetPedestalCount(0); }
    void UpdateComponent() override;

private:
    void SetPedestalCount(int count);

    std::vector<Ref<CBuildingPedestal>> buildingPedestals;
    Ref<CCityGrid> cityGrid;
    Ref<CGameModeControllerCity> gameModeControllerCity;
};

} // namespace tramvik
