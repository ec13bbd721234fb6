#include "ui/tags/UiNameTagManagerWorld.h"

#include "menus/materials/MaterialMenu.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerWorld.h"
#include "world/GameModeControllerWorld.h"

namespace tramvik {

void CUiNameTagManagerWorld::Construct(CGameModeControllerWorld& controller, CMenuManagerWorld& worldMenus) {
    GameModeControllerWorld = controller;
    MenuManagerWorld = worldMenus;
}

std::vector<Rect> CUiNameTagManagerWorld::Panels() const {
    std::vector<Rect> panels = CUiNameTagManagerBase::Panels();
    if (MenuManagerWorld->IsMenuActive(EWorldMenuId::Materials)) {
        const auto& bar = *MenuManagerWorld->GetMenu<CMaterialMenu>(EWorldMenuId::Materials);
        for (GameObject* part : bar.BarTransform().Object().Children()) {
            panels.push_back(RectOf(*part).ScreenRect());
        }
    }
    return panels;
}

} // namespace tramvik
