#include "core/connection/NetworkReachability.h"

#include "core/connection/ConfigServer.h"
#include "platform/os/Device.h"
#include "platform/os/Http.h"
#include "platform/scene/Time.h"

namespace tramvik {

namespace {

constexpr float ReachabilityRefreshSeconds = 1;
constexpr float ProbeSecondsWhileOffline = 2;
constexpr float ProbeSecondsWhileOnline = 10;
/// Below the time between two probes, so that a silent network is noticed before the next one replaces this.
constexpr float ProbeTimeoutSeconds = 8;

} // namespace

void CNetworkReachability::Update() {
    if (Time::SinceLoad() < nextRefreshTime) {
        return;
    }
    nextRefreshTime = Time::SinceLoad() + ReachabilityRefreshSeconds;

    const std::string& url = CConfigServer::Instance().networkAuthorityUrl;
    if (const bool hasNetwork = Device::HasNetwork(); !hasNetwork || url.empty()) {
        SetStatus(hasNetwork);
    } else if (Time::Unscaled() > lastRequestTime + (status ? ProbeSecondsWhileOnline : ProbeSecondsWhileOffline)) {
        lastRequestTime = Time::Unscaled();
        StopRoutine(probe);
        probe = StartRoutine(Probe(url));
    }
}

Routine CNetworkReachability::Probe(std::string url) {
    const HttpRequest request(std::move(url), {.timeoutSeconds = ProbeTimeoutSeconds});
    co_await WaitFor(&request);
    SetStatus(request.Response().Succeeded());
}

void CNetworkReachability::SetStatus(bool online) {
    if (std::exchange(status, online) != online) {
        OnStatusChanged.Invoke(online);
    }
}

} // namespace tramvik
