/*
 * Answers requests under one mutex, each inside a store transaction, and decides when the players
 * are copied and when an older copy is offered. A connect begins a start, which stays open until
 * the caller confirms it or reports its failure. Confirming turns the image taken at the connect
 * into the kept copy; a failure yields the age of the next readable copy, to which the caller may
 * go back. On a private server the start is noted on disk before the connect is handled, so a
 * process that dies leaves its mark.
 */
#include "sandbox/server/GameServer.h"

#include "platform/base/Exception.h"
#include "platform/base/Lists.h"
#include "protocol/account/ConnectHits.h"
#include "protocol/values/ServerData.h"
#include "sandbox/server/Clock.h"

namespace tramvik::sandbox {

namespace {

constexpr int SessionTimeout = CServerData::PlayerTimeoutTimeMinutes * 60 + CServerData::TimeValidationToleranceInSecs;
/// In seconds. That much at most is lost with the database.
constexpr std::int64_t CopyInterval = 1800;
/// One may be a power cut.
constexpr int SuspiciousDeadStarts = 2;

} // namespace

CGameServer::CGameServer(const std::filesystem::path& folder, bool waitForDisk, SServerRules rules, const CClock& clock)
    : rules(rules), clock(clock), store(folder, waitForDisk), accounts(store, rules, clock),
      deadStarts(rules.isPrivate ? store.Rescue().DeadStarts() : SDeadStarts()),
      untriedCopies(store.Rescue().Copies()) {
    // The number comes from a file, so it is clamped to the list. With two copies and one tried,
    // the first goes and the second is left.
    const int tried = std::clamp(deadStarts.copiesTried, 0, CountOf(untriedCopies));
    untriedCopies.erase(untriedCopies.begin(), untriedCopies.begin() + tried);
    for (const SFeature& feature : Features()) {
        if (feature.serve) {
            feature.serve(router);
        }
    }
}

CGameServer::~CGameServer() {
    // `BeginStart` raises the count on disk but not in memory. Writing the one in memory takes
    // this start back, so an orderly exit does not count as a dead start.
    if (rules.isPrivate && !isConfirmed) {
        store.Rescue().NoteDeadStarts(deadStarts);
    }
}

void CGameServer::BeginStart() {
    isConfirmed = false;
    if (!rules.isPrivate) {
        return;
    }
    const auto hasPlayers = [](const std::filesystem::path& copy) { return CPlayerRescue::TimeOf(copy).has_value(); };
    // The flag lets the next connect through after one refusal. Copies are inspected last, as that
    // means opening and reading them.
    if (deadStarts.count >= SuspiciousDeadStarts && !std::exchange(hasToldOfDeadStarts, true) &&
        std::ranges::any_of(untriedCopies, hasPlayers)) {
        throw CRefusal("the game has died in its latest starts", EErrorState::InternalServerError);
    }
    // With a count of 2 in memory, 3 goes to disk. Further connects of this process write 3 again,
    // so they do not add up.
    store.Rescue().NoteDeadStarts({deadStarts.count + 1, deadStarts.copiesTried});
}

std::shared_ptr<CHitResponseBase> CGameServer::Answer(const CHitRequestBase& request) {
    const std::scoped_lock lock(mutex);
    if (request.Hit == CHitConnectRequest::HitType) {
        BeginStart();
    }
    auto transaction = store.Begin();
    const auto* signedIn = dynamic_cast<const CHitRequestTokenBased*>(&request);
    auto response = signedIn ? AnswerSignedIn(*signedIn) : accounts.AnswerVisitor(request);
    transaction.Commit();
    if (const auto* connected = dynamic_cast<const CHitConnectResponse*>(response.get());
        connected && connected->UserInfo && rules.isPrivate) {
        // Held in memory until `ConfirmStart`: written now, it would replace the last good copy
        // with players that may not load.
        startImage = store.Image();
    }
    CopyIfDue();
    return response;
}

void CGameServer::CopyIfDue() {
    const std::int64_t now = clock.Now();
    // A clock that was set back also makes a copy due, or none would be made until it had caught
    // up. After a copy at 10000 the next is due at 11800, or at once at 9999.
    const bool isDue = now < lastCopyTime || now >= lastCopyTime + CopyInterval;
    if (!isDue) {
        return;
    }
    if (!rules.isPrivate) {
        // Other people's games do not say whether they have loaded.
        store.Rescue().KeepStart(store.Image());
    } else if (isConfirmed) {
        store.Rescue().KeepRecent(store.Image());
    } else {
        return;
    }
    lastCopyTime = now;
}

bool CGameServer::ConfirmStart() {
    const std::scoped_lock lock(mutex);
    // Only the first call for a connect goes on. The flag is set even when there is no image to
    // keep.
    if (std::exchange(isConfirmed, true) || startImage.empty()) {
        return false;
    }
    deadStarts = {};
    store.Rescue().NoteDeadStarts(deadStarts);
    // Asked before `Accept`, which moves away the very file that `IsTrying` looks for.
    const bool hasGoneBack = store.Rescue().IsTrying();
    if (hasGoneBack) {
        store.Rescue().Accept();
    }
    // After a good start every copy may be tried again.
    untriedCopies = store.Rescue().Copies();
    store.Rescue().KeepStart(std::exchange(startImage, {}));
    lastCopyTime = clock.Now();
    return hasGoneBack;
}

std::optional<std::int64_t> CGameServer::ReportFailedStart() {
    const std::scoped_lock lock(mutex);
    if (isConfirmed) {
        return std::nullopt;
    }
    if (store.Rescue().IsTrying()) {
        store.GiveUpCopy();
        // The copy on trial is still at the front, since `GoBack` leaves it there.
        untriedCopies.erase(untriedCopies.begin());
    }
    while (!untriedCopies.empty()) {
        if (const auto time = CPlayerRescue::TimeOf(untriedCopies.front())) {
            // The clock may have been set back since.
            return std::max<std::int64_t>(clock.Now() - *time, 0);
        }
        untriedCopies.erase(untriedCopies.begin());
    }
    return std::nullopt;
}

void CGameServer::GoBack() {
    const std::scoped_lock lock(mutex);
    // What is there now may be the copy itself, which must not take the place of the later players.
    if (!isConfirmed && !store.Rescue().IsTrying() && !untriedCopies.empty()) {
        store.Try(untriedCopies.front());
        // With two copies, both untried, this gives 2 - 2 + 1 = 1; with one left, 2 - 1 + 1 = 2.
        // It reaches the disk at the next `BeginStart`, so a new process skips the copies already
        // tried.
        deadStarts.copiesTried = CountOf(store.Rescue().Copies()) - CountOf(untriedCopies) + 1;
    }
}

std::shared_ptr<CHitResponseBase> CGameServer::AnswerSignedIn(const CHitRequestTokenBased& request) {
    const std::int64_t now = clock.Now();
    const std::optional<SSession> session = store.FindSession(request.CommunicationToken);
    // By the request's own time, since it may have waited while the game was paused.
    if (!session || request.ClientTime > session->lastUse + SessionTimeout) {
        throw CRefusal(session ? "the token has expired" : "the token is unknown",
                       EErrorState::InvalidCommunicationToken);
    }
    SPlayer player = store.Load(session->playerId).value();
    if (player.account.banned) {
        return std::make_shared<CHitBanResponse>();
    }

    CTurn turn(player, now, rules);
    turn.At(request.ClientTime);
    const CRouter::Handler* handler = router.Find(request.Hit);
    auto response = handler ? (*handler)(turn, request) : accounts.AnswerPlayer(turn, request);
    // Before the save, so that whatever the hooks change in the player is stored too.
    turn.Raise(&SFeature::onAnswered);
    store.Save(player);
    store.TouchSession(request.CommunicationToken, now);
    return response;
}

void CGameServer::Arrange(std::function<void(SPlayer&)> change) {
    const std::scoped_lock lock(mutex);
    // With no player yet, the change is handed to the accounts for the next one.
    if (std::optional<SPlayer> player = store.Load(store.LatestPlayerId())) {
        change(*player);
        store.Save(*player);
    } else {
        accounts.ArrangeNextPlayer(std::move(change));
    }
}

SPlayer CGameServer::LatestPlayer() {
    const std::scoped_lock lock(mutex);
    std::optional<SPlayer> player = store.Load(store.LatestPlayerId());
    if (!player) {
        throw Exception("Nobody has connected to the sandbox");
    }
    return std::move(*player);
}

bool CGameServer::HasPlayer() {
    const std::scoped_lock lock(mutex);
    return !store.LatestPlayerId().empty();
}

} // namespace tramvik::sandbox
