#include "playerdata/safes/MenuSafeLogger.h"

#include "config/minigames/safes/SafeGridRandom.h"
#include "engine/logging/Debug.h"

namespace tramvik {

std::string CMenuSafeLogger::FormatErrorMessage(std::string_view message, const CSafeGridRandom* random) {
    const std::string seed = random ? Format(" Seed:{0}", random->State()) : std::string();
    return Format("[MiniGame] {0}{1}", message, seed);
}

void CMenuSafeLogger::LogError(std::string_view message, const CSafeGridRandom* random) {
    CDebug::LogError(FormatErrorMessage(message, random));
}

Exception CMenuSafeLogger::GetException(std::string_view message, const CSafeGridRandom& random) {
    return Exception(FormatErrorMessage(message, &random));
}

} // namespace tramvik
