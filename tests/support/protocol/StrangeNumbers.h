#pragma once

#include "platform/base/OrderedSet.h"
#include "platform/base/Strings.h"
#include "platform/json/Json.h"

#include <functional>
#include <optional>

namespace tramvik {

/// Goes through the ids and numbers of a record at every depth, and may put others in their place, or empty its lists.
class NumberVisitor {
public:
    /// Given a number's place, such as "City.Buildings.Level", returns what to put there. Any answer for a list's, such
    /// as "City.Buildings[]", empties it.
    using Replacement = std::function<std::optional<std::int64_t>(const std::string& place)>;

    explicit NumberVisitor(Replacement replacement) : replace(std::move(replacement)) {}

    template <class... Members> void operator()(std::string_view names, Members&... members) {
        (VisitMember(names, members), ...);
    }

    template <class T> void Visit(T& value) {
        if constexpr (std::is_same_v<T, bool> || std::is_same_v<T, std::string>) {
            return;
        } else if constexpr (std::is_enum_v<T>) {
            Replace<std::underlying_type_t<T>>(value);
        } else if constexpr (std::is_arithmetic_v<T>) {
            Replace<T>(value);
        } else if constexpr (detail::JsonRecord<T>) {
            value.VisitMembers(*this);
        } else if constexpr (detail::JsonPointer<T> || detail::JsonOptional<T>) {
            if (value) {
                Visit(*value);
            }
        } else if constexpr (detail::JsonMap<T>) {
            VisitMap(value);
        } else if constexpr (requires { value.emplace_back(); }) {
            for (auto& item : value) {
                Visit(item);
            }
            if (!value.empty() && replace(place + std::string(ListMark))) {
                value.clear();
            }
        }
    }

    static constexpr std::string_view ListMark = "[]";

private:
    template <class T> void VisitMember(std::string_view& names, T& member) {
        const std::size_t comma = std::min(names.find(','), names.size());
        const std::string outside = place;
        place += (place.empty() ? "" : ".") + std::string(Trim(names.substr(0, comma)));
        names.remove_prefix(std::min(comma + 1, names.size()));
        Visit(member);
        place = outside;
    }

    template <class Map> void VisitMap(Map& map) {
        for (auto& [key, value] : map) {
            Visit(value);
        }
        using Key = std::remove_cvref_t<decltype((*map.begin()).first)>;
        if constexpr (std::is_enum_v<Key>) {
            Key added{};
            Visit(added);
            if (added != Key{}) {
                map[added] = {};
            }
        }
    }

    template <class Number, class T> void Replace(T& value) {
        if (const std::optional<std::int64_t> number = replace(place)) {
            using Limits = std::numeric_limits<Number>;
            if constexpr (std::is_floating_point_v<Number>) {
                value = static_cast<Number>(*number);
            } else {
                value = static_cast<T>(std::clamp<std::int64_t>(*number, Limits::min(), Limits::max()));
            }
        }
    }

    Replacement replace;
    std::string place;
};

/// Each place once.
template <class Record> std::vector<std::string> NumberPlacesIn(Record& record) {
    OrderedSet<std::string> places;
    NumberVisitor([&places](const std::string& place) {
        places.Add(place);
        return std::nullopt;
    }).Visit(record);
    return places.ToVector();
}

/// In a list, only the first of its records that has such a place is changed.
template <class Record> void PutNumber(Record& record, const std::vector<std::string>& places, std::int64_t number) {
    OrderedSet<std::string> left;
    left.AddRange(places);
    NumberVisitor([&](const std::string& place) {
        return left.Remove(place) ? std::optional(number) : std::nullopt;
    }).Visit(record);
}

/// What a save of another version, or another server, may hold.
struct SStrangeCase {
    std::vector<std::string> places;
    std::int64_t number = 0;
};

/// Each case empties the lists of one depth, since an emptied one has none within it.
inline std::vector<SStrangeCase> EmptyListsAmong(const std::vector<std::string>& places) {
    std::vector<std::string> lists;
    std::vector<SStrangeCase> cases;
    for (const std::string& place : places) {
        if (place.ends_with(NumberVisitor::ListMark)) {
            lists.push_back(place.substr(0, place.size() - NumberVisitor::ListMark.size()));
        }
    }
    for (const std::string& list : lists) {
        const auto depth = static_cast<std::size_t>(
            std::ranges::count_if(lists, [&](const std::string& other) { return list.starts_with(other + "."); }));
        cases.resize(std::max(cases.size(), depth + 1));
        cases[depth].places.push_back(list + std::string(NumberVisitor::ListMark));
    }
    return cases;
}

/// Every number of the record is in one case of each kind. The `vital` ones come alone, and last.
template <class Record>
std::vector<SStrangeCase> StrangeCasesOf(Record& record, const std::vector<std::string>& vital) {
    constexpr int Groups = 4;
    const std::vector<std::string> places = NumberPlacesIn(record);
    std::vector<SStrangeCase> cases = EmptyListsAmong(places);
    for (const std::int64_t number : {-1, 99'999}) {
        std::vector<SStrangeCase> groups(Groups, {.number = number});
        int index = 0;
        for (const std::string& place : places) {
            if (!place.ends_with(NumberVisitor::ListMark) && std::ranges::find(vital, place) == vital.end()) {
                groups[index++ % Groups].places.push_back(place);
            }
        }
        cases.insert(cases.end(), groups.begin(), groups.end());
    }
    for (const std::string& place : vital) {
        cases.push_back({{place}, 99'999});
    }
    return cases;
}

} // namespace tramvik
