#include "menus/leaderboard/LeaderboardRewardsMenu.h"

#include "core/requests/ServerHits.h"
#include "platform/base/Lists.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/di/Container.h"
#include "platform/tween/Tweens.h"
#include "playerdata/league/LeaderboardProviders.h"
#include "ui/widgets/effects/TweenExtensions.h"

namespace tramvik {

namespace {

constexpr float RowHeight = CLeaderboardRewardsItem::Height;
constexpr float RowGap = 12;
constexpr float EndMargin = 24;

} // namespace

void CLeaderboardRewardsCloseButtonHider::SetVisible(bool state) {
    isVisible = state;
    for (const Ref<GameObject>& part : closeButtonParts) {
        part->SetActive(state);
    }
    for (const Ref<GameObject>& part : emptyParts) {
        part->SetActive(!state);
    }
}

void CLeaderboardRewardsMenu::Construct(Container& container) {
    diContainer = container;
}

void CLeaderboardRewardsMenu::UseProvider(ILeaderboardDataProvider& provider) {
    dataProvider = provider;
}

CMenuBase& CLeaderboardRewardsMenu::Init(CMenuManagerBase& menuManager) {
    constexpr int PreloadedRows = 4;
    pool->Init(*diContainer, PreloadedRows);
    CServerHits::Current().OnBeforeExit += Bind(this, &CLeaderboardRewardsMenu::ClaimBeforeExit);
    return CMenuTramvikBase::Init(menuManager);
}

bool CLeaderboardRewardsMenu::CanBeClosedByEscape() const {
    return CMenuTramvikBase::CanBeClosedByEscape() && closeButtonHider->IsCloseButtonVisible();
}

std::int64_t CLeaderboardRewardsMenu::EndTime() const {
    return MustClaim() ? std::numeric_limits<std::int64_t>::max() : dataProvider->CompetitionEndTime();
}

void CLeaderboardRewardsMenu::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    pool->SetActive(true);
    SetCloseButton();
    SetData();
    pool->GetScrollRect().SetNormalizedPosition(AxisY, 1);
    Fly(ButtonPosition(), {0, 0, 0});
}

void CLeaderboardRewardsMenu::MenuOpenEnd() {
    CMenuTramvikBase::MenuOpenEnd();
    ScrollToMe();
    dataProvider->SetLeaderboardRewardsSeen();
}

void CLeaderboardRewardsMenu::MenuCloseStart() {
    Fly({0, 0, 0}, ButtonPosition());
    CMenuTramvikBase::MenuCloseStart();
}

void CLeaderboardRewardsMenu::MenuCloseEnd() {
    pool->SetActive(false);
    CMenuTramvikBase::MenuCloseEnd();
}

void CLeaderboardRewardsMenu::Update() {
    if (MenuState() != EMenuState::Opened) {
        return;
    }
    // The competition may end while its rewards are looked at, and rivals may overtake the player until then.
    const int band = MyBand();
    const bool isOvertaken = band != NoBand && band != myIndex;
    if (isOvertaken || (closeButtonHider->IsCloseButtonVisible() && MustClaim())) {
        SetCloseButton();
        SetData();
        if (MustClaim()) {
            ScrollToMe();
        }
    }
}

int CLeaderboardRewardsMenu::MyBand() const {
    const auto bands = dataProvider->GetLeaderboardRewards();
    const int mine = dataProvider->GetMyPositionIndexInLeaderboard();
    const auto band = std::ranges::find_if(bands, [mine](const auto& each) { return each.ContainsTier(mine); });
    return band == bands.end() ? NoBand : static_cast<int>(band - bands.begin());
}

bool CLeaderboardRewardsMenu::MustClaim() const {
    // Whoever has no row of their own finds nothing to claim.
    return dataProvider->LeaderboardEnded() && dataProvider->GetMyPositionIndexInLeaderboard() >= 0 &&
           !dataProvider->IsLeaderboardRewardClaimed();
}

void CLeaderboardRewardsMenu::ClaimBeforeExit() {
    if (IsActive() && MustClaim()) {
        dataProvider->OnLeaderboardRewardClaimed({});
        // The game may go on for a while, in which nobody must claim it again.
        QueuCloseThisMenu();
    }
}

void CLeaderboardRewardsMenu::SetCloseButton() {
    if (MustClaim()) {
        closeButtonHider->HideCloseButton();
    } else {
        closeButtonHider->ShowCloseButton();
    }
    isCloseMenuOnBackgroundClickAllowed = !MustClaim();
}

void CLeaderboardRewardsMenu::SetData() {
    const auto bands = dataProvider->GetLeaderboardRewards();
    const int count = CountOf(bands);
    myIndex = MyBand();
    CLiveEventLeaderboardRewardsPool::Items rows;
    for (int index = 0; index < count; ++index) {
        const CConfigStaticLeaderboardReward& band = bands[static_cast<size_t>(index)];
        const auto row = std::make_shared<CLiveEventLeaderboardRewardItemData>();
        row->LowestTier = band.MinTier;
        row->HighestTier = band.MaxTier;
        row->ThisIsMe = index == myIndex;
        row->IsLast = index == count - 1;
        row->Rewards = band.Rewards;
        row->Position = {0, -(EndMargin + static_cast<float>(index) * (RowHeight + RowGap) + RowHeight / 2), 0};
        rows.push_back(row);
    }
    const auto rowCount = static_cast<float>(count);
    pool->GetScrollRect().Content()->SetHeight((rowCount - 1) * RowGap + rowCount * RowHeight + 2 * EndMargin);
    pool->SetData(std::move(rows));
}

void CLeaderboardRewardsMenu::ScrollToMe() {
    if (myIndex != NoBand) {
        const int count = CountOf(pool->Data);
        const float position = count > 1 ? 1 - static_cast<float>(myIndex) / static_cast<float>(count - 1) : 1;
        tweens::ScrollY(pool->GetScrollRect(), position, 0.3f);
    }
}

Vec3 CLeaderboardRewardsMenu::ButtonPosition() const {
    if (!scaleTarget) {
        return {0, 0, 0};
    }
    const Vec3 middle = CRectTransformExtensions::WorldSpaceCenterPosition(*scaleTarget);
    return flyer->Object().Parent()->GetTransform().InverseTransformPoint(middle);
}

void CLeaderboardRewardsMenu::Fly(Vec3 from, Vec3 to) {
    constexpr float Duration = 0.25f;
    tweens::Kill(*flyer);
    flyer->SetLocalPosition(from);
    tweens::LocalMove(*flyer, to, Duration).SetEase(Ease::Linear);
}

} // namespace tramvik
