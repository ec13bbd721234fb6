/*
 * Logs each low-memory signal, but unloads unused assets at most once per 120 seconds.
 */
#include "core/activity/LowMemoryHandler.h"

#include "core/assets/BundleManager.h"
#include "platform/scene/Time.h"
#include "services/analytics/Analytics.h"
#include "services/crash/FirebaseCrashlytics.h"

namespace tramvik {

void CLowMemoryHandler::OnLowMemory() {
    constexpr float secondsBetweenUnloads = 120;
    CFirebaseCrashlytics::Log("OnLowMemory");
    // The last unload time starts at 0, so nothing is unloaded while Time::Unscaled() is still
    // below 120.
    if (Time::Unscaled() - lastResourcesUnloadTime >= secondsBetweenUnloads) {
        CAnalytics::LogLowMemory();
        lastResourcesUnloadTime = Time::Unscaled();
        CBundleManager::Instance().UnloadUnusedAssets();
    }
}

} // namespace tramvik
