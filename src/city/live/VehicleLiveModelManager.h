#pragma once

#include "core/scenes/SceneId.h"
#include "platform/scene/Component.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

class GameObject;

/// Shows one vehicle on the move: it stays in place while its scenery goes by.
class CVehicleLiveModelManager final : public Component {
public:
    static CVehicleLiveModelManager& Build(GameObject& root, ESceneId scene);

    void SpawnModel(EVehicleId id);
    void DisposeModel();

private:
    Ref<GameObject> instantiatedVehicleModel;
};

} // namespace tramvik
