#pragma once

#include "sandbox/services/StandIn.h"
#include "services/outside/CloudServices.h"

namespace tramvik::sandbox {

/// The cloud services' dependency check.
class CCloudAppStandIn final : public CStandIn, public ICloudApp {
public:
    void CheckAndFixDependencies(Action<EDependencyStatus> onDone) override;
};

/// A stand-in that reads from the sandbox's web host.
class CWebStandIn : public CStandIn {
public:
    explicit CWebStandIn(std::string webUrl) : baseUrl(std::move(webUrl)) {}

protected:
    /// Answers with the body, or with nothing when the request failed.
    void Get(const std::string& path, std::function<void(const std::optional<std::string>&)> onDone);

private:
    std::string baseUrl;
};

/// Reads "/remote-config.json" afresh at every fetch.
class CRemoteConfigStandIn final : public CWebStandIn, public IRemoteConfigService {
public:
    using CWebStandIn::CWebStandIn;
    using Values = OrderedMap<std::string, std::string>;

    void SetDefaults(const Values& given) override { defaults = given; }
    void Fetch(TimeSpan cacheExpiration, Action<> onDone) override;
    bool Activate() override;
    SRemoteConfigInfo Info() const override { return info; }
    std::vector<std::string> Keys() const override;
    std::string GetValue(const std::string& key) const override { return active.GetOr(key, defaults.GetOr(key)); }

private:
    void Receive(const std::optional<std::string>& body);

    Values defaults;
    Values active;
    std::optional<Values> fetched;
    SRemoteConfigInfo info;
};

/// Reads "/database/NODE.json".
class CDatabaseStandIn final : public CWebStandIn, public IRealtimeDatabase {
public:
    using CWebStandIn::CWebStandIn;

    void Read(const std::vector<std::string>& path, Action<const std::optional<std::string>&> onDone) override;
};

} // namespace tramvik::sandbox
