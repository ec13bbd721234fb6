#pragma once

#include "engine/events/Event.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "protocol/ids/AdType.h"
#include "services/ads/AdProvider.h"
#include "services/ads/RewardedVideoSource.h"

namespace tramvik {

class CAdsManagerZT;
class CPlayerDataManagerFacade;
class RectTransform;

/// The one way for a feature to have an ad watched.
class CAdsManagerFacade final : public Component, public Initializable, public Disposable {
public:
    void Construct(CPlayerDataManagerFacade& facade);
    void Initialize() override;
    void Dispose() override;

    /// A skip-it token, if the player has one, is spent in place of the ad and succeeds at once.
    void TryPlayAd(EAdUnit unit, Action<> onSuccessfullyFinished, Action<> onFailed, ERewardedVideoSource adSource,
                   RectTransform* skipItParticleSource = nullptr);
    /// Belongs to the claim of a container or of the lucky wheel's spins, which comes long after its token was spent.
    void CountClaimedSkipIts();
    /// `None` for any ad but those for special items.
    static ERewardedVideoSource GetRewardedVideoSourceFromAdType(EAdType adType);
    CAdsManagerZT& AdsManager() const;
    float LastAdFinishTime() const;

    CEvent<const SAdReadyData&> OnAdReady;

private:
    void RaiseAdReady(const SAdReadyData& data);
    void OnAdFinish(const SAdFinishData& data);
    void CountTowardsChallenge(int ads = 1);

    Ref<CPlayerDataManagerFacade> dataManagerFacade;
    /// The server hears of these with their claim. A challenge that begins before that counts them.
    int unclaimedSkipIts = 0;
};

} // namespace tramvik
