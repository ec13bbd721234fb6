/*
 * Starts the attribution service once and wraps each of its callbacks so that the handler runs as
 * an action queued on the main-thread runner. JSON answers are parsed inside that action and then
 * passed to the virtual handlers, which do nothing unless a subclass overrides them.
 */
#include "services/attribution/AppsFlyerBase.h"

#include "engine/timers/RunOnMainThread.h"
#include "platform/base/Format.h"
#include "platform/json/JsonValue.h"
#include "services/crash/FirebaseCrashlytics.h"
#include "services/outside/AdServices.h"
#include "services/outside/Outside.h"
#include "services/outside/ServiceSettings.h"

namespace tramvik {

void CAppsFlyerBase::Init(CRunOnMainThread& runner, const std::string& customerId) {
    const CServiceSettings& settings = CServiceSettings::Instance();
    Init(runner, settings.AttributionDeveloperKey, settings.StoreAppId, customerId);
}

void CAppsFlyerBase::Init(CRunOnMainThread& runner, const std::string& developerKey, const std::string& appId,
                          const std::string& customerId) {
    if (isInitialized) {
        return;
    }
    // Set before the service starts, so a later call changes nothing, even with another customer
    // id.
    isInitialized = true;
    runOnMainThread = runner;
    startedFor = customerId;

    SAttributionListeners listeners;
    listeners.OnConversionData =
        OnMainThread("onConversionDataSuccess",
                     Bind(this, [this](const std::string& json) { OnConversionDataSuccess(JsonValue::Parse(json)); }));
    listeners.OnConversionFailed =
        OnMainThread("onConversionDataFail", Bind(this, &CAppsFlyerBase::OnConversionDataFail));
    listeners.OnAppOpen =
        OnMainThread("onAppOpenAttribution",
                     Bind(this, [this](const std::string& json) { OnAppOpenAttribution(JsonValue::Parse(json)); }));
    listeners.OnAppOpenFailed =
        OnMainThread("onAppOpenAttributionFailure", Bind(this, &CAppsFlyerBase::OnAppOpenAttributionFailure));

    // The customer id goes in before the start, so the service already knows it when it begins its
    // work.
    Outside().attribution->SetCustomerUserId(customerId);
    Outside().attribution->Start(developerKey, appId, std::move(listeners));
}

Action<const std::string&> CAppsFlyerBase::OnMainThread(const char* callbackName, Action<const std::string&> handler) {
    return Bind(this, [this, callbackName, handler](const std::string& text) {
        // The text is copied because the action runs later, when the callback's reference may be
        // gone. The callback name is kept as a bare pointer, so pass a string literal.
        runOnMainThread->AddAction(Unowned([callbackName, handler, text] {
            CFirebaseCrashlytics::Log(Format("{0} called with {1}", callbackName, text));
            // The handler includes the JSON parsing, so that runs inside the guard too, after the
            // raw text has been logged.
            RunGuarded([&] { handler(text); });
        }));
    });
}

std::string CAppsFlyerBase::Id() const {
    return Outside().attribution->InstallId();
}

} // namespace tramvik
