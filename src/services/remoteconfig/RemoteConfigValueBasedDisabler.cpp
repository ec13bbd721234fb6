/*
 * Compares once, on waking, so later activations change nothing; "true" must be given as "1".
 */
#include "services/remoteconfig/RemoteConfigValueBasedDisabler.h"

#include "core/root/BaseGameShortcut.h"
#include "platform/scene/GameObject.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"

namespace tramvik {

void CRemoteConfigValueBasedDisabler::Awake() {
    const auto remote = CBaseGameShortcut::RemoteConfig().GetValue(key);
    // A missing value also deactivates the object.
    Object().SetActive(remote && remote->StringValue == value);
}

} // namespace tramvik
