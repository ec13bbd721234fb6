#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/RewardId.h"

namespace tramvik {

class CCurrenciesSidebar;
class CPlayerDataCurrencyManager;
class CPlayerDataProgressManager;
class CRewardTile;
class CanvasGroup;
class GameObject;

/// One reward of a leaderboard's band: a currency, a crate, a frame or a logo.
class CLeaderboardRewardVisual final : public UiComponent {
public:
    static constexpr ERewardId NoReward{};

    static CLeaderboardRewardVisual& Build(GameObject& root);

    void Construct(CPlayerDataProgressManager& progress, CPlayerDataCurrencyManager& currencies,
                   CCurrenciesSidebar& sidebar);
    /// `NoReward` empties the slot. The reward that it shows already is counted once more.
    void Set(ERewardId reward);
    /// Shows the player the gain, and adds currencies, ahead of the server's answer.
    void ApplyReward();
    ERewardId RewardId() const { return rewardId; }
    bool IsEmpty() const { return rewardId == NoReward; }
    void ShowDivider(bool state);

private:
    Ref<CanvasGroup> canvasGroup;
    Ref<CRewardTile> tile;
    Ref<GameObject> divider;

    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CPlayerDataCurrencyManager> currencyManager;
    Ref<CCurrenciesSidebar> currenciesSidebar;

    ERewardId rewardId = NoReward;
    /// How often the band has it.
    int amount = 1;
};

} // namespace tramvik
