#include "platform/base/Enum.h"

#include "platform/base/Exception.h"
#include "platform/base/Strings.h"

#include <algorithm>
#include <cctype>
#include <ranges>

namespace tramvik {
namespace {

std::uint64_t BitsOf(const EnumInfo::Member& member) {
    return static_cast<std::uint64_t>(member.value);
}

} // namespace

EnumInfo::EnumInfo(detail::EnumSource source, detail::EnumRename rename) : isFlags(source.isFlags) {
    std::int64_t next = 0;
    for (const std::string_view declaration : SplitViews(source.members, ',')) {
        const std::size_t equals = declaration.find('=');
        const std::string_view name = Trim(declaration.substr(0, equals));
        if (name.empty()) {
            continue;
        }
        const std::int64_t value = equals == std::string_view::npos ? next : Evaluate(declaration.substr(equals + 1));
        members.push_back({name == rename.identifier ? rename.printed : name, value});
        next = value + 1;
    }

    distinct = members;
    std::ranges::stable_sort(distinct, {}, BitsOf);
    distinct.erase(std::ranges::unique(distinct, {}, BitsOf).begin(), distinct.end());
}

const EnumInfo::Member* EnumInfo::Find(std::int64_t value) const {
    const auto found = std::ranges::lower_bound(distinct, static_cast<std::uint64_t>(value), {}, BitsOf);
    return found != distinct.end() && found->value == value ? &*found : nullptr;
}

std::string EnumInfo::NameOf(std::int64_t value) const {
    if (const Member* member = Find(value)) {
        return std::string(member->name);
    }
    std::string names;
    std::int64_t unnamed = value;
    for (auto member = distinct.rbegin(); isFlags && member != distinct.rend(); ++member) {
        if (member->value != 0 && (unnamed & member->value) == member->value) {
            unnamed &= ~member->value;
            names = std::string(member->name) + (names.empty() ? "" : ", ") + names;
        }
    }
    return unnamed == 0 && !names.empty() ? names : std::to_string(value);
}

std::optional<std::int64_t> EnumInfo::Parse(std::string_view text) const {
    if (const std::optional<std::int64_t> number = ParseLong(text)) {
        return number;
    }
    const std::vector<std::string_view> names = SplitViews(text, ',');
    if (names.size() > 1 && !isFlags) {
        return std::nullopt;
    }
    std::int64_t value = 0;
    for (const std::string_view name : names) {
        const auto member = std::ranges::find(members, Trim(name), &Member::name);
        if (member == members.end()) {
            return std::nullopt;
        }
        value |= member->value;
    }
    return value;
}

std::int64_t EnumInfo::Evaluate(std::string_view expression) const {
    expression = Trim(expression);
    if (const std::size_t bar = expression.find('|'); bar != std::string_view::npos) {
        return Evaluate(expression.substr(0, bar)) | Evaluate(expression.substr(bar + 1));
    }
    if (const std::size_t shift = expression.find("<<"); shift != std::string_view::npos) {
        return Evaluate(expression.substr(0, shift)) << Evaluate(expression.substr(shift + 2));
    }
    if (std::isalpha(static_cast<unsigned char>(expression.front()))) {
        const auto member = std::ranges::find(members, expression, &Member::name);
        if (member != members.end()) {
            return member->value;
        }
    } else {
        const std::string literal = Replace(expression, "'", "");
        char* end = nullptr;
        const std::int64_t value = std::strtoll(literal.c_str(), &end, 0);
        if (end != literal.c_str() && *end == '\0') {
            return value;
        }
    }
    throw Exception("An enum's value cannot be read: " + std::string(expression));
}

} // namespace tramvik
