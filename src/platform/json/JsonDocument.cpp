#include "platform/json/JsonDocument.h"

#include "platform/base/Format.h"
#include "platform/base/Strings.h"

#include <boost/json/basic_parser_impl.hpp>
#include <charconv>
#include <cmath>

namespace tramvik {

/// Receives the parser's events. The parser chooses the names of its methods.
class JsonDocumentBuilder {
public:
    using Error = boost::system::error_code;
    using Piece = boost::json::string_view;

    static constexpr std::size_t max_object_size = JsonDocument::MaxValues;
    static constexpr std::size_t max_array_size = JsonDocument::MaxValues;
    static constexpr std::size_t max_key_size = std::numeric_limits<std::uint32_t>::max();
    static constexpr std::size_t max_string_size = max_key_size;

    JsonDocumentBuilder(std::vector<JsonNode>& target, char* characters) : nodes(target), freeCharacter(characters) {}

    bool on_document_begin(Error&) { return true; }
    bool on_document_end(Error&) { return true; }
    bool on_comment_part(Piece, Error&) { return true; }
    bool on_comment(Piece, Error&) { return true; }

    bool on_object_begin(Error&) { return Open(JsonKind::Object); }
    bool on_object_end(std::size_t count, Error&) { return Close(count); }
    bool on_array_begin(Error&) { return Open(JsonKind::Array); }
    bool on_array_end(std::size_t count, Error&) { return Close(count); }

    bool on_key_part(Piece piece, std::size_t, Error&) { return Store(piece); }
    bool on_key(Piece piece, std::size_t length, Error&) {
        Store(piece);
        key = {freeCharacter - length, length};
        return true;
    }

    bool on_string_part(Piece piece, std::size_t, Error&) { return Store(piece); }
    bool on_string(Piece piece, std::size_t length, Error&) {
        Store(piece);
        JsonNode& node = Add(JsonKind::String);
        node.text = freeCharacter - length;
        node.length = static_cast<std::uint32_t>(length);
        return true;
    }

    /// Never called: the parser is given the whole text at once.
    bool on_number_part(Piece, Error&) { return true; }
    bool on_int64(std::int64_t value, Piece, Error&) {
        Add(JsonKind::Integer).integer = value;
        return true;
    }
    bool on_uint64(std::uint64_t value, Piece, Error&) {
        Add(JsonKind::Number).number = static_cast<double>(value);
        return true;
    }
    bool on_double(double value, Piece digits, Error&) {
        // The parser's own conversion can be off in the last place.
        std::from_chars(digits.data(), digits.data() + digits.size(), value);
        Add(JsonKind::Number).number = value;
        return true;
    }
    bool on_bool(bool value, Error&) {
        Add(JsonKind::Bool).integer = value;
        return true;
    }
    bool on_null(Error&) {
        Add(JsonKind::Null);
        return true;
    }

private:
    JsonNode& Add(JsonKind kind) {
        if (nodes.size() == JsonDocument::MaxValues) {
            throw JsonError("Invalid JSON: too many values");
        }
        JsonNode& node = nodes.emplace_back();
        node.kind = kind;
        node.key = key.data();
        node.keyLength = static_cast<std::uint32_t>(key.size());
        key = "";
        return node;
    }

    bool Open(JsonKind kind) {
        open.push_back(nodes.size());
        Add(kind);
        return true;
    }

    bool Close(std::size_t count) {
        JsonNode& node = nodes[open.back()];
        node.span = static_cast<std::uint32_t>(nodes.size() - open.back());
        node.length = static_cast<std::uint32_t>(count);
        open.pop_back();
        return true;
    }

    bool Store(Piece piece) {
        freeCharacter = std::copy(piece.begin(), piece.end(), freeCharacter);
        return true;
    }

    std::vector<JsonNode>& nodes;
    std::vector<std::size_t> open;
    char* freeCharacter;
    std::string_view key = "";
};

JsonDocument::JsonDocument(std::string_view text) {
    constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";
    constexpr std::size_t UsualBytesPerValue = 24;
    if (text.starts_with(ByteOrderMark)) {
        text.remove_prefix(ByteOrderMark.size());
    }
    // No string grows by being unescaped.
    characters = std::make_unique_for_overwrite<char[]>(text.size());
    nodes.reserve(std::min(text.size() / UsualBytesPerValue + 1, MaxValues));

    boost::json::parse_options options;
    options.max_depth = MaxDepth;
    boost::json::basic_parser<JsonDocumentBuilder> parser(options, nodes, characters.get());
    boost::system::error_code error;
    const std::size_t used = parser.write_some(false, text.data(), text.size(), error);
    if (error || used < text.size()) {
        throw JsonError(Format("Invalid JSON at byte {0}: {1}", used, error ? error.message() : "extra data"));
    }
}

bool JsonNode::AsBool() const {
    Expect(JsonKind::Bool);
    return integer != 0;
}

std::int64_t JsonNode::AsInteger(std::int64_t min, std::int64_t max) const {
    constexpr double LargestExactInteger = 0x1p53;
    const bool isWhole =
        kind == JsonKind::Number && std::abs(number) <= LargestExactInteger && number == std::trunc(number);
    if (!isWhole) {
        Expect(JsonKind::Integer);
    }
    const std::int64_t value = isWhole ? static_cast<std::int64_t>(number) : integer;
    if (value < min || value > max) {
        Fail("the number is out of range");
    }
    return value;
}

double JsonNode::AsDouble() const {
    if (kind == JsonKind::Integer) {
        return static_cast<double>(integer);
    }
    if (kind == JsonKind::String) {
        const std::string_view name = AsString();
        if (name == "NaN") {
            return std::numeric_limits<double>::quiet_NaN();
        }
        if (name == "Infinity" || name == "-Infinity") {
            return name.starts_with('-') ? -HUGE_VAL : HUGE_VAL;
        }
    }
    Expect(JsonKind::Number);
    return number;
}

std::string_view JsonNode::AsString() const {
    Expect(JsonKind::String);
    return {text, length};
}

void JsonNode::Expect(JsonKind wanted) const {
    static constexpr const char* Names[] = {"null",   "a boolean", "an integer", "a number",
                                            "a text", "an array",  "an object"};
    if (kind != wanted) {
        Fail(Format("expected {0}, found {1}", Names[ToUnderlying(wanted)], Names[ToUnderlying(kind)]));
    }
}

void JsonNode::Fail(std::string_view problem) const {
    throw JsonError(keyLength > 0 ? Format("JSON member '{0}': {1}", Key(), problem) : Format("JSON: {0}", problem));
}

const JsonNode* JsonNode::Find(std::string_view name) const {
    const JsonNode* alike = nullptr;
    for (const JsonNode& member : *this) {
        if (member.Key() == name) {
            return &member;
        }
        if (!alike && member.keyLength == name.size() && EqualsIgnoringCase(member.Key(), name)) {
            alike = &member;
        }
    }
    return alike;
}

} // namespace tramvik
