/*
 * Runs one connection attempt as a routine: find an endpoint, send the connect hit, wait for its
 * answer and, on success, hold until privacy consent is settled. The two callbacks report to the
 * waiting routine through shared flags: isAnswered ends the wait on either outcome, while
 * isSuccess is set only once the player has been built. Nothing here resets the flags, so each
 * attempt needs a new object.
 */
#include "core/connection/ConnectToServer.h"

#include "core/assets/ConfigDebug.h"
#include "core/auth/AuthToken.h"
#include "core/connection/ConfigServer.h"
#include "core/connection/KalvexServer.h"
#include "core/requests/ServerClient.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "core/screens/ConnectionScreen.h"
#include "engine/config/ConfigVersion.h"
#include "engine/localisation/Tr.h"
#include "platform/base/Log.h"
#include "protocol/account/ConnectHits.h"
#include "protocol/account/ServiceAuth.h"
#include "protocol/state/TransportUserInfoDto.h"
#include "protocol/values/ServerData.h"
#include "services/analytics/Analytics.h"
#include "ui/dialogs/GdprConsentMenu.h"
#include "ui/managers/MenuManagerBasic.h"

namespace tramvik {

Routine CConnectToServer::Connect(Ref<Component> host) {
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::ServerConectionStarted);
    CBaseGame::Instance().ConnectionScreen->SetLoadingText(Tr("Server.InfoText.Connecting"));
    CServerHits::Current().Init();
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::ServerHitsInited);

    // Must finish before the connect hit is sent, because it puts the chosen endpoint into the
    // client's build settings.
    co_await FindServer(host);
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::ServerIpFetched);
    CServerHits::Current().InitAuthService();
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::AuthInited);

    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::ConnectHitSend);
    CServerHits::Current().ConnectHit(Bind(this, &CConnectToServer::OnConnected),
                                      Bind(this, &CConnectToServer::OnFailed), false);
    co_await WaitUntil([this] { return isAnswered; });
    if (isSuccess) {
        co_await WaitForPrivacyConsent();
    }
}

Routine CConnectToServer::FindServer(Ref<Component> host) {
    const CConfigServer& config = CConfigServer::Instance();
    const CKalvexServer::CDesiredServerConfig desired{.DefaultPortMaster = CServerData::MasterServerPorts.MainServer,
                                                      .DefaultPortDevelop = CServerData::DevelopServerPorts.MainServer,
                                                      .DefaultIpDevelop = CServerData::DevelopHostName(),
                                                      .GameVersion = CConfigVersion::Instance().version,
                                                      .IsLocalServer = config.localServer,
                                                      .DesiredServerType = config.serverType};
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::ServerConfigInited);

    // A configured endpoint skips the lookup altogether.
    std::optional<CServerConfig> found = config.endpoint;
    if (!found) {
        // The fetch lives in this routine's frame, so it outlasts the wait during which its own
        // routine writes the result.
        CKalvexServer::CServerIpConfigFetch fetch(desired, *host);
        co_await WaitFor(&fetch);
        found = fetch.ServerConfig;
    }
    // Matters only when the lookup for a published endpoint brings nothing; for local and develop
    // servers the fetch fills in its result at construction.
    const CServerConfig fallback{CServerData::MasterHostName(), desired.DefaultPortMaster, EServerDb::Master,
                                 EServerSubType::Main};
    CServerHits::Client().BuildSettings->SetServersConfig(found.value_or(fallback));
}

void CConnectToServer::OnConnected(CHitConnectResponse& answer) {
    CBaseGame& game = CBaseGame::Instance();
    // An exception while the player is being built shows the start error and leaves isSuccess
    // false. isAnswered is still set after the catch, or Connect would wait for ever.
    try {
        CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::ConnectHitResponded);
        CAuthToken::SetAuthToken(*answer.AuthTokenService, true);
        // The auth service was first set up before the connect hit; it is set up again now that
        // the token from the answer is stored.
        game.ServerHits->InitAuthService();
        game.InitPlayer(*answer.UserInfo);
        game.InitAfterPlayerData(answer.UserInfo->Profile.PlayerId);
        consent = answer.UserInfo->Profile.PrivacyConsentStatus;
        isSuccess = true;
        CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::ConnectHitProcessed);
    } catch (const std::exception&) {
        Log::CurrentException();
        game.ErrorManager.ShowStartError();
    }
    isAnswered = true;
}

void CConnectToServer::OnFailed(EErrorState state) {
    CBaseGame& game = CBaseGame::Instance();
    game.ConnectionScreen->SetLoadingText(Tr("Server.InfoText.ConnectingError"));
    // Only a failed service validation drops the stored token; after other errors it is kept for
    // later use.
    if (state == EErrorState::InvalidServiceValidation) {
        CAuthToken::ClearAuthToken();
        CAnalytics::AuthTokenCleared(state);
    }
    game.ErrorManager.ShowError(state);
    isAnswered = true;
}

Routine CConnectToServer::WaitForPrivacyConsent() {
    if (CConfigDebug::Instance().DontShowPopups || consent != EPrivacyConsentStatus::NotDetermined) {
        co_return;
    }
    // Consent is set locally before the hit goes out, so the routine moves on without waiting for
    // the server to confirm it.
    const Action<> accept = Bind(this, [this] {
        consent = EPrivacyConsentStatus::Accepted;
        CServerHitsExtensions::SendHit(CHitAcceptPrivacyConsentRequest());
    });
    CBaseGame::Instance().BasicMenuManager->OpenMenu<CGdprConsentMenu>(
        EBasicMenuId::GdprConsent, Unowned([accept](CGdprConsentMenu& menu) { menu.SetActionOnConfirm(accept); }));
    // There is no timeout: once the dialog is requested, the connection routine stays here until
    // the accept action has run.
    co_await WaitUntil([this] { return consent == EPrivacyConsentStatus::Accepted; });
}

} // namespace tramvik
