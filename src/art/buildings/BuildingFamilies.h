#pragma once

namespace tramvik {
class BuildingLot;
}

/// The builders that a `BuildingLook` can name. Each fills its lot, and grows with the stage.
namespace tramvik::buildings {

// Homes, shops and public buildings.
void House(BuildingLot& lot);
void Villa(BuildingLot& lot);
void Apartments(BuildingLot& lot);
void Hotel(BuildingLot& lot);
void Skyscraper(BuildingLot& lot);
void SetbackTower(BuildingLot& lot);
void RoundTower(BuildingLot& lot);
void Office(BuildingLot& lot);
void Shop(BuildingLot& lot);
void Civic(BuildingLot& lot);
void Church(BuildingLot& lot);
void Station(BuildingLot& lot);
void Park(BuildingLot& lot);
void Fort(BuildingLot& lot);
void Dome(BuildingLot& lot);
void CarPark(BuildingLot& lot);
void Monument(BuildingLot& lot);
void Stadium(BuildingLot& lot);
void Village(BuildingLot& lot);

// Industry, raw materials and transport.
void Works(BuildingLot& lot);
void Depot(BuildingLot& lot);
void Hangar(BuildingLot& lot);
void Refinery(BuildingLot& lot);
void Silos(BuildingLot& lot);
void Yard(BuildingLot& lot);
void FuelStop(BuildingLot& lot);
void WaterTower(BuildingLot& lot);
void WindFarm(BuildingLot& lot);
void OilField(BuildingLot& lot);
void Mine(BuildingLot& lot);
void Quarry(BuildingLot& lot);
void Farm(BuildingLot& lot);
void Ranch(BuildingLot& lot);
void Ponds(BuildingLot& lot);
void Sawmill(BuildingLot& lot);
void RailwayStation(BuildingLot& lot);

// The city's factories, drawn for `BuildingModels::FactoryFootprint`.
void ChemicalPlant(BuildingLot& lot);
void CementWorks(BuildingLot& lot);
void TimberMill(BuildingLot& lot);
void CleanPlant(BuildingLot& lot);
void FoodPlant(BuildingLot& lot);
void MailCentre(BuildingLot& lot);

// The city's hubs and fixed structures, each drawn for the footprint that it has there.
void TruckDepot(BuildingLot& lot);
void Airport(BuildingLot& lot);
void Harbour(BuildingLot& lot);
void ContainerTerminal(BuildingLot& lot);
void MarketHall(BuildingLot& lot);
void FestivalHall(BuildingLot& lot);

// Landmarks, each drawn for the footprint that it has in the city.
void TwistedTower(BuildingLot& lot);
void FacetedTower(BuildingLot& lot);
void WaveHall(BuildingLot& lot);
void ClusterTower(BuildingLot& lot);
void DiscTower(BuildingLot& lot);
void NeedleTower(BuildingLot& lot);
void LotusTower(BuildingLot& lot);
void SkyDeck(BuildingLot& lot);
void CrownTower(BuildingLot& lot);
void SailTower(BuildingLot& lot);
void ShardTower(BuildingLot& lot);
void SignalTower(BuildingLot& lot);
void BundledTower(BuildingLot& lot);
void TieredTower(BuildingLot& lot);
void BulletTower(BuildingLot& lot);
void GateHotel(BuildingLot& lot);
void WedgeBlock(BuildingLot& lot);
void BillboardTower(BuildingLot& lot);
void TwinTowers(BuildingLot& lot);
void TwinSails(BuildingLot& lot);
void LatticeTower(BuildingLot& lot);
void Basilica(BuildingLot& lot);
void Cathedral(BuildingLot& lot);
void SpiredCathedral(BuildingLot& lot);
void LeaningTower(BuildingLot& lot);
void FerrisWheel(BuildingLot& lot);
void TriumphalArch(BuildingLot& lot);
void ColumnGate(BuildingLot& lot);
void Temple(BuildingLot& lot);
void ClockTower(BuildingLot& lot);
void Pagoda(BuildingLot& lot);
void PearlTower(BuildingLot& lot);
void Obelisk(BuildingLot& lot);
void MastTower(BuildingLot& lot);
void Sphinx(BuildingLot& lot);
void Dragon(BuildingLot& lot);
void Portal(BuildingLot& lot);

} // namespace tramvik::buildings
