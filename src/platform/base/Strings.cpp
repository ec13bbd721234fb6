/*
 * Trims, splits, searches, replaces, changes ASCII case and parses whole numbers. `ParseInt` and
 * `ParseLong` share `ParseWhole`, which trims first; the case functions share `MoveLetters`.
 * `Trim` and `SplitViews` return views, so the caller's text must outlive them, while `Split`,
 * `Replace` and the case functions return copies.
 */
#include "platform/base/Strings.h"

#include <charconv>

namespace tramvik {
namespace {

template <class Number> std::optional<Number> ParseWhole(std::string_view text) {
    text = Trim(text);
    // `from_chars` takes a minus but no plus, so one plus is dropped here. "+-5" keeps its plus
    // and fails.
    if (text.starts_with('+') && !text.starts_with("+-")) {
        text.remove_prefix(1);
    }
    Number value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // Overflow and empty text set the error; "12a" sets none, but its end stops at the letter, so
    // it fails too.
    return error == std::errc() && end == text.data() + text.size() ? std::optional(value) : std::nullopt;
}

std::string MoveLetters(std::string_view text, char fromA, char toA) {
    std::string moved(text);
    for (char& c : moved) {
        // Bytes of multi-byte UTF-8 characters lie outside both letter ranges and pass unchanged.
        if (c >= fromA && c <= fromA + ('z' - 'a')) {
            c = static_cast<char>(c - fromA + toA);
        }
    }
    return moved;
}

} // namespace

std::string_view Trim(std::string_view text) {
    constexpr std::string_view space = " \t\n\r\v\f";
    const std::size_t first = text.find_first_not_of(space);
    if (first == std::string_view::npos) {
        return {};
    }
    return text.substr(first, text.find_last_not_of(space) - first + 1);
}

bool ContainsText(std::string_view text, std::string_view part) {
    return text.find(part) != std::string_view::npos;
}

std::vector<std::string> Split(std::string_view text, char separator) {
    const std::vector<std::string_view> pieces = SplitViews(text, separator);
    return {pieces.begin(), pieces.end()};
}

std::vector<std::string_view> SplitViews(std::string_view text, char separator) {
    std::vector<std::string_view> pieces;
    for (std::size_t end = text.find(separator); end != std::string_view::npos; end = text.find(separator)) {
        pieces.push_back(text.substr(0, end));
        text.remove_prefix(end + 1);
    }
    // What follows the last separator is a piece too: "a," gives "a" and an empty one.
    pieces.push_back(text);
    return pieces;
}

std::string Replace(std::string_view text, std::string_view from, std::string_view to) {
    std::string result;
    // An empty pattern would match without end, so it leaves the text as it is. The search goes on
    // behind each match: "aa" to "b" turns "aaa" into "ba".
    for (std::size_t at = text.find(from); at != std::string_view::npos && !from.empty(); at = text.find(from)) {
        result.append(text.substr(0, at)).append(to);
        text.remove_prefix(at + from.size());
    }
    return result.append(text);
}

std::string ToLowerAscii(std::string_view text) {
    return MoveLetters(text, 'A', 'a');
}

std::string ToUpperAscii(std::string_view text) {
    return MoveLetters(text, 'a', 'A');
}

bool EqualsIgnoringCase(std::string_view a, std::string_view b) {
    return a.size() == b.size() && ToLowerAscii(a) == ToLowerAscii(b);
}

std::optional<int> ParseInt(std::string_view text) {
    return ParseWhole<int>(text);
}

std::optional<std::int64_t> ParseLong(std::string_view text) {
    return ParseWhole<std::int64_t>(text);
}

} // namespace tramvik
