#pragma once

#include "art/buildings/BuildingLot.h"
#include "art/models/Palette.h"
#include "art/vehicles/VehicleModels.h"

/// What the builders of the world map's sites share.
namespace tramvik::buildings {

/// Of a road or a track that joins the map's own, in a site's units.
inline constexpr float WayWidth = 0.96f;
/// From a site's middle to where its way meets the one that the landscape has: beyond the banks of a creek.
inline constexpr float WayEnd = 2.25f;
/// Of a railway's tunnel, which keeps its track clear of the place where helicopters land for the site.
inline constexpr float TrackMouthX = -2.6f;
/// In front of this, a hill's foot is level. What goes into the hill begins here.
inline constexpr float HillFootZ = -1.3f;
/// Of the water round a site, below its ground.
inline constexpr float WaterLevel = -0.385f;
inline constexpr float Riverbed = -1;

/// Rough ground. This and grass take on the colours of the region that a site lies in.
inline constexpr Color Scrub = Color::Hex(0x8A9A50);
inline constexpr Color Sludge = Color::Hex(0x7A6A3A);

/// A brown accent asks for a railway.
bool IsRailway(const BuildingLot& lot);
void AddWay(BuildingLot& lot, Vec3 from, Vec3 to);
/// From end to end of the site.
void AddWay(BuildingLot& lot);
void AddVehicle(BuildingLot& lot, const VehicleLook& look, Vec3 at, float yaw, float scale);
void AddAnimal(MeshBuilder& mesh, Vec3 at, float size, Color coat, float neck);
void AddPerson(MeshBuilder& mesh, Vec3 at, Color clothes);
void AddParasol(MeshBuilder& mesh, Vec3 at, Color color);
/// A pool with a natural shore.
void AddPool(BuildingLot& lot, Vec3 at, float radius);
/// About three units long, nose towards +z, round the origin.
void AddWhale(MeshBuilder& mesh, Color back);
/// Paved land with a wall towards the sea.
void AddQuay(BuildingLot& lot, Color cover = palette::Concrete);
/// A spur of the hill behind, which leans back into it from just behind the origin.
void AddSpurOfHill(BuildingLot& lot, float width, Color rock = palette::Rock);
/// The plot's own ground with a soft edge, flat on the landscape.
void AddGround(BuildingLot& lot, Color color, float size = 1);

/// Tells what is going to be built.
void AddSign(BuildingLot& lot, Vec3 at);
void AddDigger(MeshBuilder& mesh, Vec3 at, float yaw, Color color = palette::Yellow);
void AddBarrier(MeshBuilder& mesh, Vec3 at, float yaw = 0);
void AddDeadTree(MeshBuilder& mesh, Vec3 at, float height);
/// Bare ground with tyre tracks.
void AddSoil(BuildingLot& lot, Color soil = palette::Soil);
/// What is left of a bridge on both banks.
void AddBankQuays(BuildingLot& lot);

} // namespace tramvik::buildings
