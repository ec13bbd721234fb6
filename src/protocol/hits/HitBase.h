#pragma once

#include "platform/json/Members.h"

namespace tramvik {

enum class EHit : int;

/// Any message of the protocol.
struct CHitBase {
    virtual ~CHitBase() = default;

    EHit Hit{};

    TRAMVIK_MEMBERS(Hit)

protected:
    CHitBase() = default;
    CHitBase(const CHitBase&) = default;
    CHitBase& operator=(const CHitBase&) = default;
};

} // namespace tramvik
