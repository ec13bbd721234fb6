#pragma once

#include "city/builder/BuildingBuilderComponent.h"
#include "platform/base/Vector.h"
#include "protocol/values/Int2.h"

namespace tramvik {

/// Bobs beside one side of the carried building.
class CBuildingArrow final : public Component {
public:
    explicit CBuildingArrow(SInt2 outwards) : direction(outwards) {}
    static CBuildingArrow& Build(GameObject& root, SInt2 outwards);

    /// `seconds` is how long it has been bobbing.
    void Follow(Vec3 center, SInt2 footprint, float seconds);

private:
    SInt2 direction;
};

/// Four arrows and a patch of grid, which say that the building can be dragged.
class CBuildingArrowManager final : public CBuildingBuilderComponent {
public:
    static CBuildingArrowManager& Build(GameObject& root);

    void InitData() override;
    void ChangeState(EBuildBuildingState state) override;
    void UpdateComponent() override;

private:
    std::vector<Ref<CBuildingArrow>> arrows;
    Ref<Transform> grid;
    Ref<GameObject> shown;
    float time = 0;
};

} // namespace tramvik
