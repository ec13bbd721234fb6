/*
 * Keeps the configurations of the standalone mini-games and finds them by kind. The constructor
 * fills the list once, and the getters pass what the search returns through `RequireRow`, so an
 * unregistered kind ends there instead of in a null dereference.
 */
#include "config/minigames/ConfigStaticStandaloneMiniGames.h"

#include "config/TableLookup.h"
#include "config/minigames/ConfigStaticMiniGameDeliveryNegotiation.h"

namespace tramvik {

CConfigStaticStandaloneMiniGames::CConfigStaticStandaloneMiniGames() {
    // A new mini-game has to be added here before a lookup can find it. Of two with the same type,
    // the search returns the earlier.
    miniGames.push_back(std::make_unique<CConfigStaticMiniGameDeliveryNegotiation>());
}

const CConfigStaticStandAloneMiniGameBase* CConfigStaticStandaloneMiniGames::Find(EStandAloneMiniGame type) const {
    for (const auto& miniGame : miniGames) {
        if (miniGame->Type == type) {
            return miniGame.get();
        }
    }
    return nullptr;
}

const CConfigStaticStandAloneMiniGamePass& CConfigStaticStandaloneMiniGames::GetPass(EStandAloneMiniGame type) const {
    return RequireRow(Find(type), type).PassData;
}

const std::vector<CConfigStaticStandaloneMiniGameLeaderboard>&
CConfigStaticStandaloneMiniGames::GetLeaderboards(EStandAloneMiniGame type) const {
    return RequireRow(Find(type), type).Leaderboards;
}

const std::vector<CConfigStaticLeaderboardReward>&
CConfigStaticStandaloneMiniGames::GetLeaderboardRewards(EStandAloneMiniGame type) const {
    return RequireRow(Find(type), type).LeaderboardRewards;
}

} // namespace tramvik
