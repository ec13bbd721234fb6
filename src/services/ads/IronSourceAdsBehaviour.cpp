/*
 * Translates the mediation service's listener calls into the manager's callbacks, and the
 * manager's requests into calls on the service. Init stores the callbacks and registers the
 * listeners, and ads count as ready only after the service has reported its own initialization.
 * Each completed ad passes through the virtual OnImpression, which logs its revenue and remembers
 * it for later clicks. The derived class switches interstitials off and adds ad-quality reporting
 * and a further impression event.
 */
#include "services/ads/IronSourceAdsBehaviour.h"

#include "engine/app/Platform.h"
#include "platform/base/Exception.h"
#include "platform/base/Format.h"
#include "services/analytics/Analytics.h"
#include "services/outside/CloudServices.h"
#include "services/outside/Outside.h"

namespace tramvik {

namespace {

constexpr const char* AdRevenueCurrency = "USD";
constexpr const char* ImpressionEvents[] = {"ad_impression", "custom_ad_impression", "custom_ad_impression_ag1",
                                            "custom_ad_impression_ag2"};

} // namespace

CIronSourceAdsBehaviour::CIronSourceAdsBehaviour(std::string googleId, std::string iosId, bool allowInterstitialAds)
    : googleId(std::move(googleId)), iosId(std::move(iosId)), allowInterstitialAds(allowInterstitialAds) {}

const std::string& CIronSourceAdsBehaviour::AppKey() const {
    return CPlatform::IsAndroidDevice ? googleId : iosId;
}

void CIronSourceAdsBehaviour::Init(const SAdCallbacks& callbacks, const std::string& userId, bool usePersonalizedAds) {
    manager = callbacks;
    mediation = Outside().ads;
    // Listeners, user id and consent are all in place before the service's Init, so that even an
    // early report finds its listener. Without interstitials their listeners stay empty.
    Outside().ads->SetListeners({
        .OnInitialized = Bind(this, &CIronSourceAdsBehaviour::OnInitialized),
        .Rewarded = RewardedListeners(),
        .Interstitial = allowInterstitialAds ? InterstitialListeners() : SAdUnitListeners(),
    });
    mediation->SetUserId(userId);
    mediation->SetConsent(usePersonalizedAds);
    mediation->SetMetaData("do_not_sell", "false");
    mediation->Init(AppKey());
}

SAdUnitListeners CIronSourceAdsBehaviour::CommonListeners(EAdUnit unit) {
    SAdUnitListeners listeners;
    listeners.OnReady = Bind(this, [this, unit] { manager.OnAdReady(unit); });
    listeners.OnOpened = Bind(this, [this] {
        // Forgets the previous ad's revenue. A click before this ad's own impression then reports
        // -1 instead of a sum that belongs to another ad.
        lastImpressionRevenue.reset();
        manager.OnAdOpened();
    });
    listeners.OnClicked = Bind(this, [this, unit] { manager.OnAdClicked({unit, lastImpressionRevenue.value_or(-1)}); });
    listeners.OnShowFailed =
        Bind(this, [this](const std::string& error, const SAdInfo& ad) { Report(EAdPlayResult::Failed, ad, error); });
    return listeners;
}

SAdUnitListeners CIronSourceAdsBehaviour::RewardedListeners() {
    SAdUnitListeners listeners = CommonListeners(EAdUnit::Rewarded);
    listeners.OnCompleted = Bind(this, [this](const SAdInfo& ad) {
        // The impression goes first, so the revenue is logged and stored before the result sets
        // off whatever follows a finished play.
        OnImpression(ad);
        Report(EAdPlayResult::Success, ad);
    });
    listeners.OnClosed = Bind(this, [this](const SAdInfo& ad) {
        // Sent on each close, even after a completed ad. CPlayAdCommandWrapper lets the first
        // report of a play decide, so Closed matters only if no Success came before it.
        Report(EAdPlayResult::Closed, ad);
        manager.OnAdClosed();
    });
    return listeners;
}

SAdUnitListeners CIronSourceAdsBehaviour::InterstitialListeners() {
    SAdUnitListeners listeners = CommonListeners(EAdUnit::Interstitial);
    listeners.OnLoadFailed = Bind(this, [this] { mediation->LoadInterstitial(); });
    listeners.OnCompleted = Bind(this, &CIronSourceAdsBehaviour::OnImpression);
    listeners.OnClosed = Bind(this, [this](const SAdInfo& ad) {
        // The next interstitial is requested as soon as this one closes, so that it can load while
        // the game goes on.
        mediation->LoadInterstitial();
        // Closing is the normal end of an interstitial and counts as success, unlike the early
        // close of a rewarded video.
        Report(EAdPlayResult::Success, ad);
        manager.OnAdClosed();
    });
    return listeners;
}

void CIronSourceAdsBehaviour::OnInitialized() {
    isInitialized = true;
    if (allowInterstitialAds) {
        mediation->LoadInterstitial();
    }
}

void CIronSourceAdsBehaviour::Report(EAdPlayResult result, const SAdInfo& ad, std::optional<std::string> info) const {
    // Revenue the service did not give becomes 0 here, so the result alone cannot tell unknown
    // revenue from none.
    manager.OnAdFinished({result, std::move(info), ad.AdNetwork, ad.InstanceName, ad.Revenue.value_or(0)});
}

bool CIronSourceAdsBehaviour::IsAdReady(EAdUnit unit) const {
    // In the editor this provider is never ready, and on a device not before OnInitialized has
    // run.
    if (CPlatform::IsEditor || !isInitialized) {
        return false;
    }
    if (unit == EAdUnit::Rewarded) {
        return mediation->IsRewardedVideoAvailable();
    }
    return unit == EAdUnit::Interstitial && allowInterstitialAds && mediation->IsInterstitialReady();
}

void CIronSourceAdsBehaviour::Show(EAdUnit unit, const CustomAdDataPtr&) {
    if (unit == EAdUnit::Rewarded) {
        mediation->ShowRewardedVideo();
    } else if (unit != EAdUnit::Interstitial) {
        throw Exception(Format("There is no ad unit {0}", unit));
    } else if (allowInterstitialAds) {
        mediation->ShowInterstitial();
    }
}

void CIronSourceAdsBehaviour::SetPaused(bool paused) {
    // Pauses that come before the service is initialized are dropped, not kept for later.
    if (isInitialized) {
        mediation->SetPaused(paused);
    }
}

void CIronSourceAdsBehaviour::Dispose() {
    manager = {};
    // The service is fetched in Init, so it is still null if Dispose comes first.
    if (mediation) {
        mediation->SetListeners({});
    }
}

// Sends the same parameters under each of the event names. Missing revenue is logged as 0 but
// stored as missing, so a later click on that ad reports -1, not 0.
void CIronSourceAdsBehaviour::OnImpression(const SAdInfo& ad) {
    const CAnalyticsEventData parameters{
        {"ad_platform", mediation->PlatformName()},
        {"ad_source", ad.AdNetwork},
        {"ad_unit_name", ad.AdUnit},
        {"ad_format", ad.InstanceName},
        {"currency", AdRevenueCurrency},
        {"precision", ad.Precision},
        {"ab", ad.Ab},
        {"value", ad.Revenue.value_or(0)},
    };
    for (const char* name : ImpressionEvents) {
        Outside().analytics->LogEvent(name, parameters);
    }
    lastImpressionRevenue = ad.Revenue;
}

CIronSourceAdsBehaviourZT::CIronSourceAdsBehaviourZT(std::string googleId, std::string iosId)
    : CIronSourceAdsBehaviour(std::move(googleId), std::move(iosId), false) {}

void CIronSourceAdsBehaviourZT::Init(const SAdCallbacks& callbacks, const std::string& userId,
                                     bool usePersonalizedAds) {
    // Must come first, because it sets the mediation pointer used below.
    CIronSourceAdsBehaviour::Init(callbacks, userId, usePersonalizedAds);
    if (!CPlatform::IsEditor) {
        mediation->StartAdQuality(AppKey(), userId);
    }
}

void CIronSourceAdsBehaviourZT::OnImpression(const SAdInfo& ad) {
    CIronSourceAdsBehaviour::OnImpression(ad);
    CAnalytics::AdImpression(mediation->PlatformName(), ad, AdRevenueCurrency);
}

} // namespace tramvik
