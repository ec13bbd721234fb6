#pragma once

#include "ui/hud/tray/TrayIconBase.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CMainMenu;
class CMenuManagerGlobal;
class CPlayerDataCustomFlagsManager;
class CPlayerDataProgressManager;

/// Tells a player at the top level that more is on its way.
class CComingSoonTrayIcon final : public CTrayIconBase {
public:
    static CComingSoonTrayIcon& Build(GameObject& root);

    void Construct(CMenuManagerGlobal& globalMenus, CPlayerDataProgressManager& progress, CMainMenu& menu,
                   CPlayerDataCustomFlagsManager& flags);
    void Init() override;
    void Refresh() override;
    bool ShouldBeVisible() const override;

private:
    void OnButtonClick() override;
    int MarkerValue() const;

    CUiMarkerWrapper marker;
    Ref<CMenuManagerGlobal> menuManager;
    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CMainMenu> mainMenu;
    Ref<CPlayerDataCustomFlagsManager> customFlags;
};

} // namespace tramvik
