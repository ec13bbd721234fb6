#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/json/Nullable.h"
#include "playerdata/model/Data.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/city/WorldBuildingItemDto.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/WorldBuildingId.h"
#include "protocol/materials/MaterialItemDto.h"

namespace tramvik {

/// The stock of one material.
class CMaterialItem final : public IPlayerData {
public:
    CMaterialItem(EMaterialId id, int amount) : Id(id), Amount(amount) {}
    explicit CMaterialItem(const CMaterialItemDto& dto) : CMaterialItem(dto.Id, dto.Amount) {}

    void UpdateData(const CMaterialItemDto& dto, EPlayerDataType dataType) { Amount.UpdateValue(dto.Amount, dataType); }
    std::string ToString() const override;

    EMaterialId Id;
    CDataInt Amount;

    TRAMVIK_PLAYER_DATA(Amount)
};

/// A building of the world map that the story unlocks.
class CWorldBuildingItem final : public IPlayerData {
public:
    CWorldBuildingItem(EWorldBuildingId id, bool isUnlocked) : Id(id), IsUnlocked(isUnlocked) {}

    /// The server names only unlocked buildings.
    void UpdateData(const CWorldBuildingItemDto&, EPlayerDataType dataType) { IsUnlocked.UpdateValue(true, dataType); }
    std::string ToString() const override;

    EWorldBuildingId Id;
    CDataBool IsUnlocked;

    TRAMVIK_PLAYER_DATA(IsUnlocked)
};

/// The warehouse's stock, and the world buildings that supply it.
class CPlayerDataMaterials final : public IPlayerData {
public:
    explicit CPlayerDataMaterials(const std::vector<CMaterialItemDto>& records);

    std::shared_ptr<CMaterialItem> GetMaterialOrCreate(EMaterialId id);
    Nullable<CMaterialItem> GetOwnedMaterial(EMaterialId id) const { return MaterialsOwned.Collection.GetOr(id); }
    /// A negative amount removes, down to 0. A material never held starts with a server value of 0.
    void AddMaterial(EMaterialId id, int amount, EPlayerDataType dataType);
    /// Of a building already listed, only the local value changes.
    void AddWorldBuilding(EWorldBuildingId id, bool isUnlocked);

    CDataCollection<ItemMap<EMaterialId, CMaterialItem>> MaterialsOwned;
    CDataCollection<ItemMap<EWorldBuildingId, CWorldBuildingItem>> WorldBuildings;

    TRAMVIK_PLAYER_DATA(MaterialsOwned, WorldBuildings)
};

} // namespace tramvik
