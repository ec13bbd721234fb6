#pragma once

#include "core/settings/Language.h"
#include "engine/fonts/FontAssetMappings.h"

namespace tramvik {

/// The font of each language. Scripts that the default font lacks come from the bundle `ExtendedFonts`.
class CFontAssetMappings final : public CFontAssetMappingsTyped<ELanguage> {
public:
    static constexpr ELanguage DefaultLanguageId = ELanguage::En;

    static bool IsFontInBundle(ELanguage language);
    /// False while the language's font is in a bundle that is not loaded.
    static bool IsFontAvailable(ELanguage language);

    CFontAssetMappings();

    using CFontAssetMappingsTyped::GetMapping;
    /// With `initMapping`, its font is loaded if need be.
    const CFontForLanguage& GetMapping(ELanguage language, bool initMapping);
};

} // namespace tramvik
