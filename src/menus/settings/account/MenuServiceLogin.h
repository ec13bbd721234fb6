#pragma once

#include "protocol/ids/LoginService.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CAccountMigration;
class CPlayerDataProfileManager;
class CPlayerDataProgressManager;
class CRewardTile;

/// One sign-in service, and whether the account is linked with it.
class CMenuServiceLoginRow final : public UiComponent {
public:
    static CMenuServiceLoginRow& Build(GameObject& root, ELoginService service);

    void Construct(CPlayerDataProgressManager& progress, CPlayerDataProfileManager& profile,
                   CAccountMigration& migration);
    void Init();

private:
    void OnLogin();

    ELoginService serviceId = ELoginService::DeviceId;
    Ref<GameObject> logInGraphics;
    Ref<GameObject> loggedInGraphics;
    Ref<CRewardTile> loginReward;
    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CPlayerDataProfileManager> profileManager;
    Ref<CAccountMigration> accountMigration;
};

/// The sign-in services that can keep the player's progress.
class CMenuServiceLogin final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CMenuServiceLogin& Build(GameObject& root);

    CMenuBase& Init(CMenuManagerBase& menuManager) override;

private:
    std::vector<Ref<CMenuServiceLoginRow>> loginRows;
};

} // namespace tramvik
