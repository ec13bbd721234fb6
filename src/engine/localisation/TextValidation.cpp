#include "engine/localisation/TextValidation.h"

#include "engine/localisation/Translation.h"
#include "platform/base/Utf8.h"

namespace tramvik {

void CTextValidation::Init() {
    CTranslation::Instance().OnLanguageChanged.AddListener(Bind(this, &CTextValidation::OnLanguageChanged));
    RefreshValidUnicodeSet();
}

void CTextValidation::RefreshValidUnicodeSet() {
    const std::vector<char32_t> characters = GetUnicodeCharacters();
    validUnicodeSet = std::unordered_set(characters.begin(), characters.end());
}

bool CTextValidation::IsCharacterValid(char32_t input) const {
    constexpr char32_t LastOfBasicPlane = 0xFFFF;
    return input <= LastOfBasicPlane && validUnicodeSet.contains(input) && !invalidUnicodeSet.contains(input);
}

std::string CTextValidation::ParsePlayerInput(std::string_view input) const {
    std::u32string characters = ToUtf32(input);
    std::erase_if(characters, [this](char32_t character) { return !IsCharacterValid(character); });
    return ToUtf8(characters);
}

void CTextValidation::OnLanguageChanged(CTranslation&) {
    RefreshValidUnicodeSet();
}

} // namespace tramvik
