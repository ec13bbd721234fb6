#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

TRAMVIK_ENUM(ESeason, int, None = 0, Christmas = 1)

/// A stretch of every year, both of its days included. It may run across the new year.
struct CSeason {
    struct SDate {
        int Day = 1;
        int Month = 1;
    };

    /// By today's date in UTC.
    bool IsActive() const;

    ESeason Id = ESeason::None;
    SDate From;
    SDate To;
};

} // namespace tramvik
