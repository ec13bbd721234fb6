/*
 * Gives short access to values that hang off the game root. Except for the time, these calls need
 * an existing CBaseGame with the requested part already set.
 */
#include "game/root/BaseGameShortcut.h"

#include "game/requests/ServerHits.h"
#include "game/requests/ServerTime.h"
#include "game/root/BaseGame.h"
#include "game/settings/SettingsData.h"
#include "protocol/values/ServerData.h"
#include "services/remoteconfig/FirebaseTramvik.h"

namespace tramvik {

std::int64_t CBaseGameShortcut::EpochTime() {
    // Before the server hits exist there is no synchronized clock to ask, so CServerData supplies
    // the time.
    return CServerHits::Exists() ? CServerHits::Current().ServerTime->EpochTime : CServerData::UnixTimestamp();
}

CRemoteConfigTramvik& CBaseGameShortcut::RemoteConfig() {
    return *CBaseGame::Instance().Firebase->RemoteConfig;
}

CSettingsData& CBaseGameShortcut::Settings() {
    return *CBaseGame::Instance().Settings;
}

CSettingsDataNotifications& CBaseGameShortcut::SettingsNotifications() {
    return Settings().Notifications;
}

} // namespace tramvik
