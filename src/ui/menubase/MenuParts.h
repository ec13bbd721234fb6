#pragma once

#include "engine/menus/MenuPart.h"
#include "platform/scene/Component.h"

namespace tramvik {

/// Calls a hook of a menu part, if it has that one.
template <class Interface> void CallMenuPart(IMenuPart* part, void (Interface::*hook)()) {
    if (auto* listener = dynamic_cast<Interface*>(part)) {
        (listener->*hook)();
    }
}

/// Switches a part that is enabled with its menu.
inline void SwitchMenuPart(IMenuPart* part, bool enabled) {
    if (auto* component = dynamic_cast<Component*>(dynamic_cast<IMenuPartAutoEnable*>(part))) {
        component->SetEnabled(enabled);
    }
}

} // namespace tramvik
