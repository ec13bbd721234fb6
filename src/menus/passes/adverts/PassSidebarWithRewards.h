#pragma once

#include "menus/passes/track/EventPassSideBar.h"

namespace tramvik {

class CMultiImage;
class CPlayerDataLeagueManager;
class CUiCarousel;
class Image;

/// A side bar that shows the reward which its pass is proudest of.
class CPassSidebarWithRewards : public CEventPassSideBar {
protected:
    void SetReward() override;

    Ref<Image> icon;
};

/// Beside the track of the transport pass, with two pages that advertise it.
class CTransportPassSidebar final : public CPassSidebarWithRewards {
public:
    static CTransportPassSidebar& Build(GameObject& root);

    void Init(CPassRewardsAdapterBase& adapter) override;
    void SetActive(bool state) override;
    void Refresh() override;

private:
    void OnBuy() override;

    Ref<CUiCarousel> carousel;
};

/// Beside the track of the league pass, in the colour of its league.
class CLeaguePassSideBar final : public CPassSidebarWithRewards, public InjectedBase<CLeaguePassSideBar> {
public:
    static CLeaguePassSideBar& Build(GameObject& root);

    void Construct(CPlayerDataLeagueManager& league);
    void Init(CPassRewardsAdapterBase& adapter) override;
    void Refresh() override;

private:
    void OnBuy() override;

    /// One for each tier of leagues.
    Ref<CMultiImage> bg;
    Ref<CPlayerDataLeagueManager> leagueManager;
};

} // namespace tramvik
