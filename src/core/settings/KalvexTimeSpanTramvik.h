#pragma once

#include "engine/timetext/KalvexTimeSpan.h"

namespace tramvik {

/// The two ways in which menus write a duration.
class CKalvexTimeSpanTramvik {
public:
    /// 1h 5m
    static std::string GetDurationDefaultFormatTwoParts(std::int64_t seconds) {
        return SKalvexTimeSpan(seconds, SKalvexTimeSpan::DefaultFormatTwoParts()).GetTime();
    }

    /// 1h
    static std::string GetDurationNoTrailingZeros(std::int64_t seconds) {
        return SKalvexTimeSpan(seconds, SKalvexTimeSpan::FormatWithNoTrailingZeros()).GetTime();
    }
};

} // namespace tramvik
