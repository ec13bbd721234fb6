#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/CustomPlayerData.h"

namespace tramvik {

/// A flag uses `BoolValue`; a counter or an event number uses `IntValue`.
struct CCustomPlayerDataValueDto {
    bool BoolValue = false;
    int IntValue = 0;

    TRAMVIK_MEMBERS(BoolValue, IntValue)
};

/// One of the player's custom flags or counters.
struct CCustomPlayerDataDto {
    ECustomPlayerData Id{};
    CCustomPlayerDataValueDto Value;

    TRAMVIK_MEMBERS(Id, Value)
};

} // namespace tramvik
