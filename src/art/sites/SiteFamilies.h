#pragma once

#include "art/buildings/BuildingFamilies.h"

/// More builders for a `BuildingLook`, all drawn for `SiteModels::Footprint`.
namespace tramvik::buildings {

// Over a creek, whose land and water the map provides. With a brown accent they carry a railway.
void SuspensionBridge(BuildingLot& lot);
void TrussBridge(BuildingLot& lot);
void ArchBridge(BuildingLot& lot);
void Viaduct(BuildingLot& lot);
void Aqueduct(BuildingLot& lot);
void Dam(BuildingLot& lot);

// On a road or a track that the map provides; the tunnel also wants a hill.
void Tunnel(BuildingLot& lot);
void RoadWorks(BuildingLot& lot);
void Street(BuildingLot& lot);
void Roundabout(BuildingLot& lot);
void Halt(BuildingLot& lot);

// In the open sea, or where the land ends in it.
void OilRig(BuildingLot& lot);
void LandingPlatform(BuildingLot& lot);
void Quayside(BuildingLot& lot);
void Shipyard(BuildingLot& lot);
void SeaPens(BuildingLot& lot);
void Barrage(BuildingLot& lot);
void Lagoon(BuildingLot& lot);

/// Along both banks of a creek.
void Riverside(BuildingLot& lot);

void LaunchPad(BuildingLot& lot);
void Bunker(BuildingLot& lot);
void Airstrip(BuildingLot& lot);
void Telescope(BuildingLot& lot);
void Statue(BuildingLot& lot);
void Atom(BuildingLot& lot);
void Centrifuge(BuildingLot& lot);
void PowerStation(BuildingLot& lot);
void SolarField(BuildingLot& lot);
void Lighthouse(BuildingLot& lot);
void Lake(BuildingLot& lot);
void Beach(BuildingLot& lot);
void Zoo(BuildingLot& lot);
void Racetrack(BuildingLot& lot);
void Pyramid(BuildingLot& lot);
void Windmill(BuildingLot& lot);
void Circus(BuildingLot& lot);
void Market(BuildingLot& lot);
void Huts(BuildingLot& lot);
void Palace(BuildingLot& lot);
void EasternHall(BuildingLot& lot);
void Shrine(BuildingLot& lot);
void LongWall(BuildingLot& lot);
void Terraces(BuildingLot& lot);
void Mountain(BuildingLot& lot);
void Snowman(BuildingLot& lot);
void Kraken(BuildingLot& lot);

} // namespace tramvik::buildings
