/*
 * Switches a pooled material module on and off, and looks up the stars its particles show.
 */
#include "ui/hud/particles/UiSheetParticleModulePooled.h"

#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMerging.h"

namespace tramvik {

void CUiSheetParticleModulePooled::Enable() {
    Object().SetActive(true);
}

void CUiSheetParticleModulePooled::Disable(Action<> onComplete) {
    // Resets what one flight may have changed, so the next user does not inherit its stars or
    // speed.
    StarCount = 0;
    SetMoveSpeedMod(1);
    Object().SetActive(false);
    onComplete();
}

void CUiSheetParticleModulePooled::SetSpecialItem(EMaterialId material) {
    StarCount = CConfigStatic::Merging().GetStarsCount(material);
}

} // namespace tramvik
