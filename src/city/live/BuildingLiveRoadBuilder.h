#pragma once

#include "platform/base/Vector.h"
#include "platform/scene/Component.h"
#include "protocol/values/Int2.h"

namespace tramvik {

/// Lays a ring of road round the previewed building. Its front meets a crossing at this object's origin.
class CBuildingLiveRoadBuilder final : public Component {
public:
    /// With the crossing, and the street that leads to it.
    static CBuildingLiveRoadBuilder& Build(GameObject& root);

    /// The plot lies towards -z from the crossing; `size` is along x and z.
    void BuildRoads(SInt2 size);
    void ClearRoads();

private:
    void SetCorners(Vec2 size);
    void FillRoads(Vec2 size);
    /// One straight piece along z, or turned by `yaw`.
    void AddRoad(Vec2 middle, float yaw, float length = 1);

    Ref<GameObject> roads;
};

} // namespace tramvik
