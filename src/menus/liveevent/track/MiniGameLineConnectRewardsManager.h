#pragma once

#include "engine/pools/SimplePool.h"
#include "platform/canvas/UiComponent.h"

#include <map>

namespace tramvik {

class CUiMenuSafesRewardsPool;

/// Where a card stands, and its tier.
struct SMiniGameRewardConnectLineData {
    Vec2 RewardPosition{0};
    int RewardTier = 0;
};

/// A stretch of road from one card to the next.
class CMiniGameLineConnectRewardItem final : public UiComponent, public ISimplePoolable {
public:
    static CMiniGameLineConnectRewardItem& Build(GameObject& root);

    void Enable() override { Object().SetActive(true); }
    void Disable(Action<> onComplete) override;
    void Place(Vec2 from, float degrees);
};

/// Draws the road between the cards that have a view.
class CMiniGameLineConnectRewardsManager final : public UiComponent {
public:
    void Init(CUiMenuSafesRewardsPool& rewards);
    void RenderLine(const SMiniGameRewardConnectLineData& data);
    void HideLine(int rewardTier);

private:
    float AngleToNextReward(const SMiniGameRewardConnectLineData& source) const;

    Ref<CUiMenuSafesRewardsPool> rewardsPool;
    std::unique_ptr<CSimplePool<CMiniGameLineConnectRewardItem>> linesPool;
    std::map<int, Ref<CMiniGameLineConnectRewardItem>> activeLines;
};

} // namespace tramvik
