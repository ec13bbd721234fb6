#pragma once

#include "art/buildings/BuildingFamilies.h"

/// More builders for a `BuildingLook`, all drawn for `SiteModels::Footprint`.
namespace tramvik::buildings {

// Over a creek, whose land and water the map provides. With a brown accent they carry a railway.
void SuspensionBridge(BuildingLot& lot);
void TrussBridge(BuildingLot& lot);
void ArchBridge(BuildingLot& lot);
void LiftBridge(BuildingLot& lot);
/// This style of it has a waterfall to the north.
inline constexpr int WithWaterfall = 1;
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

// Landmarks.
void Statue(BuildingLot& lot);
void Colossus(BuildingLot& lot);
void Buddha(BuildingLot& lot);
void StoneViking(BuildingLot& lot);
void Longship(BuildingLot& lot);
void CarvedCliff(BuildingLot& lot);
void GiantBird(BuildingLot& lot);
void ClayArmy(BuildingLot& lot);
void Atom(BuildingLot& lot);
void Pyramid(BuildingLot& lot);
void Palace(BuildingLot& lot);
void Shikhara(BuildingLot& lot);
void LotusTemple(BuildingLot& lot);
void RoundTemple(BuildingLot& lot);
void EasternHall(BuildingLot& lot);
void GatePalace(BuildingLot& lot);
void HillPalace(BuildingLot& lot);
void Tenshu(BuildingLot& lot);
void GoldPavilion(BuildingLot& lot);
void Dojo(BuildingLot& lot);
void Shrine(BuildingLot& lot);
void GreatWall(BuildingLot& lot);
void RoundMuseum(BuildingLot& lot);
void WaterGiant(BuildingLot& lot);
void Snowman(BuildingLot& lot);
void Kraken(BuildingLot& lot);

// Leisure.
void Cafe(BuildingLot& lot);
void Bakery(BuildingLot& lot);
void SushiBar(BuildingLot& lot);
void BikersPub(BuildingLot& lot);
void Gym(BuildingLot& lot);
void Arena(BuildingLot& lot);
void Circuit(BuildingLot& lot);
void Racetrack(BuildingLot& lot);
void Golf(BuildingLot& lot);
void Sculptures(BuildingLot& lot);
void ZenGarden(BuildingLot& lot);
void Spa(BuildingLot& lot);
void Oasis(BuildingLot& lot);
void Lake(BuildingLot& lot);
void Beach(BuildingLot& lot);
void Zoo(BuildingLot& lot);
void Penguins(BuildingLot& lot);
void SkiSlope(BuildingLot& lot);
void Circus(BuildingLot& lot);
void SaucerPark(BuildingLot& lot);
void Lookout(BuildingLot& lot);

// Science, industry and transport.
void LaunchPad(BuildingLot& lot);
void Bunker(BuildingLot& lot);
void SecretHangar(BuildingLot& lot);
void Telescope(BuildingLot& lot);
void SkyBowl(BuildingLot& lot);
void Observatory(BuildingLot& lot);
void WeatherStation(BuildingLot& lot);
void Centrifuge(BuildingLot& lot);
void PowerStation(BuildingLot& lot);
void Geothermal(BuildingLot& lot);
void SolarField(BuildingLot& lot);
void AirFilters(BuildingLot& lot);
void SmartFarm(BuildingLot& lot);
void GlassHouses(BuildingLot& lot);
void Vault(BuildingLot& lot);
void RobotLab(BuildingLot& lot);
void FilmStudio(BuildingLot& lot);
void FishDock(BuildingLot& lot);
void Lighthouse(BuildingLot& lot);
void Windmill(BuildingLot& lot);
void Airstrip(BuildingLot& lot);
void RailHub(BuildingLot& lot);
void RailYard(BuildingLot& lot);

// Where people live and trade.
void Town(BuildingLot& lot);
void Huts(BuildingLot& lot);
void Market(BuildingLot& lot);
void Terraces(BuildingLot& lot);

} // namespace tramvik::buildings
