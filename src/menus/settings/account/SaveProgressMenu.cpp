#include "menus/settings/account/SaveProgressMenu.h"

#include "engine/menus/MenuManagerBase.h"
#include "menus/settings/account/AccountMigration.h"
#include "menus/settings/account/PlatformLogin.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "ui/widgets/items/RewardTile.h"

namespace tramvik {

void CSaveProgressMenu::Construct(CPlayerDataProfileManager& profile, CAccountMigration& migration) {
    profileManager = profile;
    accountMigration = migration;
}

CMenuBase& CSaveProgressMenu::Init(CMenuManagerBase& menuManager) {
    const SRewardLook look(ERewardId::SaveYourProgress, ERegion::None);
    menuReward->Show(look);
    menuReward->ShowText(Format("{0}x", look.amount));
    return CMenuTramvikBase::Init(menuManager);
}

void CSaveProgressMenu::MenuOpenEnd() {
    CMenuTramvikBase::MenuOpenEnd();
    profileManager->RequestSetSaveProgressSeenAt();
}

void CSaveProgressMenu::DoLogin() {
    accountMigration->TryMigrate(PlatformLoginService);
}

} // namespace tramvik
