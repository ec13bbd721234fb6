#pragma once

#include "core/modes/GameMode.h"
#include "engine/menus/MenuPart.h"
#include "menus/liveevent/minigame/CanvasRaycasterCombo.h"
#include "menus/liveevent/minigame/MiniGameStaticContext.h"
#include "menus/liveevent/track/MiniGameRewardCardBase.h"
#include "menus/liveevent/track/MiniGameRewardsContentScrolling.h"
#include "protocol/ids/RewardId.h"

#include <memory>
#include <optional>

namespace tramvik {

class CGameModeManager;
class CMainMenu;
class CMenuMiniGameRewards;
class CMiniGameInfinityRewardCard;
class CMiniGameLineConnectRewardsManager;
class CMiniGameRewardsAnimationsWaveController;
class CMiniGameRewardsNavigation;
class CPlayerDataManagerFacade;
class CPlayerDataManagerMiniGameMediator;
class CRewardConstant;
class CUiMenuSafesRewardsPool;
class Container;

/// The next vehicle that the player has yet to scroll to.
struct SMiniGameRewardTargetMoveData {
    SpritePtr Icon;
    int Tier = 0;
};

/// A mini-game's reward track: a card for each tier, side by side along a road.
class CMiniGameRewardsWrapper final : public UiComponent,
                                      public IMenuPartOpenStart,
                                      public IMenuPartCloseStart,
                                      public IMenuPartCloseEnd {
public:
    static CMiniGameRewardsWrapper& Build(GameObject& root);

    void Construct(Container& container, CMainMenu& menu, CGameModeManager& modes, CPlayerDataManagerFacade& managers);
    void Init(CMenuMiniGameRewards& menu);
    void Repaint();
    void RepaintInfinityReward();

    void OnMenuOpenStart() override;
    void OnMenuCloseStart() override;
    void OnMenuCloseEnd() override;

    /// In the event's tutorial, and the first time that the pass's purchase menu leads here.
    bool CanUseAutoScroll() const;
    void ScrollToLastTier(Action<> onComplete, float duration, const Action<>& onScrollFailed);
    void ScrollToEndImmediate();
    void ScrollToLastUnlockReward();
    /// Not during another movement.
    void TryScrollToRewardTier(int tier);
    void ResetContentPosition();

    /// What a card's button does: claims the reward, or else shows it.
    void DoActionOnButtonClick(int tier, bool canBeClaimed, RectTransform& particlesSource);

    /// The first tier that is not completed, or -1.
    int CurrentTier() const { return currentTier; }
    int CountItems() const;
    bool IsSpecialReward(int tier) const;
    void PulseRewardCard(int tier, float scale);
    bool IsOutsideCurrentTierReward() const;
    std::optional<SMiniGameRewardTargetMoveData> TryGetNextOutsideViewSpecialReward() const;

    const CPlayerDataManagerMiniGameMediator& MiniGameMediator() const;
    CMiniGameLineConnectRewardsManager& Lines() const { return *lineConnectRewardsManager; }
    CMiniGameRewardsAnimationsWaveController& Wave() const { return *rewardsAnimationsWaveController; }

private:
    /// What a card needs to know of a reward.
    struct SRewardLook {
        SMiniGameRewardIconData icon;
        int value = 0;
        bool isSpecial = false;
    };

    void OnGameModeChanged(EGameMode mode);
    void TryScrollToLastUnlockReward();
    float GetPositionRewardTier(int tier) const;
    ERewardId RewardOf(int tier) const;
    SRewardLook LookOf(ERewardId reward) const;
    SRewardLook LookOfBundle(const CRewardConstant& bundle) const;
    bool TryClaimReward(int tier, bool canBeClaimed, RectTransform& particlesSource);

    Ref<CMiniGameLineConnectRewardsManager> lineConnectRewardsManager;
    Ref<CMiniGameInfinityRewardCard> infinityRewardCard;
    Ref<CMiniGameRewardsNavigation> rewardsNavigation;
    Ref<CUiMenuSafesRewardsPool> rewardsPool;
    CCanvasRaycasterCombo canvas;

    Ref<Container> diContainer;
    Ref<CMainMenu> mainMenu;
    Ref<CGameModeManager> gameModeManager;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMenuMiniGameRewards> parentMenu;
    std::optional<CMiniGameStaticContext> serverCtx;
    std::optional<CMiniGameRewardsContentScrolling> contentScrolling;
    std::unique_ptr<CMiniGameRewardsAnimationsWaveController> rewardsAnimationsWaveController;
    int currentTier = -1;
};

} // namespace tramvik
