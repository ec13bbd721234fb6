#pragma once

#include "platform/scene/Component.h"

#include <string>
#include <string_view>
#include <unordered_set>
#include <vector>

namespace tramvik {

class CTranslation;

/// Filters what players type down to characters that the fonts can draw and that break no markup or message.
class CTextValidation : public Component {
public:
    /// Until then every character is invalid.
    void Init();
    void RefreshValidUnicodeSet();
    void SetInvalidUnicodeSet(std::unordered_set<char32_t> unicodeSet) { invalidUnicodeSet = std::move(unicodeSet); }

    /// Never true beyond the basic plane.
    bool IsCharacterValid(char32_t input) const;
    /// The text without its invalid characters.
    std::string ParsePlayerInput(std::string_view input) const;

protected:
    /// What a text field's validator answers to refuse a character.
    static constexpr char32_t Terminator = 0;

    /// The characters that can be drawn in the current language.
    virtual std::vector<char32_t> GetUnicodeCharacters() = 0;
    virtual void OnLanguageChanged(CTranslation& translation);

private:
    std::unordered_set<char32_t> validUnicodeSet;
    std::unordered_set<char32_t> invalidUnicodeSet = {'<', '>', '"', ';', '\'', ')', '(', '&', '\n', '\t'};
};

} // namespace tramvik
