/*
 * Runs the plays of ads from request to result. TryPlayAd puts a command into playAdCommandWrapper
 * and hands it to the providers, whose reports come back through the callbacks bound in Callbacks.
 * Since these may arrive on any thread, events wait in queues that Update runs. Initialize must
 * come first, because Update does nothing before it, and the providers themselves are started from
 * such a queue.
 */
#include "services/ads/AdsManagerBase.h"

#include "platform/base/DeviceClock.h"
#include "platform/base/Log.h"
#include "platform/base/Numeric.h"
#include "platform/scene/GameObject.h"
#include "services/ads/AdConsent.h"
#include "services/ads/EditorAdsBehaviour.h"
#include "services/outside/DeviceServices.h"
#include "services/outside/Outside.h"

#include <utility>

namespace tramvik {

void CAdsManagerBase::Initialize() {
    if (baseInitialized) {
        return;
    }
    // Gets the same callback as the providers, so a play that it ends takes the usual path.
    brokenAdHandler.emplace(*this, Bind(this, &CAdsManagerBase::CallOnAdDidFinish));
    if (editorAdsBehaviour) {
        editorAdsBehaviour->Init(Callbacks(), {}, false);
    }
    SetActiveAdProcessing(false);
    baseInitialized = true;
}

SAdCallbacks CAdsManagerBase::Callbacks() {
    return {
        .OnAdFinished = Bind(this, &CAdsManagerBase::CallOnAdDidFinish),
        .OnAdReady = Bind(this, &CAdsManagerBase::CallOnAdReadyCallback),
        .OnAdClicked = Bind(this, &CAdsManagerBase::CallOnAdClickedCallback),
        .OnAdOpened = Bind(this, &CAdsManagerBase::CallOnOpened),
        .OnAdClosed = Bind(this, &CAdsManagerBase::CallOnClosed),
    };
}

void CAdsManagerBase::InitializeAdProviders(const std::string& userId, CAdProviders::List providers) {
    // Set before the answer arrives, so a second call cannot ask again or start the providers
    // twice.
    if (std::exchange(consentRequested, true)) {
        return;
    }
    CAdConsent::Ask(Bind(this, [this, userId, providers](bool consent) {
        // The consent may be answered on another thread, so the start waits for Update.
        mainThreadActions.AddAction([this, userId, providers, consent] { StartProviders(userId, providers, consent); });
    }));
}

void CAdsManagerBase::StartProviders(const std::string& userId, const CAdProviders::List& providers, bool consent) {
    adProviders = CAdProviders(providers);
    adProviders.Init(Callbacks(), userId, consent);
    // With no ad played yet, the seconds told by OnAdReady count from here.
    lastAdStartTime = DeviceClock::UtcNow();
    providersInitialized = true;
}

bool CAdsManagerBase::IsAdReady(EAdUnit unit) const {
    if (!providersInitialized || (unit == EAdUnit::Interstitial && !CanPlayInterstitial())) {
        return false;
    }
    return adProviders.IsAdReady(unit);
}

bool CAdsManagerBase::IsAdProcessingOverlayActive() const {
    return adProcessingOverlay && adProcessingOverlay->IsActiveSelf();
}

void CAdsManagerBase::TryPlayAd(EAdUnit unit, Action<const CustomAdDataPtr&> onSuccessfullyFinished,
                                Action<const SAdFinishInfo&, const CustomAdDataPtr&> onFailed,
                                CustomAdDataPtr customAdData) {
    const auto command = std::make_shared<const CPlayAdCommand>(CPlayAdCommand{
        std::move(onSuccessfullyFinished), std::move(onFailed), std::move(customAdData), unit, DeviceClock::UtcNow()});
    // Readiness is checked first, so a request that comes during a play gets NotReady if no ad is
    // ready, and AdAlreadyShowing otherwise.
    if (!IsAdReady(unit)) {
        Refuse(*command, {EAdPlayResult::NotReady});
        return;
    }
    if (IsAdShowing()) {
        Refuse(*command, {EAdPlayResult::Failed, "AdAlreadyShowing"});
        return;
    }

    // A provider may report from inside `Show`, so the command must be running by then.
    playAdCommandWrapper.SetCommand(command);
    // Stays false unless TryShow returns true, so a call that breaks off is refused as well.
    bool isShown = false;
    RunGuarded([&] { isShown = adProviders.TryShow(*command); });
    if (isShown) {
        SetActiveAdProcessing(true);
        brokenAdHandler->OnPlayStarted();
    } else {
        // Cleared before the refusal, or IsAdShowing would stay true and a retry from the callback
        // would be turned down.
        playAdCommandWrapper.SetCommand(nullptr);
        Refuse(*command, {EAdPlayResult::NotReady, "CantFindSuitableProvider"});
    }
}

// Tells the caller and the listeners alike, so OnAdFinish is raised even for ads that never
// showed.
void CAdsManagerBase::Refuse(const CPlayAdCommand& command, const SAdFinishInfo& info) {
    command.OnFailed(info, command.CustomData);
    OnAdFinish.Invoke({info, command.Unit, command.CustomData});
}

void CAdsManagerBase::SetActiveAdProcessing(bool state) {
    if (state) {
        // Only a start moves the time; the end of a play leaves it alone.
        lastAdStartTime = DeviceClock::UtcNow();
    }
    if (adProcessingOverlay) {
        adProcessingOverlay->SetActive(state);
    }
    Outside().device->SetSleepTimeout(state ? ESleepTimeout::NeverSleep : ESleepTimeout::SystemSetting);
}

void CAdsManagerBase::CallOnAdDidFinish(const SAdFinishInfo& result) {
    playAdCommandWrapper.FinalizeCommand(result, [this](const CPlayAdCommand& command, const SAdFinishInfo& outcome) {
        // The listeners come last, as one of them may start the next ad, whose overlay and watch
        // would otherwise be taken down here.
        brokenAdHandler->Stop();
        SetActiveAdProcessing(false);
        OnAdFinish.Invoke({outcome, command.Unit, command.CustomData});
    });
}

void CAdsManagerBase::CallOnAdReadyCallback(EAdUnit unit) {
    // The seconds are worked out when the action runs. If an ad starts at 0 s, another is reported
    // ready at 20 s and the play ends at 45 s, listeners are told about 45.
    mainThreadActions.AddAction(
        [this, unit] { OnAdReady.Invoke({unit, ToInt((DeviceClock::UtcNow() - lastAdStartTime).TotalSeconds())}); });
}

void CAdsManagerBase::CallOnAdClickedCallback(const SAdClickData& click) {
    // The command is taken now, because it is no longer current when the queued action runs. A
    // click with no play running is dropped.
    if (const auto command = playAdCommandWrapper.GetCurrentCommand()) {
        mainThreadActions.AddAction([this, command, click] { OnAdClicked.Invoke(command->CustomData, click); });
    }
}

void CAdsManagerBase::CallOnOpened() {
    openedActions.AddAction([this] { OnAdOpened.Invoke(); });
}

void CAdsManagerBase::CallOnClosed() {
    mainThreadActions.AddAction([this] { OnAdClosed.Invoke(); });
}

void CAdsManagerBase::Update() {
    if (!baseInitialized) {
        return;
    }
    openedActions.Run();
    // Checked after the opened actions have run. While a command is running, all other reports
    // stay queued.
    if (!IsAdShowing()) {
        mainThreadActions.Run();
    }
}

void CAdsManagerBase::OnAppPause(bool paused) {
    if (!baseInitialized || isQuitting) {
        return;
    }
    // An ad still running when the app comes back may never report its end, so the handler is
    // told.
    if (!paused && IsAdShowing()) {
        brokenAdHandler->OnResumed();
    }
    adProviders.SetPaused(paused);
}

void CAdsManagerBase::OnAppQuit() {
    isQuitting = true;
}

void CAdsManagerBase::OnDestroy() {
    // Listeners go before the providers, so that nothing reported during disposal reaches them.
    OnAdOpened.RemoveAllListeners();
    OnAdClosed.RemoveAllListeners();
    OnAdReady.RemoveAllListeners();
    OnAdFinish.RemoveAllListeners();
    OnAdClicked.RemoveAllListeners();
    adProviders.Dispose();
}

} // namespace tramvik
