#pragma once

#include "core/requests/QueuedRequest.h"
#include "engine/events/Event.h"
#include "platform/base/DateTime.h"
#include "platform/scene/Component.h"

#include <concepts>
#include <optional>
#include <string>

namespace tramvik {

class CServerClient;
class CServerTime;
class IAuthorizationService;
struct CHitConnectResponse;
struct CTransportUserInfoDto;
template <class TRequest> class CServerHitsItem;

/// The one way to the game server.
class CServerHits final : public Component {
public:
    CServerHits();
    ~CServerHits() override;

    /// The game root's, and its request client.
    static CServerHits& Current();
    static CServerClient& Client();
    static bool Exists();

    /// Sends nothing until `Go`. `lockScreen` shows the waiting screen until the answer is there.
    template <std::derived_from<CHitRequestBase> TRequest>
    static CServerHitsItem<TRequest> Hit(TRequest request, bool lockScreen = false) {
        return Hit(std::make_shared<TRequest>(std::move(request)), lockScreen);
    }
    template <class TRequest>
    static CServerHitsItem<TRequest> Hit(std::shared_ptr<TRequest> request, bool lockScreen = false) {
        return CServerHitsItem<TRequest>(CQueuedRequest::Of(std::move(request), lockScreen));
    }

    /// Sends a request, after a new communication token if the old one may have run out.
    void AddHitBase(CQueuedRequest request);
    /// Lets the request that is collecting others leave now.
    void TryExecuteMultiHit();
    /// For what begins or ends at `time`: requests that travel together all count at the time of the first.
    void SplitMultiHitAt(std::int64_t time);
    /// Sends what is still waiting, and blocks for a few seconds at most until it has arrived.
    void SendBeforeExit();

    void Init();
    IAuthorizationService& InitAuthService();
    /// Empty unless the player is known by a token.
    std::string GetAuthToken() const;
    static std::string GetDeviceId();

    void ConnectHit(Action<CHitConnectResponse&> onConnected, Action<EErrorState> onError, bool restoreAccount);
    void RefreshTokenHit(Action<> continuation);
    /// For debugging: deletes the player on the server, and every preference here.
    void DeletePlayer(const std::string& playerId, Action<> onDeleted);

    Ref<CServerTime> ServerTime;
    /// Null until `Init`.
    std::unique_ptr<CServerClient> ServerClient;
    std::shared_ptr<IAuthorizationService> AuthService;
    CEvent<const CTransportUserInfoDto&> OnUserInfoReceived;
    /// The last chance to claim what is earned but still being shown.
    CEvent<> OnBeforeExit;

private:
    void Awake() override;
    void Update() override;
    void OnAppPause(bool paused) override;

    bool IsTokenStale() const;
    void Enqueue(CQueuedRequest request);
    void EnqueueAfterRefresh(CQueuedRequest request);
    void AcceptConnection(const CHitConnectResponse& answer);

    /// The requests behind the token refresh that is under way; they go when it is dropped.
    std::weak_ptr<std::vector<CQueuedRequest>> awaitingToken;
    std::optional<DateTime> lastCommunicationTime;
    bool playerDeleted = false;
};

/// A request that is being given its callbacks. They run on the main thread, unless their owner has gone.
template <class TRequest> class [[nodiscard]] CServerHitsItem {
public:
    using Response = typename TRequest::Response;

    explicit CServerHitsItem(CQueuedRequest request) : request(std::move(request)) {}

    /// Replaces an earlier one. Of requests that are merged, only the last one's callbacks run.
    CServerHitsItem& SuccessCallback(Action<Response&> onSuccess) {
        request.OnSuccess =
            Unowned([onSuccess](CHitResponseBase& answer) { onSuccess(static_cast<Response&>(answer)); });
        return *this;
    }

    /// Adds to the earlier ones, and takes the place of the central error dialog.
    CServerHitsItem& ErrorCallback(Action<EErrorState> onError) {
        if (onError) {
            request.OnFail.push_back(std::move(onError));
        }
        return *this;
    }

    void Go() { CServerHits::Current().AddHitBase(request); }

private:
    CQueuedRequest request;
};

/// The short form, for a request whose failure goes to the central error dialog.
class CServerHitsExtensions {
public:
    template <std::derived_from<CHitRequestBase> TRequest>
    static void SendHit(TRequest request, Action<typename TRequest::Response&> onResponse = {},
                        bool lockScreen = false) {
        CServerHits::Hit(std::move(request), lockScreen).SuccessCallback(std::move(onResponse)).Go();
    }

    template <class TRequest>
    static void SendHit(std::shared_ptr<TRequest> request, Action<typename TRequest::Response&> onResponse = {},
                        bool lockScreen = false) {
        CServerHits::Hit(std::move(request), lockScreen).SuccessCallback(std::move(onResponse)).Go();
    }
};

} // namespace tramvik
