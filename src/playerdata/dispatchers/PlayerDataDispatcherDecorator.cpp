#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"

#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/logging/Debug.h"
#include "engine/math/Math.h"
#include "platform/base/Numeric.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/contracts/DispatcherItemDto.h"
#include "services/notifications/NotificationsZT.h"

namespace tramvik {

const std::shared_ptr<CPlayerDataDispatcherDecorator>& CPlayerDataDispatcherDecorator::EmptyDispatcher() {
    static const auto nobody = std::make_shared<CPlayerDataDispatcherDecorator>(
        nullptr, std::make_shared<CDispatcherItem>(CDispatcherItemDto()), ENotificationsSettings::None);
    return nobody;
}

CPlayerDataDispatcherDecorator::CPlayerDataDispatcherDecorator(Ref<CPlayerDataDispatchersManager> manager,
                                                               std::shared_ptr<CDispatcherItem> data,
                                                               ENotificationsSettings notificationsSettings)
    : Data(std::move(data)), dispatchersManager(std::move(manager)) {
    if (notificationsSettings == ENotificationsSettings::FirstIdle) {
        SetCompletionNotification();
    }
}

Nullable<CPlayerDataVehicleDecorator> CPlayerDataDispatcherDecorator::AssignedVehicle() const {
    if (VehicleId() == EVehicleId::None) {
        return nullptr;
    }
    return dispatchersManager->Facade().Vehicles->GetVehicle(VehicleId());
}

void CPlayerDataDispatcherDecorator::AssignToWork(EDispatcherStatus status, EVehicleId vehicleId,
                                                  EMaterialId materialId, std::int64_t startTime,
                                                  const std::optional<std::string>& contractId) {
    Data->Status.LocalValue = status;
    Data->Vehicle.LocalValue = vehicleId;
    Data->Material.LocalValue = materialId;
    Data->ContractId.LocalValue = contractId;
    Data->StartTime.LocalValue = startTime;
    if (contractId) {
        SetCompletionTimeForContract(*contractId, vehicleId);
        SetMaterialTransportAmountForContract(materialId, *contractId);
    } else {
        const CPlayerDataProgressManager& progress = *dispatchersManager->Facade().Progress;
        const int travelTime =
            CConfigStatic::Vehicles().GetTravelTime(materialId, vehicleId, progress.Level(), progress.TutorialState());
        Data->CompletionTime.LocalValue = startTime + travelTime;
        Data->TransportedMaterialAmount.LocalValue = AssignedVehicle()->GetCurrentCapacity();
    }
    IsAfterSpeedup = false;
}

void CPlayerDataDispatcherDecorator::SetCompletionTimeForContract(const std::string& contractId, EVehicleId vehicleId) {
    std::int64_t baseTime = 0;
    if (int eventTime = 0; dispatchersManager->MiniEventsHelper.TryGetTravelDuration(eventTime)) {
        baseTime = eventTime;
    } else if (const auto contract = dispatchersManager->Facade().Contracts->GetContract(contractId)) {
        baseTime = contract->TravelTime();
    }
    Data->CompletionTime.LocalValue = StartTime() + CConfigStatic::Vehicles().GetTravelTime(baseTime, vehicleId);
}

void CPlayerDataDispatcherDecorator::SetMaterialTransportAmountForContract(EMaterialId materialId,
                                                                           const std::string& contractId) {
    const CPlayerDataManagerFacade& facade = dispatchersManager->Facade();
    const int available =
        CMath::Clamp(facade.Materials->GetAmount(materialId), 0, AssignedVehicle()->GetCurrentCapacity());
    if (available == 0) {
        CDebug::LogError("Not enough material for transport: the vehicle leaves empty");
    }
    const int owed = facade.Contracts->GetMaterialMissingForContract(contractId);
    Data->TransportedMaterialAmount.LocalValue = CMath::Clamp(owed, 0, available);
}

void CPlayerDataDispatcherDecorator::SetCompletionNotification() const {
    constexpr int FirstNotificationId = 1000;
    const int id = FirstNotificationId + ToUnderlying(Id());
    CNotificationsZT& notifications = *CBaseGame::Instance().Notifications;
    notifications.CancelDynamicNotificationDevice(id);
    const int delay = WrapToInt(CompletionTime() - CBaseGameShortcut::EpochTime());
    if (delay > 0) {
        notifications.SetNotificationDeviceLocalized(delay, "Notification.Dynamic.Dispatcher.Title",
                                                     "Notification.Dynamic.Dispatcher.AtLeastOne.Content", id);
    }
}

void CPlayerDataDispatcherDecorator::SetCleanDispatcher(EPlayerDataType type, bool afterSpeedup) {
    Data->Clear(type);
    IsAfterSpeedup = afterSpeedup;
}

} // namespace tramvik
