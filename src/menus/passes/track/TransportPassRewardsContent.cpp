#include "menus/passes/track/TransportPassRewardsContent.h"

#include "engine/logging/Debug.h"
#include "menus/passes/track/EventPassRewardsSlider.h"
#include "menus/passes/track/EventPassSideBar.h"
#include "menus/passes/track/PassRewardClaims.h"
#include "menus/passes/track/PassTrackHost.h"
#include "menus/passes/track/TrackMeasures.h"
#include "menus/passes/track/TransportPassExtraRewards.h"
#include "menus/passes/track/TransportPassRewardLine.h"
#include "menus/passes/track/TransportPassRewardsNavigation.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/canvas/layout/GridLayout.h"
#include "platform/canvas/layout/Layout.h"
#include "platform/di/Container.h"
#include "platform/tween/Tweens.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/widgets/effects/ScrollRectWithNotify.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

constexpr float ScrollSeconds = 0.5f;
constexpr int PreloadedLines = 10;

CPassRewardsAdapterBase& PassOf(CPlayerDataManagerFacade& facade, EPassType type) {
    switch (type) {
    case EPassType::Transport:
        return *facade.TransportPass;
    case EPassType::LiveEvent:
        return *facade.LiveEvents;
    case EPassType::League:
        return *facade.League;
    case EPassType::StandaloneMiniGame:
        return facade.StandaloneMiniGames->Pass;
    default:
        throw Exception(Format("A track shows no pass of type {0}", type));
    }
}

/// The line template for a tier whose rewards are special or not. There is none for a special free reward alone.
int TemplateIndex(bool isFreeSpecial, bool isPremiumSpecial) {
    return isPremiumSpecial ? (isFreeSpecial ? 1 : 2) : 0;
}

} // namespace

void CTransportPassRewardsContent::Construct(CPlayerDataManagerFacade& facade, Container& container,
                                             CHintArrowController& arrows) {
    playerDataManagerFacade = facade;
    diContainer = container;
    hintArrowController = arrows;
    rewardsAdapter = PassOf(facade, passType);
}

void CTransportPassRewardsContent::Init(CMenuBase& menu) {
    auto& host = dynamic_cast<IPassTrackHost&>(menu);
    Object().Get<CPassRewardClaims>().Init(*this, host);
    navigation->Init(*this);
    sideBar->Init(*rewardsAdapter);

    ScrollRect& scroll = rewardsLayout->GetScrollRect();
    scroll.Object().Get<CScrollRectWithNotify>().OnInitializeDrag += Bind(this, [this] { autoscrollTween.Kill(); });
    train->Init(host, *rewardsAdapter, track::TierWidth, track::StationWidth + track::TierWidth / 2);
    rewardsLayout->Init(*diContainer);
    SetData();
    rewardsLayout->PreloadInstances(PreloadedLines);
    train->SetPosition(static_cast<float>(GetCurrentTier()));
    train->OnMove += Bind(&*navigation, &CTransportPassRewardsNavigation::SetVisibility);
    scroll.OnValueChanged.AddListener(Bind(&*navigation, &CTransportPassRewardsNavigation::SetVisibility));
    extraRewards->Init(*rewardsAdapter,
                       Bind(this, [menuHost = Ref(host)](RectTransform& button) { menuHost->SkipTier(true, button); }));
    CTabContent::Init(menu);
}

void CTransportPassRewardsContent::SetActive(bool state) {
    if (state != IsActive()) {
        const Action<> refresh = Bind(this, &CTransportPassRewardsContent::Refresh);
        const Action<int, RectTransform*> refreshAmounts = Bind(this, &CTransportPassRewardsContent::Refresh);
        CEvent<int, RectTransform*>& onTickets =
            playerDataManagerFacade->Currency->OnChangeSpecific[ECurrency::SkipItToken];
        if (state) {
            rewardsAdapter->OnChangeAddListener(refresh);
            rewardsAdapter->OnPassPointsChanged() += refreshAmounts;
            onTickets += refreshAmounts;
        } else {
            rewardsAdapter->OnChangeRemoveListener(refresh);
            rewardsAdapter->OnPassPointsChanged() -= refreshAmounts;
            onTickets -= refreshAmounts;
        }
        train->SetActive(state);
    }
    CTabContent::SetActive(state);
    rewardsLayout->SetActive(state);
    sideBar->SetActive(state);
    extraRewards->SetActive(state);
    if (state) {
        Refresh();
        ScrollTo(GetNormalizedPositionFromTier(static_cast<float>(GetCurrentTier() + 1)));
    } else {
        chestPunchTween.Kill();
        autoscrollTween.Kill();
        TryStopGoToDelay();
    }
}

void CTransportPassRewardsContent::Refresh() {
    SetData();
    train->AnimatePosition(GetCurrentTier(), Bind(this, &CTransportPassRewardsContent::SetData));
    extraRewards->Set();
    sideBar->Refresh();
}

void CTransportPassRewardsContent::SetData() {
    CTransportPassRewardsLayout::Items lines;
    const int premiumTiers = CountOf(rewardsAdapter->GetPremiumRewards());
    for (int tier = 0; tier < CountOf(rewardsAdapter->GetFreeRewards()); ++tier) {
        // A damaged save may lack the last of them. The free rewards are still the player's.
        const bool hasPremium = tier < premiumTiers;
        const bool isFreeSpecial = rewardsAdapter->GetFreeRewards()[tier]->IsSpecial;
        const bool isPremiumSpecial = hasPremium && rewardsAdapter->GetPremiumRewards()[tier]->IsSpecial;
        if (hasPremium && isFreeSpecial && !isPremiumSpecial) {
            throw Exception(Format(
                "Tier {0} has a special free reward without a special premium one, and no row shows that", tier + 1));
        }
        const auto line = std::make_shared<CTransportPassLineData>();
        line->TemplateTypeIndex = TemplateIndex(isFreeSpecial, isPremiumSpecial);
        line->Free = MakeRecord(tier, true);
        if (hasPremium) {
            line->Premium = MakeRecord(tier, false);
        }
        lines.push_back(line);
    }
    FitEndOfTrack();
    rewardsLayout->UpdateData(std::move(lines));
}

CTransportPassRewardData CTransportPassRewardsContent::MakeRecord(int tier, bool isFree) const {
    const auto& item = *(isFree ? rewardsAdapter->GetFreeRewards() : rewardsAdapter->GetPremiumRewards()).at(tier);
    return {.TierNumber = tier,
            .Reward = item.Rewards.at(0),
            .Reached = train->CurrentPosition() >= static_cast<float>(tier),
            .ClaimedFree = item.IsClaimedAd || item.IsClaimedFree,
            .ClaimedAd = item.IsClaimedAd,
            .IsFree = isFree,
            .Guid = item.Guid,
            .CanBeDoubled = item.CanBeDoubled,
            .AnimateClaim = claimedItemToAnimate.tier == tier && claimedItemToAnimate.isFree == isFree};
}

void CTransportPassRewardsContent::FitEndOfTrack() {
    const bool hasExtras = !rewardsAdapter->ExtraRewards().empty();
    const float extras = hasExtras ? track::ExtraRewardsWidth : 0;
    GridLayout& grid = rewardsLayout->GridGroup();
    Padding padding = grid.GetPadding();
    padding.right = track::TunnelWidth + extras;
    grid.SetPadding(padding);
    extraRewards->Object().SetActive(hasExtras);
    for (const Ref<RectTransform>& end : {tunnelMouth, tunnelBottom}) {
        end->SetAnchoredPosition({-extras, 0});
    }
}

float CTransportPassRewardsContent::ScrollableWidth() const {
    const ScrollRect& scroll = rewardsLayout->GetScrollRect();
    return std::max(scroll.Content()->Width() - scroll.Viewport().Width(), 1.f);
}

float CTransportPassRewardsContent::CurrentSliderPosition() const {
    return train->CurrentPosition();
}

float CTransportPassRewardsContent::NormalizedPaddingRight() const {
    return rewardsLayout->GridGroup().GetPadding().right / ScrollableWidth();
}

void CTransportPassRewardsContent::ScrollTo(float position, const Action<>& onComplete) {
    autoscrollTween.Kill();
    autoscrollTween = tweens::ScrollX(rewardsLayout->GetScrollRect(), position, ScrollSeconds).OnComplete(onComplete);
}

float CTransportPassRewardsContent::GetNormalizedPositionFromTier(float tier) const {
    const int last = CountOf(rewardsAdapter->GetFreeRewards()) - 1;
    if (last <= 0) {
        return 0;
    }
    // The tier stands in the middle of the view, moved left by half of the tunnel to show more of what is ahead.
    const float view = rewardsLayout->GetScrollRect().Viewport().Width();
    const float place =
        track::StationWidth + (std::clamp(tier, 0.f, static_cast<float>(last)) + 0.5f) * track::TierWidth;
    // A narrow view still shows the train and an edge of what waits behind it.
    constexpr float LeastBehind = 1.9f * track::TierWidth;
    const float left = place - std::max(view / 2 - track::TunnelWidth / 2, LeastBehind);
    // The names of the rows, which stand at the station, are never cut in half.
    return left < track::StationWidth ? 0 : std::min(left / ScrollableWidth(), 1.f);
}

int CTransportPassRewardsContent::GetCurrentTier() const {
    const int step = rewardsAdapter->NormalRewardStep();
    const int last = std::max(CountOf(rewardsAdapter->GetFreeRewards()) - 1, 0);
    return step == 0 ? 0 : std::clamp(rewardsAdapter->Points() / step, 0, last);
}

int CTransportPassRewardsContent::GetNextSpecialTier(float focusOffset) const {
    const int count = rewardsLayout->TotalItems();
    const float x = rewardsLayout->GetScrollRect().NormalizedPosition().x;
    const auto positionOf = [&](int tier) {
        return GetNormalizedPositionFromTier(static_cast<float>(tier) + focusOffset);
    };
    int focused = 1;
    for (int tier = 2; tier < count && focused == 1; ++tier) {
        if (positionOf(tier - 1) < x && x <= positionOf(tier)) {
            focused = tier;
        }
    }
    for (int tier = std::max(focused, 3); tier < count; ++tier) {
        if (rewardsLayout->Data.at(static_cast<size_t>(tier))->TemplateTypeIndex != 0) {
            return tier + 1;
        }
    }
    return NoTier;
}

const CTransportPassLineData* CTransportPassRewardsContent::GetDataOnTier(int tier) const {
    return tier >= 1 && tier <= rewardsLayout->TotalItems() ? rewardsLayout->Data[static_cast<size_t>(tier - 1)].get()
                                                            : nullptr;
}

bool CTransportPassRewardsContent::AllRewardsClaimed() const {
    const PassItems& row = rewardsAdapter->GetFreeRewards();
    return !row.empty() &&
           std::ranges::all_of(row, [](const auto& item) { return item->IsClaimedFree || item->IsClaimedAd; });
}

CTransportPassRewardLine* CTransportPassRewardsContent::LineAt(int tier) const {
    GameObject* view = rewardsLayout->ViewAt(tier);
    return view ? &view->Get<CTransportPassRewardLine>() : nullptr;
}

void CTransportPassRewardsContent::ShowSigns(FunctionRef<bool(const RectTransform&)> isShown) {
    for (int tier = 0; tier < rewardsLayout->TotalItems(); ++tier) {
        if (const CTransportPassRewardLine* line = LineAt(tier)) {
            line->TierSign().Object().SetActive(isShown(line->TierSign()));
        }
    }
}

void CTransportPassRewardsContent::TryStopGoToDelay() {
    StopRoutine(goToRoutine);
}

void CTransportPassRewardsContent::ShowGoToOnRewards(float delay, std::vector<ERewardId> rewards) {
    TryStopGoToDelay();
    goToRoutine = StartRoutine(GoToOnceArrived(delay, std::move(rewards)));
}

Routine CTransportPassRewardsContent::GoToOnceArrived(float delay, std::vector<ERewardId> rewards) {
    if (delay > 0) {
        co_await WaitSeconds(delay);
    }
    while (train->IsAnimationRunning()) {
        co_await WaitFrame();
    }
    const auto isClaimable = [isPremium = rewardsAdapter->IsPremiumEnabled()](const CTransportPassRewardData& record) {
        return record.IsClaimable(isPremium);
    };
    if (!rewards.empty()) {
        GoTo(rewards);
    } else if (!ShowArrows([](const CEventPassReward&) { return true; }) && !GoToFirst(isClaimable)) {
        GoToExtraRewards();
    }
}

void CTransportPassRewardsContent::GoTo(const std::vector<ERewardId>& rewards) {
    const bool isPremium = rewardsAdapter->IsPremiumEnabled();
    const auto isWanted = [&](const CTransportPassRewardData& record) {
        return Contains(rewards, record.Reward) && !record.ClaimedFree;
    };
    for (const auto& line : rewardsLayout->Data) {
        if (isWanted(line->Free) || (isPremium && isWanted(line->Premium))) {
            const auto showArrows = [this, rewards] {
                ShowArrows([&](const CEventPassReward& tile) { return Contains(rewards, tile.RewardId()); });
            };
            ScrollTo(GetNormalizedPositionFromTier(static_cast<float>(line->Free.TierNumber)), Bind(this, showArrows));
            return;
        }
    }
}

bool CTransportPassRewardsContent::ShowArrows(FunctionRef<bool(const CEventPassReward&)> isWanted) {
    bool showsAny = false;
    for (int tier = 0; tier < rewardsLayout->TotalItems(); ++tier) {
        if (const CTransportPassRewardLine* line = LineAt(tier)) {
            for (CEventPassReward* tile : {&line->FreeReward(), &line->PremiumReward()}) {
                showsAny |= isWanted(*tile) && tile->ShowHintArrow();
            }
        }
    }
    return showsAny;
}

bool CTransportPassRewardsContent::TryPointAt(RectTransform& button) {
    constexpr float OnButton = 0;
    if (!IsInView(button)) {
        return false;
    }
    const auto hasLeft = [this, rect = Ref(button)] { return !IsInView(*rect); };
    hintArrowController->ShowAt(button, EArrowDirection::Down, OnButton, -1, -1, Bind(this, hasLeft));
    return true;
}

bool CTransportPassRewardsContent::IsInView(const RectTransform& button) const {
    const auto corners = rewardsLayout->GetRectTransform().WorldCorners();
    const float x = button.Position().x;
    return corners[1].x <= x && x <= corners[2].x;
}

bool CTransportPassRewardsContent::GoToFirst(FunctionRef<bool(const CTransportPassRewardData&)> isWanted) {
    for (const auto& line : rewardsLayout->Data) {
        for (const CTransportPassRewardData& record : {line->Free, line->Premium}) {
            if (isWanted(record)) {
                const auto showArrow = [this, guid = record.Guid] {
                    ShowArrows([&](const CEventPassReward& tile) { return tile.Guid() == guid; });
                };
                ScrollTo(GetNormalizedPositionFromTier(static_cast<float>(record.TierNumber)), Bind(this, showArrow));
                return true;
            }
        }
    }
    return false;
}

void CTransportPassRewardsContent::GoToExtraRewards() {
    if (extraRewards->IsClaimable()) {
        ScrollTo(1, Bind(this, [this] { TryPointAt(extraRewards->ClaimButtonRT()); }));
    } else {
        CUiSimpleTooltip::Shared().ShowLocalized("TransportPassMenu.Rewards.NoRewardToClaim");
    }
}

void CTransportPassRewardsContent::ShowGoToOnFirstAd() {
    GoToFirst([isPremium = rewardsAdapter->IsPremiumEnabled()](const CTransportPassRewardData& record) {
        return record.CanBeDoubled && record.IsClaimable(isPremium);
    });
}

void CTransportPassRewardsContent::ScrollToEndAndPunchFreeReward() {
    const auto punch = [this] {
        if (const CTransportPassRewardLine* line = LineAt(rewardsLayout->TotalItems() - 1)) {
            line->FreeReward().PunchChest();
        }
    };
    ScrollTo(1);
    chestPunchTween.Kill();
    chestPunchTween = tweens::DelayedCall(*this, 0.6f, Bind(this, punch));
}

CEventPassReward* CTransportPassRewardsContent::GetFirstFreeReward() const {
    const CTransportPassRewardLine* line = LineAt(0);
    return line ? &line->FreeReward() : nullptr;
}

void CTransportPassRewardsContent::SetScrolling(bool enable) {
    rewardsLayout->GetScrollRect().SetEnabled(enable);
}

} // namespace tramvik
