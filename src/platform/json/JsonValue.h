#pragma once

#include "platform/json/JsonDocument.h"
#include "platform/json/JsonWriter.h"

#include <optional>

namespace tramvik {

/// JSON of no fixed shape, to look into or to build. Where the shape is known, a record is simpler; see Json.h.
class JsonValue {
public:
    struct Member;

    JsonValue();
    JsonValue(std::nullptr_t);
    JsonValue(bool value);
    JsonValue(int value);
    JsonValue(std::int64_t value);
    JsonValue(double value);
    JsonValue(std::string value);
    JsonValue(const char* value);

    static JsonValue Array();
    static JsonValue Array(std::vector<JsonValue> items);
    static JsonValue Object();
    static JsonValue Object(std::vector<Member> members);

    /// Throws `JsonError`.
    static JsonValue Parse(std::string_view json);
    static std::optional<JsonValue> TryParse(std::string_view json);
    std::string ToString() const { return ToJson(JsonStyle::Compact); }
    std::string ToJson(JsonStyle style) const;

    JsonKind Kind() const { return kind; }
    bool IsNull() const { return kind == JsonKind::Null; }

    /// Nothing for a value of another kind; an integer also reads as a double.
    std::optional<bool> AsBool() const;
    std::optional<std::int64_t> AsInteger() const;
    std::optional<double> AsDouble() const;
    std::optional<std::string> AsString() const;

    /// Empty for a value of another kind.
    const std::vector<JsonValue>& Items() const { return items; }
    const std::vector<Member>& Members() const { return members; }

    /// A null pointer when there is no member of exactly this name.
    const JsonValue* Find(std::string_view key) const;
    /// A null value when there is no such member, so that lookups can be chained.
    const JsonValue& operator[](std::string_view key) const;

    /// A value of another kind first becomes an empty object or array.
    JsonValue& Set(std::string_view key, JsonValue value);
    JsonValue& Append(JsonValue value);

    /// The order of an object's members counts.
    bool operator==(const JsonValue& other) const;

    void WriteTo(JsonWriter& writer) const;
    void ReadFrom(const JsonNode& node);

private:
    JsonKind kind = JsonKind::Null;
    std::int64_t integer = 0;
    double number = 0;
    std::string text;
    std::vector<JsonValue> items;
    std::vector<Member> members;
};

struct JsonValue::Member {
    std::string key;
    JsonValue value;

    bool operator==(const Member&) const = default;
};

} // namespace tramvik
