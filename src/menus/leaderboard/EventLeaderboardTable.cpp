/*
 * Fills a scrolling leaderboard from a data provider and keeps it current while the table is
 * active. SetData rebuilds the rows from the provider's list, places them from the top down and
 * hands them to the pool, and it also fills a separate item for the player's own row. Construct
 * must run before Init, which passes the container to the pool, and Init before SetActive.
 * ScrollToMe searches the rows that the pool holds.
 */
#include "menus/leaderboard/EventLeaderboardTable.h"

#include "platform/base/Lists.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/di/Container.h"
#include "platform/tween/Tweens.h"
#include "playerdata/league/LeaderboardProviders.h"
#include "playerdata/profile/PlayerDataProfileManager.h"

namespace tramvik {

namespace {

constexpr float Height = CLiveEventLeaderboardItem::Height;
constexpr float RowStep = Height + 5;
constexpr float BandGap = 30;
constexpr std::pair NoBand{-1, -1};

std::shared_ptr<CLiveEventLeaderboardItemData> RowOf(const CPlayerDataLeaderboardPlayer& player, int position,
                                                     const ILeaderboardDataProvider& provider) {
    const auto row = std::make_shared<CLiveEventLeaderboardItemData>();
    const auto* band = provider.GetRewardForLeaderboardPosition(position, row->IsLast);
    // A position without a reward gets NoBand, so later code compares ranges and needs no null
    // check.
    row->TierRange = band ? std::pair(band->MinTier, band->MaxTier) : NoBand;
    row->PlayerPosition = position;
    row->PublicUID = player.PublicUID;
    row->TokenAmount = player.Tokens;
    row->CompanyIcon = player.CompanyIcon;
    row->CompanyFrame = player.CompanyFrame;
    return row;
}

} // namespace

void CEventLeaderboardTable::Construct(Container& container, CPlayerDataProfileManager& profile) {
    diContainer = container;
    profileManager = profile;
}

void CEventLeaderboardTable::Init(ILeaderboardDataProvider& provider) {
    constexpr int PreloadedRows = 6;
    dataProvider = provider;
    currentPlayer->Init();
    pool->Init(*diContainer, PreloadedRows);
}

void CEventLeaderboardTable::SetActive(bool state) {
    // Bound to the same object and method on both paths, so that the removal matches the listener
    // added earlier.
    const auto listener = Bind(this, &CEventLeaderboardTable::OnLeaderboardUpdate);
    if (state) {
        SetData();
        ScrollToTop(false);
        dataProvider->OnLeaderboardUpdate() += listener;
    } else {
        dataProvider->OnLeaderboardUpdate() -= listener;
    }
    pool->SetActive(state);
}

void CEventLeaderboardTable::OnLeaderboardUpdate() {
    SetData();
}

bool CEventLeaderboardTable::IsMe(const std::string& publicUid) const {
    return publicUid == profileManager->PublicUid();
}

void CEventLeaderboardTable::SetData() {
    const auto players = dataProvider->GetLeaderboardPlayers();
    const bool isLocked = dataProvider->IsLocked();
    // Hidden first and shown again only by SetMyData, so a player who is missing from the list
    // gets no row of their own.
    mineCG->Object().SetActive(false);
    endedCG->Object().SetActive(players.empty() && isLocked);
    claimChallengeCG->Object().SetActive(players.empty() && !isLocked);

    CMenuLiveEventLeaderboardPool::Items rows;
    // Rows are placed by their centres, and y falls as they go down. If Height were 100, the first
    // centre would be -55 and the next -160, with 30 more for each band that begins.
    float y = -(Height / 2 + 5);
    int previousMinTier = -1;
    for (int position = 0; position < CountOf(players); ++position) {
        const CPlayerDataLeaderboardPlayer& player = *players[position];
        const auto row = RowOf(player, position, *dataProvider);
        row->PlayerName = player.Name;
        row->ThisIsMe = IsMe(player.PublicUID);
        row->Online = player.IsOnline;
        // Marks the first row of each band: minimum tiers of 0, 0, 1, 1 mark the first and third
        // rows. NoBand is ruled out separately, as its -1 would also differ from the band before
        // it.
        row->ShowTiers = row->TierRange != NoBand && row->TierRange.first != previousMinTier;
        if (row->ThisIsMe) {
            SetMyData(player, position);
        }
        if (row->ShowTiers) {
            y -= BandGap;
        }
        row->Position = {0, y, 0};
        y -= RowStep;
        previousMinTier = row->TierRange.first;
        rows.push_back(row);
    }
    // Reaches from the top to the lower edge of the last row, plus a margin. This has to come
    // before the move below, which takes the rows away.
    pool->GetScrollRect().Content()->SetHeight(rows.empty() ? 0 : -rows.back()->Position.y + Height / 2 + BandGap);
    pool->SetData(std::move(rows));
}

void CEventLeaderboardTable::SetMyData(const CPlayerDataLeaderboardPlayer& player, int position) {
    const auto row = RowOf(player, position, *dataProvider);
    row->ThisIsMe = true;
    // Unlike in the table, the band shows even if the player isn't the first in it.
    row->ShowTiers = row->TierRange != NoBand;
    currentPlayer->Set(*row);
    mineCG->Object().SetActive(true);
}

void CEventLeaderboardTable::ScrollToTop(bool animate) {
    ScrollTo(1, animate);
}

void CEventLeaderboardTable::ScrollToMe(bool animate) {
    const auto mine = std::ranges::find_if(pool->Data, [this](const auto& row) { return IsMe(row->PublicUID); });
    if (mine == pool->Data.end()) {
        return ScrollToTop(animate);
    }
    const ScrollRect& scroll = pool->GetScrollRect();
    const float hidden = scroll.Content()->Height() - scroll.GetRectTransform().Height();
    constexpr float SpaceAbove = 25;
    // A position of 1 is the top and 0 the bottom. With a Height of 100, a row at -475 and 1000
    // hidden, this is (50 - 475 + 25) / 1000 + 1 = 0.6, which leaves 25 free above the row. If
    // everything fits, nothing is divided and the list stays at the top. The clamp catches rows
    // near either end.
    const float target = hidden > 0 ? (Height / 2 + (*mine)->Position.y + SpaceAbove) / hidden + 1 : 1;
    ScrollTo(std::clamp(target, 0.f, 1.f), animate);
}

void CEventLeaderboardTable::ScrollTo(float normalizedPosition, bool animate) {
    constexpr float Duration = 0.3f;
    ScrollRect& scroll = pool->GetScrollRect();
    // An earlier tween or leftover momentum would pull the list away from the new position.
    tweens::Kill(scroll);
    scroll.StopMovement();
    if (animate) {
        tweens::ScrollY(scroll, normalizedPosition, Duration);
    } else {
        scroll.SetNormalizedPosition(AxisY, normalizedPosition);
    }
}

} // namespace tramvik
