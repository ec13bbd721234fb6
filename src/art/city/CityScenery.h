#pragma once

#include "art/buildings/BuildingModels.h"
#include "art/models/MeshBuilder.h"
#include "platform/render/RenderFwd.h"

namespace tramvik {
class Random;
}

namespace tramvik::cityScenery {

// What dresses the country round the city, in cells. `at` is the middle of the thing, on the ground.

/// Flat, so that a building or a road covers them.
void AddFlowers(MeshBuilder& mesh, Vec3 at, Random& random);
void AddHedge(MeshBuilder& mesh, Vec3 at, Vec2 size);
/// Its furrows run along z.
void AddField(MeshBuilder& mesh, Vec3 at, Vec2 size, Color crop);
void AddFarmstead(MeshBuilder& mesh, Vec3 at, float yaw);
void AddHill(MeshBuilder& mesh, Vec3 at, float radius, Random& random);
/// Two rows of bays along x.
void AddCarPark(MeshBuilder& mesh, Vec3 at, int bays, Random& random);
/// Stacks that lie along z.
void AddContainerYard(MeshBuilder& mesh, Vec3 at, Int2 stacks, Random& random);
/// With paths, benches and trees, within 3.5 of its middle.
void AddPondGarden(MeshBuilder& mesh, Vec3 at);
void AddParasol(MeshBuilder& mesh, Vec3 at, Color color);
void AddSailingBoat(MeshBuilder& mesh, Vec3 at, float yaw, Color sail);
void AddLighthouseIsle(MeshBuilder& mesh, Vec3 at);
/// Its mesh is the mast alone.
BuildingModel WindTurbine();

// The surroundings of a building's preview, with room for its plot and for a street along +z.
MeshPtr PreviewGround();
MeshPtr PreviewPark();

} // namespace tramvik::cityScenery
