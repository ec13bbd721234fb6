#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

#include "core/settings/NotificationsSettings.h"
#include "platform/base/Ref.h"
#include "platform/base/Trackable.h"
#include "platform/json/Nullable.h"
#include "playerdata/dispatchers/PlayerDataDispatchers.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/ids/Dispatcher.h"
#include "protocol/ids/DispatcherStatus.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

class CPlayerDataDispatchersManager;
class CPlayerDataVehicleDecorator;

/// A dispatcher who can be sent on a trip: works out its length and its load.
class CPlayerDataDispatcherDecorator final : public Trackable,
                                             public std::enable_shared_from_this<CPlayerDataDispatcherDecorator> {
public:
    /// Stands for no dispatcher. Never change it.
    static const std::shared_ptr<CPlayerDataDispatcherDecorator>& EmptyDispatcher();

    CPlayerDataDispatcherDecorator(Ref<CPlayerDataDispatchersManager> manager, std::shared_ptr<CDispatcherItem> data,
                                   ENotificationsSettings notificationsSettings);

    EDispatcher Id() const { return Data->Id; }
    EDispatcherStatus CurrentStatus() const { return Data->Status.LocalValue; }
    EMaterialId MaterialId() const { return Data->Material.LocalValue; }
    EVehicleId VehicleId() const { return Data->Vehicle.LocalValue; }
    const std::optional<std::string>& ContractId() const { return Data->ContractId.LocalValue; }
    const std::optional<std::string>& AssignedContract() const { return ContractId(); }
    int TransportedMaterialAmount() const { return Data->TransportedMaterialAmount.LocalValue; }
    std::int64_t StartTime() const { return Data->StartTime.LocalValue; }
    std::int64_t CompletionTime() const { return Data->CompletionTime.LocalValue; }
    std::int64_t ExpirationTime() const { return Data->ExpirationTime.LocalValue; }
    Nullable<CPlayerDataVehicleDecorator> AssignedVehicle() const;

    bool IsBusy() const { return CurrentStatus() != EDispatcherStatus::Free; }
    bool IsGoingForMaterial() const { return CurrentStatus() == EDispatcherStatus::GoForMaterial; }
    bool IsGoingForContract() const { return CurrentStatus() == EDispatcherStatus::GoForContract; }
    bool IsTemporary() const { return ExpirationTime() != CDispatcherItem::NeverExpires; }
    bool IsExpiredAndRemainingTimeRanOut() const { return Data->IsExpiredAndTimeRanOut(); }
    CDispatcherItemPrototype GetPrototype() const { return Data->GetPrototype(); }

    /// Without a contract, the trip fetches a full load of the material. Writes the local values.
    void AssignToWork(EDispatcherStatus status, EVehicleId vehicleId, EMaterialId materialId, std::int64_t startTime,
                      const std::optional<std::string>& contractId);
    void SetCompletionTimeForContract(const std::string& contractId, EVehicleId vehicleId);
    void SetMaterialTransportAmountForContract(EMaterialId materialId, const std::string& contractId);
    void SetCompletionNotification() const;
    void SetCleanDispatcher(EPlayerDataType type, bool afterSpeedup);

    const std::shared_ptr<CDispatcherItem> Data;
    bool IsAfterSpeedup = false;

private:
    Ref<CPlayerDataDispatchersManager> dispatchersManager;
};

} // namespace tramvik
