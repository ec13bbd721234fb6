#pragma once

#include "sandbox/services/Journal.h"
#include "sandbox/services/StandIn.h"
#include "services/outside/AdServices.h"
#include "services/outside/CloudServices.h"
#include "services/outside/SignInServices.h"

#include <deque>

namespace tramvik::sandbox {

/// Writes events to "analytics.jsonl" while collection is on.
class CAnalyticsStandIn final : public IAnalyticsService {
public:
    void LogEvent(const std::string& name, const CAnalyticsEventData& parameters) override;
    void SetCollectionEnabled(bool enabled) override { isCollecting = enabled; }
    // Affects later entries only; those already written keep the id they had, which is empty until
    // the first call.
    void SetUserId(const std::string& id) override { userId = id; }
    void SetUserProperty(const std::string& key, const std::string& value) override;

    /// The parameters, as JSON, of each event of this name so far.
    std::vector<std::string> Events(std::string_view name) const;

    CJournal journal{"analytics"};
    OrderedMap<std::string, std::string> userProperties;
    std::string userId;

private:
    bool isCollecting = true;
};

/// Writes each report to "crashes.jsonl", with the keys and the latest breadcrumbs.
class CCrashStandIn final : public ICrashService {
public:
    // Takes no lock itself, because `SetUserMetadata` does and `std::mutex` must not be locked
    // twice by one thread.
    void SetUserId(const std::string& id) override { SetUserMetadata("UserId", id); }
    void SetCustomKey(const std::string& key, const std::string& value) override;
    void SetUserMetadata(const std::string& key, const std::string& value) override;
    void Log(const std::string& line) override;
    void RecordNonFatal(const std::string& text) override;

    CJournal journal{"crashes"};

private:
    // Guards the three containers below. The methods that lock it must not call one another while
    // they hold it.
    std::mutex mutex;
    OrderedMap<std::string, std::string> keys;
    OrderedMap<std::string, std::string> user;
    // Oldest line first, the order in which a report lists them.
    std::deque<std::string> breadcrumbs;
};

/// Calls every install organic, and writes what it is told to "attribution.jsonl".
class CAttributionStandIn final : public CStandIn, public IAttributionService {
public:
    void SetCustomerUserId(const std::string& id) override { customerId = id; }
    void Start(const std::string& developerKey, const std::string& appId, SAttributionListeners given) override;
    std::string InstallId() const override { return "sandbox-install"; }
    void SendEvent(const std::string& name, const Values& values) override;
    void LogAdRevenue(const std::string& monetizationNetwork, const std::string& mediationNetwork, double revenue,
                      const std::string& currency, const Values& values) override;

    CJournal journal{"attribution"};
    // Handed to the listener as it stands when the answer runs, so another install source can be
    // set up to that moment.
    std::string conversionData = R"({"af_status":"Organic"})";
    // Must be filled by `Start` before an answer can run, since the answer calls them from here.
    SAttributionListeners listeners;

private:
    // Goes into each event and ad revenue entry as "user", and is empty until `SetCustomerUserId`
    // is called.
    std::string customerId;
};

/// Writes the social network's app events to "social.jsonl".
class CSocialStandIn final : public CStandIn, public ISocialService {
public:
    void Init(Action<> onDone) override;
    bool IsInitialized() const override { return isInitialized; }
    // Recorded as an ordinary app event with value 0 and no parameters, so it appears in the same
    // journal.
    void ActivateApp() override { LogAppEvent("ActivateApp", 0, {}); }
    void LogAppEvent(const std::string& name, float valueToSum,
                     const OrderedMap<std::string, std::string>& parameters) override;

    CJournal journal{"social"};

private:
    bool isInitialized = false;
};

} // namespace tramvik::sandbox
