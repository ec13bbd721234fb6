#pragma once

#include "services/ads/AdProvider.h"
#include "services/outside/AdServices.h"

namespace tramvik {

/// The provider that drives the ad-mediation service, and reports each impression's revenue.
class CIronSourceAdsBehaviour : public Trackable, public IAdProvider {
public:
    CIronSourceAdsBehaviour(std::string googleId, std::string iosId, bool allowInterstitialAds);

    void Init(const SAdCallbacks& callbacks, const std::string& userId, bool usePersonalizedAds) override;
    bool IsAdReady(EAdUnit unit) const override;
    /// Throws for a unit that is neither kind of ad.
    void Show(EAdUnit unit, const CustomAdDataPtr& customAdData) override;
    void SetPaused(bool paused) override;
    void Dispose() override;

protected:
    virtual void OnImpression(const SAdInfo& ad);
    const std::string& AppKey() const;

    std::shared_ptr<IAdMediation> mediation;

private:
    SAdUnitListeners CommonListeners(EAdUnit unit);
    SAdUnitListeners RewardedListeners();
    SAdUnitListeners InterstitialListeners();
    void OnInitialized();
    void Report(EAdPlayResult result, const SAdInfo& ad, std::optional<std::string> info = {}) const;

    std::string googleId;
    std::string iosId;
    bool allowInterstitialAds;
    bool isInitialized = false;
    SAdCallbacks manager;
    std::optional<double> lastImpressionRevenue;
};

/// The game's provider: rewarded videos only, with ad-quality reporting and the game's own impression event.
class CIronSourceAdsBehaviourZT final : public CIronSourceAdsBehaviour {
public:
    CIronSourceAdsBehaviourZT(std::string googleId, std::string iosId);

    void Init(const SAdCallbacks& callbacks, const std::string& userId, bool usePersonalizedAds) override;

private:
    void OnImpression(const SAdInfo& ad) override;
};

} // namespace tramvik
