#pragma once

#include "engine/singletons/AssetSingleton.h"
#include "platform/json/Nullable.h"
#include "protocol/ids/RemoteConfigKey.h"
#include "services/remoteconfig/RemoteConfigValue.h"

#include <string>
#include <vector>

namespace tramvik {

/// One pinned remote value.
struct CRemoteConfigOverride {
    ERemoteConfigKey key{};
    std::string value;
    std::string firebaseKey;
};

/// Pins remote values for a build. While it is enabled, nothing that is fetched takes effect.
struct CConfigRemoteConfig final : CAssetSingleton<CConfigRemoteConfig> {
    bool IsEnabled() const { return isEnabled; }
    /// Null when disabled. Logs a key that is not pinned.
    Nullable<CRemoteConfigValue> GetValue(ERemoteConfigKey key) const;

    bool isEnabled = false;
    std::vector<CRemoteConfigOverride> overrides;
};

} // namespace tramvik
