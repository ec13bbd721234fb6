#pragma once

#include "platform/base/Enum.h"
#include <memory>

namespace tramvik {

class CTrafficVehicleBase;

TRAMVIK_ENUM(ETrafficVehicleState, int, None = 0, Wait = 1, Move = 2, Release = 3, Spawn = 4, SpeedUp = 5)

/// A stage of a run. A vehicle has one object of each kind, which it uses again for every run.
class CTrafficVehicleState {
public:
    /// Null for `None`.
    static std::unique_ptr<CTrafficVehicleState> Create(ETrafficVehicleState kind, CTrafficVehicleBase& vehicle);

    explicit CTrafficVehicleState(CTrafficVehicleBase& owner) : vehicle(owner) {}
    virtual ~CTrafficVehicleState() = default;

    // The first two may change the vehicle's state, and even start its next run.
    virtual void Start() = 0;
    virtual void Update() = 0;
    virtual void Release() {}

protected:
    CTrafficVehicleBase& vehicle;
    float stateTime = 0;
};

} // namespace tramvik
