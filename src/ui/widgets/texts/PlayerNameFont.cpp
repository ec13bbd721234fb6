#include "ui/widgets/texts/PlayerNameFont.h"

#include "core/assets/FontAssetMappings.h"
#include "core/assets/Resources.h"
#include "platform/text/Label.h"

namespace tramvik {

void UsePlayerNameFont(Label& label) {
    if (!CFontAssetMappings::IsFontAvailable(ELanguage::Ko)) {
        return;
    }
    CFontAssetMappings& mappings = CResources::Instance().FontAssetMappings();
    TextStyle style = label.Style();
    style.font = mappings.GetMapping(ELanguage::Ko, true).FontAsset();
    mappings.GetFontMaterialForLanguage(ELanguage::Ko, SFontMaterial::Of(style)).ApplyTo(style);
    label.SetStyle(style);
}

} // namespace tramvik
