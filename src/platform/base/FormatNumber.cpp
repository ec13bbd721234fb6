/*
 * Turns integers and floating-point values into text under a standard pattern such as "N2" or a
 * custom one such as "#,0.00;(0)". On the custom path the value is first written as text and
 * parsed into a string of decimal digits, so rounding and layout work on characters and not on
 * binary fractions. The standard decimal layouts are rewritten as custom patterns to share that
 * path, while general and hexadecimal forms are printed directly. A number must be rounded for its
 * section before it is printed, because the printing step never cuts digits.
 */
#include "platform/base/Format.h"
#include "platform/base/Strings.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <charconv>
#include <cmath>
#include <fmt/core.h>

namespace tramvik {
namespace {

/// A number as decimal digits, 0.digits x 10^point, so that rounding sees what a reader would see.
struct DecimalDigits {
    bool negative = false;
    // No trailing zeros, and empty for zero. With digits "125", a point of 3 means 125, 1 means
    // 1.25 and -1 means 0.0125.
    std::string digits;
    int point = 0;

    /// Reads "-1.25e+02" or "125".
    static DecimalDigits Parse(std::string_view text) {
        DecimalDigits number;
        number.negative = text.starts_with('-');
        text.remove_prefix(number.negative);
        const std::size_t e = text.find('e');
        number.digits = Replace(text.substr(0, e), ".", "");
        // Scientific text has one digit before its dot, so the point is the exponent plus one:
        // "1.25e+02" gives 3. Text without an exponent must be a whole number, since its length is
        // taken as the point.
        number.point = e == std::string_view::npos ? static_cast<int>(text.size()) : *ParseInt(text.substr(e + 1)) + 1;
        number.DropTrailingZeros();
        return number;
    }

    bool IsZero() const { return digits.empty(); }
    std::string Sign() const { return negative && !IsZero() ? "-" : ""; }

    // When there are only zeros the search gives npos, and npos + 1 wraps to 0, so the whole
    // string is erased and the number becomes zero.
    void DropTrailingZeros() { digits.erase(digits.find_last_not_of('0') + 1); }

    // Rounds half away from zero, as the sign plays no part. 1.005 to 2 decimals keeps 3 of the
    // digits "1005", sees the 5 and gives "101", which is 1.01.
    void Round(int decimals) {
        const int kept = point + decimals;
        if (kept >= std::ssize(digits)) {
            return;
        }
        // A negative count means that the first digit lies beyond the rounding place, as in 0.004
        // to 1 decimal, so the result is zero.
        const bool up = kept >= 0 && digits[kept] >= '5';
        digits.resize(std::max(kept, 0));
        if (up) {
            // Trailing nines would carry, so they are dropped and the digit before them goes up.
            // When nothing is left, a new leading digit moves the point: 9.96 to 1 decimal goes
            // from "99" to "1" with point 2, which is 10.
            digits.erase(digits.find_last_not_of('9') + 1);
            if (digits.empty()) {
                digits = "0";
                ++point;
            }
            ++digits.back();
        }
        DropTrailingZeros();
    }

    /// At least `width` digits; none for a zero of width 0.
    std::string Whole(int width) const {
        std::string whole = digits;
        // Pads as well as cuts: "12" with point 4 becomes "1200", and a point of 0 or less leaves
        // no whole digits.
        whole.resize(IsZero() ? 0 : std::max(point, 0), '0');
        return whole.insert(0, std::max<int>(0, width - std::ssize(whole)), '0');
    }

    std::string Fraction(int width) const {
        std::string fraction;
        if (!IsZero()) {
            fraction =
                point < 0 ? std::string(-point, '0') + digits : digits.substr(std::min<int>(point, std::ssize(digits)));
        }
        // Only lengthens, so digits beyond the width stay.
        fraction.resize(std::max<int>(width, std::ssize(fraction)), '0');
        return fraction;
    }
};

/// One section of a custom pattern, such as "### ##0.##".
class NumberSection {
public:
    // Keeps views into the pattern, which must outlive this object.
    explicit NumberSection(std::string_view section) {
        const std::size_t dot = section.find('.');
        whole = section.substr(0, dot);
        fraction = dot == std::string_view::npos ? "" : section.substr(dot + 1);
        isPercent = ContainsText(section, "%");
    }

    DecimalDigits Round(DecimalDigits number) const {
        // Moves the point before rounding, so that 0.125 under "0%" rounds as 12.5 and prints 13%.
        number.point += isPercent ? 2 : 0;
        number.Round(CountPlaces(fraction));
        return number;
    }

    std::string Print(const DecimalDigits& number) const { return PrintWhole(number) + PrintFraction(number); }

private:
    static bool IsPlace(char c) { return c == '0' || c == '#'; }
    static int CountPlaces(std::string_view part) { return static_cast<int>(std::ranges::count_if(part, IsPlace)); }

    std::string PrintWhole(const DecimalDigits& number) const {
        // Zeros are forced from the first '0' on, even where '#' follows it; a part without '0'
        // prints no digit for a zero.
        const std::string digits = number.Whole(CountPlaces(whole.substr(std::min(whole.find('0'), whole.size()))));
        const int count = static_cast<int>(digits.size());
        const bool grouped = ContainsText(whole, ",");
        int placesLeft = CountPlaces(whole);
        int printed = 0;
        std::string text;
        const auto printUpTo = [&](int end) {
            while (printed < end) {
                text += digits[printed++];
                if (grouped && printed < count && (count - printed) % 3 == 0) {
                    text += ',';
                }
            }
        };
        for (const char c : whole) {
            if (IsPlace(c)) {
                // Leaves one digit for each place still to come, so the first place also takes any
                // surplus: 1234567 under "### ##0" prints "1234 567". With fewer digits than
                // places the bound is too low at first and nothing is printed.
                printUpTo(count - --placesLeft);
            } else if (c != ',') {
                text += c;
            }
        }
        if (!fraction.empty()) {
            // Matters when no place stands before the dot: ".00" still prints 12.5 as "12.50". A
            // section with neither places nor a dot prints its text alone.
            printUpTo(count);
        }
        return text;
    }

    std::string PrintFraction(const DecimalDigits& number) const {
        // Zeros are forced up to the last '0', so "0#" needs at least one digit. Without a '0' the
        // npos + 1 wraps to an empty part.
        const std::string digits = number.Fraction(CountPlaces(fraction.substr(0, fraction.rfind('0') + 1)));
        // The dot goes when no digit follows it, but other text, such as " %", is still printed.
        std::string text = digits.empty() ? "" : ".";
        std::size_t printed = 0;
        for (const char c : fraction) {
            if (!IsPlace(c)) {
                text += c;
            } else if (printed < digits.size()) {
                text += digits[printed++];
            }
        }
        return text;
    }

    std::string_view whole;
    std::string_view fraction;
    bool isPercent = false;
};

std::string PrintCustomNumber(const DecimalDigits& number, std::string_view pattern) {
    constexpr std::size_t negativeSection = 1;
    constexpr std::size_t zeroSection = 2;
    const std::vector<std::string_view> sections = SplitViews(pattern, ';');
    // A section that is absent or empty falls back to the first.
    const auto pick = [&](std::size_t index) {
        return index < sections.size() && !sections[index].empty() ? index : 0;
    };

    std::size_t chosen = number.negative ? pick(negativeSection) : 0;
    const DecimalDigits rounded = NumberSection(sections[chosen]).Round(number);
    // Tested after rounding, so -0.4 under "0;(0);none" prints "none", and under "0;(0)" it prints
    // "0" without a sign.
    if (rounded.IsZero()) {
        chosen = pick(zeroSection);
    }
    // Only the first section gets an automatic minus; the negative section has to show the sign
    // itself, so -5 under "0;(0)" prints "(5)".
    return (chosen == 0 ? rounded.Sign() : "") + NumberSection(sections[chosen]).Print(rounded);
}

/// A letter and an optional precision, such as "N0".
struct StandardNumberPattern {
    char letter = 'G';
    std::optional<int> precision;

    // Gives nullopt for anything but a known letter, in either case, with up to two digits;
    // callers then read the text as a custom pattern.
    static std::optional<StandardNumberPattern> Parse(std::string_view pattern) {
        if (pattern.empty()) {
            return StandardNumberPattern();
        }
        const char letter = static_cast<char>(std::toupper(static_cast<unsigned char>(pattern.front())));
        const std::string_view precision = pattern.substr(1);
        if (!ContainsText("DFGNPRX", {&letter, 1}) || precision.size() > 2 ||
            precision.find_first_not_of("0123456789") != std::string_view::npos) {
            return std::nullopt;
        }
        return StandardNumberPattern{letter, ParseInt(precision)};
    }

    // These letters ignore any precision.
    bool IsGeneral() const { return letter == 'G' || letter == 'R'; }

    std::string AsCustom() const {
        const std::string decimals = "." + std::string(precision.value_or(2), '0');
        switch (letter) {
        case 'F':
            return "0" + decimals;
        case 'N':
            return "#,0" + decimals;
        case 'P':
            return "#,0" + decimals + " %";
        default:
            // "D5" becomes "00000", so 42 prints as 00042; at least one place is kept even for
            // "D0".
            return std::string(std::max(1, precision.value_or(1)), '0');
        }
    }
};

template <class Integer> std::string PrintInteger(Integer value, std::string_view pattern) {
    const auto standard = StandardNumberPattern::Parse(pattern);
    if (standard && standard->IsGeneral()) {
        return std::to_string(value);
    }
    if (standard && standard->letter == 'X') {
        // The cast gives negative values their 64-bit two's complement form, so -1 prints as
        // sixteen f digits.
        const std::string hex =
            fmt::format("{:0{}x}", static_cast<std::uint64_t>(value), standard->precision.value_or(1));
        return pattern.front() == 'X' ? ToUpperAscii(hex) : hex;
    }
    return PrintCustomNumber(DecimalDigits::Parse(std::to_string(value)), standard ? standard->AsCustom() : pattern);
}

std::string PrintShortest(const DecimalDigits& number) {
    constexpr int smallestPlainPoint = -3;
    constexpr int largestPlainPoint = 15;
    if (!number.IsZero() && (number.point < smallestPlainPoint || number.point > largestPlainPoint)) {
        // Printed again with point 1, which is in the plain range, so the recursion ends after one
        // step. Digits "15" with point 21 give "1.5E+20".
        return PrintShortest({number.negative, number.digits, 1}) + fmt::format("E{:+03}", number.point - 1);
    }
    const std::string fraction = number.Fraction(0);
    return number.Sign() + number.Whole(1) + (fraction.empty() ? "" : ".") + fraction;
}

template <class Real> std::string PrintReal(Real value, std::string_view pattern) {
    if (!std::isfinite(value)) {
        return std::isnan(value) ? "NaN" : value < 0 ? "-Infinity" : "Infinity";
    }
    std::array<char, 32> text{};
    const auto standard = StandardNumberPattern::Parse(pattern);
    if (standard && standard->IsGeneral()) {
        const char* end = std::to_chars(text.begin(), text.end(), value, std::chars_format::scientific).ptr;
        return PrintShortest(DecimalDigits::Parse({text.data(), end}));
    }
    // Only the digits that the type really holds take part in rounding, so 1.005 reads as a tie.
    constexpr int reliableDigits = std::is_same_v<Real, float> ? 7 : 15;
    // The precision counts digits after the first one, hence the minus one. The double 1.005
    // becomes 1.00500000000000e+00, and "0.00" prints 1.01.
    const char* end =
        std::to_chars(text.begin(), text.end(), value, std::chars_format::scientific, reliableDigits - 1).ptr;
    return PrintCustomNumber(DecimalDigits::Parse({text.data(), end}), standard ? standard->AsCustom() : pattern);
}

} // namespace

std::string FormatNumber(std::int64_t value, std::string_view pattern) {
    return PrintInteger(value, pattern);
}

std::string FormatNumber(std::uint64_t value, std::string_view pattern) {
    return PrintInteger(value, pattern);
}

// Stays a float down to to_chars, which finds the shortest text for that type: 0.1f prints as 0.1,
// while widened to double it would print as 0.10000000149011612.
std::string FormatNumber(float value, std::string_view pattern) {
    return PrintReal(value, pattern);
}

std::string FormatNumber(double value, std::string_view pattern) {
    return PrintReal(value, pattern);
}

} // namespace tramvik
