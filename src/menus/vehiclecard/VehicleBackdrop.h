#pragma once

namespace tramvik {

class Image;
struct CConfigStaticVehicleItem;
struct Corners;

/// Paints the ground behind a vehicle's picture in its rarity's colour, with a golden rim if it is boosted.
void PaintVehicleBackdrop(Image& backdrop, const CConfigStaticVehicleItem& vehicle, const Corners& corners);

} // namespace tramvik
