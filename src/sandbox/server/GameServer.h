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
    void ConfirmStart();
    /// False once the start has been confirmed, and when there is no copy.
    bool CanGoBack();
    void GoBack();

private:
    std::shared_ptr<CHitResponseBase> AnswerSignedIn(const CHitRequestTokenBased& request);
    void KeepFirstImage();

    const SServerRules rules;
    const CClock& clock;
    std::mutex mutex;
    CPlayerStore store;
    CAccounts accounts;
    CRouter router;
    /// The players at the first connect of this process, until a start is confirmed.
    std::string firstImage;
    bool isCopied = false;
    bool isConfirmed = false;
};

} // namespace tramvik::sandbox
