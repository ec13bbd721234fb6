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
    ~CGameServer();

    /// Throws a `CRefusal` for a request that it turns down.
    std::shared_ptr<CHitResponseBase> Answer(const CHitRequestBase& request);

    void Arrange(std::function<void(SPlayer&)> change);
    /// Throws when nobody has ever connected.
    SPlayer LatestPlayer();
    bool HasPlayer();
    bool IsRestored() const { return store.IsRestored(); }

    /// The latest connect has led into the game, so the players as they were then are worth a copy.
    /// True when they are those of a copy, and the later ones have been set aside.
    bool ConfirmStart();
    /// The latest connect has not. Should it have been with the players of a copy, the others are back.
    /// Returns how many seconds old the latest copy is that has not been tried; nothing when there is none.
    std::optional<std::int64_t> ReportFailedStart();
    /// To that copy. Does nothing when a dialog asks for it once more.
    void GoBack();

private:
    /// Refuses once when the starts before have killed the game, so that a dialog offers the latest copy.
    void BeginStart();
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
    SDeadStarts deadStarts;
    bool hasToldOfDeadStarts = false;
    /// The copies that may still help a start that has failed, the latest first.
    std::vector<std::filesystem::path> untriedCopies;
    std::int64_t lastCopyTime = 0;
};

} // namespace tramvik::sandbox
