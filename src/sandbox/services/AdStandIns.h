#pragma once

#include "sandbox/services/StandIn.h"
#include "services/outside/AdServices.h"

namespace tramvik::sandbox {

/// Plays a placeholder for a few seconds. With `fails`, an ad opens and at once reports that it could not be shown.
class CAdsStandIn final : public CStandIn, public IAdMediation {
public:
    std::string PlatformName() const override { return "Sandbox"; }
    void SetListeners(SAdMediationListeners given) override { listeners = std::move(given); }
    void SetUserId(const std::string& id) override { userId = id; }
    void SetConsent(bool given) override { consent = given; }
    void Init(const std::string& appKey) override;

    // These only steer real ad networks.
    void SetMetaData(const std::string&, const std::string&) override {}
    void StartAdQuality(const std::string&, const std::string&) override {}
    void SetPaused(bool) override {}

    bool IsRewardedVideoAvailable() const override { return hasAds; }
    void ShowRewardedVideo() override { Show(&SAdMediationListeners::Rewarded); }
    void LoadInterstitial() override;
    bool IsInterstitialReady() const override { return isInterstitialLoaded; }
    void ShowInterstitial() override;

    bool hasAds = true;
    /// An ad opens, and nothing more is ever heard of it.
    bool hangs = false;
    float videoSeconds = 5;
    double revenue = 0.012;

    std::string userId;
    std::optional<bool> consent;

private:
    void Show(SAdUnitListeners SAdMediationListeners::* unit);
    SAdInfo AdInfo() const;

    SAdMediationListeners listeners;
    bool isInterstitialLoaded = false;
};

/// Says that no consent is needed, unless told otherwise; the form is answered without being shown.
class CConsentStandIn final : public CStandIn, public IConsentService {
public:
    EConsentStatus Status() const override { return status; }
    void Update(bool underAgeOfConsent, Answer onDone) override;
    void ShowFormIfRequired(Answer onDismissed) override;

    bool isRequired = false;
    bool playerAgrees = true;

private:
    EConsentStatus status = EConsentStatus::Unknown;
};

/// Shows one offer that is completed with a tap. With `fails` it refuses to connect.
class COfferwallStandIn final : public CStandIn, public IOfferwallService {
public:
    static constexpr int OfferReward = 25;

    void SetPrivacy(const SOfferwallPrivacy& given) override { privacy = given; }
    void Connect(const std::string& sdkKey, const OrderedMap<std::string, std::string>& flags,
                 Action<bool> onDone) override;
    void RequestContent(const std::string& placement) override;
    bool IsContentReady(const std::string& placement) const override { return readyPlacement == placement; }
    void ShowContent(const std::string& placement, Action<> onDismissed) override;
    void ClearUserTags() override { tags.clear(); }
    void AddUserTag(const std::string& tag) override { tags.push_back(tag); }

    /// Stands for the advertiser's call to the game server, with the reward.
    Action<int> onOfferCompleted;
    SOfferwallPrivacy privacy;
    std::vector<std::string> tags;

private:
    std::optional<std::string> readyPlacement;
};

} // namespace tramvik::sandbox
