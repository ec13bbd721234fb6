#pragma once

#include "protocol/ids/VehicleId.h"

namespace tramvik {

/// An observer of the vehicles manager. It inherits the interfaces of the changes that it wants to hear of, and is
/// also a `Trackable`.
class IVehicleObserver {
public:
    virtual ~IVehicleObserver() = default;
};

class IVehicleChangeObserver : public virtual IVehicleObserver {
public:
    virtual void OnVehicleChanged(EVehicleId id) = 0;
};

class IVehicleAddObserver : public virtual IVehicleObserver {
public:
    virtual void OnVehicleAdded(EVehicleId id) = 0;
};

class IVehicleRepairObserver : public virtual IVehicleObserver {
public:
    virtual void OnVehicleRepaired(EVehicleId id) = 0;
};

class IVehicleEvolveObserver : public virtual IVehicleObserver {
public:
    virtual void OnVehicleEvolved(EVehicleId id) = 0;
};

} // namespace tramvik
