#pragma once

#include "config/minigames/ConfigStaticStandAloneMiniGameBase.h"

#include <memory>

namespace tramvik {

/// The mini-games that run apart from the live events.
class CConfigStaticStandaloneMiniGames {
public:
    /// The least number of seconds between two automatic offers of the pass.
    static constexpr int StandaloneMiniGamePassPopUpInterval = 172'800;

    CConfigStaticStandaloneMiniGames();

    /// Null for a kind that is not registered, or not of that class.
    template <class TMiniGame> const TMiniGame* GetMiniGame(EStandAloneMiniGame type) const {
        return dynamic_cast<const TMiniGame*>(Find(type));
    }

    /// These throw for a kind that is not registered.
    const CConfigStaticStandAloneMiniGamePass& GetPass(EStandAloneMiniGame type) const;
    const std::vector<CConfigStaticStandaloneMiniGameLeaderboard>& GetLeaderboards(EStandAloneMiniGame type) const;
    const std::vector<CConfigStaticLeaderboardReward>& GetLeaderboardRewards(EStandAloneMiniGame type) const;

private:
    const CConfigStaticStandAloneMiniGameBase* Find(EStandAloneMiniGame type) const;

    std::vector<std::unique_ptr<const CConfigStaticStandAloneMiniGameBase>> miniGames;
};

} // namespace tramvik
