#pragma once

#include "engine/events/Event.h"
#include "platform/json/Nullable.h"
#include "platform/scene/Routine.h"
#include "services/outside/CloudServices.h"
#include "services/remoteconfig/RemoteConfigValue.h"

#include <optional>
#include <string>

namespace tramvik {

/// One typed value for each key of an enum: a default from code until a fetched value has been activated.
/// Its source file instantiates it.
template <class TKey> class CFirebaseRemoteConfigBase : public Trackable {
public:
    /// One row of a defaults table.
    struct CDefaultRemoteConfigKey {
        TKey Id;
        std::string Key;
        std::string DefaultValue;
    };

    void AddKey(const CDefaultRemoteConfigKey& row);
    /// Hands the defaults to the service.
    virtual void Init();
    /// Null for a key without a default.
    virtual Nullable<CRemoteConfigValue> GetValue(TKey key) const;
    /// Fetches and activates, or gives up after a second; `LastTryFetchStatus` says which.
    virtual Routine TryFetch();
    /// Always calls back. It activates nothing.
    virtual void Fetch(Action<ELastFetchStatus> onDone);
    virtual void ActivateFetchedData();
    virtual void CallOnFetchComplete();
    void Dispose();

    ELastFetchStatus LastTryFetchStatus() const { return lastTryFetchStatus; }
    std::optional<ELastFetchStatus> LastFetchStatusDone() const { return lastFetchStatusDone; }
    /// When the values in force were fetched.
    std::optional<DateTime> LastDataActivationTime() const { return lastDataActivationTime; }

    CEvent<> OnFetchComplete;
    CEvent<> OnNewDataActivated;
    CEvent<> OnDataActivated;

private:
    ELastFetchStatus ConcludeFetch();
    ELastFetchStatus FailFetch(const std::exception& error);
    void StoreActivatedValue(const std::string& serviceKey);

    OrderedMap<TKey, Nullable<CRemoteConfigValue>> defaultKeysDb;
    OrderedMap<TKey, Nullable<CRemoteConfigValue>> fetchedKeysDb;
    ELastFetchStatus lastTryFetchStatus = ELastFetchStatus::Pending;
    std::optional<ELastFetchStatus> lastFetchStatusDone;
    std::optional<DateTime> lastDataActivationTime;
};

} // namespace tramvik
