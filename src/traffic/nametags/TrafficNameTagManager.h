#pragma once

#include "platform/base/OrderedMap.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CNameTagDataVehicle;
class CPlayerDataStoreManager;
class CTrafficManager;
class CTrafficVehicleBase;
class CUiNameTagManagerWorld;

/// Keeps a tag over each vehicle on offer that the player has never followed.
class CTrafficNameTagManager final : public Component {
public:
    void Construct(CTrafficManager& traffic, CUiNameTagManagerWorld& tags, CPlayerDataStoreManager& store);

private:
    static CNameTagDataVehicle GetNameTagData(CTrafficVehicleBase& vehicle);

    void LateUpdate() override;
    void OnVehiclePremiumDispatched(CTrafficVehicleBase& vehicle);
    void ReleaseNameTag(CTrafficVehicleBase& vehicle);

    Ref<CUiNameTagManagerWorld> nameTagManager;
    Ref<CPlayerDataStoreManager> storeManager;
    OrderedMap<Ref<CTrafficVehicleBase>, int> nameTags;
};

} // namespace tramvik
