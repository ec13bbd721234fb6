#pragma once

#include "platform/base/Enum.h"
#include "platform/json/JsonDocument.h"
#include "platform/json/JsonWriter.h"
#include "platform/json/Members.h"

#include <algorithm>
#include <limits>
#include <utility>

// Records to and from JSON. Include this in .cpp files; a record's own header needs only Members.h.
//
// A member may be a boolean, number, enum, string, record, JsonValue, std::optional, Nullable or std::shared_ptr, a
// vector or set, or a map keyed by strings, integers or enums. A record may have a `void AfterRead()`, and a
// `static constexpr std::string_view RequiredMembers = "A, B"` for those that must not read as their defaults.

namespace tramvik {

template <class T> void WriteJson(JsonWriter& writer, const T& value);
template <class T> void ReadJson(const JsonNode& node, T& value);

/// Writes the members that a record lists.
class RecordWriter {
public:
    explicit RecordWriter(JsonWriter& target) : writer(target) {}

    template <class... Members> void operator()(std::string_view names, const Members&... members) {
        ((WriteNextKey(names), WriteJson(writer, members)), ...);
    }

private:
    void WriteNextKey(std::string_view& names);

    JsonWriter& writer;
};

/// Fills the members that a record lists from one JSON object.
class RecordReader {
public:
    explicit RecordReader(const JsonNode& source);

    /// Throws when one of the comma-separated members is absent or null.
    void Require(std::string_view names) const;

    template <class... Members> void operator()(std::string_view names, Members&... members) {
        (Read(FindNext(names), members), ...);
    }

private:
    const JsonNode* FindNext(std::string_view& names);

    template <class T> static void Read(const JsonNode* node, T& member) {
        if (node) {
            member = T();
            ReadJson(*node, member);
        }
    }

    const JsonNode& object;
    /// Writers keep the order of the list, so the next key is nearly always the wanted one.
    JsonNode::Iterator expected;
};

namespace detail {

template <class T>
concept JsonRecord = requires(T& record, RecordWriter& writer) { record.VisitMembers(writer); };

template <class T>
concept JsonPointer = requires { typename T::element_type; };

template <class T>
concept JsonOptional = requires(T& value) { value.has_value(); };

template <class T>
concept JsonMap = requires { typename T::mapped_type; } || requires(T& map) { map.Keys(); };

std::int64_t ReadEnumName(const JsonNode& node, const EnumInfo& info);
std::int64_t ReadIntegerKey(const JsonNode& member);

template <class Integer> Integer ReadInteger(const JsonNode& node) {
    constexpr auto Max = std::min<std::uint64_t>(std::numeric_limits<Integer>::max(), INT64_MAX);
    return static_cast<Integer>(node.AsInteger(std::numeric_limits<Integer>::min(), Max));
}

template <class E> E ReadEnum(const JsonNode& node) {
    static_assert(NamedEnum<E>, "Include the header that defines this enum with TRAMVIK_ENUM");
    if (node.Kind() == JsonKind::String) {
        return static_cast<E>(ReadEnumName(node, EnumInfoOf<E>()));
    }
    return static_cast<E>(ReadInteger<std::underlying_type_t<E>>(node));
}

template <class Map> void WriteMap(JsonWriter& writer, const Map& map) {
    writer.BeginObject();
    for (const auto& [key, value] : map) {
        if constexpr (std::is_convertible_v<decltype(key), std::string_view>) {
            writer.Key(key);
        } else {
            writer.Key(std::to_string(static_cast<std::int64_t>(key)));
        }
        WriteJson(writer, value);
    }
    writer.EndObject();
}

template <class Map> void ReadMap(const JsonNode& node, Map& map) {
    using Key = std::remove_cvref_t<decltype((*map.begin()).first)>;
    node.Expect(JsonKind::Object);
    for (const JsonNode& member : node) {
        if constexpr (std::is_same_v<Key, std::string>) {
            ReadJson(member, map[std::string(member.Key())]);
        } else {
            ReadJson(member, map[static_cast<Key>(ReadIntegerKey(member))]);
        }
    }
}

template <class List> void ReadList(const JsonNode& node, List& list) {
    node.Expect(JsonKind::Array);
    for (const JsonNode& item : node) {
        std::remove_cvref_t<decltype(*std::as_const(list).begin())> value{};
        ReadJson(item, value);
        if constexpr (requires { list.emplace_back(); }) {
            list.push_back(std::move(value));
        } else if constexpr (requires { list.Add(value); }) {
            list.Add(std::move(value));
        } else {
            list.insert(std::move(value));
        }
    }
}

} // namespace detail

template <class T> void WriteJson(JsonWriter& writer, const T& value) {
    if constexpr (std::is_same_v<T, bool>) {
        writer.Bool(value);
    } else if constexpr (std::is_integral_v<T> || std::is_enum_v<T>) {
        writer.Integer(static_cast<std::int64_t>(value));
    } else if constexpr (std::is_floating_point_v<T>) {
        writer.Number(value);
    } else if constexpr (std::is_same_v<T, std::string>) {
        writer.String(value);
    } else if constexpr (requires { value.WriteTo(writer); }) {
        value.WriteTo(writer);
    } else if constexpr (detail::JsonRecord<T>) {
        RecordWriter members(writer);
        writer.BeginObject();
        // One list serves reading too, so it is not const; the writer changes nothing.
        const_cast<T&>(value).VisitMembers(members);
        writer.EndObject();
    } else if constexpr (detail::JsonPointer<T> || detail::JsonOptional<T>) {
        value ? WriteJson(writer, *value) : writer.Null();
    } else if constexpr (detail::JsonMap<T>) {
        detail::WriteMap(writer, value);
    } else {
        writer.BeginArray();
        for (const auto& item : value) {
            WriteJson(writer, item);
        }
        writer.EndArray();
    }
}

/// `value` is as its constructor made it. Null leaves it so, unless it is a boolean, a number or an enum.
template <class T> void ReadJson(const JsonNode& node, T& value) {
    if constexpr (std::is_same_v<T, bool>) {
        value = node.AsBool();
    } else if constexpr (std::is_integral_v<T>) {
        value = detail::ReadInteger<T>(node);
    } else if constexpr (std::is_enum_v<T>) {
        value = detail::ReadEnum<T>(node);
    } else if constexpr (std::is_floating_point_v<T>) {
        value = static_cast<T>(node.AsDouble());
    } else if (node.IsNull()) {
        return;
    } else if constexpr (std::is_same_v<T, std::string>) {
        value = node.AsString();
    } else if constexpr (requires { value.ReadFrom(node); }) {
        value.ReadFrom(node);
    } else if constexpr (detail::JsonRecord<T>) {
        RecordReader members(node);
        if constexpr (requires { T::RequiredMembers; }) {
            members.Require(T::RequiredMembers);
        }
        value.VisitMembers(members);
        if constexpr (requires { value.AfterRead(); }) {
            value.AfterRead();
        }
    } else if constexpr (detail::JsonPointer<T>) {
        value = std::make_shared<typename T::element_type>();
        ReadJson(node, *value);
    } else if constexpr (detail::JsonOptional<T>) {
        value = typename T::value_type();
        ReadJson(node, *value);
    } else if constexpr (detail::JsonMap<T>) {
        detail::ReadMap(node, value);
    } else {
        detail::ReadList(node, value);
    }
}

/// Every member is written, null and default ones too; an enum is written as its number.
template <class T> std::string ToJson(const T& value, JsonStyle style = JsonStyle::Compact) {
    JsonWriter writer(style);
    WriteJson(writer, value);
    return writer.TakeText();
}

/// Fills a record: a key matches exactly, else ignoring case, and replaces its member whole. Unknown keys are ignored
/// and absent members keep their values. Throws `JsonError`, leaving the record partly filled.
template <detail::JsonRecord T> void FillFromJson(std::string_view text, T& record) {
    const JsonDocument document(text);
    document.Root().Expect(JsonKind::Object);
    ReadJson(document.Root(), record);
}

/// Throws `JsonError`.
template <class T> T FromJson(std::string_view text) {
    T value{};
    if constexpr (detail::JsonRecord<T>) {
        FillFromJson(text, value);
    } else {
        ReadJson(JsonDocument(text).Root(), value);
    }
    return value;
}

} // namespace tramvik
