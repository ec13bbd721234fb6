/*
 * Turns amounts into text for labels, with colour tags where an amount is lacking. Grouping is
 * done in ToStringIntFormat, which most of the other writers build on, and the warning colour
 * comes from the shared config.
 */
#include "ui/widgets/prices/ValueFormatter.h"

#include "core/assets/Resources.h"

namespace tramvik {

std::string CValueFormatter::ToStringIntFormat(std::int64_t value) {
    std::string text = std::to_string(value);
    const size_t firstDigit = value < 0 ? 1 : 0;
    // Works from the right, so an insertion does not move the places still to come. With -1234 the
    // end goes from 5 to 2: one space goes in at 2, which gives "-1 234", and the minus sign never
    // gets a space after it.
    for (size_t end = text.size(); end > firstDigit + 3; end -= 3) {
        text.insert(end - 3, " ");
    }
    return text;
}

std::string CValueFormatter::ToStringTimes(std::int64_t amount) {
    return Format("x{0}", ToStringIntFormat(amount));
}

std::string CValueFormatter::ToStringProgress(std::int64_t done, std::int64_t total) {
    return Format("{0}/{1}", ToStringIntFormat(done), ToStringIntFormat(total));
}

std::string CValueFormatter::ToStringHaveNeed(std::int64_t have, std::int64_t need, bool inGroups) {
    const auto write = [inGroups](std::int64_t value) {
        return inGroups ? ToStringIntFormat(value) : std::to_string(value);
    };
    // An exact match counts as enough: 30 of 30 has no colour tag.
    if (have >= need) {
        return Format("{0} / {1}", write(have), write(need));
    }
    return Format("<color={0}>{1}</color> / {2}", InsufficientColor().ToString(), write(have), write(need));
}

std::string CValueFormatter::ToStringCount(int count) {
    return count == 0
               ? Format("<color=#{0}>{1}</color>", CResources::Instance().ConfigColors.InsufficientAmount.Code(), count)
               : std::to_string(count);
}

std::string CValueFormatter::ToStringNamedCount(std::string_view name, int count) {
    const CConfigColors& colors = CResources::Instance().ConfigColors;
    return Format("{0}: <color=#{1}>{2}</color>", name,
                  (count < 1 ? colors.InsufficientAmount : colors.ContractValueText).Code(), ToStringIntFormat(count));
}

Color CValueFormatter::InsufficientColor() {
    return CResources::Instance().ConfigColors.InsufficientAmount;
}

} // namespace tramvik
