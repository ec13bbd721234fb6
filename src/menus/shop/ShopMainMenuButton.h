#pragma once

#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CMainMenu;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;

/// The status bar's way into the shop, which counts what waits there. Add it to a `kit::IconButton`.
class CShopMainMenuButton final : public Component {
public:
    void Init(CMenuManagerGlobal& menus, CMainMenu& menu, CPlayerDataManagerFacade& managers);

private:
    void RefreshMarker();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMainMenu> mainMenu;
    CUiMarkerWrapper marker;
};

} // namespace tramvik
