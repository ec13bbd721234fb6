/*
 * Answers for cloud services with documents from a web host. `Get` fetches on the thread pool and
 * gives the body, or nothing, to the caller's function. Remote configuration has two stages:
 * `Fetch` puts the values aside, and `GetValue` sees them once `Activate` has been called.
 */
#include "sandbox/services/CloudStandIns.h"

#include "platform/base/DeviceClock.h"
#include "platform/base/Format.h"
#include "platform/base/Strings.h"
#include "platform/json/JsonValue.h"
#include "platform/os/Http.h"
#include "platform/os/ThreadPool.h"

namespace tramvik::sandbox {

void CCloudAppStandIn::CheckAndFixDependencies(Action<EDependencyStatus> onDone) {
    Later([this, onDone] { onDone(fails ? EDependencyStatus::UnavailableOther : EDependencyStatus::Available); });
}

void CWebStandIn::Get(const std::string& path, std::function<void(const std::optional<std::string>&)> onDone) {
    constexpr float TimeoutSeconds = 10;
    const auto response = std::make_shared<HttpResponse>();
    const auto answer = [this, response, onDone] {
        onDone(response->Succeeded() && !fails ? std::optional(response->body) : std::nullopt);
    };
    // The pool's task holds the response and the address but not `this`; the object is used by
    // what runs afterwards through `Bind`.
    ThreadPool::Run(
        [response, url = baseUrl + path] { *response = HttpFetch(url, {.timeoutSeconds = TimeoutSeconds}); },
        Bind(this, [this, answer] { Later(answer); }));
}

void CRemoteConfigStandIn::Fetch(TimeSpan, Action<> onDone) {
    Get("/remote-config.json", [this, onDone](const std::optional<std::string>& body) {
        Receive(body);
        onDone();
    });
}

void CRemoteConfigStandIn::Receive(const std::optional<std::string>& body) {
    const std::optional<JsonValue> document = body ? JsonValue::TryParse(*body) : std::nullopt;
    if (!document || document->Kind() != JsonKind::Object) {
        info.LastFetchStatus = ELastFetchStatus::Failure;
        info.LastFetchFailureReason = EFetchFailureReason::Error;
        return;
    }
    // Replaces values that were fetched but not yet activated. A failed fetch returns before this
    // and leaves them waiting.
    fetched.emplace();
    for (const auto& [key, value] : document->Members()) {
        // Strings are taken as they are, other values as their JSON text, so the number 5 becomes
        // "5".
        fetched->Set(key, value.AsString().value_or(value.ToString()));
    }
    info = {.LastFetchStatus = ELastFetchStatus::Success, .FetchTime = DeviceClock::UtcNow()};
}

bool CRemoteConfigStandIn::Activate() {
    if (!fetched) {
        return false;
    }
    // The whole set is replaced: a key missing from the new document falls back to its default.
    active = std::move(*fetched);
    fetched.reset();
    return true;
}

std::vector<std::string> CRemoteConfigStandIn::Keys() const {
    std::vector<std::string> keys = defaults.Keys();
    for (const auto& [key, value] : active) {
        // Keeps a key with both a default and an active value from being listed twice.
        if (!defaults.Contains(key)) {
            keys.push_back(key);
        }
    }
    return keys;
}

void CDatabaseStandIn::Read(const std::vector<std::string>& path, Action<const std::optional<std::string>&> onDone) {
    Get("/database/" + Join("/", path) + ".json", [onDone](const std::optional<std::string>& body) {
        // A body of `null` counts as no value, just like a failed request.
        onDone(body && Trim(*body) != "null" ? body : std::nullopt);
    });
}

} // namespace tramvik::sandbox
