/*
 * Sends the game's requests and keeps the session behind them: connection, communication token,
 * login service and clock. A request enters through AddHitBase, which passes it to the request
 * client at once or, if it needs a token that may have run out, holds it until RefreshTokenHit has
 * brought a new one. Init must run before the first request, and InitAuthService before ConnectHit
 * if that is set to delete the player. An accepted connection sets clock and token before its
 * listeners hear of it.
 */
#include "core/requests/ServerHits.h"

#include "core/auth/AuthToken.h"
#include "core/auth/DeviceId.h"
#include "core/connection/ConfigServer.h"
#include "core/requests/ServerClient.h"
#include "core/requests/ServerErrorProvider.h"
#include "core/requests/ServerTime.h"
#include "core/root/BaseGame.h"
#include "engine/config/ConfigVersion.h"
#include "engine/settings/PlayerPrefsX.h"
#include "platform/base/DeviceClock.h"
#include "platform/os/Device.h"
#include "platform/scene/Application.h"
#include "protocol/account/ConnectHits.h"
#include "protocol/account/DevelopmentHits.h"
#include "protocol/state/TransportUserInfoDto.h"
#include "services/analytics/Analytics.h"
#include "services/crash/FirebaseCrashlytics.h"
#include "services/outside/DeviceServices.h"
#include "services/outside/Outside.h"
#include "services/remoteconfig/FirebaseTramvik.h"

namespace tramvik {

namespace {

/// A minute less than the server keeps a communication token.
constexpr double TokenRefreshMinutes = 19;

Ref<CServerHits> currentServerHits;

class CPlatformProvider final : public IPlatformProvider {
    EPlatform GetPlatform() const override { return CPlatform::Platform; }
};

class CGameTimeProvider final : public ITimeProvider {
public:
    explicit CGameTimeProvider(Ref<CServerTime> clock) : clock(std::move(clock)) {}

private:
    std::int64_t GetTime() const override { return clock ? clock->GetTime() : 0; }

    Ref<CServerTime> clock;
};

// The requests below take the auth token as an optional, while GetAuthToken says "none" with an
// empty text.
std::optional<std::string> UnlessEmpty(std::string text) {
    return text.empty() ? std::nullopt : std::optional(std::move(text));
}

void ReportConnection(const CTransportUserInfoDto& user) {
    if (user.LiveEvents.LiveEventId != ELiveEvent::None) {
        CAnalytics::EventPassGenerated(user.LiveEvents.LiveEventId, user.LiveEvents.EventOrderId);
    }
    if (user.League && user.League->LeaguePass) {
        CAnalytics::LeaguePassGenerated(user.League->LeaguePass->SeasonId);
    }
    CAnalytics::TransportPassGenerated(user.TransportPass.SeasonId);
    CAnalytics::SetUserId(user.Profile.PublicUid);
    CAnalytics::SetFirstEntryTime(user.Profile.FirstEntryTime);
    CAnalytics::SetUserPropertyStoreVersion(user.Profile.StoreVersion);
    CFirebaseTramvik::SetCrashlyticsKey("Country", ToString(user.Profile.Country));
    CFirebaseTramvik::SetCrashlyticsKey("TimeZoneOffset", ToString(user.Profile.TimeZoneOffset));
}

} // namespace

// Defined here and not in the header, because destroying the unique_ptr to CServerClient needs the
// complete type, which the header only declares.
CServerHits::CServerHits() = default;
CServerHits::~CServerHits() = default;

CServerHits& CServerHits::Current() {
    return *currentServerHits;
}

bool CServerHits::Exists() {
    return static_cast<bool>(currentServerHits);
}

CServerClient& CServerHits::Client() {
    if (!Current().ServerClient) {
        throw Exception("There is no request client before the first connection");
    }
    return *Current().ServerClient;
}

void CServerHits::Awake() {
    currentServerHits = this;
    Application::OnBeforeQuit().AddListener(Bind(this, &CServerHits::SendBeforeExit));
}

// Later calls return at once, so a reconnect keeps the client that is there. The request data gets
// its version, clock, platform and error source before the client is made.
void CServerHits::Init() {
    if (ServerClient) {
        return;
    }
    ServerTime->Init();
    CBaseRequestData::SetVersion(CConfigVersion::Instance().version);
    CBaseRequestData::SetTimeProvider(std::make_shared<CGameTimeProvider>(ServerTime));
    CBaseRequestData::SetPlatformProvider(std::make_shared<CPlatformProvider>());
    CBaseRequestData::SetErrorsProvider(std::make_shared<CServerErrorProvider>());

    const CConfigServer& config = CConfigServer::Instance();
    ServerClient = std::make_unique<CServerClient>(config.doCrypt, config.serverType);
}

// Without a saved token the player is known by the device. With one, a token service is made only
// if the present service has no token to give, so a second call does not replace one in use.
// AuthService is set by the end in each case, since a non-empty GetAuthToken means that there is
// one already.
IAuthorizationService& CServerHits::InitAuthService() {
    if (CAuthToken::SavedToken().empty()) {
        AuthService = std::make_shared<CDeviceId>();
    } else if (GetAuthToken().empty()) {
        AuthService = std::make_shared<CAuthToken>();
    }
    CBaseGame::Instance().RefreshServiceName();
    return *AuthService;
}

std::string CServerHits::GetAuthToken() const {
    return AuthService && AuthService->Type() == ELoginService::AuthToken ? AuthService->Token() : "";
}

std::string CServerHits::GetDeviceId() {
    return Device::UniqueId();
}

void CServerHits::AddHitBase(CQueuedRequest request) {
    const CHitRequestBase& hit = *request.Data;
    CFirebaseCrashlytics::Log(Format("Send hit - {0}", TypeName(typeid(hit))));
    // None may overtake those that already wait for the new token.
    const bool isTokenDue = IsTokenStale() || !awaitingToken.expired();
    if (dynamic_cast<const CHitRequestTokenBased*>(&hit) && isTokenDue) {
        EnqueueAfterRefresh(std::move(request));
    } else {
        Enqueue(std::move(request));
    }
}

// Before the first answer there is no time to measure from, so nothing counts as stale. If the
// last answered request was queued at 12:00, the token is stale from just after 12:19.
bool CServerHits::IsTokenStale() const {
    return lastCommunicationTime && lastCommunicationTime->AddMinutes(TokenRefreshMinutes) < DeviceClock::UtcNow();
}

void CServerHits::Enqueue(CQueuedRequest request) {
    // Not the time of the answer, which may be read only after the device has slept for hours.
    const DateTime queuedAt = DeviceClock::UtcNow();
    // The capture copies the request's own callback before the assignment replaces it. The time is
    // noted before that callback runs, so requests sent from it are judged by the new time.
    request.OnSuccess = Bind(this, [this, queuedAt, onSuccess = request.OnSuccess](CHitResponseBase& answer) {
        lastCommunicationTime = queuedAt;
        onSuccess(answer);
    });
    Client().AddHit(std::move(request));
}

void CServerHits::EnqueueAfterRefresh(CQueuedRequest request) {
    // One refresh serves them all: a second one would void the token that the first request is about to use.
    if (const auto waiting = awaitingToken.lock()) {
        waiting->push_back(std::move(request));
        return;
    }
    // After this method returns, the bound callback holds the only owning reference to the list.
    // If the refresh request is dropped, the list goes with it and awaitingToken expires, so a
    // later request can start a new refresh.
    const auto waiting = std::make_shared<std::vector<CQueuedRequest>>(1, std::move(request));
    awaitingToken = waiting;
    RefreshTokenHit(Bind(this, [this, waiting] {
        awaitingToken.reset();
        // In the order they came, and straight to Enqueue: AddHitBase would check the token's age
        // again and could hold them once more.
        for (CQueuedRequest& deferred : *waiting) {
            Enqueue(std::move(deferred));
        }
    }));
}

void CServerHits::RefreshTokenHit(Action<> continuation) {
    auto request = CQueuedRequest::Of(
        std::make_shared<CRefreshTokenRequest>(UnlessEmpty(GetAuthToken()), GetDeviceId(), CBaseRequestData::Token()),
        true);
    // The token is stored before the continuation runs, because that sends the requests that were
    // waiting for it.
    request.OnSuccess = Unowned([continuation](CHitResponseBase& answer) {
        CBaseRequestData::SetToken(static_cast<CRefreshTokenResponse&>(answer).CommunicationToken);
        continuation();
    });
    Client().AddHit(std::move(request));
}

void CServerHits::TryExecuteMultiHit() {
    if (ServerClient) {
        ServerClient->ExecuteMultiHit();
    }
}

void CServerHits::SplitMultiHitAt(std::int64_t time) {
    if (ServerClient) {
        ServerClient->SplitMultiHitAt(time);
    }
}

// May take a detour before it reports back: the debug deletion and the account dialog both return
// here through connectAgain, with the same callbacks.
void CServerHits::ConnectHit(Action<CHitConnectResponse&> onConnected, Action<EErrorState> onError,
                             bool restoreAccount) {
    const auto connectAgain = [=, this](bool restore) {
        return Bind(this, [=, this] { ConnectHit(onConnected, onError, restore); });
    };
    const CConfigServer& config = CConfigServer::Instance();
    // The flag ends the loop: the setting is still on when connectAgain comes back here after the
    // deletion.
    if (config.deletePlayer && !playerDeleted) {
        DeletePlayer(AuthService->UserId(), connectAgain(restoreAccount));
        return;
    }

    CConnectionDataDto data = config.ConnectionData.GetTransportData();
    data.DeviceId = GetDeviceId();
    data.ClientTimeZoneOffset = Device::StandardUtcOffsetSeconds();

    const auto onAnswer = [=, this](CHitConnectResponse& answer) {
        // From 1 upwards the dialog takes over, and its first action connects again with
        // restoreAccount set, whatever the caller passed. Neither of the caller's callbacks runs
        // for this answer.
        if (answer.TimeToDeleteAccount >= 1) {
            CBaseGame::Instance().ErrorManager.ShowAccountDeletionDialog(connectAgain(true), &CBaseGame::ExitApp,
                                                                         answer.TimeToDeleteAccount, true);
            return;
        }
        // AcceptConnection follows UserInfo without a check, so an answer that lacks it has to end
        // here.
        if (!answer.UserInfo) {
            onError(EErrorState::InternalHitError);
            return;
        }
        AcceptConnection(answer);
        onConnected(answer);
    };
    Hit(CHitConnectRequest(std::move(data), Outside().device->InstallerName(), UnlessEmpty(GetAuthToken()),
                           restoreAccount))
        .SuccessCallback(Bind(this, onAnswer))
        .ErrorCallback(onError)
        .Go();
}

// The event comes last, so its listeners find this connection's clock, day refresh time and token
// in place. The caller's onConnected runs after them.
void CServerHits::AcceptConnection(const CHitConnectResponse& answer) {
    const CTransportUserInfoDto& user = *answer.UserInfo;
    ReportConnection(user);
    ServerTime->OnTimestampReceived(user.ServerTimeInMs);
    ServerTime->DayRefreshTime = user.DayRefreshTime;
    CBaseRequestData::SetToken(answer.CommunicationToken);
    if (user.Profile.IsTestPlayer) {
        CAnalytics::MarkPlayerAsTester();
    }
    CBaseGame::Instance().TryInitAppsflyer(user.Profile.PublicUid);
    OnUserInfoReceived.Invoke(user);
}

// The order after the answer matters: InitAuthService chooses by the saved token and so follows
// its clearing, and onDeleted comes last because ConnectHit uses it to start the next attempt.
void CServerHits::DeletePlayer(const std::string& playerId, Action<> onDeleted) {
    CServerHitsExtensions::SendHit(CHitPlayerDeleteRequest(playerId), Bind(this, [this, onDeleted] {
                                       playerDeleted = true;
                                       CPlayerPrefsX::DeleteAll();
                                       CAuthToken::ClearAuthToken();
                                       CBaseRequestData::SetToken({});
                                       InitAuthService();
                                       onDeleted();
                                   }));
}

void CServerHits::Update() {
    if (ServerClient) {
        ServerClient->Update();
    }
    if (AuthService) {
        AuthService->CustomUpdate();
    }
}

void CServerHits::OnAppPause(bool paused) {
    if (paused) {
        TryExecuteMultiHit();
    }
}

// Listeners run first, so that what they send is still part of the flush. Both CBaseGame::ExitApp
// and the quit listener added in Awake lead here.
void CServerHits::SendBeforeExit() {
    constexpr std::chrono::seconds patience(5);
    if (ServerClient) {
        RunGuarded([this] { OnBeforeExit.Invoke(); });
        ServerClient->Flush(patience);
        ServerClient->Reset();
    }
}

} // namespace tramvik
