/*
 * Splits a duration into days, hours, minutes and seconds and joins the parts into text. GetTime
 * does the arithmetic, largest unit first, while the provider decides the part limit, the wording
 * and the separator. The shared providers are function-local statics, built on first use and kept
 * until the program exits, so spans can point to them.
 */
#include "engine/timetext/KalvexTimeSpan.h"

#include "engine/timetext/KalvexTimeSpanProvider.h"

#include <algorithm>

namespace tramvik {

const IKalvexTimeSpanProvider& SKalvexTimeSpan::DefaultFormat() {
    static const CKalvexTimeSpawnProviderDefault provider(3);
    return provider;
}

const IKalvexTimeSpanProvider& SKalvexTimeSpan::DefaultFormatTwoParts() {
    static const CKalvexTimeSpawnProviderDefault provider(2);
    return provider;
}

const IKalvexTimeSpanProvider& SKalvexTimeSpan::FormatWithNoTrailingZeros() {
    static const CKalvexTimeSpanProviderNoTrailingZeros provider;
    return provider;
}

const IKalvexTimeSpanProvider& SKalvexTimeSpan::HMSFormat() {
    static const CKalvexTimeSpanProviderHMS provider;
    return provider;
}

SKalvexTimeSpan::SKalvexTimeSpan(std::int64_t seconds, const IKalvexTimeSpanProvider& provider)
    : Seconds(std::max<std::int64_t>(0, seconds)), formatProvider(&provider) {}

std::string SKalvexTimeSpan::GetTime() const {
    struct SUnit {
        EKalvexTimeSpanNumberType type;
        std::int64_t seconds;
    };
    static constexpr SUnit units[] = {
        {EKalvexTimeSpanNumberType::Days, 86400},
        {EKalvexTimeSpanNumberType::Hours, 3600},
        {EKalvexTimeSpanNumberType::Minutes, 60},
        {EKalvexTimeSpanNumberType::Seconds, 1},
    };

    std::string text;
    int appendedParts = 0;
    std::int64_t remaining = Seconds;
    for (const SUnit& unit : units) {
        if (appendedParts >= formatProvider->MaxDisplayParts()) {
            break;
        }
        // Taken before the division, so it covers this unit and the smaller ones: for 3600 it is
        // false at hours and true from minutes on.
        const bool isLastPart = remaining == 0;
        const std::int64_t value = remaining / unit.seconds;
        remaining %= unit.seconds;
        // Leading zero units are skipped, but seconds are still offered, so 0 becomes "0s" in the
        // default format and 320 becomes "05:20" in the clock format.
        if (value == 0 && appendedParts == 0 && unit.type != EKalvexTimeSpanNumberType::Seconds) {
            continue;
        }
        const std::string part = formatProvider->ConvertNumberToString(value, unit.type, isLastPart);
        if (part.empty()) {
            continue;
        }
        if (appendedParts++ > 0) {
            text += formatProvider->Separator();
        }
        text += part;
    }
    return text;
}

} // namespace tramvik
