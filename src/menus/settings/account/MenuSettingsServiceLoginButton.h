#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/LoginService.h"

namespace tramvik {

class CMenuManagerGlobal;
class CPlayerDataProfileManager;
class CPlayerDataProgressManager;
class CRewardTile;
class GameObject;

/// Whether the account is linked with one sign-in service.
class CMenuSettingsServiceLoginIcon final : public UiComponent {
public:
    static CMenuSettingsServiceLoginIcon& Build(GameObject& root, ELoginService service);

    void Init();
    void Refresh();

private:
    ELoginService loginService = ELoginService::DeviceId;
    Ref<GameObject> loggedInGraphics;
};

/// Leads to the sign-in services, and promises a reward for the first link.
class CMenuSettingsServiceLoginButton final : public UiComponent {
public:
    static CMenuSettingsServiceLoginButton& Build(GameObject& root);

    void Construct(CMenuManagerGlobal& globalMenus, CPlayerDataProgressManager& progress,
                   CPlayerDataProfileManager& profile);
    void Init();
    void Refresh();

private:
    void OnLogin();

    Ref<GameObject> loggedInGraphics;
    Ref<GameObject> loggedOutGraphics;
    Ref<CRewardTile> loginReward;
    std::vector<Ref<CMenuSettingsServiceLoginIcon>> serviceIcons;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CPlayerDataProgressManager> playerDataProgressManager;
    Ref<CPlayerDataProfileManager> playerDataProfileManager;
};

} // namespace tramvik
