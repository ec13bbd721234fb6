#pragma once

#include "protocol/ids/ChallengeId.h"
#include "protocol/ids/ChallengeType.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MinMax.h"

#include <vector>

namespace tramvik {

/// A challenge that the server may put into a day's set.
struct CChallengesBase {
    EChallengeId id = EChallengeId::None;
    EChallengeType type = EChallengeType::None;
    int GenerationPriority = 1; ///< its weight in the draw
    bool canBeDoubleRewarded = false;
    /// Part of every set that is drawn for its levels.
    bool isAlwaysIncluded = false;
    SMinMax progressPoints;   ///< the range of its target
    SMinMax playerLevelRange; ///< a max of -1 leaves it open
    SCurrency reward;
    int frontendOrder = 0;
};

/// The pool of daily challenges.
class CConfigStaticChallenges {
public:
    static constexpr int UnlockLevelChallenges = 8;
    static constexpr int DailyChallengesCount = 6;
    static constexpr int SpecialChallengeSoftCurrencyReward = 800;
    static constexpr int LevelChallengeSoftCurrencyReward = 30;
    static constexpr int SpecialChallengeHardKeyReward = 50;
    static constexpr int NormalTokenReward = 80;

    CConfigStaticChallenges();

    /// Whether the feature that the challenge is about is open at the level.
    static bool IsChallengeValidForLevel(EChallengeId id, int level);
    std::vector<const CChallengesBase*> GetChallenges(EChallengeId id) const;
    std::vector<const CChallengesBase*> GetChallenges(EChallengeType type) const;

private:
    static int GetUnlockLevel(EChallengeId id);

    std::vector<CChallengesBase> allChallenges;
};

} // namespace tramvik
