#pragma once

#include "playerdata/dailyrewards/PlayerDataWelcomeRewardsManager.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CPlayerDataManagerFacade;
class CWelcomeRewardsMenuItem;
class CWelcomeRewardsMenuPreview;

/// The gifts of a new player's first week. Only its one button closes it, so that the day's gift is taken.
class CWelcomeRewardsMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CWelcomeRewardsMenu& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers);
    bool CanBeClosedByEscape() const override { return false; }

    /// Claims the next one, and ticks its card.
    EDailyRewardState ClaimReward(RectTransform& source);
    /// Marks the card of the next one.
    void SetRewardToBeCollected();
    void CloseThisMenu() { QueuCloseThisMenu(); }

private:
    void MenuOpenStart() override;
    void MenuCloseStart() override;
    void OnMenuOpen(bool onDailyReset);
    void OnDailyReset() { OnMenuOpen(true); }

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CWelcomeRewardsMenuPreview> preview;
    /// One for each day.
    std::vector<Ref<CWelcomeRewardsMenuItem>> items;
};

} // namespace tramvik
