#pragma once

#include "sandbox/account/Accounts.h"
#include "sandbox/server/PlayerStore.h"
#include "sandbox/server/Turn.h"

#include <mutex>

namespace tramvik::sandbox {

class CClock;

/// Answers requests one at a time, each in a transaction that is committed before the answer leaves. Safe on any
/// thread.
class CGameServer {
public:
    CGameServer(const std::filesystem::path& folder, bool waitForDisk, SServerRules rules, const CClock& clock);

    /// Throws a `CRefusal` for a request that it turns down.
    std::shared_ptr<CHitResponseBase> Answer(const CHitRequestBase& request);

    void Arrange(std::function<void(SPlayer&)> change);
    /// Throws when nobody has ever connected.
    SPlayer LatestPlayer();
    bool HasPlayer();
    bool IsRestored() const { return store.IsRestored(); }

    /// The latest connect has led into the game, so the players as they were then are worth a copy.
    /// True when they are an earlier start's, and the later ones have been set aside.
    bool ConfirmStart();
    /// The latest connect has not. Should it have been with an earlier start's players, the others are back.
    /// Returns how many seconds older the players of the last good start are; nothing when they cannot help.
    std::optional<std::int64_t> ReportFailedStart();
    void GoBack();

private:
    std::shared_ptr<CHitResponseBase> AnswerSignedIn(const CHitRequestTokenBased& request);
    void CopyIfDue();

    const SServerRules rules;
    const CClock& clock;
    std::mutex mutex;
    CPlayerStore store;
    CAccounts accounts;
    CRouter router;
    /// The players at the latest connect, until the start is confirmed.
    std::string startImage;
    bool isConfirmed = false;
    /// Neither did the game start with the players of the last good start.
    bool isStartUseless = false;
    std::int64_t lastCopyTime = 0;
};

} // namespace tramvik::sandbox
