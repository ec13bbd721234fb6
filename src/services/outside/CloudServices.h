#pragma once

#include "engine/analytics/AnalyticsSink.h"
#include "platform/base/Callback.h"
#include "platform/base/DateTime.h"
#include "platform/base/Enum.h"

#include <optional>
#include <string>
#include <vector>

namespace tramvik {

/// Anything but `Available` means that the cloud services cannot be used.
TRAMVIK_ENUM(EDependencyStatus, int, Available = 0, UnavailableDisabled = 1, UnavailableOther = 2)
TRAMVIK_ENUM(ELastFetchStatus, int, Success = 0, Failure = 1, Pending = 2)
TRAMVIK_ENUM(EFetchFailureReason, int, Invalid = 0, Throttled = 1, Error = 2)

/// What the cloud services share.
class ICloudApp {
public:
    virtual ~ICloudApp() = default;

    virtual void CheckAndFixDependencies(Action<EDependencyStatus> onDone) = 0;
};

/// Collects analytics events.
class IAnalyticsService {
public:
    virtual ~IAnalyticsService() = default;

    virtual void LogEvent(const std::string& name, const CAnalyticsEventData& parameters) = 0;
    virtual void SetCollectionEnabled(bool enabled) = 0;
    virtual void SetUserId(const std::string& userId) = 0;
    virtual void SetUserProperty(const std::string& key, const std::string& value) = 0;
};

/// Collects reports of what went wrong. Callable from any thread.
class ICrashService {
public:
    virtual ~ICrashService() = default;

    virtual void SetUserId(const std::string& userId) = 0;
    virtual void SetCustomKey(const std::string& key, const std::string& value) = 0;
    virtual void SetUserMetadata(const std::string& key, const std::string& value) = 0;
    /// A breadcrumb that goes with later reports.
    virtual void Log(const std::string& line) = 0;
    /// Must not write to the log, whose warnings and errors arrive here.
    virtual void RecordNonFatal(const std::string& text) = 0;
};

/// How the last fetch of the remote configuration went.
struct SRemoteConfigInfo {
    ELastFetchStatus LastFetchStatus = ELastFetchStatus::Pending;
    EFetchFailureReason LastFetchFailureReason = EFetchFailureReason::Invalid;
    DateTime FetchTime;
};

/// Texts under text keys. Fetched values take effect only once they are activated.
class IRemoteConfigService {
public:
    virtual ~IRemoteConfigService() = default;

    virtual void SetDefaults(const OrderedMap<std::string, std::string>& defaults) = 0;
    /// May answer from what it fetched less than `cacheExpiration` ago. `Info` has the outcome.
    virtual void Fetch(TimeSpan cacheExpiration, Action<> onDone) = 0;
    /// True when newly fetched values took effect.
    virtual bool Activate() = 0;
    virtual SRemoteConfigInfo Info() const = 0;
    virtual std::vector<std::string> Keys() const = 0;
    virtual std::string GetValue(const std::string& key) const = 0;
};

/// A tree of JSON nodes.
class IRealtimeDatabase {
public:
    virtual ~IRealtimeDatabase() = default;

    /// Answers with the node's JSON text, or with nothing when the read failed or there is no such node.
    virtual void Read(const std::vector<std::string>& path, Action<const std::optional<std::string>&> onDone) = 0;
};

} // namespace tramvik
