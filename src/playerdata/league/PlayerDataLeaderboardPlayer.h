#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "platform/json/Nullable.h"
#include "playerdata/model/DataCollection.h"
#include "protocol/competition/CompetitionPlayerDto.h"
#include "protocol/ids/CompanyIcon.h"
#include "protocol/ids/CompanyIconFrame.h"

namespace tramvik {

/// One row of the leaderboard of a live event, a weekend event or a mini-game.
struct CPlayerDataLeaderboardPlayer {
    explicit CPlayerDataLeaderboardPlayer(const CCompetitionPlayerDto& dto) { Update(dto); }

    /// More tokens first, then whoever got there first, then by id.
    static int ComparePlayers(const CPlayerDataLeaderboardPlayer& a, const CPlayerDataLeaderboardPlayer& b);

    void Update(const CCompetitionPlayerDto& dto);
    /// Leaves the sorting to the caller.
    void UpdateTokens(int newTokens);

    std::string Name;
    std::string PublicUID;
    ECompanyIcon CompanyIcon{};
    ECompanyIconFrame CompanyFrame{};
    bool IsOnline = false;
    int Tokens = 0;
    std::int64_t TokenChangeTime = 0;
};

/// The rows of one such leaderboard, best first.
class CLeaderboardRows final : public CDataCollectionCounted<ItemList<CPlayerDataLeaderboardPlayer>> {
public:
    CLeaderboardRows() = default;
    explicit CLeaderboardRows(const std::vector<CCompetitionPlayerDto>& players);

    Nullable<CPlayerDataLeaderboardPlayer> GetPlayer(std::string_view uid) const;
    /// From 0; -1 for a player who is not listed.
    int PositionOf(std::string_view uid) const;
    /// Updates the players it has, adds the others and sorts. The server's count stays.
    void Merge(const std::vector<CCompetitionPlayerDto>& players);
    void SortRows();
};

} // namespace tramvik
