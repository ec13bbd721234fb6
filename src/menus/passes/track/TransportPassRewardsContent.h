#pragma once

#include "menus/passes/track/TransportPassRewardsLayout.h"
#include "platform/tween/Tween.h"
#include "ui/widgets/tabs/TabContent.h"

namespace tramvik {

class CEventPassReward;
class CEventPassRewardsSlider;
class CEventPassSideBar;
class CHintArrowController;
class CPassRewardsAdapterBase;
class CPlayerDataManagerFacade;
class CTransportPassExtraRewards;
class CTransportPassRewardLine;
class CTransportPassRewardsNavigation;
enum class EPassType : int;

/// The reward track of a pass: a line for each tier, and a train that has come as far as the player's points reach.
/// The menu that it stands in is an `IPassTrackHost`.
class CTransportPassRewardsContent : public CTabContent, public InjectedBase<CTransportPassRewardsContent> {
public:
    /// At least 640 high. A pass other than the transport pass gives its own side bar.
    static CTransportPassRewardsContent& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& facade, Container& container, CHintArrowController& arrows);
    void Init(CMenuBase& menu) override;
    void SetActive(bool state) override;
    /// Shows the lines as they are now, and rolls the train on.
    void Refresh();

    CPassRewardsAdapterBase& RewardsAdapter() const { return *rewardsAdapter; }
    EPassType PassType() const { return passType; }
    CTransportPassRewardsLayout& RewardsLayout() const { return *rewardsLayout; }
    CTransportPassExtraRewards& ExtraRewards() const { return *extraRewards; }
    /// In tiers, and between them while the train rolls.
    float CurrentSliderPosition() const;
    /// The end of the track, past its last tier, as a share of what can be scrolled.
    float NormalizedPaddingRight() const;

    /// `onComplete` does not run if the player takes hold of the track meanwhile.
    void ScrollTo(float position, const Action<>& onComplete = {});
    float GetNormalizedPositionFromTier(float tier) const;
    int GetCurrentTier() const;
    /// Of the tiers in view.
    void ShowSigns(FunctionRef<bool(const RectTransform&)> isShown);
    /// From 1, the next tier with a special reward past the one in view; `NoTier` when there is none.
    int GetNextSpecialTier(float focusOffset) const;
    /// `tier` counts from 1. Null out of range.
    const CTransportPassLineData* GetDataOnTier(int tier) const;
    bool AllRewardsClaimed() const;

    /// The next line that shows that reward plays its claim.
    void SetClaimedItemToAnimate(int tier, bool isFree) { claimedItemToAnimate = {tier, isFree}; }

    // For go-tos, pages that advertise the pass, and tutorials.

    /// Points at what can be claimed in view, or scrolls to the first that can; with `rewards`, to the first of those.
    void ShowGoToOnRewards(float delay = 0, std::vector<ERewardId> rewards = {});
    void ShowGoToOnFirstAd();
    /// At a button of the track, until it leaves the view. False when it is out of sight.
    bool TryPointAt(RectTransform& button);
    void TryStopGoToDelay();
    void ScrollToEndAndPunchFreeReward();
    /// Null while the first tier is out of sight.
    CEventPassReward* GetFirstFreeReward() const;
    void SetScrolling(bool enable);

    static constexpr int NoTier = -1;

protected:
    /// The view that all passes share, with the pass's own side bar.
    void BuildTrack(EPassType pass, FunctionRef<CEventPassSideBar&(GameObject&)> buildSideBar);

    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;

private:
    struct SClaimedItem {
        int tier = NoTier;
        bool isFree = true;
    };

    void SetData();
    CTransportPassRewardData MakeRecord(int tier, bool isFree) const;
    void FitEndOfTrack();
    float ScrollableWidth() const;
    CTransportPassRewardLine* LineAt(int tier) const;

    Routine GoToOnceArrived(float delay, std::vector<ERewardId> rewards);
    void GoTo(const std::vector<ERewardId>& rewards);
    /// And points at it. False when there is none.
    bool GoToFirst(FunctionRef<bool(const CTransportPassRewardData&)> isWanted);
    void GoToExtraRewards();
    bool IsInView(const RectTransform& button) const;
    /// At the tiles in view. False when none of them had a button to point at.
    bool ShowArrows(FunctionRef<bool(const CEventPassReward&)> isWanted);

    EPassType passType{};
    Ref<CEventPassSideBar> sideBar;
    Ref<CTransportPassRewardsLayout> rewardsLayout;
    Ref<CEventPassRewardsSlider> train;
    Ref<CTransportPassExtraRewards> extraRewards;
    Ref<RectTransform> tunnelMouth;
    Ref<RectTransform> tunnelBottom;
    Ref<CTransportPassRewardsNavigation> navigation;

    Ref<CPassRewardsAdapterBase> rewardsAdapter;
    Ref<Container> diContainer;
    Ref<CHintArrowController> hintArrowController;

    SClaimedItem claimedItemToAnimate;
    Tween autoscrollTween;
    Tween chestPunchTween;
    RoutineHandle goToRoutine;
};

} // namespace tramvik
