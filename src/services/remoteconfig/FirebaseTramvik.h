#pragma once

#include "services/crash/FirebaseCrashlytics.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"

#include <memory>
#include <string>

namespace tramvik {

/// Checks once that the cloud services can be used, and owns the crash-report sink and the remote configuration.
template <class TRemoteConfig, class TRemoteConfigKey> class CFirebase : public Trackable {
public:
    CFirebase(std::shared_ptr<TRemoteConfig> remoteConfig, bool enableCrashlyticsLogs);

    /// `IsInited` has the outcome.
    virtual Routine Init();
    bool IsInited() const { return DependencyStatus == EDependencyStatus::Available; }

    const std::shared_ptr<TRemoteConfig> RemoteConfig;
    CFirebaseCrashlytics Crashlytics;
    std::optional<EDependencyStatus> DependencyStatus;
};

extern template class CFirebase<CRemoteConfigTramvik, ERemoteConfigKey>;

/// The game's cloud services.
class CFirebaseTramvik final : public CFirebase<CRemoteConfigTramvik, ERemoteConfigKey> {
public:
    explicit CFirebaseTramvik(std::shared_ptr<CRemoteConfigTramvik> remoteConfig);

    static void SetCrashlyticsKey(const std::string& key, const std::string& value);
    void Dispose();
};

} // namespace tramvik
