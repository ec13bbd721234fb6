#include "engine/lightmapping/LightmappDisable.h"

#include "engine/logging/Debug.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

void CLightmappDisable::SetState(bool baking) {
    if (StateForLightmapping == ELightmappState::None) {
        CDebug::LogConsole(
            Format("U objektu({0}) neni nastaven spravne parametr na komponente CLightmappDisable", Object().Name()));
        return;
    }
    const bool wasActive = Object().IsActiveSelf();
    Object().SetActive(baking == (StateForLightmapping == ELightmappState::Enable));
    if (!baking && Object().IsActiveSelf() != wasActive) {
        CDebug::LogConsole("CLightmappDisable object set to oposite state");
    }
}

} // namespace tramvik
