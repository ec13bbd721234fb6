#include "ui/managers/MenuManagerBuildingLive.h"

#include "ui/mainmenu/MainMenu.h"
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

void CMenuManagerBuildingLive::OpenBuildingLiveMenu(ECityBuildingId /*building*/) {
    // TODO(CBuildingLiveMenu): Repaint(building), on the active or queued menu or as the fill.
    if (!IsMenuActiveOrInQueue(EBuildingLiveMenuId::BuildingLive)) {
        Open(EBuildingLiveMenuId::BuildingLive, ECurrent::Close);
    }
}

void CMenuManagerBuildingLive::DoOpenMenu(int id, const Action<CMenuBase&>& onSuccess, const Action<>& onFail,
                                          bool closeCurrent, std::optional<int> strategy) {
    if (HasMenu(id)) {
        CMenuManagerBase::DoOpenMenu(id, onSuccess, onFail, closeCurrent, strategy);
    }
}

} // namespace tramvik
