#pragma once

#include "engine/events/Event.h"

namespace tramvik {

/// Remembers, for one season of the transport pass, which challenges the player has seen unlock.
class CChallengesUnlockSeenCache {
public:
    /// The event must outlive the cache.
    CChallengesUnlockSeenCache(std::int64_t transportPassSeasonId, CEvent<>& unlockSeen);

    bool IsChallengeUnlockSeen(const std::string& challengeGuid) const;
    void SetChallengeUnlocked(const std::string& challengeGuid);

private:
    void Load();

    std::vector<std::string> seenChallenges;
    CEvent<>* onUnlockSeen;
};

} // namespace tramvik
