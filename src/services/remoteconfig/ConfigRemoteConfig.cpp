/*
 * Answers lookups from a list of pinned rows, searched from the front. If a key appears twice, the
 * first row wins.
 */
#include "services/remoteconfig/ConfigRemoteConfig.h"

#include "engine/logging/Debug.h"
#include "platform/base/Format.h"

namespace tramvik {

Nullable<CRemoteConfigValue> CConfigRemoteConfig::GetValue(ERemoteConfigKey key) const {
    if (!isEnabled) {
        return nullptr;
    }
    for (const CRemoteConfigOverride& row : overrides) {
        if (row.key == key) {
            return CRemoteConfigValue().Init(row.firebaseKey, row.value);
        }
    }
    // Reached only while enabled, so a disabled configuration returns null without logging.
    CDebug::LogError(Format("The remote-configuration key {0} has no override", key));
    return nullptr;
}

} // namespace tramvik
