#pragma once

#include "city/builder/BuildingBuilderComponent.h"
#include "city/grid/Cell.h"
#include "platform/base/OrderedMap.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/values/Int2.h"

namespace tramvik {

class CBuildingOutline;
class CCityBuildingBase;
class CCityBuildingManager;
class GameObject;

/// The square on the ground that a carried support building reaches.
class CBuildingRange final : public Component {
public:
    static CBuildingRange& Build(GameObject& root);

    void SetBuilding(const CCityBuildingBase& support);
    void Release();

private:
    void LateUpdate() override;

    Ref<const CCityBuildingBase> building;
};

/// Shows which buildings boost the carried one or are boosted by it, and tells the menu what that comes to.
class CBuildingRangeManager final : public CBuildingBuilderComponent {
public:
    static constexpr float CollisionTick = 0.1f;

    static CBuildingRangeManager& Build(GameObject& root);

    void Construct(CCityBuildingManager& buildings);
    void InitData() override;
    void ChangeState(EBuildBuildingState state) override;
    void UpdateComponent() override;
    void Release() override;
    static bool IsAffectedBuildingHighlightAvailable(ECityBuildingId id);

private:
    void ProcessSupport();
    void ProcessEconomy();
    void SetOutline(CCityBuildingBase& building, bool isShown);

    OrderedMap<SInt2, Ref<CBuildingOutline>> collisions;
    Ref<CBuildingRange> activeRange;
    Ref<CCityBuildingBase> activeBuilding;
    Ref<CCityBuildingManager> buildingManager;
    float time = 0;
};

} // namespace tramvik
