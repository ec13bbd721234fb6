#include "traffic/nametags/TrafficNameTagManager.h"

#include "playerdata/store/PlayerDataStoreManager.h"
#include "traffic/components/TrafficVehicleComponent.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/vehicles/TrafficVehicleBase.h"
#include "ui/tags/NameTagData.h"
#include "ui/tags/UiNameTagManagerWorld.h"

namespace tramvik {

void CTrafficNameTagManager::Construct(CTrafficManager& traffic, CUiNameTagManagerWorld& tags,
                                       CPlayerDataStoreManager& store) {
    nameTagManager = tags;
    storeManager = store;
    traffic.OnVehiclePremiumDispatched += Bind(this, &CTrafficNameTagManager::OnVehiclePremiumDispatched);
    traffic.OnVehicleReleased += Bind(this, &CTrafficNameTagManager::ReleaseNameTag);
    traffic.OnVehicleFollowed += Bind(this, &CTrafficNameTagManager::ReleaseNameTag);
}

CNameTagDataVehicle CTrafficNameTagManager::GetNameTagData(CTrafficVehicleBase& vehicle) {
    constexpr Vec3 AboveVehicle{0, 5, 0};
    CNameTagDataVehicle data;
    data.SetVehicle(vehicle).SetHidden(vehicle.IsOnQuietStretch());
    data.SetWorldPosition(vehicle.RootComponent().CenterPosition + AboveVehicle);
    return data;
}

void CTrafficNameTagManager::OnVehiclePremiumDispatched(CTrafficVehicleBase& vehicle) {
    if (!storeManager->IsVehicleFollowed(vehicle.VehicleId) && !nameTags.Contains(vehicle)) {
        nameTags.Add(vehicle, nameTagManager->SpawnNameTag(ENameTagType::Vehicle, GetNameTagData(vehicle)));
    }
}

void CTrafficNameTagManager::LateUpdate() {
    for (const auto& [vehicle, tagId] : nameTags) {
        nameTagManager->UpdateNameTag(tagId, GetNameTagData(*vehicle));
    }
}

void CTrafficNameTagManager::ReleaseNameTag(CTrafficVehicleBase& vehicle) {
    if (const int* tagId = nameTags.Find(vehicle)) {
        nameTagManager->ReleaseNameTag(*tagId);
        nameTags.Remove(vehicle);
    }
}

} // namespace tramvik
