#pragma once

#include "core/requests/RequestQueue.h"
#include "platform/base/Trackable.h"
#include "protocol/transport/BuildSettings.h"

#include <chrono>
#include <functional>
#include <mutex>
#include <set>

namespace tramvik {

class CClientSocket;

/// Merges and queues requests, keeps one on the wire at a time, and brings the results back to the main thread.
class CServerClient final : public Trackable {
public:
    CServerClient(bool doCrypt, EServerType serverType);
    ~CServerClient() override;

    void AddHit(CQueuedRequest request);
    /// Queues the request that is collecting others, if there is one.
    void ExecuteMultiHit();
    /// The same, if it has been collecting since before `time` and that has passed.
    void SplitMultiHitAt(std::int64_t time);
    void Update();

    /// Drops everything that is collecting, queued or on the wire, without callbacks.
    void Reset();
    /// Sends what is collecting or queued, and blocks until it is answered or `limit` has passed. No callback runs.
    /// After a failure it sends nothing: the rest was built on a change that the server did not make.
    void Flush(std::chrono::milliseconds limit);
    /// Blocks until the wire is quiet, for a clock that is stepped by hand. False when `limit` passes first.
    bool WaitUntilIdle(std::chrono::milliseconds limit);
    /// Something is collecting, queued, on the wire or waiting for its callbacks.
    bool IsBusy() const;

    /// The player's data is not checked against the server's while any token, which is just an address, is held.
    void AddValidationBlock(const void* token) { validatePlayerBlockers.insert(token); }
    void RemoveValidationBlock(const void* token) { validatePlayerBlockers.erase(token); }
    bool IsPlayerValidationBlocked() const { return !validatePlayerBlockers.empty(); }

    /// Whether a request of one of these classes is collecting or queued. The one on the wire does not count.
    template <class... TRequests> bool IsAnyHitProcessing() const {
        const EHit types[] = {TRequests::HitType...};
        return IsAnyHitProcessing(types);
    }
    bool IsAnyHitProcessing(std::span<const EHit> types) const;
    int ProcessingHits() const;

    const std::shared_ptr<CBuildSettings> BuildSettings;

private:
    using Request = std::shared_ptr<CQueuedRequest>;

    /// The first request object of a batch, with the callbacks of the last.
    struct CMultiHit {
        CQueuedRequest Request;
        double TimeToSend = 0;
    };

    std::chrono::seconds GetTimeoutTime() const;
    void Enqueue(CQueuedRequest request);
    void ApplyWaitingScreenChange();

    // On any thread, with `lock` held.
    void TrySendNext();
    void OnExchangeAnswered(const Request& request, std::shared_ptr<CHitResponseBase> answer);
    void OnExchangeFailed(const Request& request, EErrorState state);
    bool IsPlayerWaiting() const;

    void HandleAnswer(const Request& request, CHitResponseBase& answer);
    void HandleFailure(const Request& request, EErrorState state);
    static void TryPreprocessError(EErrorState state, const CQueuedRequest& request);
    void EndWaitFor(const Request& request);
    void GoOnAfterFailure();
    bool RunNextAction();
    void ValidatePlayer();

    std::optional<CMultiHit> activeMultiHit;
    std::set<const void*> validatePlayerBlockers;
    const char serverStatusLock = 0;
    const char errorStatusLock = 0;

    /// Guards everything below it but the socket.
    mutable std::mutex lock;
    CRequestQueue requestsQueue;
    /// Those that have left the queue, until their callbacks run.
    std::vector<Request> sentRequests;
    std::deque<std::function<void()>> actionsOnMainThread;
    int processingHits = 0;
    /// Counts the resets, so that an exchange that ends during one is known to be stale.
    int session = 0;
    bool hasFailed = false;
    bool stopValidatingPlayerUntilGameRestarts = false;

    std::unique_ptr<CClientSocket> clientSocket;
};

} // namespace tramvik
