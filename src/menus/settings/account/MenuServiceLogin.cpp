#include "menus/settings/account/MenuServiceLogin.h"

#include "core/auth/AuthorizationService.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "engine/menus/MenuManagerBase.h"
#include "menus/settings/account/AccountMigration.h"
#include "menus/settings/account/PlatformLogin.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/widgets/items/RewardTile.h"

namespace tramvik {

void CMenuServiceLoginRow::Construct(CPlayerDataProgressManager& progress, CPlayerDataProfileManager& profile,
                                     CAccountMigration& migration) {
    progressManager = progress;
    profileManager = profile;
    accountMigration = migration;
}

void CMenuServiceLoginRow::Init() {
    if (IsOfOtherPlatform(serviceId)) {
        Object().SetActive(false);
        return;
    }
    const auto& authorization = CBaseGame::Instance().ServerHits->AuthService;
    const bool isLinked = IsLinkedWith(serviceId) || (authorization && authorization->Type() == serviceId);
    // Only the first link is paid for.
    const bool promisesReward = !isLinked && !profileManager->SaveProgressDone();
    logInGraphics->SetActive(!isLinked);
    loggedInGraphics->SetActive(isLinked);
    loginReward->Object().SetActive(promisesReward);
    if (promisesReward) {
        loginReward->Show({ERewardId::SaveYourProgress, progressManager->HighestUnlockedRegion()});
    }
}

void CMenuServiceLoginRow::OnLogin() {
    accountMigration->TryMigrate(serviceId);
}

CMenuBase& CMenuServiceLogin::Init(CMenuManagerBase& menuManager) {
    for (const auto& row : loginRows) {
        row->Init();
    }
    return CMenuTramvikBase::Init(menuManager);
}

} // namespace tramvik
