#pragma once

#include "crate/scene/CrateOpeningState.h"
#include "platform/base/Trackable.h"

namespace tramvik {

class CCrateOpeningManager;
class CCrateOpeningWheelBase;

/// One phase of a wheel. It is made when the phase begins, and decides by itself when to end it.
class CCrateOpeningState : public Trackable {
public:
    /// Null for `None`.
    static std::shared_ptr<CCrateOpeningState> Create(ECrateOpeningState state, CCrateOpeningWheelBase& wheel);

    explicit CCrateOpeningState(CCrateOpeningWheelBase& owner);

    virtual void Start() {}
    virtual void Release() {}
    void Tick();

protected:
    virtual void Update() {}
    /// True in the one frame in which the state's time passes `seconds`.
    bool Passes(float seconds) const { return previousTime <= seconds && stateTime > seconds; }
    void SendHoldersAway() const;
    void BringHoldersBack() const;

    CCrateOpeningWheelBase& wheel;
    CCrateOpeningManager& manager;
    float stateTime = 0;

private:
    float previousTime = 0;
};

} // namespace tramvik
