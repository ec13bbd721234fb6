#include "ui/widgets/items/VehicleTransportIconsContent.h"

#include "art/kit/Node.h"
#include "art/pictures/Pictures.h"
#include "platform/scene/GameObject.h"
#include "protocol/ids/TransportType.h"

namespace tramvik {

CVehicleTransportIconsContent& CVehicleTransportIconsContent::Build(GameObject& root, float iconSize) {
    auto& content = root.Add<CVehicleTransportIconsContent>();
    const auto row = kit::Node(root).Row(4);
    for (const ETransportType type :
         {ETransportType::Road, ETransportType::Rail, ETransportType::Sea, ETransportType::Air}) {
        content.vehiclesIconsData.push_back({type, row.Icon(Format("{0}", type), iconSize, Pictures::Of(type))});
    }
    return content;
}

void CVehicleTransportIconsContent::Repaint(ETransportType transportTypes) {
    for (const auto& [type, icon] : vehiclesIconsData) {
        icon->SetActive((transportTypes & type) == type);
    }
}

} // namespace tramvik
