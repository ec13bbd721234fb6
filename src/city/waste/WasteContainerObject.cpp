/*
 * Builds the waste container from the skip model and clears its processing flag whenever it is
 * enabled.
 */
#include "city/waste/WasteContainerObject.h"

#include "art/city/CityModels.h"
#include "city/waste/WasteObjectBase.h"
#include "core/assets/Looks.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

CWasteContainerObject& CWasteContainerObject::Build(GameObject& root) {
    auto& container = root.Add<CWasteContainerObject>();
    container.meshTransform = AddModel(root, cityModels::Skip()).GetTransform();
    return container;
}

void CWasteContainerObject::Enable() {
    CWasteObjectBase::Enable();
    // Left set, the flag would carry over to the next use.
    isBeingProcessed = false;
}

} // namespace tramvik
