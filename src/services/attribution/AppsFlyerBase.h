#pragma once

#include "platform/base/Callback.h"
#include "platform/scene/Component.h"

#include <string>

namespace tramvik {

class CRunOnMainThread;
class JsonValue;

/// Starts the attribution service and brings its answers to the main thread.
class CAppsFlyerBase : public Component {
public:
    /// Only the first call counts.
    virtual void Init(CRunOnMainThread& runner, const std::string& developerKey, const std::string& appId,
                      const std::string& customerId);
    /// With the keys of `CServiceSettings`.
    void Init(CRunOnMainThread& runner, const std::string& customerId);

    const std::string& CustomerId() const { return startedFor; }
    std::string Id() const;

protected:
    virtual void OnConversionDataSuccess(const JsonValue&) {}
    virtual void OnConversionDataFail(const std::string&) {}
    virtual void OnAppOpenAttribution(const JsonValue&) {}
    virtual void OnAppOpenAttributionFailure(const std::string&) {}

private:
    Action<const std::string&> OnMainThread(const char* callbackName, Action<const std::string&> handler);

    Ref<CRunOnMainThread> runOnMainThread;
    std::string startedFor;
    bool isInitialized = false;
};

} // namespace tramvik
