#pragma once

#include "platform/base/Exception.h"

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

namespace tramvik {

/// A text is not JSON, or does not fit what it is read into. The message names at most a key, never a value.
class JsonError : public Exception {
public:
    using Exception::Exception;
};

enum class JsonKind : std::uint8_t { Null, Bool, Integer, Number, String, Array, Object };

/// One value inside a `JsonDocument`. Asking it for the wrong kind throws `JsonError`.
class JsonNode {
public:
    class Iterator {
    public:
        explicit Iterator(const JsonNode* start) : node(start) {}

        const JsonNode& operator*() const { return *node; }
        void operator++() { node += node->span; }
        bool operator==(const Iterator&) const = default;

    private:
        const JsonNode* node;
    };

    JsonKind Kind() const { return kind; }
    bool IsNull() const { return kind == JsonKind::Null; }
    /// Its name in the object that holds it.
    std::string_view Key() const { return {key, keyLength}; }

    bool AsBool() const;
    /// A number with a fraction of zero counts; one outside the range throws.
    std::int64_t AsInteger(std::int64_t min, std::int64_t max) const;
    /// Also reads the texts that `JsonWriter` uses for what is not finite.
    double AsDouble() const;
    std::string_view AsString() const;

    void Expect(JsonKind wanted) const;
    [[noreturn]] void Fail(std::string_view problem) const;

    /// The items of an array or the members of an object.
    std::size_t Count() const { return kind == JsonKind::String ? 0 : length; }
    Iterator begin() const { return Iterator(this + 1); }
    Iterator end() const { return Iterator(this + span); }

    /// The member of exactly this name, else the first that differs only in letter case, else null.
    const JsonNode* Find(std::string_view name) const;

private:
    friend class JsonDocumentBuilder;

    const char* key = "";
    union {
        std::int64_t integer = 0;
        double number;
        const char* text;
    };
    std::uint32_t keyLength = 0;
    std::uint32_t length = 0;
    /// This node and its descendants, which follow it in the document.
    std::uint32_t span = 1;
    JsonKind kind = JsonKind::Null;
};

/// A parsed JSON text, read-only and flat in memory. Records are filled from it; see Json.h.
class JsonDocument {
public:
    /// These bound the stack and the memory that a hostile text can claim.
    static constexpr std::size_t MaxDepth = 64;
    static constexpr std::size_t MaxValues = 4'000'000;

    /// Throws `JsonError`.
    explicit JsonDocument(std::string_view text);

    const JsonNode& Root() const { return nodes.front(); }

private:
    std::unique_ptr<char[]> characters;
    std::vector<JsonNode> nodes;
};

} // namespace tramvik
