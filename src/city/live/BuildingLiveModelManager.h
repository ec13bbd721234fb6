#pragma once

#include "platform/base/Vector.h"
#include "platform/scene/Component.h"
#include "protocol/ids/CityBuildingId.h"

namespace tramvik {

class CBuildingLiveRoadBuilder;
class CCameraMovementLive;

/// Stands the previewed building in its ring of road, and has the camera circle it at a distance that fits.
class CBuildingLiveModelManager final : public Component {
public:
    static CBuildingLiveModelManager& Build(GameObject& root, CCameraMovementLive& camera);

    void SpawnModel(ECityBuildingId building);
    void DisposeModel();

private:
    void FrameModel(Vec3 middle, Vec3 size);

    Ref<CBuildingLiveRoadBuilder> roadBuilder;
    Ref<GameObject> modelHolder;
    Ref<CCameraMovementLive> cameraMovement;
    Ref<GameObject> instantiatedBuildingModel;
};

} // namespace tramvik
