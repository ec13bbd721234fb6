#include "ui/widgets/texts/FontMaterialSwapper.h"

#include "core/assets/FontAssetMappings.h"
#include "core/assets/Resources.h"
#include "core/settings/SettingsData.h"
#include "engine/localisation/Translation.h"
#include "platform/text/Label.h"

namespace tramvik {

void CFontMaterialSwapper::InitMenuPart() {
    CTranslation::Instance().OnLanguageChanged += Bind(this, &CFontMaterialSwapper::SetFont);
    SetFont();
}

void CFontMaterialSwapper::SetFont() {
    const ELanguage language = CSettingsData::LanguageFromString(CTranslation::Instance().CurrentLanguage());
    if ((!hasSwapped && !CFontAssetMappings::IsFontInBundle(language)) ||
        !CFontAssetMappings::IsFontAvailable(language)) {
        return;
    }
    hasSwapped = true;
    const Font* font = CResources::Instance().FontAssetMappings().GetMapping(language, true).FontAsset();
    for (Label* label : Object().FindAllInChildren<Label>(Inactive::Include)) {
        if (font && label->Style().font != font) {
            label->SetFont(*font);
        }
    }
}

} // namespace tramvik
