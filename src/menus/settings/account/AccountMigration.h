#pragma once

#include "core/input/InputLock.h"
#include "platform/scene/Component.h"
#include "platform/scene/Routine.h"
#include "protocol/account/ServiceAuth.h"

namespace tramvik {

class CMainMenu;
class CMenuManagerGlobal;
class CPlayerDataCurrencyManager;
class CPlayerDataProgressManager;
class GameObject;
class IAuthorizationService;
struct CHitServiceMigrationInfoResponse;
struct CHitServiceMigrationResponse;

/// Links the player with a sign-in service, or moves on to the account that is linked with it already.
class CAccountMigration final : public Component {
public:
    static CAccountMigration& Build(GameObject& root);
    /// Stays true until the game is quit.
    static bool MigratedToNewAccountInThisSession;

    void Construct(CMainMenu& menu, CMenuManagerGlobal& globalMenus, CPlayerDataCurrencyManager& currencies,
                   CPlayerDataProgressManager& progress);
    void TryMigrate(ELoginService service);

private:
    Routine DoMigrate(ELoginService service);
    std::shared_ptr<IAuthorizationService> GetAuth(ELoginService service) const;
    void CountAttempt(bool success) const;
    /// Null for a service that no account can be linked with.
    Nullable<CServiceAuth> GetCredentials(ELoginService service) const;
    void RequestInfo(bool cancelAccountDeletion);
    void OnInfoResponseReceived(const CHitServiceMigrationInfoResponse& response);
    void OpenProfileConflict(const CHitServiceMigrationInfoResponse& response);
    void DoCompleteMigration(bool useRemoteData);
    void OnMigrationSuccess(const CHitServiceMigrationResponse& response);
    void CancelLogin();
    void SetLocked(bool state);

    Ref<GameObject> loginOverlayGraphics;
    Ref<CMainMenu> mainMenu;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CPlayerDataCurrencyManager> playerDataCurrencyManager;
    Ref<CPlayerDataProgressManager> playerDataProgressManager;
    CInputLock serviceMigration{"ServiceMigration"};
    std::shared_ptr<IAuthorizationService> authorization;
    CServiceAuth serviceAuth;
};

} // namespace tramvik
