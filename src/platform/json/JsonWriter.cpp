/*
 * Appends JSON to one string and works out the punctuation from three pieces of state: the nesting
 * depth, whether the open container is still empty, and whether a key was just written. Values and
 * keys pass through `BeginValue`, which adds the comma and line break due before them. The caller
 * must pair the begin and end calls and write one value after each key; nothing here checks that.
 */
#include "platform/json/JsonWriter.h"

#include "platform/base/Format.h"
#include "platform/base/Utf8.h"

#include <charconv>
#include <cmath>

namespace tramvik {

void JsonWriter::Key(std::string_view name) {
    // The key is written as a string, which brings its comma and line break. The flag set below
    // then keeps the value on the same line.
    String(name);
    text += style == JsonStyle::Indented ? ": " : ":";
    followsKey = true;
}

void JsonWriter::Null() {
    BeginValue();
    text += "null";
}

void JsonWriter::Bool(bool value) {
    BeginValue();
    text += value ? "true" : "false";
}

void JsonWriter::Integer(std::int64_t value) {
    BeginValue();
    text += std::to_string(value);
}

template <class Real> void JsonWriter::WriteReal(Real value) {
    if (!std::isfinite(value)) {
        // JSON has no numerals for these, so they go out as strings. `String` calls `BeginValue`
        // itself, so this must come before the call below or a comma would be doubled.
        String(std::isnan(value) ? "NaN" : value > 0 ? "Infinity" : "-Infinity");
        return;
    }
    BeginValue();
    // The shortest form of a double needs at most 24 characters, so 32 are enough.
    char buffer[32];
    const std::string_view digits(buffer, std::to_chars(buffer, std::end(buffer), value).ptr);
    text += digits;
    // A whole value such as 3 comes out as "3" and gets ".0" to stay recognisable as a real;
    // "1e+30" already has its exponent.
    if (digits.find_first_of(".e") == std::string_view::npos) {
        text += ".0";
    }
}

void JsonWriter::Number(float value) {
    // A separate overload keeps the float's own shortest digits: 0.1f gives 0.1, where widening it
    // to double first would give 0.10000000149011612.
    WriteReal(value);
}

void JsonWriter::Number(double value) {
    WriteReal(value);
}

void JsonWriter::String(std::string_view value) {
    BeginValue();
    text += '"';
    for (std::size_t offset = 0; offset < value.size();) {
        const auto byte = static_cast<unsigned char>(value[offset]);
        if (byte >= 0x80) {
            // This branch skips the increment below and relies on `DecodeUtf8` to move `offset`
            // past the bytes it has used.
            AppendUtf8(text, DecodeUtf8(value, offset));
            continue;
        }
        if (byte == '"' || byte == '\\') {
            text += {'\\', value[offset]};
        } else if (byte == '\n') {
            text += "\\n";
        } else if (byte < ' ') {
            text += Format("\\u{0:X4}", static_cast<int>(byte));
        } else {
            text += value[offset];
        }
        ++offset;
    }
    text += '"';
}

void JsonWriter::Open(char bracket) {
    // Must run before `depth` grows, because the bracket itself belongs to the enclosing level.
    BeginValue();
    text += bracket;
    ++depth;
    isFirst = true;
}

void JsonWriter::Close(char bracket) {
    --depth;
    // An empty container closes on the same line, as [] or {}. Otherwise the reduced depth lines
    // the bracket up with the line that opened it.
    if (!isFirst) {
        BreakLine();
    }
    text += bracket;
    // The container just closed counts as a value of its parent, so one flag is enough for all
    // levels.
    isFirst = false;
}

// In compact style, for {"a":1,"b":2}, the key "a" finds `isFirst` set and adds no comma, 1
// follows a key and adds nothing, and "b" gets the comma. At depth 0 nothing is added.
void JsonWriter::BeginValue() {
    if (!followsKey && depth > 0) {
        if (!isFirst) {
            text += ',';
        }
        BreakLine();
    }
    isFirst = false;
    followsKey = false;
}

void JsonWriter::BreakLine() {
    if (style == JsonStyle::Indented) {
        text += '\n';
        text.append(static_cast<std::size_t>(depth) * 2, ' ');
    }
}

} // namespace tramvik
