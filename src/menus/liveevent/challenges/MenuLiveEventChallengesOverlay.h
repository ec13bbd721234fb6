#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CLiveEventMenuLastOffer;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CRewardEyeButton;
class CRewardTile;
class GameObject;
class Label;

/// Covers the challenges of an event that has yet to start or is over: when, and what there is to win.
class CMenuLiveEventChallengesOverlay final : public UiComponent {
public:
    static CMenuLiveEventChallengesOverlay& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& menus);
    /// While the challenges are shown, in every frame.
    void UpdateEventOverlay();
    void DisableEventEndedOverlay();

private:
    void Repaint();
    void OpenMiniGameSafeRewards();

    Ref<CLiveEventMenuLastOffer> lastOffer;
    Ref<Label> eventInfoText;
    Ref<CRewardTile> mainReward;
    Ref<CRewardEyeButton> eyeButton;
    Ref<GameObject> safeRewardsButton;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMenuManagerGlobal> menuManager;
};

} // namespace tramvik
