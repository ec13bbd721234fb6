#pragma once

#include "art/models/Palette.h"
#include "art/vehicles/VehicleModels.h"

namespace tramvik {

/// Where one vehicle is put together: what the families' builders share.
class VehicleShop {
public:
    VehicleShop(const VehicleLook& look, int finery);

    /// A number in [min, max] that is fixed for this vehicle and this `feature`, so no two are quite alike.
    float Vary(int feature, float min, float max) const;

    void Axle(float z, float radius, float width, Color hub = palette::Chrome);
    /// A railway axle: steel wheels with spokes.
    void RailAxle(float z, float radius, Color color = palette::Slate);
    void Rotor(Vec3 position, Vec3 axis, float radius, int blades);
    /// A pair of lamps that look forward.
    void Headlamps(float x, float y, float z);
    /// A row of windows that shows on both sides of a body `width` wide.
    void Windows(int count, float y, float fromZ, float toZ, float width, Vec2 size);
    /// Adds the look's load, and records the place for cargo.
    void Deck(Vec3 at, Vec3 size);

    VehicleModel Finish();

    const VehicleLook look;
    const int finery;
    const Paint body;
    /// Stripes and fittings: plain on a common vehicle, gold on a legendary one.
    const Color trim;
    MeshBuilder mesh;
    VehicleModel model;

private:
    void AddWheels(const MeshBuilder& wheels, float z, float radius);
};

void BuildRoadVehicle(VehicleShop& shop);
void BuildTrailer(VehicleShop& shop, bool hasSides);
void BuildRailVehicle(VehicleShop& shop);
void BuildWagon(VehicleShop& shop, bool hasSides);
void BuildShip(VehicleShop& shop);
void BuildAircraft(VehicleShop& shop);

/// A flat bed with or without sides, as wagons and trailers have.
void AddTray(VehicleShop& shop, Vec3 at, Vec2 size, bool hasSides);

} // namespace tramvik
