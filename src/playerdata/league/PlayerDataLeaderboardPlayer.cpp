/*
 * Rows of a leaderboard and their ranking. Rows are built or merged from server records and then
 * sorted, so a position is simply an index into the collection. A direct change to a row, such as
 * UpdateTokens, needs a SortRows afterwards before positions are right again.
 */
#include "playerdata/league/PlayerDataLeaderboardPlayer.h"

#include <memory>
#include <ranges>
#include <tuple>

#include "core/root/BaseGameShortcut.h"
#include "platform/base/Lists.h"
#include "platform/base/Sort.h"

namespace tramvik {

int CPlayerDataLeaderboardPlayer::ComparePlayers(const CPlayerDataLeaderboardPlayer& a,
                                                 const CPlayerDataLeaderboardPlayer& b) {
    // Tokens are swapped between the two sides to sort them downwards, while time and id sort
    // upwards. With 50 tokens in a and 30 in b, 30 is compared with 50, so a comes first.
    return Compare(std::tie(b.Tokens, a.TokenChangeTime, a.PublicUID),
                   std::tie(a.Tokens, b.TokenChangeTime, b.PublicUID));
}

void CPlayerDataLeaderboardPlayer::Update(const CCompetitionPlayerDto& dto) {
    Name = dto.Name;
    PublicUID = dto.PublicUid;
    CompanyIcon = dto.CompanyIcon;
    CompanyFrame = dto.CompanyIconFrame;
    IsOnline = dto.IsOnline;
    Tokens = dto.Points;
    TokenChangeTime = dto.PointsChangeTime;
}

void CPlayerDataLeaderboardPlayer::UpdateTokens(int newTokens) {
    Tokens = newTokens;
    // The new time ranks a player who draws level behind those who reached that total earlier.
    TokenChangeTime = CBaseGameShortcut::EpochTime();
}

CLeaderboardRows::CLeaderboardRows(const std::vector<CCompetitionPlayerDto>& players)
    : CDataCollectionCounted(MakeItems<CPlayerDataLeaderboardPlayer>(players)) {
    SortRows();
}

Nullable<CPlayerDataLeaderboardPlayer> CLeaderboardRows::GetPlayer(std::string_view uid) const {
    return FindLastItem(Collection, [&](const auto& row) { return row.PublicUID == uid; });
}

int CLeaderboardRows::PositionOf(std::string_view uid) const {
    return IndexOf(Collection, GetPlayer(uid));
}

void CLeaderboardRows::Merge(const std::vector<CCompetitionPlayerDto>& players) {
    // Going backwards, the earlier of two records for one player is applied last and stays. A row
    // added here is found by GetPlayer on later rounds, so it isn't added twice.
    for (const CCompetitionPlayerDto& player : players | std::views::reverse) {
        if (const auto row = GetPlayer(player.PublicUid)) {
            row->Update(player);
        } else {
            Collection.push_back(std::make_shared<CPlayerDataLeaderboardPlayer>(player));
        }
    }
    SortRows();
}

void CLeaderboardRows::SortRows() {
    Sort(Collection, [](const auto& a, const auto& b) { return CPlayerDataLeaderboardPlayer::ComparePlayers(*a, *b); });
}

} // namespace tramvik
