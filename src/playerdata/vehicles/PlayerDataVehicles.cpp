#include "playerdata/vehicles/PlayerDataVehicles.h"

#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "engine/logging/Debug.h"
#include "engine/math/Math.h"
#include "platform/base/Format.h"
#include "playerdata/rewards/PlayerDataQueuedRewards.h"

namespace tramvik {

CVehicleItem::CVehicleItem(const CVehicleItemDto& dto) : CVehicleItem(dto.Id, dto.CurrentCapacity, dto.OverrideRegion) {
    UpdateData(dto, EPlayerDataType::All);
}

CVehicleItem::CVehicleItem(EVehicleId id, int capacity, ERegion region)
    : Id(id), OverrideRegion(region), CurrentCapacity(capacity) {
    const CConfigStaticVehicleItem& row = CConfigStatic::Vehicles().RequireVehicle(id);
    Rarity = row.Rarity;
    TransportType = row.Type;
}

CVehicleItem::CVehicleItem(const CPlayerVehicleReward& reward, int capacity, ERegion region)
    : CVehicleItem(reward.Vehicle, capacity, region) {
    Reliability.UpdateValue(reward.Reliability, EPlayerDataType::All);
}

bool CVehicleItem::IsBroken() const {
    return CMath::Approx0(Reliability.LocalValue);
}

ERegion CVehicleItem::GetRegion() const {
    return OverrideRegion != ERegion::None ? OverrideRegion : CConfigStatic::Vehicles().RequireVehicle(Id).Region;
}

void CVehicleItem::UpdateData(const CVehicleItemDto& dto, EPlayerDataType dataType) {
    CurrentCapacity.UpdateValue(dto.CurrentCapacity, dataType);
    UseCount.UpdateValue(dto.UsesCount, dataType);
    Reliability.UpdateValue(dto.Reliability, dataType);
    StarsCount.UpdateValue(dto.StarsCount, dataType);
    // It sets the price of repairs.
    if (dto.OverrideRegion != ERegion::None) {
        OverrideRegion = dto.OverrideRegion;
    }
}

std::string CVehicleItem::ToString() const {
    return Format("{0}: {1}, {2}: {3}, {4}: {5}, ", "Id", Id, "OverrideRegion", OverrideRegion, "CurrentCapacity",
                  CurrentCapacity) +
           Format("{0}: {1}, {2}: {3}, {4}: {5}, {6}: {7}", "UseCount", UseCount, "Reliability", Reliability,
                  "IsBroken", IsBroken(), "StarsCount", StarsCount);
}

void CVehicleShardItem::UpdateData(const CVehicleShardDataDto& dto, EPlayerDataType dataType) {
    ShardsCount.UpdateValue(dto.ShardsCount, dataType);
}

CPlayerDataVehicles::CPlayerDataVehicles(const CVehiclesDto& dto) {
    for (const CVehicleItemDto& vehicle : dto.Vehicles) {
        if (CConfigStatic::Vehicles().GetVehicle(vehicle.Id)) {
            AddVehicle(vehicle);
        } else {
            CDebug::LogError(Format("The player owns the unknown vehicle {0}", vehicle.Id));
        }
    }
    AllVehicles.ServerItemsCount = AllVehicles.Count();
    for (const CVehicleShardDataDto& shard : dto.VehicleShards) {
        AddShard(shard);
    }
}

std::shared_ptr<CVehicleItem> CPlayerDataVehicles::AddVehicle(const CVehicleItemDto& dto) {
    return Insert(CVehicleItem(dto));
}

std::shared_ptr<CVehicleItem> CPlayerDataVehicles::AddVehicle(EVehicleId id, int initialCapacity, ERegion region) {
    return Insert(CVehicleItem(id, initialCapacity, region));
}

std::shared_ptr<CVehicleItem> CPlayerDataVehicles::AddVehicle(const CPlayerVehicleReward& reward,
                                                              const CConfigStaticVehicleItem* vehicleCfg,
                                                              ERegion overrideRegion) {
    const CConfigStaticVehicle& vehicles = CConfigStatic::Vehicles();
    const CConfigStaticVehicleItem& row = vehicleCfg ? *vehicleCfg : vehicles.RequireVehicle(reward.Vehicle);
    const ERegion region = overrideRegion != ERegion::None ? overrideRegion : row.Region;
    return Insert(CVehicleItem(reward, vehicles.GetInitialCapacity(row.Rarity), region));
}

void CPlayerDataVehicles::AddShard(const CVehicleShardDataDto& dto) {
    AddUnique(Shards.Collection, dto.VehicleId, std::make_shared<CVehicleShardItem>(dto));
}

void CPlayerDataVehicles::AddShard(EVehicleId id) {
    if (const auto shard = Shards.Collection.GetOr(id)) {
        ++shard->ShardsCount.LocalValue;
    } else {
        Shards.Collection.Add(id, std::make_shared<CVehicleShardItem>(id));
    }
}

std::shared_ptr<CVehicleItem> CPlayerDataVehicles::Insert(const CVehicleItem& vehicle) {
    AddUnique(AllVehicles.Collection, vehicle.Id, std::make_shared<CVehicleItem>(vehicle));
    return AllVehicles.Collection.At(vehicle.Id);
}

} // namespace tramvik
