#include "core/settings/SettingsDataOther.h"

#include "core/assets/ConfigDebug.h"
#include "core/assets/FontAssetMappings.h"
#include "core/settings/SettingsData.h"
#include "engine/localisation/Translation.h"
#include "services/outside/CloudServices.h"
#include "services/outside/Outside.h"

namespace tramvik {

void CSettingsDataOther::SetLanguage(ELanguage value) {
    language = value;
    CTranslation::Instance().SetLanguage(CSettingsData::StringFromLanguage(value));
}

void CSettingsDataOther::SetShowFPS(bool value) {
    showFPS = value;
    OnShowFpsChanged.Invoke(value);
}

void CSettingsDataOther::SetBatterySaver(bool value) {
    batterySaver = value;
    if (!value) {
        CSettingsData::Instance().Video.RestoreOldValues();
    }
    OnBatterySaverChanged.Invoke(value);
}

void CSettingsDataOther::LoadDefaults() {
    CTranslation& translation = CTranslation::Instance();
    std::string code = translation.SystemLanguage();
    if (CFontAssetMappings::IsFontInBundle(CSettingsData::LanguageFromString(code))) {
        const std::string& debugged = CConfigDebug::Instance().languageToDebug;
        code = debugged.empty() ? CTranslation::DefaultLanguage : debugged;
    }
    translation.SetLanguage(code);
    language = CSettingsData::LanguageFromString(translation.CurrentLanguage());
}

void CSettingsDataOther::Validate() {
    if (language == ELanguage::None || !IsDefined(language)) {
        LoadDefaults();
    }
}

void CSettingsDataOther::Apply() {
    if (!CFontAssetMappings::IsFontAvailable(language)) {
        return;
    }
    SetLanguage(language);
    if (Outside().crashes) {
        Outside().crashes->SetCustomKey("Language", EnumName(language));
    }
}

} // namespace tramvik
