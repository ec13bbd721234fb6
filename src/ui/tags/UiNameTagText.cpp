#include "ui/tags/UiNameTagText.h"

#include "core/assets/FontAssetMappings.h"
#include "core/settings/SettingsData.h"
#include "engine/localisation/Translation.h"
#include "platform/text/Label.h"
#include "ui/widgets/texts/PlayerNameFont.h"

namespace tramvik {

void CUiNameTagText::Spawn() {
    const ELanguage language = CSettingsData::LanguageFromString(CTranslation::Instance().CurrentLanguage());
    if (CFontAssetMappings::IsFontInBundle(language)) {
        UsePlayerNameFont(*textMesh);
    }
}

void CUiNameTagText::SetText(std::string_view text) {
    textMesh->SetText(text);
    Refresh();
}

void CUiNameTagText::SetTextColor(Color color) {
    textMesh->SetColor(color);
}

void CUiNameTagText::SetState(bool enable) {
    isShown = enable;
    Refresh();
}

void CUiNameTagText::Refresh() {
    Object().SetActive(isShown && !textMesh->Text().empty());
}

} // namespace tramvik
