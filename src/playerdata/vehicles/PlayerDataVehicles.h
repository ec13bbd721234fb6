#pragma once

#include <memory>
#include <string>
#include <vector>

#include "playerdata/model/Data.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/TransportType.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/vehicles/VehiclesDto.h"

namespace tramvik {

struct CConfigStaticVehicleItem;
struct CPlayerVehicleReward;

/// One of the player's vehicles. There is at most one of each kind.
class CVehicleItem final : public IPlayerData {
public:
    explicit CVehicleItem(const CVehicleItemDto& dto);
    CVehicleItem(EVehicleId id, int capacity, ERegion region);
    CVehicleItem(const CPlayerVehicleReward& reward, int capacity, ERegion region);

    bool IsBroken() const;
    ERegion GetRegion() const;
    void UpdateData(const CVehicleItemDto& dto, EPlayerDataType dataType);
    std::string ToString() const override;

    EVehicleId Id;
    ERegion OverrideRegion;
    ERarity Rarity{};
    ETransportType TransportType{};
    /// Without the bonus of its stars.
    CDataInt CurrentCapacity;
    CDataInt UseCount;
    /// 1 is new, 0 is broken.
    CDataDouble Reliability{1.0};
    CDataInt StarsCount;

    TRAMVIK_PLAYER_DATA(CurrentCapacity, UseCount, Reliability, StarsCount)
};

/// The shards gathered towards one vehicle.
class CVehicleShardItem final : public IPlayerData {
public:
    explicit CVehicleShardItem(const CVehicleShardDataDto& dto) : Id(dto.VehicleId), ShardsCount(dto.ShardsCount) {}
    /// The first shard, which the server has yet to confirm.
    explicit CVehicleShardItem(EVehicleId id) : Id(id), ShardsCount(1, 0) {}

    void UpdateData(const CVehicleShardDataDto& dto, EPlayerDataType dataType);

    EVehicleId Id;
    CDataInt ShardsCount;

    TRAMVIK_PLAYER_DATA(ShardsCount)
};

/// The player's fleet.
class CPlayerDataVehicles final : public IPlayerData {
public:
    explicit CPlayerDataVehicles(const CVehiclesDto& dto);

    /// These leave the server's count alone. A kind that is already owned logs an error and gives the one held.
    std::shared_ptr<CVehicleItem> AddVehicle(const CVehicleItemDto& dto);
    std::shared_ptr<CVehicleItem> AddVehicle(EVehicleId id, int initialCapacity, ERegion region);
    std::shared_ptr<CVehicleItem> AddVehicle(const CPlayerVehicleReward& reward,
                                             const CConfigStaticVehicleItem* vehicleCfg, ERegion overrideRegion);

    void AddShard(const CVehicleShardDataDto& dto);
    void AddShard(EVehicleId id);
    std::vector<EVehicleId> GetAllVehicleIds() const { return AllVehicles.Collection.Keys(); }

    CDataCollectionCounted<ItemMap<EVehicleId, CVehicleItem>> AllVehicles;
    CDataCollection<ItemMap<EVehicleId, CVehicleShardItem>> Shards;

    TRAMVIK_PLAYER_DATA(AllVehicles, Shards)

private:
    std::shared_ptr<CVehicleItem> Insert(const CVehicleItem& vehicle);
};

} // namespace tramvik
