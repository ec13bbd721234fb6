#include "core/settings/SettingsData.h"

#include "core/root/BaseGame.h"
#include "engine/logging/Debug.h"
#include "engine/settings/SaveHandler.h"
#include "platform/base/Format.h"

namespace tramvik {

namespace {

constexpr int MegabytesNeededToSave = 5;

// clang-format off
constexpr std::pair<std::string_view, ELanguage> languagesDb[] = {
    {"cs", ELanguage::Cs}, {"en", ELanguage::En}, {"jp", ELanguage::Jp}, {"de", ELanguage::De}, {"es", ELanguage::Es},
    {"fr", ELanguage::Fr}, {"it", ELanguage::It}, {"pl", ELanguage::Pl}, {"pt-br", ELanguage::Pt_Br},
    {"se", ELanguage::Se}, {"ru", ELanguage::Ru}, {"tr", ELanguage::Tr}, {"ko", ELanguage::Ko}, {"nl", ELanguage::Nl},
    {"id", ELanguage::Id},
};
// clang-format on

Ref<CSettingsData> currentSettings;

template <class Section> void LoadSection(Section& section) {
    if (std::optional<Section> stored = CSaveHandler::TryLoad<Section>(Section::FileName)) {
        section = std::move(*stored);
    } else {
        section.LoadDefaults();
    }
    section.Validate();
    section.Apply();
}

template <class Section> void SaveSection(const Section& section) {
    CSaveHandler::Save(section, Section::FileName, Section::Version);
}

} // namespace

CSettingsData& CSettingsData::Instance() {
    return *currentSettings;
}

bool CSettingsData::IsNull() {
    return !currentSettings;
}

ELanguage CSettingsData::LanguageFromString(std::string_view code) {
    for (const auto& [knownCode, language] : languagesDb) {
        if (knownCode == code) {
            return language;
        }
    }
    CDebug::LogError(Format("There is no language {0}; using English", code));
    return ELanguage::En;
}

std::string CSettingsData::StringFromLanguage(ELanguage language) {
    for (const auto& [code, knownLanguage] : languagesDb) {
        if (knownLanguage == language) {
            return std::string(code);
        }
    }
    CDebug::LogError(Format("The language {0} has no code; using en", language));
    return "en";
}

void CSettingsData::DeleteSave() {
    for (const std::string_view fileName : {CSettingsDataAudio::FileName, CSettingsDataVideo::FileName,
                                            CSettingsDataOther::FileName, CSettingsDataNotifications::FileName}) {
        CSaveHandler::Delete(fileName);
    }
}

void CSettingsData::Init() {
    currentSettings = this;
    LoadSection(Audio);
    LoadSection(Others);
    LoadSection(Video);
    LoadNotifications();
}

void CSettingsData::LoadNotifications() {
    // Before this version, `None` was what a player had who had never chosen.
    constexpr int FirstVersionWithDispatcherChoice = 2;
    const std::optional<int> version = CSaveHandler::GetFileVersion(CSettingsDataNotifications::FileName);
    LoadSection(Notifications);
    if (version && *version < FirstVersionWithDispatcherChoice &&
        Notifications.DispatcherIsAvailable() == ENotificationsSettings::None) {
        Notifications.SetDispatcherIsAvailable(ENotificationsSettings::AllIdle);
    }
}

void CSettingsData::Save() {
    if (!CBaseGame::Instance().CheckDiskSpace(MegabytesNeededToSave, Bind(this, &CSettingsData::Save))) {
        return;
    }
    SaveSection(Audio);
    SaveSection(Video);
    SaveSection(Others);
    SaveSection(Notifications);
}

void CSettingsData::Dispose() {
    Video.OnQualityChange.RemoveAllListeners();
    Others.OnShowFpsChanged.RemoveAllListeners();
    Others.OnBatterySaverChanged.RemoveAllListeners();
    Notifications.OnNotificationsChanged.RemoveAllListeners();
}

} // namespace tramvik
