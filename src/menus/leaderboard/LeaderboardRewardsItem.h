#pragma once

#include "protocol/ids/RewardId.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"

namespace tramvik {

class CLeaderboardRewardVisual;
class CLiveEventLeaderboardRewardHeader;
class CMenuManagerGlobal;
class CUiTintSwapper;
class ILeaderboardDataProvider;

/// A band of ranks, from 0, with what it wins.
class CLiveEventLeaderboardRewardItemData final : public CUiSimplePooledScrollRectData {
public:
    CLiveEventLeaderboardRewardItemData();

    void Set(IUiSimplePoolObject* view) override;

    int LowestTier = 0;
    int HighestTier = 0;
    bool ThisIsMe = false;
    bool IsLast = false;
    std::vector<ERewardId> Rewards;
};

/// One band: its ranks, its rewards and, once the leaderboard has ended, the button that claims them.
///
/// For another competition, derive a class with a `Construct` that calls `UseProvider`, and build it with `BuildRow`.
class CLeaderboardRewardsItem : public UiComponent,
                                public IUiSimplePoolObject,
                                public InjectedBase<CLeaderboardRewardsItem> {
public:
    static constexpr float Height = 148;
    static constexpr int RewardSlots = 4;

    static CLeaderboardRewardsItem& BuildRow(CLeaderboardRewardsItem& item);

    void Construct(CMenuManagerGlobal& menus);
    void Init() override;
    void OnRecycle() override;
    void SetLocalPosition(Vec3 position) override;
    void Set(const CLiveEventLeaderboardRewardItemData& data);
    void OnClaim();

protected:
    void UseProvider(ILeaderboardDataProvider& provider);

private:
    void SetRewards(const std::vector<ERewardId>& rewards);
    void ClearVisuals();
    /// The one that shows this reward already, else the first that is free.
    CLeaderboardRewardVisual& GetVisualForReward(ERewardId reward) const;

    std::vector<Ref<CLeaderboardRewardVisual>> rewardVisuals;
    Ref<CUiTintSwapper> backgroundTint;
    Ref<CLiveEventLeaderboardRewardHeader> header;
    Ref<CMenuManagerGlobal> menuManager;
    Ref<ILeaderboardDataProvider> dataProvider;
    std::pair<int, int> tierRange;
};

} // namespace tramvik
