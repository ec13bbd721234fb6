/*
 * Runs a local game server together with the web host that announces it, and lets its owner steer
 * both. A request passes from the socket through `Serve` and `Answer`, where queued failures and
 * the interceptor come first, then the version check, then the game server. The answer interceptor
 * sees the outcome last. One mutex guards the failures, interceptors and histories that the
 * connection threads share with the owner, and another guards the socket.
 */
#include "sandbox/Sandbox.h"

#include "engine/config/ConfigVersion.h"
#include "platform/base/Log.h"
#include "protocol/account/ConnectHits.h"
#include "protocol/transport/ServerSocket.h"
#include "sandbox/inbox/CommunityArticles.h"
#include "sandbox/server/GameServer.h"
#include "sandbox/shop/OfferPicture.h"
#include "sandbox/web/WebHost.h"

#include <deque>

namespace tramvik::sandbox {

namespace {

constexpr std::size_t HistoryLength = 1000;

// Appends first and trims after, so the 1001st entry pushes out the oldest. Callers hold `mutex`,
// as the history has no lock of its own.
template <class Entry> void Remember(std::deque<Entry>& history, Entry entry) {
    history.push_back(std::move(entry));
    if (history.size() > HistoryLength) {
        history.pop_front();
    }
}

} // namespace

struct CSandbox::SParts {
    explicit SParts(const SSandboxOptions& options)
        : web(options.webPort), server(options.dataFolder, options.waitForDisk,
                                       {options.develop, options.event, options.isPrivate, web.Url()}, clock),
          port(options.port), crypt(options.keys ? std::make_shared<CServerCrypt>(*options.keys) : nullptr) {}

    void Listen();
    std::shared_ptr<CHitResponseBase> Serve(const CHitRequestBase& request);
    std::shared_ptr<CHitResponseBase> Answer(const CHitRequestBase& request);
    std::shared_ptr<CHitResponseBase> Misbehave(const CHitRequestBase& request);

    // The order of these members matters: `startTime` reads the clock, and the server is built
    // from both the clock and the web host's URL.
    CClock clock;
    const std::int64_t startTime = clock.Now();
    const std::string version = CConfigVersion::Instance().version;
    CWebHost web;
    CGameServer server;
    // Atomic, because `Port` reads it without a lock while `Listen` may be writing it.
    std::atomic<int> port;
    const std::shared_ptr<const ICrypt> crypt;

    std::mutex mutex;
    std::vector<std::pair<EHit, EErrorState>> failures;
    Interceptor interceptor;
    AnswerInterceptor answerInterceptor;
    std::deque<EHit> received;
    std::deque<std::string> refusals;

    // Separate from `mutex`, because destroying the socket waits for handlers that may need
    // `mutex`. Holding one lock for both would deadlock.
    std::mutex socketMutex;
    /// Last, since its threads use everything above.
    std::unique_ptr<CServerSocket> socket;
};

void CSandbox::SParts::Listen() {
    socket = std::make_unique<CServerSocket>(CServerSocket::SOptions{.port = port, .crypt = crypt},
                                             [this](CHitRequestBase& request) { return Serve(request); });
    // Keeps the port actually opened. If 0 was asked for, a later `Listen` then returns to the
    // same port instead of taking another.
    port = socket->Port();
}

std::shared_ptr<CHitResponseBase> CSandbox::SParts::Serve(const CHitRequestBase& request) {
    std::shared_ptr<CHitResponseBase> answer = Answer(request);
    std::unique_lock lock(mutex);
    // Copied under the lock and called outside it, so the interceptor may itself call methods such
    // as `FailNext` that take the lock. It sees injected failures and refusals as well as ordinary
    // answers.
    const AnswerInterceptor intercept = answerInterceptor;
    lock.unlock();
    if (intercept) {
        intercept(answer);
    }
    return answer;
}

std::shared_ptr<CHitResponseBase> CSandbox::SParts::Answer(const CHitRequestBase& request) {
    if (auto response = Misbehave(request)) {
        return response;
    }
    // Both ends must compute from the same tables.
    if (!request.GameVersion.empty() && request.GameVersion != version) {
        // The start time is fixed for the life of the sandbox, while the current time is read anew
        // for each reply. A request with an empty version never gets here.
        auto response = std::make_shared<CHitBadGameVersionResponse>();
        response->ServerStartTime = startTime;
        response->CurrentServerTime = clock.Now();
        return response;
    }
    try {
        // Only refusals are caught here. Other exceptions travel on to the socket, which answers
        // them with `InternalServerError`.
        return server.Answer(request);
    } catch (const CRefusal& refusal) {
        const std::string line = Format("{0} was refused with {1}: {2}", request.Hit, refusal.error, refusal.what());
        Log::Info("Sandbox | " + line);
        const std::scoped_lock lock(mutex);
        Remember(refusals, line);
        return std::make_shared<CHitResponseBase>(refusal.error);
    }
}

std::shared_ptr<CHitResponseBase> CSandbox::SParts::Misbehave(const CHitRequestBase& request) {
    std::unique_lock lock(mutex);
    // Recorded before anything is decided, so `Received` also lists requests that then fail or are
    // refused.
    Remember(received, request.Hit);
    for (auto failure = failures.begin(); failure != failures.end(); ++failure) {
        // The earliest match is used up, and `EHit::None` matches any request. With (None, A) and
        // then (X, B) queued, a first request X gets A and a second gets B.
        if (failure->first == EHit::None || failure->first == request.Hit) {
            auto response = std::make_shared<CHitResponseBase>(failure->second);
            failures.erase(failure);
            return response;
        }
    }
    const Interceptor intercept = interceptor;
    lock.unlock();
    // Null means that nobody stepped in, and `Answer` carries on as usual.
    return intercept ? intercept(request) : nullptr;
}

CSandbox::CSandbox(const SSandboxOptions& options) : parts(std::make_unique<SParts>(options)) {
    // Comes first because the node below publishes the port, which is not settled until the socket
    // is open.
    parts->Listen();
    std::string versionNode = parts->version;
    // The node's name has underscores for dots: version 1.12.0 is looked up as 1_12_0.
    std::ranges::replace(versionNode, '.', '_');
    parts->web.SetNode("ServerConfig/" + versionNode,
                       R"({"Ip":"127-0-0-1","IsApproval":false,"Port":)" + std::to_string(Port()) + "}");
    parts->web.SetNode("ServerStatus", "1");
    // Painted only when the game asks for it.
    parts->web.Mount(std::string(OfferPicturePath), [](const std::string&) { return PaintOfferPicture(); });
    parts->web.Mount(std::string(CommunityPath), WriteCommunityPage);
    parts->web.SetRemoteValue("abtest_buymaterial_hardcurrency", "1");
    parts->web.SetRemoteValue("coming_soon_text", "Our surveyors are mapping new lands. Come back soon!");
}

// Defined here, where `SParts` is complete, as `std::unique_ptr` needs that to delete it.
CSandbox::~CSandbox() = default;

int CSandbox::Port() const {
    return parts->port;
}

std::string CSandbox::WebUrl() const {
    return parts->web.Url();
}

// The reference is valid only as long as the sandbox lives, and so is the one from `Clock`.
CWebHost& CSandbox::Web() {
    return parts->web;
}

CClock& CSandbox::Clock() {
    return parts->clock;
}

void CSandbox::Arrange(std::function<void(SPlayer&)> change) {
    parts->server.Arrange(std::move(change));
}

SPlayer CSandbox::Player() const {
    return parts->server.LatestPlayer();
}

bool CSandbox::HasPlayer() const {
    return parts->server.HasPlayer();
}

bool CSandbox::IsRestored() const {
    return parts->server.IsRestored();
}

bool CSandbox::ConfirmStart() {
    return parts->server.ConfirmStart();
}

std::optional<std::int64_t> CSandbox::ReportFailedStart() {
    return parts->server.ReportFailedStart();
}

void CSandbox::GoBack() {
    parts->server.GoBack();
}

void CSandbox::SetOnline(bool online) {
    const std::scoped_lock lock(parts->socketMutex);
    if (!online) {
        // Waits for running handlers, so this must not be called from an interceptor, which runs
        // on one of the threads being waited for.
        parts->socket.reset();
    } else if (!parts->socket) {
        // Reached only when offline; going online twice leaves the open socket alone.
        parts->Listen();
    }
}

void CSandbox::FailNext(EHit type, EErrorState error) {
    const std::scoped_lock lock(parts->mutex);
    // Each call fails one request, so queue the same error twice to fail two.
    parts->failures.emplace_back(type, error);
}

void CSandbox::Intercept(Interceptor interceptor) {
    const std::scoped_lock lock(parts->mutex);
    // A request that has already copied the old interceptor may still call it after this returns.
    // An empty function turns interception off.
    parts->interceptor = std::move(interceptor);
}

void CSandbox::InterceptAnswers(AnswerInterceptor interceptor) {
    const std::scoped_lock lock(parts->mutex);
    parts->answerInterceptor = std::move(interceptor);
}

std::vector<EHit> CSandbox::Received() const {
    const std::scoped_lock lock(parts->mutex);
    // Returns a copy, oldest first, so the caller can read it while new requests arrive.
    return {parts->received.begin(), parts->received.end()};
}

std::vector<std::string> CSandbox::Refusals() const {
    const std::scoped_lock lock(parts->mutex);
    return {parts->refusals.begin(), parts->refusals.end()};
}

} // namespace tramvik::sandbox
