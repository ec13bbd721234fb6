#include "menus/settings/account/MenuSettingsServiceLoginButton.h"

#include "core/auth/AuthToken.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "engine/app/Platform.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/items/RewardTile.h"

namespace tramvik {

namespace {

constexpr ELoginService PlatformService =
    CPlatform::IsAndroidPlatform ? ELoginService::GooglePlay : ELoginService::AppleLogin;

bool IsLinkedWith(ELoginService service) {
    const auto& authorization = CBaseGame::Instance().ServerHits->AuthService;
    return authorization && authorization->Type() == ELoginService::AuthToken && CAuthToken::IsLoggedByService(service);
}

} // namespace

void CMenuSettingsServiceLoginIcon::Init() {
    const bool isOfOtherPlatform = (loginService == ELoginService::AppleLogin && !CPlatform::IsIosPlatform) ||
                                   (loginService == ELoginService::GooglePlay && !CPlatform::IsAndroidPlatform);
    if (isOfOtherPlatform) {
        Object().SetActive(false);
    }
    Refresh();
}

void CMenuSettingsServiceLoginIcon::Refresh() {
    loggedInGraphics->SetActive(IsLinkedWith(loginService));
}

void CMenuSettingsServiceLoginButton::Construct(CMenuManagerGlobal& globalMenus, CPlayerDataProgressManager& progress,
                                                CPlayerDataProfileManager& profile) {
    menuManagerGlobal = globalMenus;
    playerDataProgressManager = progress;
    playerDataProfileManager = profile;
}

void CMenuSettingsServiceLoginButton::Init() {
    Object().SetActive(menuManagerGlobal->HasMenu(EGlobalMenuId::ServiceLogin));
    Refresh();
    for (const auto& icon : serviceIcons) {
        icon->Init();
    }
}

void CMenuSettingsServiceLoginButton::Refresh() {
    const bool isLinked = IsLinkedWith(ELoginService::FaceBook) && IsLinkedWith(PlatformService);
    loggedInGraphics->SetActive(isLinked);
    loggedOutGraphics->SetActive(!isLinked);

    const bool promisesReward = !playerDataProfileManager->SaveProgressDone();
    loginReward->Object().SetActive(promisesReward);
    if (promisesReward) {
        loginReward->Show({ERewardId::SaveYourProgress, playerDataProgressManager->HighestUnlockedRegion()});
    }
}

void CMenuSettingsServiceLoginButton::OnLogin() {
    menuManagerGlobal->OpenMenu(EGlobalMenuId::ServiceLogin);
}

} // namespace tramvik
