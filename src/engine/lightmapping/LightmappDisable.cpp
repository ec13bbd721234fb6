#include "engine/lightmapping/LightmappDisable.h"

#include "engine/logging/Debug.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

void CLightmappDisable::SetState(bool baking) {
    if (StateForLightmapping == ELightmappState::None) {
        CDebug::LogConsole(
            Format("{0} does not say what it is while light is baked, so it stays as it is", Object().Name()));
        return;
    }
    const bool wasActive = Object().IsActiveSelf();
    Object().SetActive(baking == (StateForLightmapping == ELightmappState::Enable));
    if (!baking && Object().IsActiveSelf() != wasActive) {
        CDebug::LogConsole(Format("{0} changes its state after the baking of light", Object().Name()));
    }
}

} // namespace tramvik
