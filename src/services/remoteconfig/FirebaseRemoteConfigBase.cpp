/*
 * Keeps two tables of values by key, the registered defaults and the values activated from the
 * remote service, and answers reads from the second before the first. Every default must be added
 * before `Init`, which hands them to the service together. `Fetch` only obtains data and reports a
 * status; `ActivateFetchedData` then copies the service's values into the fetched table and raises
 * the events. `TryFetch` joins the two steps under a time limit.
 */
#include "services/remoteconfig/FirebaseRemoteConfigBase.h"

#include "engine/logging/Debug.h"
#include "platform/base/DeviceClock.h"
#include "platform/base/Format.h"
#include "platform/base/Log.h"
#include "protocol/ids/RemoteConfigKey.h"
#include "services/outside/Outside.h"

#include <ranges>

namespace tramvik {

namespace {

constexpr TimeSpan FetchTimeLimit = TimeSpan::FromMilliseconds(1000);
constexpr double FetchCacheHours = 12;

} // namespace

template <class TKey> void CFirebaseRemoteConfigBase<TKey>::AddKey(const CDefaultRemoteConfigKey& row) {
    // The first row for an id wins: a second one is logged and dropped.
    if (!defaultKeysDb.TryAdd(row.Id, CRemoteConfigValue().Init(row.Key, row.DefaultValue))) {
        CDebug::LogError(Format("The remote-configuration key {0} already has a default", row.Id));
    }
}

template <class TKey> void CFirebaseRemoteConfigBase<TKey>::Init() {
    OrderedMap<std::string, std::string> defaults;
    for (const auto& [id, value] : defaultKeysDb) {
        // The text goes out as the value holds it, so a default written as "false" reaches the
        // service as "0".
        defaults.TryAdd(value->StringKey, value->StringValue);
    }
    Outside().remoteConfig->SetDefaults(defaults);
}

template <class TKey> Nullable<CRemoteConfigValue> CFirebaseRemoteConfigBase<TKey>::GetValue(TKey key) const {
    // Only ids that have a default ever enter the fetched table, so a key without one is found in
    // neither.
    return fetchedKeysDb.GetOr(key, defaultKeysDb.GetOr(key));
}

template <class TKey> Routine CFirebaseRemoteConfigBase<TKey>::TryFetch() {
    // Shared, because the fetch may end after this routine has.
    const auto outcome = std::make_shared<std::optional<ELastFetchStatus>>();
    const TimeSpan deadline = DeviceClock::Uptime() + FetchTimeLimit;
    // The call is virtual, so whatever a derived class adds to `Fetch` also runs here.
    Fetch(Unowned([outcome](ELastFetchStatus status) { *outcome = status; }));
    co_await WaitUntil([&] { return outcome->has_value() || DeviceClock::Uptime() >= deadline; });

    // Pending means that no answer came in time. A later answer still updates
    // `lastFetchStatusDone`, but this routine no longer activates it.
    lastTryFetchStatus = outcome->value_or(ELastFetchStatus::Pending);
    if (lastTryFetchStatus == ELastFetchStatus::Success) {
        ActivateFetchedData();
    }
}

template <class TKey> void CFirebaseRemoteConfigBase<TKey>::Fetch(Action<ELastFetchStatus> onDone) {
    try {
        Outside().remoteConfig->Fetch(TimeSpan::FromHours(FetchCacheHours),
                                      Bind(this, [this, onDone] { onDone(ConcludeFetch()); }));
    } catch (const std::exception& error) {
        // An exception while starting the fetch becomes a Failure, so that a caller waiting for
        // `onDone` still gets an answer.
        onDone(FailFetch(error));
    }
}

template <class TKey> ELastFetchStatus CFirebaseRemoteConfigBase<TKey>::ConcludeFetch() {
    try {
        const SRemoteConfigInfo info = Outside().remoteConfig->Info();
        // Stored before the event is raised, so a listener that asks for the last status sees this
        // one.
        lastFetchStatusDone = info.LastFetchStatus;
        if (info.LastFetchStatus == ELastFetchStatus::Success) {
            CallOnFetchComplete();
        } else if (info.LastFetchStatus == ELastFetchStatus::Failure) {
            CDebug::LogConsole(Format("The remote configuration was not fetched: {0}", info.LastFetchFailureReason));
        }
        return info.LastFetchStatus;
    } catch (const std::exception& error) {
        // An exception that leaves `CallOnFetchComplete` also ends here, and the fetch then counts
        // as failed.
        return FailFetch(error);
    }
}

template <class TKey> ELastFetchStatus CFirebaseRemoteConfigBase<TKey>::FailFetch(const std::exception& error) {
    try {
        // Asking for the reason may throw as well; the inner handler makes sure that the failure
        // is still recorded and returned below.
        const EFetchFailureReason reason = Outside().remoteConfig->Info().LastFetchFailureReason;
        CDebug::LogError(Format("The remote configuration was not fetched ({0}): {1}", reason, error.what()));
    } catch (const std::exception& inner) {
        CDebug::LogError(Format("The remote configuration was not fetched, nor the reason: {0}", inner.what()));
    }
    lastFetchStatusDone = ELastFetchStatus::Failure;
    return ELastFetchStatus::Failure;
}

template <class TKey> void CFirebaseRemoteConfigBase<TKey>::ActivateFetchedData() {
    RunGuarded([this] {
        IRemoteConfigService& service = *Outside().remoteConfig;
        const bool activated = service.Activate();
        lastDataActivationTime = service.Info().FetchTime;
        for (const std::string& serviceKey : service.Keys()) {
            // The values are copied even if `Activate` returned false; its result only decides
            // whether `OnNewDataActivated` follows.
            StoreActivatedValue(serviceKey);
        }
        // Raised after the copying, so listeners already read the new values through `GetValue`.
        OnDataActivated.Invoke();
        if (activated) {
            OnNewDataActivated.Invoke();
        }
    });
}

template <class TKey> void CFirebaseRemoteConfigBase<TKey>::StoreActivatedValue(const std::string& serviceKey) {
    // Finds the id by its service key. A service key that no default names is ignored, and if two
    // ids shared one, only the first would be updated.
    for (const auto& [id, defaultValue] : defaultKeysDb) {
        if (defaultValue->StringKey == serviceKey) {
            fetchedKeysDb[id].Ensure().Init(serviceKey, Outside().remoteConfig->GetValue(serviceKey));
            return;
        }
    }
}

template <class TKey> void CFirebaseRemoteConfigBase<TKey>::CallOnFetchComplete() {
    OnFetchComplete.Invoke();
}

template <class TKey> void CFirebaseRemoteConfigBase<TKey>::Dispose() {
    OnFetchComplete.RemoveAllListeners();
    OnNewDataActivated.RemoveAllListeners();
    OnDataActivated.RemoveAllListeners();
}

// The method bodies are visible only in this source, so another key type needs its own
// instantiation here to link.
template class CFirebaseRemoteConfigBase<ERemoteConfigKey>;

} // namespace tramvik
