#include "menus/liveevent/minigame/CanvasRaycasterCombo.h"

#include "platform/canvas/Canvas.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

CCanvasRaycasterCombo::CCanvasRaycasterCombo(GameObject& part)
    : canvas(part.GetOrAdd<tramvik::Canvas>()), graphicRaycaster(part.GetOrAdd<GraphicRaycaster>()) {}

void CCanvasRaycasterCombo::Enable(bool enable) {
    canvas->SetEnabled(enable);
    graphicRaycaster->SetEnabled(enable);
}

bool CCanvasRaycasterCombo::IsActive() const {
    return canvas->IsEnabled() && canvas->Object().IsActiveInHierarchy();
}

} // namespace tramvik
