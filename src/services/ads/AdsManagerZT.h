#pragma once

#include "services/ads/AdsManagerBase.h"
#include "services/ads/RewardedVideoSource.h"

namespace tramvik {

class CPlayerData;

/// The tag on every play of the game.
struct SCustomAdData final : ICustomAdData {
    SCustomAdData(ERewardedVideoSource source, std::weak_ptr<const CPlayerData> viewer)
        : AdSource(source), Viewer(std::move(viewer)) {}

    ERewardedVideoSource AdSource;
    /// Gone once the game has loaded anew, and with it whatever the ad was to pay for.
    std::weak_ptr<const CPlayerData> Viewer;
};

/// The game's ads manager: it reports every ad, and tells the player why one did not count.
class CAdsManagerZT final : public CAdsManagerBase {
public:
    /// Adds the manager and its overlay to `root`.
    static CAdsManagerZT& Build(GameObject& root);

    void Initialize() override;
    /// Starts the game's one provider.
    void InitializeAdProviders(const std::string& userId);
    using CAdsManagerBase::InitializeAdProviders;
    void SetActiveAdProcessing(bool state) override;
    /// In real seconds since the start. It lies in the future while an ad is being processed.
    float LastAdFinishTime() const;
    /// Whether a rewarded ad was watched to its end, by a player who can still be paid for it.
    static bool IsPayable(const SAdFinishData& data);

private:
    void OnFinished(const SAdFinishData& data);
    void OnOpened();
    void OnClosed();
    void OnClicked(const CustomAdDataPtr& customData, const SAdClickData& click);
    static void ReportWatched(const SAdFinishData& data, ERewardedVideoSource source);
    static void ReportFailure(const SAdFinishInfo& result, ERewardedVideoSource source);
    void SetGameSuspended(bool suspended);

    float lastAdFinishTime = 0;
    bool isGameSuspended = false;
};

} // namespace tramvik
