#pragma once

#include <string>
#include <string_view>

namespace tramvik {
class Label;
}

namespace tramvik::kit {

/// What a label of the kit says: a text key, translated now and whenever the language changes, or a `Literal`.
class Words {
public:
    Words() = default;
    Words(const char* key) : value(key) {}
    Words(std::string key) : value(std::move(key)) {}

    bool IsEmpty() const { return value.empty(); }
    void ShowIn(Label& label) const;

private:
    friend Words Literal(std::string_view text);

    std::string value;
    bool isKey = true;
};

/// Text that is the same in every language: a sign, a number, an emoji.
Words Literal(std::string_view text);

} // namespace tramvik::kit
