#pragma once

#include "core/modes/GameMode.h"
#include "menus/dailyrewards/DailyRewardsHighlights.h"
#include "menus/dailyrewards/DailyRewardsMenuReward.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CDronePortController;
class CGameModeManager;
class CPlayerDataDailyRewardsManager;
class CPlayerDataManagerFacade;
class CTweener;

/// The drone port's login rewards: the week that holds the next one, and the big ones further ahead.
class CDailyRewardsMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CDailyRewardsMenu& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CDronePortController& port, CGameModeManager& modes,
                   Container& container);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;

    /// Shows what a highlighted reward is.
    void OnCrateEyeButton(ERewardId reward);

private:
    void MenuOpenStart() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;

    CPlayerDataDailyRewardsManager& DailyRewards() const;
    int GetStartDay() const;
    /// Null when there is nothing to claim today.
    CDailyRewardsMenuReward* GetRewardReadyToClaim() const;
    CUiDailyRewardData CardOf(int day) const;
    void RepaintRewards();
    void SetClaimButton();
    void OnClaimButtonClicked();
    /// Whoever leaves the crate scene without opening the crate may still claim it.
    void OnGameModeChange(EGameMode mode);
    void OnRewardClaimed() { highlights->RepaintHighlights(true); }

    Ref<Label> title;
    /// One for each day of a set.
    std::vector<Ref<CDailyRewardsMenuReward>> rewards;
    Ref<CDailyRewardsHighlights> highlights;
    Ref<GameObject> claimButton;
    Ref<CTweener> claimPulse;

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CDronePortController> portController;
    Ref<CGameModeManager> gameModeManager;
    Ref<Container> diContainer;
    /// A set whose last day has been claimed stays until the menu is opened again.
    bool canShowNextSetOfRewards = false;
};

} // namespace tramvik
