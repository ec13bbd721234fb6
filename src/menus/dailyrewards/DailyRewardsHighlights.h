#pragma once

#include "config/daily/ConfigStaticDailyLoginRewards.h"
#include "engine/widgets/UiText.h"
#include "platform/render/RenderFwd.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"

namespace tramvik {

class CDailyRewardsMenu;
class CPlayerDataDailyRewardsManager;
class CanvasGroup;
class GameObject;
class Image;

/// A big reward of the days ahead, with or without a view.
struct CUiDailyRewardHighlightData final : CUiSimplePooledScrollRectData {
    void Set(IUiSimplePoolObject* view) override;

    CDailyLoginReward Reward;
    SpritePtr BackgroundImage;
    bool IsClaimed = false;
    bool IsNextForClaim = false;
    bool HasDivider = false;
    /// Once: it has just been claimed.
    bool AnimateClaim = false;
    Ref<CDailyRewardsMenu> ParentMenu;
};

class CDailyRewardsMenuHighlightReward final : public UiComponent, public IUiSimplePoolObject {
public:
    static constexpr float Width = 300;
    static constexpr float Height = 266;

    static CDailyRewardsMenuHighlightReward& Build(GameObject& root);

    void Repaint(CUiDailyRewardHighlightData& shown);

private:
    void OnButtonClick();

    CUiText dayText;
    Ref<Image> dayTextBg;
    Ref<Image> rewardImage;
    Ref<Image> backgroundImage;
    Ref<GameObject> eye;
    Ref<GameObject> divider;
    Ref<CanvasGroup> claimedGraphics;
    Ref<CDailyRewardsMenu> menu;
    /// None once it has been claimed.
    ERewardId preview{};
};

/// The column of big rewards. It starts at the first that has not been claimed.
class CDailyRewardsHighlights final
    : public CUiSimplePooledScrollRect<CDailyRewardsMenuHighlightReward, CUiDailyRewardHighlightData> {
public:
    static CDailyRewardsHighlights& Build(GameObject& root);

    void Construct(CPlayerDataDailyRewardsManager& dailyRewards);
    void Init(CDailyRewardsMenu& owner, Container& container);
    void RepaintHighlights(bool animateClaim);

private:
    void ScrollToFirstUnclaimedReward();

    Ref<CPlayerDataDailyRewardsManager> dailyRewardsManager;
    Ref<CDailyRewardsMenu> menu;
};

} // namespace tramvik
