#pragma once

#include "platform/base/Color.h"
#include <cstdint>
#include <string>

namespace tramvik {

/// Writes balances, stocks and most prices, with their digits in groups. What a view writes without it, such as the
/// "x1500" of a reward or the points of a challenge, stands in plain digits on purpose.
class CValueFormatter {
public:
    /// 1234567 is "1 234 567".
    static std::string ToStringIntFormat(std::int64_t value);
    /// "x1 234", for a gain or a stock beside its icon.
    static std::string ToStringTimes(std::int64_t amount);
    /// "120/1 000".
    static std::string ToStringProgress(std::int64_t done, std::int64_t total);
    /// "12 / 30", with the first in the warning colour while it falls short.
    static std::string ToStringHaveNeed(std::int64_t have, std::int64_t need, bool inGroups = true);
    /// Without groups, and in the warning colour at zero.
    static std::string ToStringCount(int count);
    /// "In warehouse: 12", with the count in the warning colour at zero.
    static std::string ToStringNamedCount(std::string_view name, int count);
    /// The colour of an amount that the player lacks.
    static Color InsufficientColor();
};

} // namespace tramvik
