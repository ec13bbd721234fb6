#pragma once

#include "core/assets/ids/MenuDescriptionId.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/CustomPlayerData.h"

namespace tramvik {

namespace kit {
class Node;
}
class CHintButton;
class CVehicleDetailMenu;
class CVehicleDetailUnlockGraphics;

/// A titled card of the detail page, with a button that explains it and a lock over its content.
class CVehicleDetailSection : public UiComponent {
protected:
    /// For views: makes its object the card, and returns the column that the lock covers.
    kit::Node BuildCard(const char* titleKey, ECustomPlayerData hintFlag);
    void InitSection(CVehicleDetailMenu& menu, EMenuDescriptionId description);

    Ref<CVehicleDetailMenu> vehicleDetailMenu;
    Ref<CHintButton> infoButton;
    Ref<CVehicleDetailUnlockGraphics> unlockGraphics;
};

} // namespace tramvik
