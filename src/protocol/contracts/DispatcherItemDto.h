#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/Dispatcher.h"
#include "protocol/ids/DispatcherStatus.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"

#include <cstdint>
#include <optional>
#include <string>

namespace tramvik {

/// One dispatcher and their current job.
struct CDispatcherItemDto {
    EDispatcher Id{};
    EDispatcherStatus Status{};
    EMaterialId Material{};
    EVehicleId Vehicle{};
    int TransportedMaterialAmount = 0;
    std::optional<std::string> ContractId; ///< Only while going for a contract.
    std::int64_t StartTime = 0;
    std::int64_t CompletionTime = 0;
    std::int64_t ExpirationTime = 0; ///< -1 for a dispatcher owned for good.

    bool operator==(const CDispatcherItemDto&) const = default;

    TRAMVIK_MEMBERS(Id, Status, Material, Vehicle, TransportedMaterialAmount, ContractId, StartTime, CompletionTime,
                    ExpirationTime)
};

/// One delivery as the server booked it.
struct CGoForContractDto {
    CDispatcherItemDto Dispatcher;
    int RemainingMaterialAmount = 0;

    TRAMVIK_MEMBERS(Dispatcher, RemainingMaterialAmount)
};

} // namespace tramvik
