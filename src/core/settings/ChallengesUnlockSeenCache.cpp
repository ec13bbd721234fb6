#include "core/settings/ChallengesUnlockSeenCache.h"

#include "engine/logging/Debug.h"
#include "engine/settings/PlayerPrefsX.h"
#include "platform/base/Lists.h"
#include "platform/json/Json.h"

namespace tramvik {

namespace {

constexpr std::string_view ChallengesSeasonKey = "challenges_season";
constexpr std::string_view SeenChallengesKey = "challenges_keys";

struct CSerializedChallenges {
    std::vector<std::string> challenges;

    TRAMVIK_MEMBERS(challenges)
};

} // namespace

CChallengesUnlockSeenCache::CChallengesUnlockSeenCache(std::int64_t transportPassSeasonId, CEvent<>& unlockSeen)
    : onUnlockSeen(&unlockSeen) {
    if (CPlayerPrefsX::GetLong(ChallengesSeasonKey) == transportPassSeasonId) {
        Load();
    } else {
        CPlayerPrefsX::DeleteKey(SeenChallengesKey);
        CPlayerPrefsX::SetLong(ChallengesSeasonKey, transportPassSeasonId);
    }
}

void CChallengesUnlockSeenCache::Load() {
    const std::string stored = CPlayerPrefsX::GetString(SeenChallengesKey);
    if (stored.empty()) {
        return;
    }
    try {
        seenChallenges = FromJson<CSerializedChallenges>(stored).challenges;
    } catch (const JsonError& damage) {
        CDebug::LogError(damage.what());
    }
}

bool CChallengesUnlockSeenCache::IsChallengeUnlockSeen(const std::string& challengeGuid) const {
    return Contains(seenChallenges, challengeGuid);
}

void CChallengesUnlockSeenCache::SetChallengeUnlocked(const std::string& challengeGuid) {
    if (!IsChallengeUnlockSeen(challengeGuid)) {
        seenChallenges.push_back(challengeGuid);
    }
    CPlayerPrefsX::SetString(SeenChallengesKey, ToJson(CSerializedChallenges{seenChallenges}));
    onUnlockSeen->Invoke();
}

} // namespace tramvik
