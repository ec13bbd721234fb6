#include "ui/tags/UiNameTagManagerWorld.h"

#include "ui/managers/MenuManagerWorld.h"
#include "ui/menubase/WorldMenuBase.h"
#include "world/GameModeControllerWorld.h"

namespace tramvik {

void CUiNameTagManagerWorld::Construct(CGameModeControllerWorld& controller, CMenuManagerWorld& worldMenus) {
    GameModeControllerWorld = controller;
    MenuManagerWorld = worldMenus;
}

std::vector<Rect> CUiNameTagManagerWorld::Panels() const {
    std::vector<Rect> panels = CUiNameTagManagerBase::Panels();
    for (const Ref<CMenuBase>& menu : MenuManagerWorld->OpenedMenus()) {
        if (const auto* sheet = dynamic_cast<const CWorldMenuBase*>(menu.Get())) {
            std::ranges::copy(sheet->Panels(), std::back_inserter(panels));
        }
    }
    return panels;
}

} // namespace tramvik
