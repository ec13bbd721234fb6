#pragma once

#include "menus/leaderboard/LeaderboardRewardsItem.h"
#include "platform/scene/Template.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class Container;
class GameObject;
class ILeaderboardDataProvider;

/// Swaps a menu's close button for whatever stands in its place.
class CLeaderboardRewardsCloseButtonHider final : public UiComponent {
public:
    void ShowCloseButton() { SetVisible(true); }
    void HideCloseButton() { SetVisible(false); }
    bool IsCloseButtonVisible() const { return isVisible; }

    std::vector<Ref<GameObject>> closeButtonParts;
    std::vector<Ref<GameObject>> emptyParts;

private:
    void SetVisible(bool state);

    bool isVisible = true;
};

/// What each band of a leaderboard wins, and the place to claim it. It flies out of the button that opens it, and
/// stays while a reward waits, even beyond the competition's end.
///
/// For another competition, derive a `final` class with a `Construct` that calls `UseProvider`.
class CLeaderboardRewardsMenu : public CMenuTramvikBase,
                                public IUnderlayMenu,
                                public InjectedBase<CLeaderboardRewardsMenu> {
public:
    using CLiveEventLeaderboardRewardsPool =
        CUiSimplePooledScrollRect<CLeaderboardRewardsItem, CLiveEventLeaderboardRewardItemData>;
    using RowBuilder = CLeaderboardRewardsItem& (*)(GameObject& root);

    void Construct(Container& container);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    bool CanBeClosedByEscape() const override;
    std::int64_t EndTime() const override;
    void SetScaleTarget(RectTransform& button) { scaleTarget = button; }

protected:
    /// For views.
    void BuildMenu(RowBuilder row);
    void UseProvider(ILeaderboardDataProvider& provider);

private:
    void Update() override;
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;

    /// Where the player's place is rewarded, or `NoBand`.
    int MyBand() const;
    bool MustClaim() const;
    /// Whoever has no way but to claim must not lose the reward when the game restarts.
    void ClaimBeforeExit();
    void SetCloseButton();
    void SetData();
    void ScrollToMe();
    void Fly(Vec3 from, Vec3 to);
    Vec3 ButtonPosition() const;

    Ref<RectTransform> flyer;
    Ref<CLiveEventLeaderboardRewardsPool> pool;
    Ref<CLeaderboardRewardsCloseButtonHider> closeButtonHider;
    Ref<Container> diContainer;
    Ref<ILeaderboardDataProvider> dataProvider;
    Ref<RectTransform> scaleTarget;
    static constexpr int NoBand = -1;
    /// The band that is marked as the player's.
    int myIndex = NoBand;
};

} // namespace tramvik
