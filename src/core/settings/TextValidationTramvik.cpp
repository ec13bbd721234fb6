#include "core/settings/TextValidationTramvik.h"

#include "config/ConfigStatic.h"
#include "config/profile/ConfigStaticHeadquarters.h"
#include "core/assets/FontAssetMappings.h"
#include "core/assets/Resources.h"
#include "core/settings/SettingsData.h"
#include "engine/localisation/Translation.h"
#include "platform/base/Utf8.h"
#include "platform/text/Font.h"

namespace tramvik {

void CTextValidationTramvik::Initialize() {
    Init();
    const std::u32string invalid = ToUtf32(CConfigStatic::Headquarters().GetInvalidUnicodeSet());
    SetInvalidUnicodeSet({invalid.begin(), invalid.end()});
}

char32_t CTextValidationTramvik::ParseCompanyName(std::string_view text, int /*charIndex*/, char32_t addedChar) const {
    return Utf16Length(text) < MaxCompanyNameLength && IsCharacterValid(addedChar) ? addedChar : Terminator;
}

std::vector<char32_t> CTextValidationTramvik::GetUnicodeCharacters() {
    const std::string& code = CTranslation::Instance().CurrentLanguage();
    const ELanguage language = code.empty() ? ELanguage::En : CSettingsData::LanguageFromString(code);
    CFontAssetMappings& mappings = CResources::Instance().FontAssetMappings();
    const Font& english = *mappings.GetMapping(ELanguage::En, true).FontAsset();
    const Font& own = *mappings.GetMapping(language, true).FontAsset();

    std::vector<char32_t> characters = english.Characters();
    if (&own != &english) {
        std::ranges::copy(own.Characters(), std::back_inserter(characters));
    }
    return characters;
}

} // namespace tramvik
