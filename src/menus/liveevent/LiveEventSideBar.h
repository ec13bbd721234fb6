/*
 * Declares the side bar of the event's pass, which fills a reward tile and an eye button when
 * SetReward is called.
 */
#pragma once

#include "menus/passes/track/EventPassSideBar.h"

namespace tramvik {

class CPlayerDataProgressManager;
class CRewardEyeButton;
class CRewardTile;

/// Shows the top prize of the event's pass.
class CLiveEventSideBar final : public CEventPassSideBar {
public:
    static CLiveEventSideBar& Build(GameObject& root);

    void Construct(CPlayerDataProgressManager& progress);

private:
    void SetReward() override;

    Ref<CRewardTile> topPrize;
    Ref<CRewardEyeButton> eye;
    // Supplies the highest unlocked region, which the tile is given along with the reward.
    Ref<CPlayerDataProgressManager> progressManager;
};

} // namespace tramvik
