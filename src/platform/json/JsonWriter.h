#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace tramvik {

enum class JsonStyle { Compact, Indented };

/// Builds a JSON text value by value.
class JsonWriter {
public:
    explicit JsonWriter(JsonStyle textStyle) : style(textStyle) {}

    void BeginObject() { Open('{'); }
    void EndObject() { Close('}'); }
    void BeginArray() { Open('['); }
    void EndArray() { Close(']'); }
    void Key(std::string_view name);

    void Null();
    void Bool(bool value);
    void Integer(std::int64_t value);
    /// The shortest form that reads back, with ".0" when whole; else the text "NaN", "Infinity" or "-Infinity".
    void Number(float value);
    void Number(double value);
    /// Malformed UTF-8 is written as replacement characters.
    void String(std::string_view value);

    std::string TakeText() { return std::move(text); }

private:
    template <class Real> void WriteReal(Real value);
    void Open(char bracket);
    void Close(char bracket);
    void BeginValue();
    void BreakLine();

    std::string text;
    JsonStyle style;
    int depth = 0;
    bool isFirst = true;
    bool followsKey = false;
};

} // namespace tramvik
