/*
 * Starts the cloud services and, once they prove usable, lets the remote configuration hand over
 * its defaults. `Init` requests a dependency check, sleeps until the callback has filled
 * `DependencyStatus`, and then either initialises `RemoteConfig` or logs the status.
 */
#include "services/remoteconfig/FirebaseTramvik.h"

#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "services/outside/Outside.h"

namespace tramvik {

template <class TRemoteConfig, class TRemoteConfigKey>
CFirebase<TRemoteConfig, TRemoteConfigKey>::CFirebase(std::shared_ptr<TRemoteConfig> remoteConfig,
                                                      bool enableCrashlyticsLogs)
    : RemoteConfig(std::move(remoteConfig)) {
    if (enableCrashlyticsLogs) {
        Crashlytics.EnableLogs();
    }
}

template <class TRemoteConfig, class TRemoteConfigKey> Routine CFirebase<TRemoteConfig, TRemoteConfigKey>::Init() {
    // Only success ends the matter: after a failed check, a further call checks again.
    if (IsInited()) {
        co_return;
    }
    // Without this, a status left by an earlier failure would end the wait below at once.
    DependencyStatus.reset();
    Outside().cloud->CheckAndFixDependencies(
        Bind(this, [this](EDependencyStatus status) { DependencyStatus = status; }));
    co_await WaitUntil([this] { return DependencyStatus.has_value(); });

    if (IsInited()) {
        RemoteConfig->Init();
    } else {
        CDebug::LogError(Format("The cloud services cannot be used: {0}", DependencyStatus));
    }
}

template class CFirebase<CRemoteConfigTramvik, ERemoteConfigKey>;

CFirebaseTramvik::CFirebaseTramvik(std::shared_ptr<CRemoteConfigTramvik> remoteConfig)
    : CFirebase(std::move(remoteConfig), true) {}

void CFirebaseTramvik::SetCrashlyticsKey(const std::string& key, const std::string& value) {
    // Where there is no crash service, the key is silently dropped.
    if (const auto& service = Outside().crashes) {
        service->SetCustomKey(key, value);
    }
}

void CFirebaseTramvik::Dispose() {
    RemoteConfig->Dispose();
}

} // namespace tramvik
