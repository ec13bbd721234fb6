#include "ui/tags/UiNameTagManagerGlobal.h"

#include "ui/tags/UiNameTagManagerBase.h"

namespace tramvik {

void CUiNameTagManagerGlobal::RegisterManager(CUiNameTagManagerBase& manager) {
    managers.Set(manager.GameMode(), manager);
}

void CUiNameTagManagerGlobal::HideNameTags(bool state) {
    for (const auto& [mode, manager] : managers) {
        if (manager) {
            manager->HideNameTags(state, hideLock);
        }
    }
}

} // namespace tramvik
