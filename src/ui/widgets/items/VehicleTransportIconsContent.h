#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/TransportType.h"

namespace tramvik {

class GameObject;

/// A row with an icon for each transport type that something accepts.
class CVehicleTransportIconsContent final : public UiComponent {
public:
    static CVehicleTransportIconsContent& Build(GameObject& root, float iconSize);

    void Repaint(ETransportType transportTypes);

private:
    struct SVehicleTransportIconData {
        ETransportType Type;
        Ref<GameObject> Icon;
    };

    std::vector<SVehicleTransportIconData> vehiclesIconsData;
};

} // namespace tramvik
