#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "playerdata/model/Data.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/factories/FactoryItemDto.h"
#include "protocol/ids/FactoryBuildingId.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

/// One unit of production, as a plain value.
struct SFactoryMaterial {
    EMaterialId Id{};
    std::string Guid;

    bool operator==(const SFactoryMaterial&) const = default;
};

/// A factory before a change.
struct CFactoryDataPrototype {
    /// Empty when the queue is.
    SFactoryMaterial MaterialInProduction() const {
        return MaterialsInQueue.empty() ? SFactoryMaterial() : MaterialsInQueue.front();
    }

    EFactoryBuildingId BuildingId{};
    int QueueSlots = 0;
    std::int64_t StartTime = 0;
    std::int64_t CompletionTime = 0;
    std::vector<SFactoryMaterial> MaterialsInQueue;
    std::vector<SFactoryMaterial> MaterialsInFinalState;
};

/// One unit that is ordered or finished.
class CFactoryPlayerMaterial {
public:
    CFactoryPlayerMaterial() = default;
    explicit CFactoryPlayerMaterial(const CFactoryMaterialDto& dto);
    /// With a new guid.
    CFactoryPlayerMaterial(EMaterialId material, int level);
    CFactoryPlayerMaterial(EMaterialId material, const std::string& guid, int level)
        : Id(material), Guid(guid), MaterialProductionStartLevel(level) {}

    SFactoryMaterial GetPrototype() const { return {Id.LocalValue, Guid.LocalValue}; }
    std::string ToString() const;

    void SetNew(EMaterialId material, const std::string& guid, int level) {
        Update(material, guid, level, EPlayerDataType::All);
    }
    void Update(EMaterialId material, const std::string& guid, int level, EPlayerDataType dataType);
    void UpdateData(const CFactoryMaterialDto& dto, EPlayerDataType dataType);

    CDataEnum<EMaterialId> Id;
    CDataString Guid;
    /// The player's level when it was ordered, which fixes its production time.
    CDataInt MaterialProductionStartLevel;
};

/// One factory's line and store. Each holds `QueueSlots` + 1 units.
class CFactoryItem final : public IPlayerData {
public:
    /// The start and the completion time while the line stands.
    static constexpr std::int64_t Standing = -1;

    explicit CFactoryItem(const CFactoryItemDto& dto);
    /// A factory that has just been built.
    explicit CFactoryItem(EFactoryBuildingId building) : Building(building) {}

    CFactoryDataPrototype GetPrototype() const;
    std::string ToString() const override;
    /// Units are matched by guid; none is added or removed.
    void UpdateData(const CFactoryItemDto& dto, EPlayerDataType dataType);

    EFactoryBuildingId Building;
    CDataInt QueueSlots{1};
    /// The first is in production.
    ItemList<CFactoryPlayerMaterial> MaterialsInQueue;
    ItemList<CFactoryPlayerMaterial> MaterialsInFinalState;
    CDataLong StartTime{Standing};
    CDataLong CompletionTime{Standing};

    TRAMVIK_PLAYER_DATA(QueueSlots, StartTime, CompletionTime)
};

/// The player's factories.
class CPlayerDataFactories final : public IPlayerData {
public:
    explicit CPlayerDataFactories(const std::vector<CFactoryItemDto>& records);

    /// Counts it for the server too.
    void AddFactory(const std::shared_ptr<CFactoryItem>& factory);

    CDataCollectionCounted<ItemMap<EFactoryBuildingId, CFactoryItem>> Factories;

    TRAMVIK_PLAYER_DATA(Factories)
};

} // namespace tramvik
