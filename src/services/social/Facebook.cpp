/*
 * Brings up the social SDK once and reports ad revenue to it. `Init` starts the SDK, whose
 * callback queues `FinishInitialization` on the main-thread runner, and that settles the flags
 * which `LogAdImpressionEvent` relies on.
 */
#include "services/social/Facebook.h"

#include "engine/logging/Debug.h"
#include "engine/timers/RunOnMainThread.h"
#include "services/ads/AdProvider.h"
#include "services/outside/DeviceServices.h"
#include "services/outside/Outside.h"
#include "services/outside/SignInServices.h"

namespace tramvik {

bool CFacebook::IsValidDevice() {
    constexpr int LastUnsupportedApiLevel = 23;
    // Level 24 is the first to be accepted.
    return Outside().device->ApiLevel() > LastUnsupportedApiLevel;
}

void CFacebook::Init(CRunOnMainThread& runner) {
    // A repeated call neither restarts a running initialisation nor repeats a finished one.
    if (IsInitialized || IsProcessingInitialization) {
        return;
    }
    if (!IsValidDevice()) {
        InitializationFailed = true;
        return;
    }
    runOnMainThread = runner;
    IsProcessingInitialization = true;
    const Action<> finish = Bind(this, &CFacebook::FinishInitialization);
    // The callback only queues the work, so the flags change where the runner executes its
    // actions.
    Outside().social->Init(Bind(this, [this, finish] { runOnMainThread->AddAction(finish); }));
}

void CFacebook::FinishInitialization() {
    IsProcessingInitialization = false;
    if (Outside().social->IsInitialized()) {
        IsInitialized = true;
        Outside().social->ActivateApp();
    } else {
        InitializationFailed = true;
        CDebug::LogError("The social SDK failed to initialise");
    }
}

void CFacebook::LogAdImpressionEvent(const SAdFinishData& data) const {
    // Impressions that come before initialisation has succeeded are dropped, not kept for later.
    if (IsInitialized) {
        Outside().social->LogAppEvent("AdImpression", static_cast<float>(data.Result.Revenue),
                                      {{"fb_currency", "USD"}, {"fb_ad_type", EnumName(data.Unit)}});
    }
}

} // namespace tramvik
