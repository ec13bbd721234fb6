#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/MiniGameSafeBoxDurability.h"
#include "protocol/ids/MiniGameSafeBoxType.h"

namespace tramvik {

/// The box over one cell of a safe. The zero value is no box.
struct SMiniGameSafeBox {
    EMiniGameSafeBoxType Type{};
    EMiniGameSafeBoxDurability Durability{};

    bool operator==(const SMiniGameSafeBox&) const = default;

    TRAMVIK_MEMBERS(Type, Durability)
};

} // namespace tramvik
