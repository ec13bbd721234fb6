/*
 * Plays the part of an ad network, a consent service and an offerwall, with no real network behind
 * them. Many answers are handed to `Later` instead of being given inside the call, while `Show`
 * reports the opening and a failure at once. Public switches such as `hasAds` and `fails` choose
 * the outcome; inside a callback they are read when it runs, so a change made between request and
 * answer counts.
 */
#include "sandbox/services/AdStandIns.h"

#include "engine/localisation/Tr.h"
#include "sandbox/services/PlaceholderScreen.h"

namespace tramvik::sandbox {

void CAdsStandIn::Init(const std::string&) {
    Later([this] {
        listeners.OnInitialized();
        if (hasAds) {
            listeners.Rewarded.OnReady();
        }
    });
}

void CAdsStandIn::LoadInterstitial() {
    Later([this] {
        isInterstitialLoaded = hasAds;
        (hasAds ? listeners.Interstitial.OnReady : listeners.Interstitial.OnLoadFailed)();
    });
}

void CAdsStandIn::ShowInterstitial() {
    // One load serves one showing, even if that showing fails or hangs.
    isInterstitialLoaded = false;
    Show(&SAdMediationListeners::Interstitial);
}

// An ad reports `OnOpened`, and then `OnShowFailed`, or nothing when it hangs, or `OnClosed`, with
// `OnCompleted` before it if the video was watched.
void CAdsStandIn::Show(SAdUnitListeners SAdMediationListeners::* unit) {
    (listeners.*unit).OnOpened();
    if (fails) {
        (listeners.*unit).OnShowFailed("The ad could not be shown", AdInfo());
        return;
    }
    if (hangs) {
        return;
    }
    const auto report = [this, unit](bool watched) {
        if (watched) {
            (listeners.*unit).OnCompleted(AdInfo());
        }
        (listeners.*unit).OnClosed(AdInfo());
        // Rewarded ads become ready again by themselves; an interstitial has to be loaded anew.
        if (hasAds && unit == &SAdMediationListeners::Rewarded) {
            listeners.Rewarded.OnReady();
        }
    };
    CPlaceholderScreen::PlayVideo(
        videoSeconds, Bind(this, [this, report](bool watched) { Later([report, watched] { report(watched); }); }));
}

SAdInfo CAdsStandIn::AdInfo() const {
    return {.AdNetwork = "SandboxNetwork",
            .AdUnit = "placeholder_video",
            .InstanceName = "Default",
            .Revenue = revenue,
            .Precision = "Estimate",
            .Country = "US",
            .Ab = "A",
            .EncryptedCpm = ""};
}

void CConsentStandIn::Update(bool, Answer onDone) {
    Later([this, onDone] {
        if (fails) {
            onDone(SConsentError{2, "The consent service is switched off"});
            return;
        }
        // Set before `onDone`, so that a caller who asks for the status there gets the new one. A
        // failure leaves the old status.
        status = isRequired ? EConsentStatus::Required : EConsentStatus::NotRequired;
        onDone(std::nullopt);
    });
}

void CConsentStandIn::ShowFormIfRequired(Answer onDismissed) {
    Later([this, onDismissed] {
        // Without an earlier successful `Update` the status is still `Unknown`, and the form
        // changes nothing.
        if (status == EConsentStatus::Required && playerAgrees) {
            status = EConsentStatus::Obtained;
        }
        onDismissed(std::nullopt);
    });
}

void COfferwallStandIn::Connect(const std::string&, const OrderedMap<std::string, std::string>&, Action<bool> onDone) {
    Later([this, onDone] { onDone(!fails); });
}

void COfferwallStandIn::RequestContent(const std::string& placement) {
    // Holds one placement: a second request replaces the first.
    Later([this, placement] { readyPlacement = placement; });
}

void COfferwallStandIn::ShowContent(const std::string&, Action<> onDismissed) {
    readyPlacement.reset();
    const SPlaceholderQuestion offer{.name = "SandboxOfferwall",
                                     .title = "Sandbox.Offerwall.Title",
                                     .emoji = "📋",
                                     .content = "Sandbox.Offerwall.Content",
                                     .detail = Tr("Sandbox.Offerwall.Reward", OfferReward),
                                     .confirm = "Sandbox.Offerwall.Confirm"};
    CPlaceholderScreen::Ask(offer, Bind(this, [this, onDismissed](bool completed) {
                                if (completed) {
                                    // The reward is reported before the dismissal, which follows
                                    // whether or not the offer was completed.
                                    onOfferCompleted(OfferReward);
                                }
                                onDismissed();
                            }));
}

} // namespace tramvik::sandbox
