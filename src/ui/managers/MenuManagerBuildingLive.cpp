/*
 * Runs the single menu of the BuildingLive mode: a request either repaints the menu that is there
 * or opens it with the building as its fill.
 */
#include "ui/managers/MenuManagerBuildingLive.h"

#include "menus/buildings/BuildingLiveMenu.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuIds.h"
#include "ui/menubase/ScreenLayer.h"

namespace tramvik {

CMenuManagerBuildingLive& CMenuManagerBuildingLive::Build(GameObject& root) {
    BuildCanvas(root, canvasOrder::ModeMenus);
    return root.Add<CMenuManagerBuildingLive>();
}

void CMenuManagerBuildingLive::Init() {
    CMenuManagerTramvik::Init();
    mainMenu->BindMenuStateCallbacks(*this);
}

void CMenuManagerBuildingLive::OpenBuildingLiveMenu(ECityBuildingId building) {
    constexpr EBuildingLiveMenuId Id = EBuildingLiveMenuId::BuildingLive;
    // Counts a waiting request too, so a second building replaces the first instead of queuing the
    // menu twice.
    if (IsMenuActiveOrInQueue(Id)) {
        GetMenu<CBuildingLiveMenu>(Id)->Repaint(building);
    } else {
        Open<CBuildingLiveMenu>(Id, ECurrent::Close,
                                Unowned([building](CBuildingLiveMenu& menu) { menu.Repaint(building); }));
    }
}

void CMenuManagerBuildingLive::DoOpenMenu(int id, const Action<CMenuBase&>& onSuccess, const Action<>& onFail,
                                          bool closeCurrent, std::optional<int> strategy) {
    // An id without a menu is dropped quietly: neither onSuccess nor onFail is called.
    if (HasMenu(id)) {
        CMenuManagerBase::DoOpenMenu(id, onSuccess, onFail, closeCurrent, strategy);
    }
}

} // namespace tramvik
