/*
 * Exchanges the game's requests with the server one after another. AddHit either lets a mergeable
 * request collect others or passes it to the queue, and TrySendNext puts the next one on the
 * socket when processingHits is 0. The socket's callbacks take the lock, update the queue's state
 * and leave their outcome in actionsOnMainThread. Update runs those actions without the lock, and
 * from them come the requests' callbacks and the error dialogs.
 */
#include "core/requests/ServerClient.h"

#include "core/connection/ConfigServer.h"
#include "core/connection/KalvexServer.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "core/screens/WaitingScreen.h"
#include "engine/logging/Debug.h"
#include "engine/settings/KLC.h"
#include "platform/base/DeviceClock.h"
#include "platform/base/Lists.h"
#include "platform/base/Log.h"
#include "platform/scene/Time.h"
#include "playerdata/PlayerData.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "protocol/account/ConnectHits.h"
#include "protocol/codec/Crypt.h"
#include "protocol/hits/MultiHitRequest.h"
#include "protocol/transport/ClientSocket.h"
#include "services/analytics/Analytics.h"
#include "ui/managers/MenuManagerBasic.h"

namespace tramvik {

namespace {

constexpr int MaxServerConnections = 1;

std::shared_ptr<CClientCrypt> MakeChannelCipher() {
    const KLC& keys = KLC::Instance();
    return std::make_shared<CClientCrypt>(
        CConfigServer::Instance().channelKeys.value_or(SChannelKeys{keys.R1(), keys.R2(), keys.R3(), keys.R4()}));
}

void SetWaitingScreen(bool shown) {
    if (CBaseGame::IsNull()) {
        return;
    }
    CWaitingScreen& screen = *CBaseGame::Instance().WaitingScreen;
    shown ? screen.Show() : screen.Hide();
}

/// What a refused connection means, given what the operators say about the server.
EErrorState ExplainRejection(CKalvexServer::EServerStatusResponse status) {
    switch (status) {
    case CKalvexServer::EServerStatusResponse::ServerOk:
        return EErrorState::ConnectionRejected;
    case CKalvexServer::EServerStatusResponse::ServerOffline:
        return EErrorState::PlannedMaintenance;
    default:
        return EErrorState::ClientOffline;
    }
}

} // namespace

// Members are initialised in the order of their declaration: BuildSettings comes first, so
// GetTimeoutTime can read it, and the socket comes last, so it is destroyed before the lock and
// queue that its callbacks use.
CServerClient::CServerClient(bool doCrypt, EServerType serverType)
    : BuildSettings(std::make_shared<CBuildSettings>(doCrypt, serverType != EServerType::Master, serverType,
                                                     CConfigServer::Instance().localServer)),
      clientSocket(std::make_unique<CClientSocket>(BuildSettings, MaxServerConnections, MakeChannelCipher(),
                                                   GetTimeoutTime())) {}

CServerClient::~CServerClient() {
    Reset();
}

// An override of 30 gives 30 seconds on a Develop server; on another type, or at zero or below,
// the constant applies.
std::chrono::seconds CServerClient::GetTimeoutTime() const {
    const int configured = CConfigServer::Instance().overrideTimeoutTimeInSecs;
    const bool isOverridden = configured > 0 && BuildSettings->ServerType == EServerType::Develop;
    return std::chrono::seconds(isOverridden ? configured : CSettings::TIMEOUT_TIME_IN_SEC);
}

void CServerClient::AddHit(CQueuedRequest request) {
    if (!request.Data) {
        CDebug::LogError("A queue entry without a request is dropped");
        return;
    }

    const auto* mergeable = dynamic_cast<const IMultiHit*>(request.Data.get());
    if (mergeable && activeMultiHit && activeMultiHit->Request.Data->Hit == request.Data->Hit) {
        // The new content goes into the batch's request object, and the new entry then takes that
        // object over together with its own callbacks and LockScreen. TimeToSend stays as it was:
        // a batch due at 10.0 that takes in a hit at 9.9 still leaves at 10.0.
        CQueuedRequest& batch = activeMultiHit->Request;
        dynamic_cast<IMultiHit&>(*batch.Data).MergeHits(*request.Data);
        request.Data = batch.Data;
        batch = std::move(request);
        return;
    }

    // A request that cannot join the batch pushes it out first, so that both reach the queue in
    // the order in which they were added.
    ExecuteMultiHit();
    if (mergeable) {
        activeMultiHit = CMultiHit{std::move(request), Time::UnscaledPrecise() + mergeable->MultiHitDelay()};
        return;
    }
    const bool lockScreen = request.LockScreen;
    Enqueue(std::move(request));
    if (lockScreen) {
        SetWaitingScreen(true);
    }
}

void CServerClient::ExecuteMultiHit() {
    if (auto batch = std::exchange(activeMultiHit, std::nullopt)) {
        Enqueue(std::move(batch->Request));
    }
}

// With a ClientTime of 100 and a `time` of 105, the batch stays while the clock shows 104 and is
// queued from 105 on. A batch with a ClientTime of 105 is left alone.
void CServerClient::SplitMultiHitAt(std::int64_t time) {
    if (activeMultiHit && activeMultiHit->Request.Data->ClientTime < time && time <= CBaseGameShortcut::EpochTime()) {
        ExecuteMultiHit();
    }
}

void CServerClient::Enqueue(CQueuedRequest request) {
    {
        const std::scoped_lock guard(lock);
        requestsQueue.Add(std::make_shared<CQueuedRequest>(std::move(request)));
        TrySendNext();
    }
    // This takes the lock itself, and the mutex is not recursive, so the scope above has to end
    // first.
    ApplyWaitingScreenChange();
}

void CServerClient::ApplyWaitingScreenChange() {
    std::unique_lock guard(lock);
    const std::optional<bool> change = requestsQueue.TakeWaitingScreenChange();
    const bool isPlayerWaiting = IsPlayerWaiting();
    guard.unlock();
    if (change) {
        // The queue knows nothing of sent requests, so its wish to hide the screen is overruled
        // while the player still waits for one of them.
        SetWaitingScreen(*change || isPlayerWaiting);
    }
}

void CServerClient::TrySendNext() {
    const Request request = processingHits == 0 ? requestsQueue.GetNext() : nullptr;
    if (!request) {
        return;
    }
    processingHits = 1;
    sentRequests.push_back(request);

    // Wraps both outcomes of an exchange. If Reset has run since sending, `session` differs from
    // `sentIn` and the result is dropped; otherwise the latency is queued for the main thread
    // ahead of the outcome.
    const auto finish = [this, type = request->Data->Hit, sentIn = session, sentAt = DeviceClock::Uptime()](auto then) {
        const std::scoped_lock guard(lock);
        if (sentIn == session) {
            const int latency = static_cast<int>((DeviceClock::Uptime() - sentAt).TotalMilliseconds());
            actionsOnMainThread.emplace_back([type, latency] { CAnalytics::ServerHitLatency(type, latency); });
            then();
        }
    };
    const auto onError = [=, this](EErrorState state) { finish([&] { OnExchangeFailed(request, state); }); };
    const auto onComplete = [=, this](const std::shared_ptr<CHitBase>& message) {
        if (const auto answer = std::dynamic_pointer_cast<CHitResponseBase>(message)) {
            finish([&] { OnExchangeAnswered(request, answer); });
        } else {
            onError(EErrorState::InternalHitError);
        }
    };
    // The lock is held here and `finish` takes it again, so the socket must not run these
    // callbacks from within SendData on the same thread.
    clientSocket->SendData(std::make_shared<COutgoingPacket>(request->Data, onComplete, onError));
}

// After an Ok answer the next request leaves at once, without waiting for Update. After an error
// nothing is sent from here, and GoOnAfterFailure decides later on the main thread.
void CServerClient::OnExchangeAnswered(const Request& request, std::shared_ptr<CHitResponseBase> answer) {
    actionsOnMainThread.emplace_back([this, request, answer] { HandleAnswer(request, *answer); });
    processingHits = 0;
    if (answer->Error == EErrorState::Ok) {
        // Whoever handled an earlier failure has let the game go on.
        hasFailed = false;
        TrySendNext();
    } else {
        hasFailed = true;
        requestsQueue.DropUnawaited();
    }
}

// Leaves processingHits at 1, so requests added meanwhile only queue up until HandleFailure clears
// it. Validation stays off until Reset.
void CServerClient::OnExchangeFailed(const Request& request, EErrorState state) {
    hasFailed = true;
    stopValidatingPlayerUntilGameRestarts = true;
    actionsOnMainThread.emplace_back([this, request, state] { HandleFailure(request, state); });
}

bool CServerClient::IsPlayerWaiting() const {
    return requestsQueue.LocksScreen() ||
           std::ranges::any_of(sentRequests, [](const Request& request) { return request->LockScreen; });
}

void CServerClient::HandleAnswer(const Request& request, CHitResponseBase& answer) {
    EndWaitFor(request);

    CBaseGameErrorManager& errors = CBaseGame::Instance().ErrorManager;
    if (answer.Error != EErrorState::Ok) {
        // This token is held until Reset clears the set; adding it again changes nothing.
        AddValidationBlock(&errorStatusLock);
        TryPreprocessError(answer.Error, *request);
        {
            const std::scoped_lock guard(lock);
            // OnExchangeAnswered did this on arrival; this pass catches what was queued since
            // then, also by the failure callbacks that have just run.
            requestsQueue.DropUnawaited();
        }
        GoOnAfterFailure();
    } else if (const auto* version = dynamic_cast<const CHitBadGameVersionResponse*>(&answer)) {
        AddValidationBlock(&errorStatusLock);
        errors.ShowBadGameVersionDialog(version->ServerStartTime, version->CurrentServerTime);
    } else if (answer.Hit == EHit::BanResponse) {
        AddValidationBlock(&errorStatusLock);
        errors.ShowBanDialog();
    } else if (request->IsResponse(answer)) {
        request->OnSuccess(answer);
    } else {
        AddValidationBlock(&errorStatusLock);
        CDebug::LogError(Format("The server answered with {0} instead of {1}", TypeName(typeid(answer)),
                                TypeName(*request->ResponseType)));
        TryPreprocessError(EErrorState::InternalHitError, *request);
    }
}

void CServerClient::HandleFailure(const Request& request, EErrorState state) {
    EndWaitFor(request);
    SetWaitingScreen(false);
    {
        const std::scoped_lock guard(lock);
        // Cleared before the failure callbacks run, so that a request they add can be sent.
        processingHits = 0;
    }
    if (state != EErrorState::ConnectionRejected) {
        TryPreprocessError(state, *request);
        GoOnAfterFailure();
        return;
    }

    // A rejection is explained only once the server's status is known, and the block spans that
    // wait.
    AddValidationBlock(&serverStatusLock);
    const auto report = [this, request](CKalvexServer::EServerStatusResponse status) {
        TryPreprocessError(ExplainRejection(status), *request);
        GoOnAfterFailure();
        RemoveValidationBlock(&serverStatusLock);
    };
    CKalvexServer::GetServerStatus(Bind(this, report), CBaseGame::Instance());
}

void CServerClient::TryPreprocessError(EErrorState state, const CQueuedRequest& request) {
    // A callback whose owner has gone cannot tell the player.
    if (std::ranges::none_of(request.OnFail, [](const auto& onFail) { return static_cast<bool>(onFail); })) {
        SetWaitingScreen(false);
        CBaseGame::Instance().ErrorManager.ShowError(state);
    }
    for (const Action<EErrorState>& onFail : request.OnFail) {
        onFail(state);
    }
}

// The request is erased before the check, or it would keep the screen up itself. If another
// locking request is queued or sent, the screen stays until that one ends too.
void CServerClient::EndWaitFor(const Request& request) {
    std::unique_lock guard(lock);
    std::erase(sentRequests, request);
    const bool isPlayerWaiting = IsPlayerWaiting();
    guard.unlock();
    if (request->LockScreen && !isPlayerWaiting) {
        SetWaitingScreen(false);
    }
}

void CServerClient::GoOnAfterFailure() {
    if (CBaseGame::Instance().BasicMenuManager->IsActive()) {
        // From here on a dialog leads.
        SetWaitingScreen(false);
        return;
    }
    // Only the player's next request would move the queue on, and behind the screen they cannot make one.
    std::unique_lock guard(lock);
    if (requestsQueue.LocksScreen()) {
        // Sends nothing if a failure callback has already put a request on the wire.
        TrySendNext();
        guard.unlock();
        SetWaitingScreen(true);
    }
}

void CServerClient::Update() {
    ApplyWaitingScreenChange();
    bool hadResults = false;
    while (RunNextAction()) {
        hadResults = true;
    }
    // One check follows the whole round of results, not each of them.
    if (hadResults) {
        ValidatePlayer();
    }
    if (activeMultiHit && activeMultiHit->TimeToSend <= Time::UnscaledPrecise()) {
        ExecuteMultiHit();
    }
}

bool CServerClient::RunNextAction() {
    std::unique_lock guard(lock);
    if (actionsOnMainThread.empty()) {
        return false;
    }
    // Taken out and run without the lock, because the handlers lock it themselves. The local copy
    // also survives a Reset called from within the action, which empties the deque and so ends the
    // loop in Update.
    const std::function<void()> action = std::move(actionsOnMainThread.front());
    actionsOnMainThread.pop_front();
    guard.unlock();
    RunGuarded(action);
    return true;
}

// A skipped check is not made up for by itself; the next Update that has results tries again.
void CServerClient::ValidatePlayer() {
    if (IsBusy() || IsPlayerValidationBlocked() || stopValidatingPlayerUntilGameRestarts) {
        return;
    }
    if (const auto& playerData = CBaseGame::Instance().GetPlayerDataInternal()) {
        CPlayerDataProperties::ValidateObject(playerData.get(), false, true);
    }
}

void CServerClient::Reset() {
    activeMultiHit.reset();
    validatePlayerBlockers.clear();

    const std::scoped_lock guard(lock);
    // A callback of the old exchange that is waiting for the lock finds, say, session 1 instead of
    // its 0 and does nothing.
    ++session;
    clientSocket->Reset();
    processingHits = 0;
    requestsQueue = {};
    sentRequests.clear();
    actionsOnMainThread.clear();
    hasFailed = false;
    stopValidatingPlayerUntilGameRestarts = false;
}

void CServerClient::Flush(std::chrono::milliseconds limit) {
    if (const std::scoped_lock guard(lock); hasFailed) {
        return;
    }
    ExecuteMultiHit();
    // Blocking the main thread does not hold up the queue, as each Ok answer sends the next
    // request from the socket's callback; the results stay in actionsOnMainThread for Update.
    WaitUntilIdle(limit);
}

bool CServerClient::WaitUntilIdle(std::chrono::milliseconds limit) {
    return clientSocket->WaitUntilIdle(limit);
}

bool CServerClient::IsBusy() const {
    const std::scoped_lock guard(lock);
    // An action leaves the deque before it runs, so a callback handling the last result no longer
    // counts itself as pending.
    return activeMultiHit || processingHits > 0 || requestsQueue.Count() > 0 || !actionsOnMainThread.empty();
}

bool CServerClient::IsAnyHitProcessing(std::span<const EHit> types) const {
    const std::scoped_lock guard(lock);
    return requestsQueue.AreHitsInQueue(types) ||
           (activeMultiHit && Contains(types, activeMultiHit->Request.Data->Hit));
}

// Either 0 or 1, since TrySendNext raises it only from 0.
int CServerClient::ProcessingHits() const {
    const std::scoped_lock guard(lock);
    return processingHits;
}

} // namespace tramvik
