#pragma once

#include "platform/base/Enum.h"
#include "platform/render/RenderFwd.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"
#include "ui/widgets/lists/UiPooledLayout.h"

namespace tramvik {

class CBuyTransportPassRewardsLayout;
class CPlayerDataProgressManager;
class CRewardConstant;
class CScrollRectWithNotify;
class ITransportPassRewardsAdapter;
class Image;
class Label;

/// Sums up the premium rewards of a pass, one entry for each picture, and scrolls through them by itself.
class CBuyTransportPassRewards final : public UiComponent {
public:
    /// The groups in which the entries stand, the last one first.
    TRAMVIK_NESTED_ENUM(ETransportPassRewardType, int, None = 0, ByKpi = 1, Frame = 2, Building = 3, Vehicle = 4)

    struct CRewardData final : CUiPoolData {
        CRewardData(SpritePtr sprite, int amount, ETransportPassRewardType type, float sortKey, float scale = 1)
            : Sprite(std::move(sprite)), Amount(amount), RewardType(type), SortKey(sortKey), Scale(scale) {}

        SpritePtr Sprite;
        int Amount;
        ETransportPassRewardType RewardType;
        /// Within its group, the largest is first.
        float SortKey;
        /// The last entry has no line after it.
        bool IsLast = false;
        float Scale;
    };

    static CBuyTransportPassRewards& Build(GameObject& root);

    void Construct(Container& container, CPlayerDataProgressManager& progress);
    void Init(ITransportPassRewardsAdapter& pass);
    /// Reads the pass again.
    void SetRewards();
    /// Throws for a reward that a pass cannot hold. An amount is drawn afresh from its range.
    static std::shared_ptr<CRewardData> GetRewardData(ERewardId reward, ERegion region);
    /// Makes one entry of those with the same picture, and puts the best first.
    static std::vector<std::shared_ptr<CRewardData>> Arrange(const std::vector<std::shared_ptr<CRewardData>>& rewards);
    ERewardId MainReward() const { return mainReward; }

    void OnMenuOpenStart();
    void OnMenuOpenEnd();
    void OnMenuCloseEnd();

private:
    static std::shared_ptr<CRewardData> GetBundleData(const CRewardConstant& bundle, ERegion region);
    void Autoscroll(bool on);

    Ref<Label> title;
    Ref<CBuyTransportPassRewardsLayout> rewardsLayout;
    Ref<CScrollRectWithNotify> dragNotifier;
    Ref<Container> diContainer;
    Ref<CPlayerDataProgressManager> progressManager;
    Ref<ITransportPassRewardsAdapter> rewardsAdapter;
    Tween autoscrollTween;
    ERewardId mainReward{};
};

class CBuyTransportPassRewardsLayout final : public CUiPooledLayout<CBuyTransportPassRewards::CRewardData> {};

/// One entry: a picture and how many there are.
class CBuyTransportPassReward final : public UiComponent,
                                      public IUiPooledLayoutObject<CBuyTransportPassRewards::CRewardData> {
public:
    static constexpr Vec2 Size{168, 196};

    static CBuyTransportPassReward& Build(GameObject& root);

    void Set(const std::shared_ptr<CBuyTransportPassRewards::CRewardData>& data) override;

private:
    Ref<Label> text;
    Ref<Image> image;
    Ref<GameObject> divider;
};

} // namespace tramvik
