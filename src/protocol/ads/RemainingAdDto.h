#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/AdType.h"

#include <cstdint>

namespace tramvik {

/// How often one kind of advert may still be watched.
struct CRemainingAdDto {
    EAdType AdType{};
    int RemainingUsesCount = 0;
    std::int64_t NextUseTime = 0;

    bool operator==(const CRemainingAdDto&) const = default;

    TRAMVIK_MEMBERS(AdType, RemainingUsesCount, NextUseTime)
};

} // namespace tramvik
