#include "playerdata/dispatchers/PlayerDataDispatchers.h"

#include "core/root/BaseGameShortcut.h"
#include "platform/base/Format.h"

namespace tramvik {

CDispatcherItem::CDispatcherItem(const CDispatcherItemDto& dto) : Id(dto.Id) {
    UpdateData(dto, EPlayerDataType::All);
}

bool CDispatcherItem::IsExpired() const {
    return ExpirationTime.LocalValue > 0 && CBaseGameShortcut::EpochTime() >= ExpirationTime.LocalValue;
}

bool CDispatcherItem::IsExpiredAndTimeRanOut() const {
    return IsExpired() && CBaseGameShortcut::EpochTime() >= CompletionTime.LocalValue;
}

CDispatcherItemDto CDispatcherItem::DispatcherItemToDto() const {
    return {Id,
            Status.LocalValue,
            Material.LocalValue,
            Vehicle.LocalValue,
            TransportedMaterialAmount.LocalValue,
            ContractId.LocalValue,
            StartTime.LocalValue,
            CompletionTime.LocalValue,
            ExpirationTime.LocalValue};
}

CDispatcherItemPrototype CDispatcherItem::GetPrototype() const {
    return {Id, Status.LocalValue, Vehicle.LocalValue, ContractId.LocalValue};
}

std::string CDispatcherItem::ToString() const {
    return Format("{0}: {1}, {2}: {3}, {4}: {5}, {6}: {7}, {8}: {9}, {10}: {11}, {12}: {13}, {14}: {15}, {16}: {17}",
                  "Id", Id, "Status", Status, "Material", Material, "Vehicle", Vehicle, "TransportedMaterialAmount",
                  TransportedMaterialAmount, "ContractId", ContractId, "StartTime", StartTime, "CompletionTime",
                  CompletionTime, "ExpirationTime", ExpirationTime);
}

void CDispatcherItem::UpdateData(const CDispatcherItemDto& dto, EPlayerDataType dataType) {
    Status.UpdateValue(dto.Status, dataType);
    Material.UpdateValue(dto.Material, dataType);
    Vehicle.UpdateValue(dto.Vehicle, dataType);
    TransportedMaterialAmount.UpdateValue(dto.TransportedMaterialAmount, dataType);
    ContractId.UpdateValue(dto.ContractId, dataType);
    StartTime.UpdateValue(dto.StartTime, dataType);
    CompletionTime.UpdateValue(dto.CompletionTime, dataType);
    ExpirationTime.UpdateValue(dto.ExpirationTime, dataType);
}

void CDispatcherItem::Clear(EPlayerDataType dataType) {
    Status.UpdateValue(EDispatcherStatus::Free, dataType);
    Material.UpdateValue(EMaterialId::None, dataType);
    Vehicle.UpdateValue(EVehicleId::None, dataType);
    TransportedMaterialAmount.UpdateValue(0, dataType);
    ContractId.UpdateValue(std::nullopt, dataType);
    StartTime.UpdateValue(0, dataType);
    CompletionTime.UpdateValue(0, dataType);
}

} // namespace tramvik
