#pragma once

#include "platform/base/OrderedMap.h"
#include "platform/scene/Component.h"
#include "platform/scene/GameObject.h"
#include "protocol/ids/LiveEvent.h"

namespace tramvik {

class GameObject;

TRAMVIK_FLAGS(ECrateOpeningEventContent, int, None = 0, Standard = 1, EventVehicle = 2, EventCrate = 4, All = -1)

/// Dresses the stage for a live event while one of its crates or vehicles is shown.
class CCrateOpeningLiveEventGraphicsController final : public Component {
public:
    static CCrateOpeningLiveEventGraphicsController& Build(GameObject& root) {
        return root.Add<CCrateOpeningLiveEventGraphicsController>();
    }

    void Refresh(ELiveEvent liveEvent, ECrateOpeningEventContent eventContent);

private:
    OrderedMap<ELiveEvent, Ref<GameObject>> spawnedObjects;
};

} // namespace tramvik
