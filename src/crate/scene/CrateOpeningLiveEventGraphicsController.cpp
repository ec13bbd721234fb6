#include "crate/scene/CrateOpeningLiveEventGraphicsController.h"

#include "art/models/MeshBuilder.h"
#include "art/models/Props.h"
#include "art/vehicles/VehicleModels.h"
#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "crate/scene/CrateStage.h"
#include "platform/render/MeshRenderer.h"
#include "protocol/ids/LiveEvent.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {
namespace {

/// Flags and whatever the event's vehicles carry, in their colours, along the back of the stage.
MeshPtr BuildEventDressing(ELiveEvent liveEvent) {
    const std::vector<EVehicleId> vehicles = CConfigStatic::Vehicles().GetVehicles(liveEvent);
    MeshBuilder mesh(MeshBuilder::Undersides::Drop);
    std::size_t index = 0;
    for (float yaw = -42; yaw <= 42 && !vehicles.empty(); yaw += 12) {
        const VehicleLook& look = VehicleModels::LookOf(vehicles[index++ % vehicles.size()]);
        const auto place = mesh.At({}, yaw);
        props::Flag(mesh, {-0.8f, 0, 20}, 5, look.color);
        AddLoad(mesh, look.load == Load::None ? Load::Gifts : look.load, {0, 0, 18}, Vec3(2), look.color);
    }
    return mesh.Build();
}

} // namespace

void CCrateOpeningLiveEventGraphicsController::Refresh(ELiveEvent liveEvent, ECrateOpeningEventContent eventContent) {
    const bool isDressed = liveEvent != ELiveEvent::None && eventContent != ECrateOpeningEventContent::Standard;
    if (isDressed && !spawnedObjects.Contains(liveEvent)) {
        spawnedObjects.Add(liveEvent,
                           crateStage::AddMesh(Object(), EnumName(liveEvent), BuildEventDressing(liveEvent)).Object());
    }
    for (const auto& [event, dressing] : spawnedObjects) {
        dressing->SetActive(isDressed && event == liveEvent);
    }
}

} // namespace tramvik
