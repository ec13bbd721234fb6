#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/Hit.h"

namespace tramvik {

/// Any message of the protocol.
struct CHitBase {
    virtual ~CHitBase() = default;

    EHit Hit = EHit::None;

    TRAMVIK_MEMBERS(Hit)

protected:
    CHitBase() = default;
    CHitBase(const CHitBase&) = default;
    CHitBase& operator=(const CHitBase&) = default;
};

} // namespace tramvik
