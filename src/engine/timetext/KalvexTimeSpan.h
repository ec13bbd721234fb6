#pragma once

#include <cstdint>
#include <string>

namespace tramvik {

class IKalvexTimeSpanProvider;

/// A duration in whole seconds and the way to write it: every countdown becomes text through this.
struct SKalvexTimeSpan {
    static const IKalvexTimeSpanProvider& DefaultFormat();             ///< 1h 5m 20s
    static const IKalvexTimeSpanProvider& DefaultFormatTwoParts();     ///< 1h 5m
    static const IKalvexTimeSpanProvider& FormatWithNoTrailingZeros(); ///< 1h
    static const IKalvexTimeSpanProvider& HMSFormat();                 ///< 01:05:20

    /// A negative duration counts as zero. The provider must outlive the span.
    explicit SKalvexTimeSpan(std::int64_t seconds, const IKalvexTimeSpanProvider& provider = DefaultFormat());

    std::string GetTime() const;

    std::int64_t Seconds;

private:
    const IKalvexTimeSpanProvider* formatProvider;
};

} // namespace tramvik
