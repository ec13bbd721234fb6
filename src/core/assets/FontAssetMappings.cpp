/*
 * Ties some languages to fonts in the ExtendedFonts bundle. One table feeds the bundle's contents,
 * the availability check and the font mappings, so a new row reaches all three. Languages outside
 * the table count as available at once.
 */
#include "core/assets/FontAssetMappings.h"

#include "core/assets/BundleManager.h"
#include "platform/assets/AssetCatalog.h"
#include "platform/text/Font.h"

namespace tramvik {

namespace {

constexpr std::pair<ELanguage, std::string_view> BundledFontFamilies[] = {
    {ELanguage::Jp, "Noto Sans CJK JP"},
    {ELanguage::Ko, "Noto Sans CJK KR"},
};

const AssetProvider extendedFonts([](AssetCatalog& catalog) {
    for (const auto& [language, family] : BundledFontFamilies) {
        // The loader keeps its own copy of the view, as the loop variable may be gone when it
        // runs; the text is a literal and lasts.
        catalog.Add(EnumName(EBundleId::ExtendedFonts), std::string(family),
                    [family] { return FontAssetNamed(family); });
    }
});

} // namespace

bool CFontAssetMappings::IsFontInBundle(ELanguage language) {
    return std::ranges::any_of(BundledFontFamilies, [language](const auto& row) { return row.first == language; });
}

bool CFontAssetMappings::IsFontAvailable(ELanguage language) {
    // A language outside the table is answered without touching the bundle manager.
    return !IsFontInBundle(language) || CBundleManager::Instance().IsBundleLoaded(EBundleId::ExtendedFonts);
}

CFontAssetMappings::CFontAssetMappings() : CFontAssetMappingsTyped(DefaultLanguageId, Font::Default(), {}) {
    for (const auto& [language, family] : BundledFontFamilies) {
        Add(language, CFontForLanguage(SBundleLink(EBundleId::ExtendedFonts, std::string(family)), {}));
    }
}

// Only the overload that gets the bundle manager can load a font.
const CFontForLanguage& CFontAssetMappings::GetMapping(ELanguage language, bool initMapping) {
    return initMapping ? GetMapping(language, CBundleManager::Instance()) : GetMapping(language);
}

} // namespace tramvik
