#include "world/regions/WorldCollisionDetection.h"

#include "ui/managers/MenuManagerWorld.h"

namespace tramvik {

void CWorldCollisionDetection::Construct(CMenuManagerWorld& worldMenus) {
    menuManager = worldMenus;
}

} // namespace tramvik
