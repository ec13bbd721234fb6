#include "core/modes/GameModeData.h"

#include "config/ConfigStatic.h"
#include "config/game/ConfigStaticContinent.h"

namespace tramvik {

GameModeDataPtr CGameModeDataBase::GetNew(EGameMode mode) {
    switch (mode) {
    case EGameMode::City:
        return std::make_shared<CGameModeDataCity>();
    case EGameMode::World:
        return std::make_shared<CGameModeDataWorld>();
    case EGameMode::VehicleLive:
        return std::make_shared<CGameModeDataVehicleLive>();
    default:
        return nullptr;
    }
}

GameModeDataPtr CGameModeDataBase::SetCameraPosition(Vec3 position) {
    CameraWorldPosition = position;
    return Share(this);
}

GameModeDataPtr CGameModeDataBase::SetGoToData(std::shared_ptr<CGoToDataBase> data) {
    GoToData = std::move(data);
    return Share(this);
}

std::shared_ptr<CGameModeDataCity> CGameModeDataCity::SetFactory(EFactoryBuildingId factory) {
    Factory = factory;
    return Share(this);
}

std::shared_ptr<CGameModeDataCity> CGameModeDataCity::SetFactoryMaterial(EMaterialId material) {
    FactoryMaterial = material;
    return Share(this);
}

std::shared_ptr<CGameModeDataCity> CGameModeDataCity::SetFactorySource(EFactoryOpenSource source) {
    Source = source;
    return Share(this);
}

EContinent CGameModeDataWorld::ContinentOf(const GameModeDataPtr& data) {
    const auto* world = dynamic_cast<const CGameModeDataWorld*>(data.get());
    return world && world->Continent != EContinent::None ? world->Continent : EContinent::Continent1_America;
}

std::shared_ptr<CGameModeDataWorld> CGameModeDataWorld::SetContinent(EContinent continent) {
    Continent = continent;
    return Share(this);
}

std::shared_ptr<CGameModeDataWorld> CGameModeDataWorld::SetRegion(ERegion region) {
    Region = region;
    return SetContinent(CConfigStatic::Continent().GetContinent(region));
}

std::shared_ptr<CGameModeDataWorld> CGameModeDataWorld::SetContract(std::string id, EContractPosition position) {
    ContractId = std::move(id);
    ContractPosition = position;
    return SetContinent(CConfigStatic::Continent().GetContinent(position));
}

std::shared_ptr<CGameModeDataWorld> CGameModeDataWorld::SetMaterial(EMaterialId material) {
    Material = material;
    return SetContinent(CConfigStatic::Continent().GetContinent(material));
}

std::shared_ptr<CGameModeDataVehicleLive> CGameModeDataVehicleLive::SetVehicleId(EVehicleId vehicleId,
                                                                                 ESceneId sceneId) {
    VehicleId = vehicleId;
    SceneId = sceneId;
    return Share(this);
}

} // namespace tramvik
