#pragma once

#include "menus/passes/track/TransportPassRewardsLayout.h"
#include "protocol/ids/Region.h"

namespace tramvik {

class CAdsManagerFacade;
class CCurrenciesSidebar;
class CGameModeManager;
class CPlayerDataManagerFacade;
class CRewardConstant;
class CTransportPassRewardsContent;
class IPassTrackHost;

/// Claims and previews the rewards of a track. A claim may come back from a video or the crate scene when its tile
/// already shows another tier, so each holds a copy of the record that was tapped.
class CPassRewardClaims final : public Component {
public:
    void Construct(CPlayerDataManagerFacade& facade, CGameModeManager& modes, CAdsManagerFacade& ads,
                   CCurrenciesSidebar& sidebar);
    void Init(CTransportPassRewardsContent& rewardsTrack, IPassTrackHost& trackHost);

    /// A tap on a tile: claims its reward, or previews what cannot be claimed yet. The feedback starts at `source`.
    void Press(const CTransportPassRewardData& reward, RectTransform& source);
    /// Claims it twice, for a video.
    void PressDouble(const CTransportPassRewardData& reward, RectTransform& button, RectTransform& source);

private:
    bool IsClaimable(const CTransportPassRewardData& reward) const;
    /// A new one may begin during a video or a visit to the crate scene.
    bool IsOfThisSeason(const CTransportPassRewardData& reward) const;
    /// The claim that the crate scene makes once the player opens what it shows.
    Action<ERegion> ClaimInScene(const CTransportPassRewardData& reward);
    void Claim(const CTransportPassRewardData& reward, bool isDouble, ERegion region, RectTransform* source);
    void ShowGain(const CRewardConstant& bundle, RectTransform* source);

    Ref<CPlayerDataManagerFacade> managerFacade;
    Ref<CGameModeManager> gameModeManager;
    Ref<CAdsManagerFacade> adsManager;
    Ref<CCurrenciesSidebar> currenciesSidebar;
    Ref<CTransportPassRewardsContent> track;
    Ref<IPassTrackHost> host;
};

} // namespace tramvik
