#include "engine/config/ConfigsManager.h"

#include "engine/logging/Debug.h"
#include "platform/base/Lists.h"

namespace tramvik {

void CConfigsManager::CheckKey(const TypeKey& key) const {
    if (!Contains(keys, &key)) {
        CEngineDebug::LogError(Format("Chyba kluc pre {0}. Pridavas novy typ configu. ", key.Name()) +
                               "Definuj jeho base typ v slovniku v " + name +
                               " triede a nezabudni ho pridat do pola configTypes v triede ConfigComparator");
    }
}

} // namespace tramvik
