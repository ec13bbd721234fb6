/*
 * Holds a JSON value of varying kind in one class: `kind` says which of the other fields carries
 * the content, and the rest stay at their defaults. Text becomes a tree when `Parse` hands a
 * document's root to `ReadFrom`, and a tree becomes text when `ToJson` hands a writer to
 * `WriteTo`; both methods recurse through `items` and `members`. Reading a value as the wrong kind
 * gives nothing or a null instead of an error, while `Set` and `Append` turn a value of another
 * kind into the container they need.
 */
#include "platform/json/JsonValue.h"

namespace tramvik {

JsonValue::JsonValue() = default;
JsonValue::JsonValue(std::nullptr_t) {}
// Bool shares `integer` with Integer, as 0 or 1, so code must check `kind` before it reads that
// field.
JsonValue::JsonValue(bool value) : kind(JsonKind::Bool), integer(value) {}
JsonValue::JsonValue(int value) : kind(JsonKind::Integer), integer(value) {}
JsonValue::JsonValue(std::int64_t value) : kind(JsonKind::Integer), integer(value) {}
JsonValue::JsonValue(double value) : kind(JsonKind::Number), number(value) {}
JsonValue::JsonValue(std::string value) : kind(JsonKind::String), text(std::move(value)) {}
// Without this overload a string literal would become a Bool, since the built-in conversion from
// pointer to bool wins over the one to `std::string`. The pointer must not be null.
JsonValue::JsonValue(const char* value) : JsonValue(std::string(value)) {}

JsonValue JsonValue::Array() {
    return Array({});
}

JsonValue JsonValue::Array(std::vector<JsonValue> items) {
    JsonValue array;
    array.kind = JsonKind::Array;
    array.items = std::move(items);
    return array;
}

JsonValue JsonValue::Object() {
    return Object({});
}

JsonValue JsonValue::Object(std::vector<Member> members) {
    JsonValue object;
    object.kind = JsonKind::Object;
    object.members = std::move(members);
    return object;
}

JsonValue JsonValue::Parse(std::string_view json) {
    JsonValue value;
    // The temporary document lives until the end of this statement, so the nodes stay usable for
    // the whole of `ReadFrom`, which copies what it keeps.
    value.ReadFrom(JsonDocument(json).Root());
    return value;
}

std::optional<JsonValue> JsonValue::TryParse(std::string_view json) {
    try {
        return Parse(json);
    } catch (const JsonError&) {
        // Only `JsonError` turns into an empty result; other exceptions, such as running out of
        // memory, still reach the caller.
        return std::nullopt;
    }
}

std::string JsonValue::ToJson(JsonStyle style) const {
    JsonWriter writer(style);
    WriteTo(writer);
    return writer.TakeText();
}

std::optional<bool> JsonValue::AsBool() const {
    return kind == JsonKind::Bool ? std::optional(integer != 0) : std::nullopt;
}

std::optional<std::int64_t> JsonValue::AsInteger() const {
    return kind == JsonKind::Integer ? std::optional(integer) : std::nullopt;
}

std::optional<double> JsonValue::AsDouble() const {
    if (kind == JsonKind::Integer) {
        // A double holds whole numbers exactly up to 2^53, so larger ones may round:
        // 9007199254740993 reads as 9007199254740992.
        return static_cast<double>(integer);
    }
    return kind == JsonKind::Number ? std::optional(number) : std::nullopt;
}

std::optional<std::string> JsonValue::AsString() const {
    return kind == JsonKind::String ? std::optional(text) : std::nullopt;
}

const JsonValue* JsonValue::Find(std::string_view key) const {
    // The first match wins if a key occurs twice. Other kinds have no members, so the search ends
    // at once with a null pointer.
    for (const Member& member : members) {
        if (member.key == key) {
            return &member.value;
        }
    }
    return nullptr;
}

const JsonValue& JsonValue::operator[](std::string_view key) const {
    // One shared constant serves each failed lookup, so the reference stays valid. In
    // `value["a"]["b"]` without an "a", the second lookup searches this null and returns it again.
    static const JsonValue null;
    const JsonValue* found = Find(key);
    return found ? *found : null;
}

// Replaces the first member of that name in place, which keeps its position, or adds a new one at
// the end. The returned reference points into `members`, so adding another member to this object
// may invalidate it.
JsonValue& JsonValue::Set(std::string_view key, JsonValue value) {
    if (kind != JsonKind::Object) {
        *this = Object();
    }
    for (Member& member : members) {
        if (member.key == key) {
            return member.value = std::move(value);
        }
    }
    members.push_back({std::string(key), std::move(value)});
    return members.back().value;
}

JsonValue& JsonValue::Append(JsonValue value) {
    if (kind != JsonKind::Array) {
        *this = Array();
    }
    return items.emplace_back(std::move(value));
}

// Compares the fields one by one, `kind` included, so Integer 1, Number 1.0 and Bool true all
// differ from each other.
bool JsonValue::operator==(const JsonValue& other) const = default;

// Commas, line breaks and indentation are left to the writer; this method only has to announce
// values in order and give each member's key just before its value.
void JsonValue::WriteTo(JsonWriter& writer) const {
    switch (kind) {
    case JsonKind::Null:
        return writer.Null();
    case JsonKind::Bool:
        return writer.Bool(integer != 0);
    case JsonKind::Integer:
        return writer.Integer(integer);
    case JsonKind::Number:
        return writer.Number(number);
    case JsonKind::String:
        return writer.String(text);
    case JsonKind::Array:
        writer.BeginArray();
        for (const JsonValue& item : items) {
            item.WriteTo(writer);
        }
        return writer.EndArray();
    case JsonKind::Object:
        writer.BeginObject();
        for (const Member& member : members) {
            writer.Key(member.key);
            member.value.WriteTo(writer);
        }
        return writer.EndObject();
    }
}

// Drops the old content first, so nothing of a former kind lingers and affects `operator==`. If an
// exception interrupts the reading, this value is left partly filled; `Parse` fills a local, so
// its callers never see that.
void JsonValue::ReadFrom(const JsonNode& node) {
    *this = JsonValue();
    kind = node.Kind();
    switch (kind) {
    case JsonKind::Null:
        break;
    case JsonKind::Bool:
        integer = node.AsBool();
        break;
    case JsonKind::Integer:
        integer = node.AsInteger(INT64_MIN, INT64_MAX);
        break;
    case JsonKind::Number:
        number = node.AsDouble();
        break;
    case JsonKind::String:
        text = node.AsString();
        break;
    case JsonKind::Array:
        for (const JsonNode& item : node) {
            // The element is added as null and then filled where it stands, so no finished subtree
            // has to be moved into the vector. The depth of the recursion follows the nesting of
            // the document.
            items.emplace_back().ReadFrom(item);
        }
        break;
    case JsonKind::Object:
        for (const JsonNode& member : node) {
            members.push_back({std::string(member.Key()), {}});
            members.back().value.ReadFrom(member);
        }
        break;
    }
}

} // namespace tramvik
