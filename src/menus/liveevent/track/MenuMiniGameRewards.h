#pragma once

#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CMiniGameRewardsWrapper;

/// The reward track of the running event's mini-game.
class CMenuMiniGameRewards final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    /// Runs along the whole track and shows off its vehicles.
    enum class EParade { None, FromChallenges, FromPassMenu };

    static CMenuMiniGameRewards& Build(GameObject& root);

    CMenuBase& Init(CMenuManagerBase& menuManager) override;

    /// For the next opening. The pass's purchase menu gets the whole run only the first time.
    void PrepareParade(EParade parade);
    bool HasOpenedByPremiumPassMenu() const { return hasOpenedByPremiumPassMenu; }
    int CountTimesOpenedByPremiumPassMenu() const { return countTimesOpenedByPremiumPassMenu; }

    // For the tutorials too.
    void ScrollFromStartToEnd(Action<> onComplete, Action<> onScrollFailed);
    void ScrollToEndContentImmediate();
    void ScrollToLastUnlockReward();
    void ResetContentPosition();
    void SetEnableAutoWaveRewardsAnimation(bool isEnabled);
    void StartCustomTutorialWaveAnimation();

private:
    void MenuOpenStart() override;
    void StartParade();

    Ref<CMiniGameRewardsWrapper> rewards;
    EParade nextParade = EParade::None;
    bool hasOpenedByPremiumPassMenu = false;
    int countTimesOpenedByPremiumPassMenu = 0;
};

} // namespace tramvik
