/*
 * Registers the spheres of a vehicle as separate colliders and culls the vehicle as a whole. A
 * change to one sphere makes ProcessVehicleColliders look at all of them again.
 */
#include "traffic/culling/ViewFrustumCullingTraffic.h"

namespace tramvik {

CViewFrustumCulling::ColliderId CViewFrustumCullingTraffic::IdOf(int trafficId, int collider) {
    // The collider index fills the upper 32 bits and the traffic id the lower: vehicle 7 with
    // collider 2 gives 8589934599. The unsigned cast keeps the sign bits of a negative id out of
    // the upper half.
    return ColliderId{collider} << 32 | static_cast<std::uint32_t>(trafficId);
}

void CViewFrustumCullingTraffic::Add(ICulledVehicle& vehicle) {
    Remove(vehicle);
    ReadColliders(vehicle);
    int count = 0;
    for (const auto& [center, radius] : spheres) {
        SpawnCollider(IdOf(vehicle.TrafficId(), count++), center, radius);
    }
    vehicleColliders.Add(vehicle.TrafficId(), {vehicle, count});
}

void CViewFrustumCullingTraffic::Remove(const ICulledVehicle& vehicle) {
    // An unknown vehicle yields a default entry with a count of 0, so nothing is released.
    const int count = vehicleColliders.GetOr(vehicle.TrafficId()).count;
    for (int collider = 0; collider < count; ++collider) {
        ReleaseCollider(IdOf(vehicle.TrafficId(), collider));
    }
    vehicleColliders.Remove(vehicle.TrafficId());
}

void CViewFrustumCullingTraffic::UpdateVehicle(const ICulledVehicle& vehicle) {
    SVehicleColliders* entry = vehicleColliders.Find(vehicle.TrafficId());
    if (!entry) {
        return;
    }
    // The first update after Add settles the culling even if no sphere has reported a change, as
    // one that starts out of view may not.
    if (std::exchange(entry->needsUpdate, false)) {
        ProcessVehicleColliders(vehicle.TrafficId());
    }
    ReadColliders(vehicle);
    int collider = 0;
    for (const auto& [center, radius] : spheres) {
        ReplaceCollider(IdOf(vehicle.TrafficId(), collider++), center, radius);
    }
}

void CViewFrustumCullingTraffic::Release() {
    CViewFrustumCulling::Release();
    vehicleColliders = {};
}

void CViewFrustumCullingTraffic::OnColliderChanged(ColliderId id, bool) {
    ProcessVehicleColliders(static_cast<int>(static_cast<std::uint32_t>(id)));
}

void CViewFrustumCullingTraffic::ProcessVehicleColliders(int trafficId) {
    const SVehicleColliders entry = vehicleColliders.GetOr(trafficId);
    // An inactive vehicle keeps the state it had.
    if (!entry.vehicle || !entry.vehicle->IsActive()) {
        return;
    }
    bool isSeen = false;
    for (int collider = 0; collider < entry.count && !isSeen; ++collider) {
        isSeen = IsVisible(IdOf(trafficId, collider));
    }
    entry.vehicle->Cull(!isSeen);
}

void CViewFrustumCullingTraffic::ReadColliders(const ICulledVehicle& vehicle) {
    spheres.clear();
    vehicle.GetColliders(spheres);
}

} // namespace tramvik
