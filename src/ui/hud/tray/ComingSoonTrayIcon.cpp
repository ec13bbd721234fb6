#include "ui/hud/tray/ComingSoonTrayIcon.h"

#include "config/profile/ConfigStaticProfile.h"
#include "playerdata/account/PlayerDataCustomFlagsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

void CComingSoonTrayIcon::Construct(CMenuManagerGlobal& globalMenus, CPlayerDataProgressManager& progress,
                                    CMainMenu& menu, CPlayerDataCustomFlagsManager& flags) {
    menuManager = globalMenus;
    progressManager = progress;
    mainMenu = menu;
    customFlags = flags;
}

void CComingSoonTrayIcon::Init() {
    CTrayIconBase::Init();
    progressManager->OnSeenLevelChanged += Bind(this, &CComingSoonTrayIcon::Refresh);
}

bool CComingSoonTrayIcon::ShouldBeVisible() const {
    return progressManager->Level() == CConfigStaticProfile::MAX_LEVEL;
}

int CComingSoonTrayIcon::MarkerValue() const {
    return ShouldBeVisible() &&
                   customFlags->GetValueInt(ECustomPlayerData::ComingSoonSeenLevel) < progressManager->Level()
               ? 1
               : 0;
}

void CComingSoonTrayIcon::Refresh() {
    CTrayIconBase::Refresh();
    marker.Set(*mainMenu->MarkerManager, Bind(this, &CComingSoonTrayIcon::MarkerValue), EUiMarkerType::Critical,
               EUiMarkerTextType::ExclamationMark);
}

void CComingSoonTrayIcon::OnButtonClick() {
    if (MarkerValue() > 0) {
        customFlags->SetInt(ECustomPlayerData::ComingSoonSeenLevel, progressManager->Level());
        Refresh();
    }
    menuManager->OpenComingSoon();
}

} // namespace tramvik
