#pragma once

#include "art/buildings/BuildingFamilies.h"

/// What a story finds at its site, as builders for a `BuildingLook`. A later stage has less of the trouble left.
namespace tramvik::buildings {

// Troubles, which the tasks clear.
void BlockedWay(BuildingLot& lot);
void WornWay(BuildingLot& lot);
void FallenBridge(BuildingLot& lot);
void FouledWater(BuildingLot& lot);
void Derailment(BuildingLot& lot);
void Pileup(BuildingLot& lot);
void BurningRig(BuildingLot& lot);
void BurstReactor(BuildingLot& lot);
void Rockslide(BuildingLot& lot);
void Spill(BuildingLot& lot);
void Dump(BuildingLot& lot);
void StrandedWhale(BuildingLot& lot);
void Ruin(BuildingLot& lot);
void RuinedMill(BuildingLot& lot);

// The same places before anything had gone wrong.
void OpenWay(BuildingLot& lot);
void OpenRoadToHill(BuildingLot& lot);
void EmptyBeach(BuildingLot& lot);

// Riddles and finds.
void CropCircles(BuildingLot& lot);
void Gusher(BuildingLot& lot);
void Outcrop(BuildingLot& lot);
void BrinePools(BuildingLot& lot);
void GiftBox(BuildingLot& lot);

// Beginnings.
void BridgeStumps(BuildingLot& lot);
void OpenHill(BuildingLot& lot);
void Footings(BuildingLot& lot);
void LowWalls(BuildingLot& lot);
void PiledGround(BuildingLot& lot);
void SteelFrame(BuildingLot& lot);
void Survey(BuildingLot& lot);
void Camouflage(BuildingLot& lot);
void QuayWall(BuildingLot& lot);
void BareCliff(BuildingLot& lot);
void BareSlope(BuildingLot& lot);
void PeggedStreets(BuildingLot& lot);
void Fallow(BuildingLot& lot);
void Clearing(BuildingLot& lot);
void BarePlinth(BuildingLot& lot);
void DryBasin(BuildingLot& lot);
void Slipway(BuildingLot& lot);
void Pontoon(BuildingLot& lot);

} // namespace tramvik::buildings
