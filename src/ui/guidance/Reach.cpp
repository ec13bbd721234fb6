#include "ui/guidance/Reach.h"

#include "engine/menus/MenuBase.h"
#include "platform/canvas/Graphic.h"
#include "platform/canvas/events/EventSystem.h"
#include "platform/render/Screen.h"
#include "platform/scene/GameObject.h"
#include "ui/menubase/ScreenLayer.h"

#include <algorithm>

namespace tramvik {

bool IsOnScreen(const RectTransform& element) {
    const Vec2 middle = element.ScreenRect().Center();
    const Vec2 screen(Screen::Size());
    const auto* menu = element.Object().FindInParents<CMenuBase>();
    return element.Object().IsActiveInHierarchy() && (!menu || menu->IsActive()) && middle.x >= 0 && middle.y >= 0 &&
           middle.x <= screen.x && middle.y <= screen.y;
}

bool IsBehindMenu(const RectTransform& element) {
    const int ownLayer = ScreenLayerOf(element.Object());
    const auto* ownMenu = element.Object().FindInParents<CMenuBase>();
    for (const Graphic* hit : EventSystem::RaycastAll(element.ScreenRect().Center())) {
        const int layer = ScreenLayerOf(hit->Object());
        // What dims the screen behind a menu belongs to none, and counts as that menu does.
        const auto* menu = hit->Object().FindInParents<CMenuBase>();
        if (layer == ownLayer && menu == ownMenu) {
            return false;
        }
        if (layer >= std::max(ownLayer, canvasOrder::ModeMenus) && layer <= canvasOrder::FullScreenMenus) {
            return true;
        }
    }
    return false;
}

} // namespace tramvik
