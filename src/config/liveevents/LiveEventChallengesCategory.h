#pragma once

#include "protocol/ids/ChallengeDifficulty.h"
#include "protocol/ids/ChallengeId.h"
#include "protocol/values/MinMax.h"

#include <vector>

namespace tramvik {

struct CEventChallengeData {
    EChallengeDifficulty Difficulty = EChallengeDifficulty::None;
    EChallengeId ChallengeId = EChallengeId::None;
    SMinMax TargetProgressPoints;
};

/// The challenges that an event sets a player who has completed a certain number of them.
struct CLiveEventChallengesCategory {
    /// A maximum of -1 means no upper bound.
    SMinMax CompletedTasksRange;
    std::vector<CEventChallengeData> Challenges;

    int ChallengesCount() const;
    /// Goes round and round. The order differs from one run of the program to the next.
    const CEventChallengeData& GetNext(int index) const;
    int GetCategoryHash() const;
    void ShuffleChallenges();
};

} // namespace tramvik
