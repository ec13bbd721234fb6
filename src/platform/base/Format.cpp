#include "platform/base/Format.h"

#include "platform/base/Log.h"
#include "platform/base/Strings.h"
#include "platform/base/Utf8.h"

#include <algorithm>

namespace tramvik {
namespace {

constexpr int WidestPlaceholder = 1000;

/// `body` is what stands between the braces: index[,width][:pattern].
std::optional<std::string> FillPlaceholder(std::string_view body, std::span<const FormatArg> args) {
    const std::size_t colon = body.find(':');
    const std::string_view pattern = colon == std::string_view::npos ? "" : body.substr(colon + 1);
    const std::string_view head = body.substr(0, colon);
    const std::size_t comma = head.find(',');
    const std::optional<int> index = ParseInt(head.substr(0, comma));
    const std::optional<int> width = comma == std::string_view::npos ? 0 : ParseInt(head.substr(comma + 1));
    if (!index || *index < 0 || *index >= std::ssize(args) || !width || *width < -WidestPlaceholder ||
        *width > WidestPlaceholder) {
        return std::nullopt;
    }
    const std::string value = args[*index].ToString(pattern);
    if (*width == 0) {
        return value;
    }
    const std::string padding(std::max(0, std::abs(*width) - Utf16Length(value)), ' ');
    return *width < 0 ? value + padding : padding + value;
}

} // namespace

std::string FormatList(std::string_view text, std::span<const FormatArg> args) {
    std::string result;
    for (std::size_t at = 0; at < text.size(); ++at) {
        const char c = text[at];
        const bool isDoubled = (c == '{' || c == '}') && at + 1 < text.size() && text[at + 1] == c;
        if (c != '{' || isDoubled) {
            result += c;
            at += isDoubled;
            continue;
        }
        const std::size_t end = text.find('}', at);
        const auto value =
            end == std::string_view::npos ? std::nullopt : FillPlaceholder(text.substr(at + 1, end - at - 1), args);
        if (value) {
            result += *value;
            at = end;
        } else {
            Log::Error("A placeholder cannot be filled in: " + std::string(text));
            result += c;
        }
    }
    return result;
}

} // namespace tramvik
