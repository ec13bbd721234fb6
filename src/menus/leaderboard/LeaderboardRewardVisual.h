#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/RewardId.h"

namespace tramvik {

class CCurrenciesSidebar;
class CPlayerDataProgressManager;
class CRewardTile;
class CanvasGroup;
class GameObject;

/// One reward of a leaderboard's band: a currency, a crate, a frame or a logo.
class CLeaderboardRewardVisual final : public UiComponent {
public:
    static constexpr ERewardId NoReward{};

    static CLeaderboardRewardVisual& Build(GameObject& root);

    void Construct(CPlayerDataProgressManager& progress, CCurrenciesSidebar& sidebar);
    /// `NoReward` empties the slot. The reward that it shows already is counted once more.
    void Set(ERewardId reward);
    /// Where a currency starts its flight.
    RectTransform& Place() const;
    /// Lets a frame or a logo fly to the player.
    void ApplyReward();
    ERewardId RewardId() const { return rewardId; }
    bool IsEmpty() const { return rewardId == NoReward; }
    void ShowDivider(bool state);

private:
    Ref<CanvasGroup> canvasGroup;
    Ref<CRewardTile> tile;
    Ref<GameObject> divider;

    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CCurrenciesSidebar> currenciesSidebar;

    ERewardId rewardId = NoReward;
    /// How often the band has it.
    int amount = 1;
};

} // namespace tramvik
