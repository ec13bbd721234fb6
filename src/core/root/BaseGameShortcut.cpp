/*
 * Looks each value up anew on every call and caches nothing. All but EpochTime need the game root
 * to exist.
 */
#include "core/root/BaseGameShortcut.h"

#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "core/root/BaseGame.h"
#include "core/settings/SettingsData.h"
#include "protocol/values/ServerData.h"
#include "services/remoteconfig/FirebaseTramvik.h"

namespace tramvik {

// Until there is a CServerHits, the time comes from CServerData::UnixTimestamp, so this can be
// called before the root is built.
std::int64_t CBaseGameShortcut::EpochTime() {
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
