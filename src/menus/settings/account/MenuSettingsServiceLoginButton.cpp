#include "menus/settings/account/MenuSettingsServiceLoginButton.h"

#include "menus/settings/account/PlatformLogin.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/items/RewardTile.h"

namespace tramvik {

void CMenuSettingsServiceLoginIcon::Init() {
    if (IsOfOtherPlatform(loginService)) {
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
    Refresh();
    for (const auto& icon : serviceIcons) {
        icon->Init();
    }
}

void CMenuSettingsServiceLoginButton::Refresh() {
    const bool isLinked = IsLinkedWith(ELoginService::FaceBook) && IsLinkedWith(PlatformLoginService);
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
