#pragma once

#include "config/game/Continent.h"
#include "core/modes/GameMode.h"
#include "core/scenes/SceneId.h"
#include "platform/base/Vector.h"
#include "protocol/ids/ContractPosition.h"
#include "protocol/ids/FactoryBuildingId.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/VehicleId.h"
#include "services/analytics/AnalyticsEnums.h"

#include <memory>
#include <optional>
#include <string>

namespace tramvik {

enum class ECityBuildingId : int;
class CGoToDataBase;

/// What a mode shows first. Always shared: `std::make_shared<CGameModeDataWorld>()->SetRegion(region)`.
class CGameModeDataBase : public std::enable_shared_from_this<CGameModeDataBase> {
public:
    virtual ~CGameModeDataBase() = default;

    /// Empty data of the mode's class; null for a mode whose data cannot be empty.
    static std::shared_ptr<CGameModeDataBase> GetNew(EGameMode mode);

    std::shared_ptr<CGameModeDataBase> SetCameraPosition(Vec3 position);
    std::shared_ptr<CGameModeDataBase> SetGoToData(std::shared_ptr<CGoToDataBase> data);

    std::optional<Vec3> CameraWorldPosition;
    std::shared_ptr<CGoToDataBase> GoToData;

protected:
    template <class T> std::shared_ptr<T> Share(T* self) { return {shared_from_this(), self}; }
};

using GameModeDataPtr = std::shared_ptr<CGameModeDataBase>;

/// Enters the city, at a factory and one of its materials if they are given.
class CGameModeDataCity final : public CGameModeDataBase {
public:
    std::shared_ptr<CGameModeDataCity> SetFactory(EFactoryBuildingId factory);
    std::shared_ptr<CGameModeDataCity> SetFactoryMaterial(EMaterialId material);
    std::shared_ptr<CGameModeDataCity> SetFactorySource(EFactoryOpenSource source);

    EFactoryBuildingId Factory{};
    EMaterialId FactoryMaterial{};
    EFactoryOpenSource Source{};
};

/// Enters the world map. A region, a contract or a material also chooses its own continent.
class CGameModeDataWorld final : public CGameModeDataBase {
public:
    /// The continent that `data` asks for; the first one when it names none.
    static EContinent ContinentOf(const GameModeDataPtr& data);

    std::shared_ptr<CGameModeDataWorld> SetContinent(EContinent continent);
    std::shared_ptr<CGameModeDataWorld> SetRegion(ERegion region);
    std::shared_ptr<CGameModeDataWorld> SetContract(std::string id, EContractPosition position);
    std::shared_ptr<CGameModeDataWorld> SetMaterial(EMaterialId material);

    EContinent Continent{};
    ERegion Region{};
    std::string ContractId;
    EContractPosition ContractPosition{};
    EMaterialId Material{};
};

/// Shows one vehicle in the scene of its transport type.
class CGameModeDataVehicleLive final : public CGameModeDataBase {
public:
    std::shared_ptr<CGameModeDataVehicleLive> SetVehicleId(EVehicleId vehicleId, ESceneId sceneId);

    EVehicleId VehicleId{};
    ESceneId SceneId{};
};

/// Shows one city building.
class CGameModeDataBuildingLive final : public CGameModeDataBase {
public:
    explicit CGameModeDataBuildingLive(ECityBuildingId buildingId) : BuildingId(buildingId) {}

    ECityBuildingId BuildingId;
};

} // namespace tramvik
