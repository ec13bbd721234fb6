#pragma once

#include "menus/liveevent/track/MiniGameRewardCardBase.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"

namespace tramvik {

class CMainMenu;
class CMiniGameRewardsWrapper;

/// One tier of the track, with or without a view.
class CMiniGameRewardCardData final : public CUiSimplePooledScrollRectData {
public:
    static constexpr float Width = CMiniGameRewardCardBase::Size.x;
    static constexpr float Spacing = 80;
    static constexpr float LeftMargin = 40;

    static constexpr float PositionOf(int tier) {
        return LeftMargin + static_cast<float>(tier - 1) * (Width + Spacing);
    }

    void Set(IUiSimplePoolObject* view) override;
    bool ShouldBeVisible(Vec3 min, Vec3 max) const override;
    void RefreshStatus();

    /// From 1.
    int Tier = 0;
    SMiniGameRewardIconData RewardIcon;
    /// As `CMiniGameRewardCardBase::SFace::value`.
    int RewardValue = 0;
    bool IsLastReward = false;
    bool IsSpecial = false;
    bool IsCompleted = false;
    bool IsClaimed = false;
    bool CanBeClaimed = false;
    Ref<CMiniGameRewardsWrapper> Track;
};

/// A tier's card. It claims its reward or shows what that is.
class CMiniGameRewardCard final : public CMiniGameRewardCardBase, public IUiSimplePoolObject {
public:
    static CMiniGameRewardCard& Build(GameObject& root);

    void Construct(CMainMenu& menu);
    void OnRecycle() override;
    void SetLocalPosition(Vec3 position) override;
    void Repaint(CMiniGameRewardCardData& data);
    int Tier() const { return cardData->Tier; }

private:
    void OnClick() override;

    Ref<Label> tierNumber;
    Ref<CMainMenu> mainMenu;
    /// Only while it has a view of it.
    CMiniGameRewardCardData* cardData = nullptr;
};

} // namespace tramvik
