#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The phases of opening a crate.
TRAMVIK_ENUM(ECrateOpeningState, int,
    None = 0,
    PlayerMovement = 1,
    WaitingForServer = 2,
    Spinning = 3,
    Transition = 4,
    Showcase = 5,
    Reset = 6,
    Switch = 7,
    Shard = 8,
    ShardFinal = 9,
    MultiSpin = 10,
)

/// How much is left of the glass over a vehicle that the player lacks: a quarter for each missing shard.
TRAMVIK_ENUM(ECrateOpeningGlassState, int, None = 0, Full = 1, ThreeQuarters = 2, Half = 3, OneQuarter = 4)

class CCrateOpeningWheelBase;

/// A part of a wheel that follows its state.
class ICrateOpeningWheelComponent {
public:
    virtual ~ICrateOpeningWheelComponent() = default;
    virtual void Init(CCrateOpeningWheelBase& owner) = 0;
    virtual void ChangeState(ECrateOpeningState state) = 0;
    virtual void Release() = 0;
};

} // namespace tramvik
