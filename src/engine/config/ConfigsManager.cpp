/*
 * Logs an error when a lookup found no records of a class that was not registered as allowed to
 * have none.
 */
#include "engine/config/ConfigsManager.h"

#include "engine/logging/Debug.h"
#include "platform/base/Lists.h"

namespace tramvik {

void CConfigsManager::CheckKey(const TypeKey& key) const {
    if (!Contains(keys, &key)) {
        CEngineDebug::LogError(
            Format("{0} holds no {1}. Add a record, or the class with AddKey if it may have none", name, key.Name()));
    }
}

} // namespace tramvik
