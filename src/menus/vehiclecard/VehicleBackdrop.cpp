#include "menus/vehiclecard/VehicleBackdrop.h"

#include "art/theme/Theme.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/Shape.h"

namespace tramvik {

void PaintVehicleBackdrop(Image& backdrop, const CConfigStaticVehicleItem& vehicle, const Corners& corners) {
    const Color color = theme::RarityColor(vehicle.Rarity);
    backdrop.SetShape({.corners = corners,
                       .top = theme::Lighter(color, 0.25f),
                       .bottom = vehicle.IsBoosted ? theme::Sand : theme::Lighter(color, 0.75f),
                       .borderWidth = vehicle.IsBoosted ? 6.f : 0.f,
                       .borderColor = theme::Spend});
}

} // namespace tramvik
