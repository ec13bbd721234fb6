/*
 * Reacts to what happens to an ad by suspending and resuming the game, reporting to analytics and
 * the server, and telling the player why an ad failed. Initialize binds the handlers once to the
 * events inherited from the base manager, and from then on those events drive the code. A finished
 * ad reaches OnFinished, which splits into ReportWatched for rewarded successes and ReportFailure
 * for tagged failures. The tag attached to a play supplies its source and shows whether its viewer
 * still exists. Opening, closing and some endings meet in SetGameSuspended, which changes time and
 * sound together.
 */
#include "services/ads/AdsManagerZT.h"

#include "core/audio/AudioController.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "platform/scene/Time.h"
#include "playerdata/PlayerData.h"
#include "playerdata/challenges/PlayerDataChallenges.h"
#include "protocol/ads/AdHits.h"
#include "services/ads/IronSourceAdsBehaviour.h"
#include "services/analytics/Analytics.h"
#include "services/crash/FirebaseCrashlytics.h"
#include "services/outside/ServiceSettings.h"
#include "services/social/Facebook.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

#include <utility>

namespace tramvik {

namespace {

struct SAdFailureKeys {
    std::string_view tooltip;
    std::string_view analytics;
};

// NoCallbackFired shares the player's message with Failed but keeps its own analytics key. Results
// without a case, Success among them, give two empty keys.
SAdFailureKeys FailureKeysOf(EAdPlayResult result) {
    switch (result) {
    case EAdPlayResult::Closed:
        return {"Ads.Closed", "Ads.Closed"};
    case EAdPlayResult::Failed:
        return {"Ads.AdFailed", "Ads.AdFailed"};
    case EAdPlayResult::NoCallbackFired:
        return {"Ads.AdFailed", "Ads.NoCallbackFired"};
    case EAdPlayResult::NotReady:
        return {"Ads.NotReady", "Ads.NotReady"};
    default:
        return {};
    }
}

// Null both when the play carries no data and when its data is of another type, so callers need
// just one check.
const SCustomAdData* GameTagOf(const CustomAdDataPtr& customData) {
    return dynamic_cast<const SCustomAdData*>(customData.get());
}

} // namespace

void CAdsManagerZT::Initialize() {
    // A second pass would bind every handler again, and each ad would then be reported twice.
    if (baseInitialized) {
        return;
    }
    CAdsManagerBase::Initialize();
    OnAdFinish += Bind(this, &CAdsManagerZT::OnFinished);
    OnAdOpened += Bind(this, &CAdsManagerZT::OnOpened);
    OnAdClosed += Bind(this, &CAdsManagerZT::OnClosed);
    OnAdClicked += Bind(this, &CAdsManagerZT::OnClicked);
    OnAdReady += [](const SAdReadyData& ready) { CAnalytics::SendAdReady(ready.ElapsedSeconds); };
    playAdCommandWrapper.OnClosedAdCommandMarkedAsSuccess += &CAnalytics::OnClosedAdCommandMarkedAsSuccess;
    // A failed play that counts as watched arrives at OnFinished as Success, which does not lift
    // the suspension there, so it is lifted here.
    playAdCommandWrapper.OnFailedAdCommandMarkedAsSuccess += Bind(this, [this] {
        SetGameSuspended(false);
        CAnalytics::OnFailedAdCommandMarkedAsSuccess();
    });
}

void CAdsManagerZT::InitializeAdProviders(const std::string& userId) {
    const CServiceSettings& settings = CServiceSettings::Instance();
    InitializeAdProviders(
        userId, {std::make_shared<CIronSourceAdsBehaviourZT>(settings.AdsAppKeyAndroid, settings.AdsAppKeyIos)});
}

void CAdsManagerZT::SetActiveAdProcessing(bool state) {
    CAdsManagerBase::SetActiveAdProcessing(state);
    CAnalytics::SetActiveAdProcessing(state);
}

float CAdsManagerZT::LastAdFinishTime() const {
    // While the overlay is up the answer stays one second ahead of the clock: at 50 it is 51, so
    // the time since the last ad comes out as -1 and no positive waiting time has passed.
    return IsAdProcessingOverlayActive() ? Time::Unscaled() + 1 : lastAdFinishTime;
}

bool CAdsManagerZT::IsPayable(const SAdFinishData& data) {
    const SCustomAdData* tag = GameTagOf(data.CustomData);
    return data.Result.Result == EAdPlayResult::Success && data.Unit == EAdUnit::Rewarded && tag &&
           !tag->Viewer.expired();
}

void CAdsManagerZT::OnFinished(const SAdFinishData& data) {
    CFirebaseCrashlytics::Log("OnAdFinished");
    lastAdFinishTime = Time::Unscaled();

    // After these endings no report that the ad has closed will come.
    const EAdPlayResult result = data.Result.Result;
    if (result == EAdPlayResult::Failed || result == EAdPlayResult::NoCallbackFired) {
        SetGameSuspended(false);
    }

    const SCustomAdData* tag = GameTagOf(data.CustomData);
    // A rewarded success is reported even without a tag, under the source None. A failure without
    // a tag, and a success of another unit, are not reported here.
    if (result == EAdPlayResult::Success && data.Unit == EAdUnit::Rewarded) {
        ReportWatched(data, tag ? tag->AdSource : ERewardedVideoSource::None);
    } else if (result != EAdPlayResult::Success && tag) {
        ReportFailure(data.Result, tag->AdSource);
    }
}

void CAdsManagerZT::ReportWatched(const SAdFinishData& data, ERewardedVideoSource source) {
    CAnalytics::FinishRewardedVideo(source);
    // If the viewer's data is gone, the ad still goes to analytics and Facebook, but the server
    // gets no hit and the challenge no confirmation.
    if (IsPayable(data)) {
        CServerHitsExtensions::SendHit(CHitAdSeenRequest(data.Result.Revenue), Unowned([] {
                                           // Looked up when the callback runs, not captured with
                                           // the request, because the player data may have been
                                           // replaced or be absent by then.
                                           if (const auto& playerData = CBaseGame::Instance().GetPlayerDataInternal()) {
                                               playerData->Challenges->ConfirmProgress(EChallengeId::WatchAd);
                                           }
                                       }));
    }
    CBaseGame::Instance().Facebook->LogAdImpressionEvent(data);
}

void CAdsManagerZT::ReportFailure(const SAdFinishInfo& result, ERewardedVideoSource source) {
    const SAdFailureKeys keys = FailureKeysOf(result.Result);
    if (!keys.tooltip.empty()) {
        CUiSimpleTooltip::Shared().ShowLocalized(keys.tooltip);
    }
    CAnalytics::AdsFailInfo(keys.analytics, source, result.Info, result.AdNetwork, result.InstanceName);
}

void CAdsManagerZT::OnOpened() {
    CFirebaseCrashlytics::Log("AdOpened");
    SetGameSuspended(true);
}

void CAdsManagerZT::OnClosed() {
    CFirebaseCrashlytics::Log("AdClosed");
    SetGameSuspended(false);
}

void CAdsManagerZT::OnClicked(const CustomAdDataPtr& customData, const SAdClickData& click) {
    CFirebaseCrashlytics::Log("AdClicked");
    if (const SCustomAdData* tag = GameTagOf(customData)) {
        CAnalytics::AdClicked(tag->AdSource, click.Revenue);
    }
}

void CAdsManagerZT::SetGameSuspended(bool suspended) {
    // The exchange hands back the former state, so repeating a state does nothing. An ending that
    // resumes the game can therefore be followed by a close report without harm. Resuming sets the
    // time scale to 1, whatever it was before the ad.
    if (std::exchange(isGameSuspended, suspended) != suspended) {
        Time::SetScale(suspended ? 0 : 1);
        CAudioController::Instance().MuteAll(suspended);
    }
}

} // namespace tramvik
