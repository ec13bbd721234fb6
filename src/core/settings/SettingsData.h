#pragma once

#include "core/settings/SettingsDataAudio.h"
#include "core/settings/SettingsDataNotifications.h"
#include "core/settings/SettingsDataOther.h"
#include "core/settings/SettingsDataVideo.h"

namespace tramvik {

/// The settings that belong to the device, each section in a file of its own. The game root owns them.
class CSettingsData final : public Trackable {
public:
    /// The one that was initialised last. Throws when there is none.
    static CSettingsData& Instance();
    static bool IsNull();

    /// Both log what they do not know, and take it for English.
    static ELanguage LanguageFromString(std::string_view code);
    static std::string StringFromLanguage(ELanguage language);
    static void DeleteSave();

    /// Loads and applies every section. The audio controller must exist, but need not be initialised.
    void Init();
    /// With too little room on the disk it only shows the dialog about that.
    void Save();
    void Dispose();

    CSettingsDataAudio Audio;
    CSettingsDataVideo Video;
    CSettingsDataOther Others;
    CSettingsDataNotifications Notifications;

private:
    void LoadNotifications();
};

} // namespace tramvik
