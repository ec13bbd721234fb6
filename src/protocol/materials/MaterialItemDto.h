#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

/// The stock of one material.
struct CMaterialItemDto {
    EMaterialId Id{};
    int Amount = 0;

    bool operator==(const CMaterialItemDto&) const = default;

    TRAMVIK_MEMBERS(Id, Amount)
};

} // namespace tramvik
