#pragma once

#include "config/buildings/BuildingVisual.h"
#include "core/input/CollisionHandler.h"
#include "platform/base/Vector.h"
#include "platform/scene/Component.h"
#include "platform/scene/Layer.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/CityBuildingVariant.h"

namespace tramvik {

class CBuildingMotion;
class CCityBuildingBase;
class CCityBuildingBatchBase;
class GameObject;
class Transform;

/// Passes the taps on a look to its building.
class CCityBuildingCollider final : public Component, public ICollisionHandler {
public:
    void OnPointerClick() override;
    void OnPointerHold() override;

    void SetState(bool enabled);
    float GetBoundsHeight() const;

    Ref<CCityBuildingBase> Building;
};

/// One look of a building: a colour variant at one stage of growth.
class CCityBuildingVariant final : public Component {
public:
    static CCityBuildingVariant& Build(GameObject& root, ECityBuildingId id, ECityBuildingVariant variant,
                                       EBuildingVisual visual);

    /// Leaves it hidden.
    void Init(CCityBuildingBase& building);
    void SetState(bool enabled);
    void SetCollisionLayer(Layer layer);
    Vec3 NameTagPosition() const;

    ECityBuildingVariant BuildingVariant{};
    EBuildingVisual BuildingVisual{};
    Ref<CCityBuildingBatchBase> BatchBase;
    /// Null if nothing moves there.
    Ref<CBuildingMotion> Motion;
    float BuildingHeight = 0;
    float VertexAnimationIntensity = 0;

private:
    Ref<CCityBuildingCollider> buildingCollider;
    Ref<Transform> nameTagPosition;
};

} // namespace tramvik
