/*
 * Builds the store address from the platform that the build reports. Android ignores both
 * arguments and takes the bundle id from the config, and an unlisted platform gives an empty
 * string.
 */
#include "engine/app/KalvexEngine.h"

#include "engine/app/Platform.h"
#include "engine/config/ConfigVersion.h"

namespace tramvik {

std::string CKalvexEngine::GetStoreURL(std::string_view iosId, std::string_view steamId) {
    switch (CPlatform::Platform) {
    case EPlatform::Android:
        return "https://play.google.com/store/apps/details?id=" + CConfigVersion::Instance().bundleId;
    case EPlatform::IOs:
        return "https://apps.apple.com/app/" + std::string(iosId);
    case EPlatform::Standalone:
        return "https://store.steampowered.com/app/" + std::string(steamId);
    default:
        return {};
    }
}

} // namespace tramvik
