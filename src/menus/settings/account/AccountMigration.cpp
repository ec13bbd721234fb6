#include "menus/settings/account/AccountMigration.h"

#include "core/auth/AppleLogin.h"
#include "core/auth/AuthToken.h"
#include "core/auth/DeviceId.h"
#include "core/auth/FacebookLogin.h"
#include "core/auth/GooglePlay.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "core/scenes/SceneManager.h"
#include "engine/settings/PlayerPrefsX.h"
#include "menus/settings/account/MenuProfileConflict.h"
#include "platform/base/ProcessState.h"
#include "platform/scene/Time.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/account/AccountHits.h"
#include "services/analytics/Analytics.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

const ResetHook resetMigratedToNewAccount([] { CAccountMigration::MigratedToNewAccountInThisSession = false; });

} // namespace

bool CAccountMigration::MigratedToNewAccountInThisSession = false;

void CAccountMigration::Construct(CMainMenu& menu, CMenuManagerGlobal& globalMenus,
                                  CPlayerDataCurrencyManager& currencies, CPlayerDataProgressManager& progress) {
    mainMenu = menu;
    menuManagerGlobal = globalMenus;
    playerDataCurrencyManager = currencies;
    playerDataProgressManager = progress;
}

void CAccountMigration::TryMigrate(ELoginService service) {
    SetLocked(true);
    StartRoutine(DoMigrate(service));
}

Routine CAccountMigration::DoMigrate(ELoginService service) {
    authorization = GetAuth(service);
    const std::shared_ptr<CServiceOperationResult> login = authorization->Login();
    // The time away in the service's own screen does not count. An answer that comes later is used by the next attempt.
    constexpr float PatienceSeconds = 30;
    for (float waited = 0; !login->IsDone() && waited < PatienceSeconds; waited += Time::Delta()) {
        co_await WaitEndOfFrame();
    }
    const bool success = login->IsDone() && login->IsSuccess() && authorization->IsValid();
    CountAttempt(success);
    if (!success) {
        SetLocked(false);
        CUiSimpleTooltip::Shared().ShowLocalized("Dialog.ServiceLogin.LoginFailed");
        co_return;
    }
    const Nullable<CServiceAuth> credentials = GetCredentials(service);
    if (!credentials) {
        CancelLogin();
        CUiSimpleTooltip::Shared().ShowLocalized("Dialog.ServiceLogin.LoginFailed");
        co_return;
    }
    serviceAuth = *credentials;
    RequestInfo(false);
}

std::shared_ptr<IAuthorizationService> CAccountMigration::GetAuth(ELoginService service) const {
    switch (service) {
    case ELoginService::DeviceId:
        return std::make_shared<CDeviceId>();
    case ELoginService::GooglePlay:
        return std::make_shared<CGooglePlay>();
    case ELoginService::AppleLogin:
        // The game root owns it.
        return {std::shared_ptr<void>(), &*CBaseGame::Instance().AppleAuth};
    case ELoginService::AuthToken:
        return std::make_shared<CAuthToken>();
    case ELoginService::FaceBook:
        return std::make_shared<CFacebookLogin>();
    }
    throw Exception(Format("{0} is no login service", service));
}

void CAccountMigration::CountAttempt(bool success) const {
    constexpr std::string_view LoginAttemptsPrefsKey = "p_lapk";
    const int attempts = CPlayerPrefsX::GetInt(LoginAttemptsPrefsKey) + 1;
    CPlayerPrefsX::SetInt(LoginAttemptsPrefsKey, attempts);
    CAnalytics::ServiceLogin(authorization->Type(), success, attempts);
}

Nullable<CServiceAuth> CAccountMigration::GetCredentials(ELoginService service) const {
    switch (service) {
    case ELoginService::GooglePlay:
        return CServiceAuth{.LoginService = service,
                            .GoogleData = CGoogleLoginData{authorization->Token(), authorization->NickName()}};
    case ELoginService::AppleLogin:
        return CServiceAuth{.LoginService = service, .AppleData = CAppleAuth{authorization->UserId()}};
    case ELoginService::FaceBook:
        return CServiceAuth{.LoginService = service,
                            .FacebookData = CFacebookAuth{authorization->UserId(), authorization->Token()}};
    default:
        return nullptr;
    }
}

void CAccountMigration::RequestInfo(bool cancelAccountDeletion) {
    CServerHits::Hit(CHitServiceMigrationInfoRequest(serviceAuth, cancelAccountDeletion))
        .SuccessCallback(
            Bind(this, [this](CHitServiceMigrationInfoResponse& response) { OnInfoResponseReceived(response); }))
        .ErrorCallback(Bind(this,
                            [this](EErrorState error) {
                                CancelLogin();
                                CBaseGame::Instance().ErrorManager.ShowError(error);
                            }))
        .Go();
}

void CAccountMigration::OnInfoResponseReceived(const CHitServiceMigrationInfoResponse& response) {
    if (response.TimeToDeleteAccount >= 1) {
        CBaseGame::Instance().ErrorManager.ShowAccountDeletionDialog(Bind(this, [this] { RequestInfo(true); }),
                                                                     Bind(this, &CAccountMigration::CancelLogin),
                                                                     response.TimeToDeleteAccount, false);
    } else if (response.ExistingPlayerLevel < 1) {
        DoCompleteMigration(false);
    } else {
        SetLocked(false);
        OpenProfileConflict(response);
    }
}

void CAccountMigration::OpenProfileConflict(const CHitServiceMigrationInfoResponse& response) {
    using SProfileInfo = CUiMenuProfileConflict::SProfileInfo;
    const SProfileInfo current{
        ELoginService::DeviceId, playerDataCurrencyManager->GetCurrencyAmount(ECurrency::SoftCurrency),
        playerDataCurrencyManager->GetCurrencyAmount(ECurrency::HardCurrency), playerDataProgressManager->Level()};
    const SProfileInfo remote{serviceAuth.LoginService, response.ExistingPlayerSoftCurrency,
                              response.ExistingPlayerHardCurrency, response.ExistingPlayerLevel};
    menuManagerGlobal->OpenMenu<CUiMenuProfileConflict>(
        EGlobalMenuId::ProfileConflict, Bind(this, [this, current, remote](CUiMenuProfileConflict& menu) {
            menu.SetData(current, remote, Bind(this, &CAccountMigration::DoCompleteMigration),
                         Bind(this, &CAccountMigration::CancelLogin));
        }));
}

void CAccountMigration::DoCompleteMigration(bool useRemoteData) {
    MigratedToNewAccountInThisSession |= useRemoteData;
    SetLocked(true);
    CServerHits::Hit(CHitServiceMigrationRequest(CServerHits::GetDeviceId(), useRemoteData, serviceAuth))
        .SuccessCallback(Bind(this, [this](CHitServiceMigrationResponse& response) { OnMigrationSuccess(response); }))
        .ErrorCallback(Bind(this, [this](EErrorState) { CancelLogin(); }))
        .Go();
}

void CAccountMigration::OnMigrationSuccess(const CHitServiceMigrationResponse& response) {
    CAuthToken::SetAuthToken(*response.Services, false);
    SetLocked(false);
    CBaseGame::Instance().SceneManager->LoadConnectionScreen();
}

void CAccountMigration::CancelLogin() {
    authorization->Logout();
    SetLocked(false);
}

void CAccountMigration::SetLocked(bool state) {
    loginOverlayGraphics->SetActive(state);
    if (state) {
        mainMenu->InputBlocker->AddLock(serviceMigration);
    } else {
        mainMenu->InputBlocker->RemoveLock(serviceMigration);
    }
}

} // namespace tramvik
