#pragma once

#include "platform/base/Ref.h"
#include "traffic/culling/ViewFrustumCulling.h"

namespace tramvik {

/// A vehicle, as its culling sees it.
class ICulledVehicle {
public:
    virtual ~ICulledVehicle() = default;

    virtual int TrafficId() const = 0;
    virtual bool IsActive() const = 0;
    /// Appends the colliders of all its components, in world space, always as many and in the same order.
    virtual void GetColliders(std::vector<Sphere>& spheres) const = 0;
    virtual void Cull(bool isCulled) = 0;
};

/// Culls a traffic vehicle while none of its spheres is in view.
class CViewFrustumCullingTraffic final : public CViewFrustumCulling {
public:
    using CViewFrustumCulling::CViewFrustumCulling;

    void Add(ICulledVehicle& vehicle);
    void Remove(const ICulledVehicle& vehicle);
    /// Every frame, before the vehicle's own update.
    void UpdateVehicle(const ICulledVehicle& vehicle);
    void Release() override;

private:
    struct SVehicleColliders {
        Ref<ICulledVehicle> vehicle;
        int count = 0;
        bool needsUpdate = true;
    };

    static ColliderId IdOf(int trafficId, int collider);

    void OnColliderChanged(ColliderId id, bool isVisible) override;
    void ProcessVehicleColliders(int trafficId);
    void ReadColliders(const ICulledVehicle& vehicle);

    OrderedMap<int, SVehicleColliders> vehicleColliders;
    std::vector<Sphere> spheres;
};

} // namespace tramvik
