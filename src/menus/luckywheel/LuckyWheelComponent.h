#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

class CMenuLuckyWheel;

TRAMVIK_ENUM(ELuckyWheelState, int, None = 0, Waiting = 1, Starting = 2, Spinning = 3, Claiming = 4)

/// A part of the lucky wheel's menu that follows what the wheel does.
class ILuckyWheelComponent {
public:
    virtual ~ILuckyWheelComponent() = default;
    virtual void Init(CMenuLuckyWheel& menu) = 0;
    virtual void ChangeState(ELuckyWheelState state) = 0;
    virtual void Release() = 0;
};

} // namespace tramvik
